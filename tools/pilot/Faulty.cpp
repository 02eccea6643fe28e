// Screens with deliberate faults. tests/strictness.sh opens them, and checks that the pilot reports the faults.
#include "engine/Blocker.h"
#include "engine/Guard.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/Panel.h"
#include "game/Data/UserData.h"
#include "game/Request/RequestHelper.h"
#include "proto/common.pb.h"
#include "rules/Buildings.h"
#include "tools/pilot/Demos.h"

namespace {

// Loads a real layout, then lets `fault` break something on the page. `Fault` is a plain function
// pointer, so the lambdas given to it cannot capture anything, and get the page as their argument.
class Faulty : public Panel {
 public:
    using Fault = void (*)(Faulty&);
    explicit Faulty(Fault fault) : Panel("faulty"), fault(fault) {}
    using Panel::node;

 private:
    void setup() override {
        // Must come before the fault, since many faults look up nodes of this layout, such as
        // `upgradeBtn`.
        load("commonBuildingTip.lyt");
        fault(*this);
    }
    Fault fault;
};

// The braced list constructs the `Demo`, whose constructor registers the name. The screen itself
// opens only when a scenario runs `open NAME`. Both lambdas copy the pointer `fault`, because this
// function has returned long before.
Demo faulty(const char* name, Faulty::Fault fault) {
    return {name, [fault] { engine::guard([fault] { UIViewLayer::open<Faulty>(fault); }); }};
}

// Exists for the constructors of its elements, which fill `demos()` at program start. Entries made
// by `faulty` act during the setup of a `Faulty` page; the others run their function without such
// a page.
const Demo all[] = {
    faulty("missingPicture", [](Faulty& page) { page.node<engine::Sprite>("buildingIconSprite").setPicture("gone.png"); }),
    faulty("missingOutlet", [](Faulty& page) { page.node("gone"); }),
    faulty("missingText", [](Faulty&) { GetLanByKey("从未翻译"); }),
    faulty("missingRow", [](Faulty&) { rules::buildingList.at(999); }),
    faulty("failingSetup", [](Faulty&) { throw std::runtime_error("on purpose"); }),
    faulty("unknownRequest",
           [](Faulty&) {
               RequestHelper::send({999}, msg::CommonReq(), RequestHelper::eraseType<msg::CommonResp>({}), RequestHelper::SILENT);
           }),
    faulty("disabledButton", [](Faulty& page) { page.node<engine::Button>("upgradeBtn").setEnabled(false); }),
    faulty("unseenButton", [](Faulty& page) { page.node("upgradeBtn").setOpacity(0); }),
    faulty("hiddenLabel", [](Faulty& page) { page.layer().make<engine::Blocker>(Panel::color); }),
    faulty("forgetfulPage",
           [](Faulty& page) { page.node<engine::Label>("levelLabel").setText(std::to_string(UserData::getGold())); }),
    {"wall", [] { CCSceneManager::getRunningScene()->add(engine::make<engine::Blocker>(Panel::color), 1); }},
    {"lostSpinner", [] { RequestHelper::openLoading(0, RequestHelper::HOLD_PAGE); }},
    faulty("stayingSpinner",
           [](Faulty& page) {
               RequestHelper::openLoading(0, RequestHelper::HOLD_ALL);
               // The page closes, but nothing here closes the spinner that it has opened. The
               // callback holds a reference, so the page must still exist when it runs.
               ScheduleController::schedule(0, 1, 1, [&page](double, double, int) { page.close(); });
           }),
    {"lostNotice",
     [] {
         commonDialog3("", "");
         ScheduleController::schedule(0, 1, 1, [](double, double, int) { Screen::named("CommonTipDialog4")->close(); });
     }},
    {"sameNoticeTwice",
     [] {
         // Both calls have equal arguments, with no frame in between.
         commonDialog2("", "");
         commonDialog2("", "");
     }},
};

}  // namespace
