/*
 * Offers what can be done about one chat message and its sender. `setup` settles what depends on
 * the message, while `refresh` settles the alliance buttons and the position of the box, which can
 * change while the dialog is open. Actions that lead to another screen call `leaveChat` first, so
 * that the chat does not cover it.
 */
#include "game/ChatRoom/ChatShortcuts.h"

#include <algorithm>
#include <regex>

#include "engine/Constraints.h"
#include "game/Alliance/AllianceRequest.h"
#include "game/Alliance/JoinAlliHelper.h"
#include "game/ChatRoom/BlackList.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/RewardTip.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/Mail/MailWritePanel.h"
#include "game/Map/GameMapHelper.h"
#include "game/Map/GameMapScene.h"
#include "game/Profile/Profiles.h"
#include "proto/common.pb.h"
#include "rules/Alliance.h"

namespace {

constexpr float MARGIN = 120;

int numberOf(const std::ssub_match& digits) {  // -1 if it is too long
    int number = -1;
    rules::detail::toKey(digits.str(), number);
    return number;
}

}  // namespace

std::optional<rules::Place> ChatShortcuts::getCoord(const std::string& text) {
    // The form with three numbers must come first: the next one would take "1:120:300" for the
    // pair 1 and 120.
    static const std::regex forms[] = {std::regex(R"((\d+):(\d+):(\d+))"), std::regex(R"((\d+):(\d+))"),
                                       std::regex(R"((\d+)：(\d+))"),      std::regex(R"((\d+)\s+(\d+))"),
                                       std::regex(R"((\d+)\.(\d+))"),      std::regex(R"((\d+),(\d+))")};
    std::string rest = text;
    for (const std::regex& form : forms) {
        for (std::smatch found; std::regex_search(rest, found, form);) {
            // The index of the last group is 3 for a triple and 2 for a pair, so the last two
            // groups are x and y in both cases. "1:120:300" gives kingdom 1, x 120, y 300, and
            // "120,300" takes the player's own kingdom.
            size_t last = found.size() - 1;
            rules::Place place{last == 3 ? numberOf(found[1]) : UserData::getUserPosition().d(), numberOf(found[last - 1]),
                               numberOf(found[last])};
            bool onMap = std::min(place.x, place.y) >= 0 && std::max(place.x, place.y) <= rules::LAST_TILE;
            if (onMap && (last == 2 || rules::getIsExsitArea(place.d))) return place;
            // If there is no kingdom 999, "999:120:300" is rejected, and without this the next
            // form would find 999:120 in it. Removing the digits also lets the loop come to an
            // end.
            rest.replace(size_t(found.position()), size_t(found.length()), "|");  // no other form may match a part of it
        }
    }
    return {};
}

void ChatShortcuts::setup() {
    engine::Node& box = load("chatCutDialog.lyt");
    node<engine::Label>("titleLabel").setText(item.userName);
    setupAllianceButtons();
    offer("blockBtn", isOther() && !ChatHelper::isBlacked(item.from), [this] {
        close();
        ChatHelper::askToBlock({item.from, item.userName, item.abbr});
    });
    offer("mailBtn", isOther(), [this] {
        leaveChat();
        MailWritePanel::toPlayer(item.userName, item.from);
    });
    offer("profileBtn", true, [this] {
        leaveChat();
        openPlayerProfile(item.from);
    });
    // Searches the original text, so the place does not depend on the language the player reads.
    auto place = getCoord(item.getOriContent());
    if (place) node<engine::Button>("coordBtn").setText(fillText("<%d:%d:%d>", place->d, place->x, place->y));
    offer("coordBtn", place.has_value(), [this, place] {
        leaveChat();
        GameMapScene::show(GameMapHelper::transTileCoord(*place));
    });
    box.stopActions();
    box.setScale(1);
}

// An `allianceId` of -1 leaves out system messages and senders whose alliance is unknown.
bool ChatShortcuts::isOther() const { return !item.isMine() && item.allianceId >= 0; }

void ChatShortcuts::refresh() {
    // An invitation needs a sender without an alliance, and an application needs one with an
    // alliance, so the two buttons never show together.
    bool invites = !item.allianceId && UserAllianceData::isLeaderOrVice() && item.cclv >= rules::ALLIANCE_LEVEL;
    node("inviteBtn").setVisible(isOther() && invites);
    node("joinBtn").setVisible(isOther() && item.allianceId && UserAllianceData::notJoinAllianceYet());

    engine::Node& box = node("moveBody");
    // `y` is the distance from the middle of the layer. With a layer of 1000 and a box of 400,
    // `reach` is 500 - 200 - 120 = 180, so a message at 900 moves the box by 180 and not by 400. A
    // box too tall for the margins gets a `reach` of 0 and stays in the middle; a negative one
    // would give `clamp` reversed bounds.
    float middle = layer().size().h / 2, reach = std::max(0.f, middle - box.size().h / 2 - MARGIN);
    float y = std::clamp(height - middle, -reach, reach);
    engine::Constraints held = *box.constraints();
    if (held.middleY == y) return;
    held.middleY = y;
    box.setConstraints(held);
}

void ChatShortcuts::setupAllianceButtons() {
    // Checks the level at the click and not in `setup`, so an upgrade finished while the dialog is
    // open counts.
    auto onceUnlocked = [this](std::function<void()> action) {
        return [this, action] {
            if (BuildingDataHelper::getCCLevel() >= rules::ALLIANCE_LEVEL) return action();
            close();
            commonDialog2(GetLanByKey("提示"), GetLanByKey("指挥中心到达3级才能解锁联盟系统"));
        };
    };
    auto leave = whileOpen([this] { close(); });
    node<engine::Button>("inviteBtn").onClick(onceUnlocked([this, leave] { AllianceRequest::InviteMember(leave, item.from); }));
    node<engine::Button>("joinBtn").onClick(onceUnlocked([this, leave] {
        // The notice should appear even if the dialog has been closed before the answer, but
        // closing makes sense only while it is open, hence the two different wrappers.
        auto answered = atAnyTime([leave](bool waits) {
            if (waits) RewardTip(rules::Notice::applicationSent);
            leave();
        });
        JoinAlliHelper::ApplyAlliance(answered, item.allianceId, true);
    }));
}

void ChatShortcuts::offer(const char* button, bool applies, std::function<void()> action) {
    node(button).setVisible(applies);
    node<engine::Button>(button).onClick(std::move(action));
}

void ChatShortcuts::leaveChat() {
    close();
    CCPanelManager::popByName("ChatMainPanel");
}
