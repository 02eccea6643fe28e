/*
 * Offers the ways into the quiz: joining it, its rewards and the last ranking. The page asks the
 * server for the status if there is none yet, and refresh() draws everything from the data of
 * AnswerDataHelper, so it can run again whenever that changes. Apart from the page, a hook set at
 * the start opens the ranking when a contest ends.
 */
#include "game/More/AnswerQuestion/AnswerAccessPanel.h"

#include "engine/TableView.h"
#include "game/Common/RewardListPanel.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/Dialog.h"
#include "game/Core/Frame/Effects.h"
#include "game/Core/Numbers.h"
#include "game/Core/Start.h"
#include "game/More/AnswerQuestion/AnswerDataHelper.h"
#include "game/More/AnswerQuestion/AnswerMainPanel.h"
#include "game/NewbieGuide/GuideController.h"
#include "rules/Events.h"

using namespace AnswerDataHelper;
using engine::Button, engine::Label, engine::Node, engine::TableView;

namespace {

// Limits the ranking and sets the length of the reward list. Both reward tables need entries for
// the places 1 to 10, as at() fails on a missing one.
constexpr int PLACES = 10;

class AnswerRankPanel : public Dialog {
 public:
    AnswerRankPanel() : Dialog("AnswerRankPanel") {}

 private:
    void setup() override {
        load("answerRankPanel.lyt");
        node<Button>("confirmBtn").onClick([this] { close(); });
        const auto& top = contest().lastTop;
        // The lambda captures a copy of the ranking, although `top` is a reference. The rows thus
        // stay the same if the contest's data change while the dialog is open. With fewer than ten
        // players, there are fewer rows.
        node<TableView>("contentNode").setRows(std::min(PLACES, int(top.size())), [top](Node& cell, int row) {
            std::string place = std::to_string(row + 1);
            auto& medal = cell.get<engine::Sprite>("playerRankIcon");
            // Rows count from 0: rows 0 to 2 show the medals leaderboardIcon_1 to _3, and row 3
            // shows the text "4".
            medal.setVisible(row < 3);
            if (medal.visible()) medal.setPicture(fillText("leaderboardIcon_%d.png", row + 1));
            else cell.get<Label>("playerRankLabel").setText(place);
            cell.get<Label>("playerNameLabel").setText(top[size_t(row)].shownName);
            cell.get<Label>("answerPointLabel").setText(numberAddThousandSeparator(double(top[size_t(row)].point)));
        });
    }
};

class AnswerRewardPanel : public RewardListPanel {
 public:
    AnswerRewardPanel() : RewardListPanel("AnswerRewardPanel", GetLanByKey("排名奖励"), bestPlaces()) {}

 private:
    // Must stay static: it runs for an argument of the base constructor, before the panel exists.
    static std::vector<Block> bestPlaces() {
        std::vector<Block> places;
        for (int place = 1; place <= PLACES; ++place)
            places.push_back(
                {GetLanByKey(rules::eventTables.soloLeaderBoardReward.at(place).rankDesc), rules::quizReward.at(place).items});
        return places;
    }
};

const Start start{[] {
    // Runs when a contest ends, wherever the player is. During the newbie guide it does nothing,
    // so that no dialog gets in the way of the guide's steps.
    contestEnded = [] {
        if (GuideController::isGuide()) return;
        CCPanelManager::popByName("NewsWebViewPanel");
        UIViewLayer::open<AnswerRankPanel>();
    };
}};

}  // namespace

void AnswerAccessPanel::setup() {
    load("moreFunctionAnswerPanel.lyt");
    node<Button>("answerEnterSprite").onClick(AnswerMainPanel::open);
    node<Button>("answerCheckBtn").onClick([] { UIViewLayer::open<AnswerRewardPanel>(); });
    // Before the first contest has taken place there is no ranking to show, so a message appears
    // instead.
    node<Button>("answerRankBtn").onClick([] {
        if (didQuizHappened()) UIViewLayer::open<AnswerRankPanel>();
        else commonDialog2(GetLanByKey("提示"), GetLanByKey("暂无上次排名"));
    });
    if (!contest().current) AnswerRequest::getQuizStatus();  // no earlier request has been answered
}

void AnswerAccessPanel::refresh() {
    constexpr engine::Color red{179, 48, 31}, green{47, 109, 29};
    bool runs = isEventProcessing();
    node("onTipLabel").setVisible(runs);
    node("offTipLabel").setVisible(!runs);
    auto& time = node<Label>("answerRestTimeLabel");
    // There may be no next time; the label is then emptied, so that no old countdown remains.
    auto left = getNow2NextTime();
    time.setText(left ? CCTimeDate::secondToString(*left) : "");
    // The colour tells the two countdowns apart: red while the event runs, green otherwise.
    setTextColor(time, runs ? red : green);
    node("enterGlow").setVisible(canJoinQuestionEvent());
    // The names are used only if a contest has taken place; otherwise the label says that there is
    // no ranking yet.
    auto [first, second, third] = getTop3();
    node<Label>("rankTitleLabel")
        .setText(didQuizHappened() ? GetLanByKey("上一届军事选拔赛第一名%s,第二名%s,第三名%s", first, second, third)
                                   : GetLanByKey("暂无上次排名"));
}
