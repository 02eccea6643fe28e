/*
 * Gives pages with a timed job their common frame. A derived page calls loadPage with its layout,
 * which chooses between the content and the notice for a building still at level 0. Each refresh
 * then looks for the page's job among the running ones, shows or hides the board and takes over
 * the job's button.
 */
#include "game/BuildingsHelper/QueuePage.h"

#include <algorithm>
#include <utility>

#include "engine/Constraints.h"
#include "game/Common/Countdown.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Data/BlockStateData/TimedJob.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/GameLayer/TimeItem.h"
#include "proto/building.pb.h"

using engine::Button;

// The slot must hold a building. Its kind and level are read once and stay fixed while the page
// exists.
QueuePage::QueuePage(std::string name, int posId, int job)
    : Screen(std::move(name)),
      kind(BuildingDataHelper::getBuildingByPosId(posId)->config_id()),
      level(BuildingDataHelper::getBuildingByPosId(posId)->level()),
      job(job) {}

void QueuePage::loadPage(std::string_view layout) {
    load(layout);
    node("unfinishedLabel").setVisible(level == 0);
    node("content").setVisible(level > 0);
    node<Button>("cancelWorkBtn").onClick([this] { cancel(); });
    node<Button>("upgradeCenterBtn").onClick([this] { CommonDescPanel::openBuilding(kind, level); });
}

// Offers the same action as the list of running jobs.
void QueuePage::refresh() {
    auto items = getJobItems();
    auto item = std::ranges::find(items, job, &TimeItem::job);
    bool runs = item != items.end();
    engine::Node &board = node("progressNode"), &list = node("list");
    // The list moves only when the board appears or disappears; otherwise each refresh would push
    // it further. With a board 80 high, a top of 10 becomes 90 and later 10 again.
    if (board.visible() != runs) {
        board.setVisible(runs);
        engine::Constraints below = *list.constraints();
        below.top += runs ? board.size().h : -board.size().h;
        list.setConstraints(below);
    }
    if (!runs) return;
    node<engine::Label>("progressLabel1").setText(jobText());
    showTimeLeft(node("commonProgressBg"), double(item->left->seconds), item->left->share);
    auto& button = node<Button>("accelerateWorkBtn");
    button.setPicture(item->actionPicture, true);
    button.setText(item->actionText);
    button.onClick(item->action);
}

void QueuePage::askToCancel(const std::string& title, const std::string& question, std::function<void()> send) {
    // The request is sent only if the job is still running when the player confirms.
    commonDialog(title, question, whileOpen([job = job] { return AnyJob::running(job); }, std::move(send)), {},
                 {.cancel = GetLanByKey("返回")});
}
