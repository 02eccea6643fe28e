// The payment window of the simulated app stores. It takes no money, and says so; the player chooses how the payment ends.
#include <utility>

#include "game/Core/Frame/Dialog.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Start.h"
#include "game/Data/UserDevice.h"
#include "platform/AppStore.h"

using platform::AppStore::Outcome, platform::AppStore::Payment;

namespace {

class PaymentSheet : public Dialog {
 public:
    PaymentSheet(Payment payment, Outcome outcome)
        : Dialog("PaymentSheet"), payment(std::move(payment)), outcome(std::move(outcome)) {}

    bool isPersistent() const override { return true; }  // stands for a window of the phone, which the game cannot close

 private:
    void setup() override {
        load("paymentSheet.lyt");
        node<engine::Label>("goodsLabel").setText(payment.goodsName);
        node<engine::Label>("priceLabel").setText(UserData::getProductInfoPrice(std::stod(payment.amount)));
        endWith("payBtn", "success");
        endWith("cancelBtn", "cancel");
        endWith("failBtn", "failed");
    }
    void endWith(const char* button, const char* chosen) {
        node<engine::Button>(button).onClick([this, chosen] {
            result = chosen;
            close();
        });
    }
    void closed() override { outcome(result); }

    const Payment payment;
    const Outcome outcome;
    std::string result = "cancel";  // the result if something else closes the window
};

const Start start{[] {
    platform::AppStore::setPaymentSheet([](const Payment& payment, Outcome outcome) {
        if (!UIViewLayer::open<PaymentSheet>(payment, outcome)) outcome("failed");
    });
}};

}  // namespace
