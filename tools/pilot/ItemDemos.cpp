// Lets scenarios open some prompts for items directly. A player would need many steps to reach them.
#include "game/CommonItem/ItemPrompts.h"
#include "game/CommonItem/UseItemTipPanel.h"
#include "game/Core/CCTranslater.h"
#include "tools/pilot/Demos.h"

namespace {

const Demo medalPrompt{"medalPrompt", [] { CommonGetGemstonePanel::open(); }};
const Demo handcuffs{"handcuffs", [] { CommonUseSpePanel::open(50, 10); }};
const Demo skillReset{"skillReset",
                      [] { UseItemTipPanel::open(547, GetLanByKey("技能重置"), atAnyTime([](const ItemCost&) {})); }};
const Demo questReset{"questReset",
                      [] { UseItemTipPanel::open(545, GetLanByKey("联盟任务重置"), atAnyTime([](const ItemCost&) {})); }};

}  // namespace
