#include "platform/AppStore.h"

#include <map>
#include <sstream>

#include "platform/Http.h"
#include "platform/KeyValueStore.h"

namespace platform::AppStore {

namespace {

constexpr const char* RECEIPTS = "appStoreReceipts";
using Receipts = std::map<std::string, std::string>;  // the addresses to report to, by order

std::function<void(const Payment&, Outcome)> showSheet;

void changeReceipts(const std::function<void(Receipts&)>& change) {
    Receipts receipts;
    std::istringstream kept(KeyValueStore::getText(RECEIPTS));
    for (std::string order, url; kept >> order >> url;) receipts[order] = url;
    size_t before = receipts.size();
    change(receipts);
    if (receipts.size() == before) return;

    std::string text;
    for (const auto& [order, url] : receipts) text += order + " " + url + " ";
    KeyValueStore::set(RECEIPTS, std::string_view(text));
    KeyValueStore::flush();
}

void report(const std::string& order, const std::string& url) {
    Http::send({.method = Http::POST, .url = url, .body = "order=" + order}, [order](const Http::Response& reply) {
        bool heard = reply.status > 0 && reply.status < 500;
        if (heard) changeReceipts([&](Receipts& receipts) { receipts.erase(order); });
    });
}

}  // namespace

void lendSheet(std::function<void(const Payment&, Outcome)> show) { showSheet = std::move(show); }

void pay(const Payment& payment, Outcome outcome) {
    if (!showSheet) return outcome("failed");
    showSheet(payment, [payment, outcome = std::move(outcome)](const std::string& result) {
        if (result == "success") {
            changeReceipts([&](Receipts& receipts) { receipts[payment.orderNumber] = payment.callbackUrl; });
            report(payment.orderNumber, payment.callbackUrl);
        }
        outcome(result);
    });
}

void reportPayments() {
    changeReceipts([](Receipts& receipts) {
        for (const auto& [order, url] : receipts) report(order, url);
    });
}

}  // namespace platform::AppStore
