// Hands an order to the phone's way of paying: the channel's software on Android, the host on an iPhone.
#pragma once

#include <functional>
#include <string>

namespace PurchaseHelper {

// `paid` runs when this very order has been paid; any other end is told to the player.
void purchaseRequest(int productKey, const std::string& orderNumber, std::function<void()> paid);

}  // namespace PurchaseHelper
