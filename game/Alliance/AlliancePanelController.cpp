/*
 * Keeps the pages and their titles together in `levels`, whose last entry is the visible page, so
 * that closing it can bring back the page and title below.
 */
#include "game/Alliance/AlliancePanelController.h"

#include "game/Core/CCTranslater.h"
#include "rules/BuildingStrings.h"

AlliancePanelController::AlliancePanelController()
    : CommonTopPanel("AlliancePanelController", GetLanByKey(rules::BuildingStrings::STR_ALLIANCE)) {}

void AlliancePanelController::stack(Screen& page, std::string title) {
    // An untitled page opened above "Shop" is stored as "Shop" too, so showTop() needs no special
    // case.
    if (title.empty()) title = levels.empty() ? GetLanByKey(rules::BuildingStrings::STR_ALLIANCE) : levels.back().title;
    if (!levels.empty()) levels.back().page->layer().setVisible(false);
    levels.push_back({&page, std::move(title)});
    showTop();
}

void AlliancePanelController::showTop() {
    levels.back().page->layer().setVisible(true);
    setTitle(levels.back().title);
}

void AlliancePanelController::onBackBtnClicked() {
    if (levels.size() <= 1) return close();
    levels.back().page->close();
    levels.pop_back();
    showTop();
}

void AlliancePanelController::closed() {
    // Closes the pages from the top down, the reverse of their opening.
    for (; !levels.empty(); levels.pop_back()) levels.back().page->close();
}
