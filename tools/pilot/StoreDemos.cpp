// Lets scenarios open the pop-up and the tab of the level pack, since no button opens them.
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonTopPanel.h"
#include "game/More/RechargePanel.h"
#include "game/Purchase/PurchaseEventPanel.h"
#include "tools/pilot/Demos.h"

namespace {

class TabAlone : public CommonTopPanel {
 public:
    TabAlone() : CommonTopPanel("tab", GetLanByKey("更多")) {}

 private:
    void setup() override { Screen::open<RechargeEventPanel>(node("content"), 0); }
};

const Demo levelPack{"levelPack", PurchaseEventPanel::open};
const Demo levelPackTab{"levelPackTab", [] { UIViewLayer::open<TabAlone>(); }};

}  // namespace
