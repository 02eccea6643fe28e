/*
 * Shows the manual: one page lists the chapters, and HelpDetailPanel builds a single chapter from
 * its rows in `helpManual`. The topic is the key that links the two. Three entries lead here: one
 * to the list, and two straight to a chapter, depending on the level of the city.
 */
#include "game/Help/HelpDetailPanel.h"

#include "game/Alliance/AllianceWidgets.h"
#include "game/Common/Article.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/GameLayer/HudEntries.h"
#include "game/NewbieGuide/GuideController.h"
#include "rules/Items.h"
#include "rules/Manual.h"

namespace {

// The page that lists the chapters of the manual.
class HelpMainPanel : public CommonTopPanel {
 public:
    HelpMainPanel() : CommonTopPanel("HelpMainPanel", GetLanByKey("帮助")) {}

 private:
    void setup() override {
        load("listPage.lyt");
        for (const auto& [topic, chapter] : rules::helpManual)
            appendMenuRow(node<engine::TableView>("list"), {chapter.icon, chapter.title},
                          [topic = topic] { HelpDetailPanel::open(topic); });
    }
};

bool isNewcomer() { return !GuideController::isGuide() && BuildingDataHelper::getCCLevel() < rules::NEWBIE_ENDS; }
// True at a single level: if NEWBIE_ENDS were 6, only at 5, while isNewcomer() accepts all levels
// up to 5.
bool lastFreeMove() { return BuildingDataHelper::getCCLevel() == rules::NEWBIE_ENDS - 1; }

const HudEntry::Registration manual{{"help", [] { UIViewLayer::open<HelpMainPanel>(); }}};
const HudEntry::Registration unlocks{
    {.name = "newbieHelpBtn", .open = [] { HelpDetailPanel::open(HELP_DETAIL::UNLOCK); }, .shown = isNewcomer}};
const HudEntry::Registration moving{
    {.name = "teleportBtn", .open = [] { HelpDetailPanel::open(HELP_DETAIL::TELEPORT); }, .shown = lastFreeMove}};

}  // namespace

void HelpDetailPanel::open(int topic) { UIViewLayer::open<HelpDetailPanel>(topic); }

// `topic` must be a key of `helpManual`, since at() throws for others.
HelpDetailPanel::HelpDetailPanel(int topic)
    : CommonTopPanel("HelpDetailPanel", GetLanByKey(rules::helpManual.at(topic).title)), topic(topic) {}

void HelpDetailPanel::setup() {
    Article article(load("article.lyt"));
    for (const auto& [type, value] : rules::helpManual.at(topic).rows) {
        // An image row holds the name of a picture, so its key is used untranslated. Any type not
        // named here becomes a paragraph.
        if (type == "image") article.addPicture().setPicture(value.key);
        else if (type == "title") article.add(Article::title, GetLanByKey(value));
        else if (type == "subtitle") article.add(Article::subtitle, GetLanByKey(value));
        else article.add(Article::paragraph, GetLanByKey(value));
    }
    GuideController::continueGuideWhen(MAP_GUIDE_ID, MAP_END_GUIDE_ID);
}

void HelpDetailPanel::closed() { GuideController::continueGuideWhen(MAP_GUIDE_ID, MAP_END_GUIDE_ID); }
