/*
 * Remembers paid orders in the key-value store until the server has answered for them. A
 * successful payment is first kept and then reported; the reply removes it, and `reportPayments`
 * sends again whatever is left, so the server can get an order twice.
 */
#include "platform/AppStore.h"

#include <iterator>
#include <set>
#include <sstream>

#include "platform/Http.h"
#include "platform/KeyValueStore.h"

namespace platform::AppStore {

namespace {

constexpr const char* RECEIPTS = "appStoreReceipts";
using Receipts = std::set<std::string>;  // paid orders that have not been reported to the server yet

std::function<void(const Payment&, Outcome)> showSheet;

// Splits the stored text at white space, so an order number must not contain any.
Receipts receipts() {
    std::istringstream kept(KeyValueStore::getText(RECEIPTS));
    return {std::istream_iterator<std::string>(kept), {}};
}

// Writes the list anew without the order, then puts it in front if `yes`, so no order is doubled:
// removing `a` from `a b` leaves ` b`.
void keepReceipt(const std::string& order, bool yes) {
    std::string text = yes ? order : "";
    for (const std::string& other : receipts())
        if (other != order) text += " " + other;
    KeyValueStore::set(RECEIPTS, std::string_view(text));
    KeyValueStore::flush();
}

void report(const std::string& order, const std::string& url) {
    Http::send({.method = Http::POST, .url = url, .body = "order=" + order}, [order](const Http::Response& reply) {
        // A 404 counts as heard and ends the repeats; a 503 or a status of 0 keeps the receipt.
        bool heard = reply.status > 0 && reply.status < 500;
        if (heard) keepReceipt(order, false);
    });
}

}  // namespace

void setPaymentSheet(std::function<void(const Payment&, Outcome)> show) { showSheet = std::move(show); }

void pay(const Payment& payment, Outcome outcome) {
    if (!showSheet) return outcome("failed");
    showSheet(payment, [payment, outcome = std::move(outcome)](const std::string& result) {
        if (result == "success") {
            keepReceipt(payment.orderNumber, true);
            report(payment.orderNumber, payment.callbackUrl);
        }
        outcome(result);
    });
}

bool isReported(const std::string& order) { return !receipts().contains(order); }

void reportPayments(const std::string& callbackUrl) {
    // `receipts` returns a copy, so replies that change the store do not disturb this loop.
    for (const std::string& order : receipts()) report(order, callbackUrl);
}

}  // namespace platform::AppStore
