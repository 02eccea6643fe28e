// Stands in for the app stores of both kinds of phones, and moves no money: a sheet lets the user choose how a payment ends. Like
// a real store it tells the game only how that went, and reports the payment to the game's server, until that has heard it.
#pragma once

#include <functional>
#include <string>

namespace platform::AppStore {

struct Payment {
    std::string orderNumber, goodsName;
    std::string amount;       // "4.99"
    std::string callbackUrl;  // where it is reported
};
using Outcome = std::function<void(const std::string& result)>;  // "success", "cancel" or "failed"

void pay(const Payment& payment, Outcome outcome);
bool isReported(const std::string& order);            // the server has heard of its payment
void reportPayments(const std::string& callbackUrl);  // those that have not reached their server yet, also of an earlier run

// The game's window shows the sheet; without one, every payment fails.
void setPaymentSheet(std::function<void(const Payment&, Outcome)> show);

}  // namespace platform::AppStore
