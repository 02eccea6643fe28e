// Starts the payment of an order: with the store's software on Android, with the app store on an iPhone.
#pragma once

#include <functional>
#include <string>

namespace PurchaseHelper {

// `paid` runs when this order has been paid. If the payment fails, a notice tells the player why.
void purchaseRequest(int productKey, const std::string& orderNumber, std::function<void()> paid);

}  // namespace PurchaseHelper
