// The store's tabs, each alone on a page, and the pop-up that no button opens.
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonTopPanel.h"
#include "game/More/MonthCardPanel.h"
#include "game/More/RechargePanel.h"
#include "game/Purchase/AccumulatePanel.h"
#include "game/Purchase/PurchaseEventPanel.h"
#include "tools/pilot/Demos.h"

namespace {

template <class Tab>
class TabAlone : public CommonTopPanel {
 public:
    TabAlone() : CommonTopPanel("tab", GetLanByKey("更多")) {}
    static void show() { UIViewLayer::open<TabAlone>(); }

 private:
    void setup() override { Screen::open<Tab>(node("content"), 0); }
};

const Demo levelPack{"levelPack", PurchaseEventPanel::open};
const Demo levelPackTab{"levelPackTab", TabAlone<RechargeEventPanel>::show};
const Demo monthCard{"monthCard", TabAlone<MonthCardPanel>::show};
const Demo accumulate{"accumulate", TabAlone<AccumulatePanel>::show};

}  // namespace
