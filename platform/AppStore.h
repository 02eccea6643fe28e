// Stand-in for the app stores of iOS and Android. No money is charged: a sheet lets the user choose how a payment ends. A payment
// that succeeds is also reported to the game server; `reportPayments` repeats reports that the server may have missed.
#pragma once

#include <functional>
#include <string>

namespace platform::AppStore {

struct Payment {
    std::string orderNumber, goodsName;
    std::string amount;       // "4.99"
    std::string callbackUrl;  // the game server's URL for the report of the payment
};
using Outcome = std::function<void(const std::string& result)>;  // "success", "cancel" or "failed"

void pay(const Payment& payment, Outcome outcome);
bool isReported(const std::string& order);  // false while a payment waits to be reported to the server
void reportPayments(const std::string& callbackUrl);

// Sets the function that shows the sheet. Without one, every payment fails.
void setPaymentSheet(std::function<void(const Payment&, Outcome)> show);

}  // namespace platform::AppStore
