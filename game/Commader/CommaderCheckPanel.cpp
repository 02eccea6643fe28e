/*
 * Requests the summary of one player's commander and fills the panel with the answer: level, name,
 * figure and worn equipment. The summary node stays hidden until that answer comes, and a failed
 * request leaves a retry in the content node that calls ask() again.
 */
#include "game/Commader/CommaderCheckPanel.h"

#include "game/Commader/CommaderHelper.h"
#include "game/Commader/CommanderView.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Core/CCTranslater.h"
#include "game/Forge/ForgeGoods.h"
#include "proto/requests/Hero.h"
#include "rules/Commander.h"

CommaderCheckPanel::CommaderCheckPanel(int64_t userId)
    : CommonTopPanel("CommaderCheckPanel", GetLanByKey("指挥官")), userId(userId) {}

void CommaderCheckPanel::setup() {
    load("commanderCheckPanel.lyt");
    node("summaryNode").setVisible(false);
    ask();
}

void CommaderCheckPanel::ask() {
    // The answer handler uses this panel, so whileOpen() ties it to the time the panel is open.
    CommaderHelper::checkCommander(userId, whileOpen([this](const msg::HeroSummaryInfo& hero) { show(hero); }),
                                   ListPlaceholder::orRetry(node("content"), [this] { ask(); }));
}

void CommaderCheckPanel::show(const msg::HeroSummaryInfo& hero) {
    node("summaryNode").setVisible(true);
    node<engine::Label>("commanderLevelLabel").setText(std::to_string(hero.level()));
    node<engine::Label>("commanderNameLabel").setText(hero.hero_name());
    auto& stage = node("stage");
    CommanderView::show(stage, hero.hero_id(), rules::HERO_IN_HOME);
    for (const auto& worn : hero.equipments()) {
        int equipId = worn.quality();  // this field contains the id of the piece's row
        // Skips slots outside 1 to LAST_SLOT and ids without a row in the rules, so the frame
        // lookup only gets numbers it can resolve.
        if (worn.index() >= 1 && worn.index() <= rules::LAST_SLOT && rules::equipment.find(equipId))
            ForgeGoods::showFrame(CommanderView::slot(stage, worn.index()), ForgeGood::equipment(equipId));
    }
}
