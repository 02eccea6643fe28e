/*
 * Draws the newest messages of both rooms and opens the chat window on the room in view. `show`
 * rebuilds one page from the status and history in `ChatHelper`, so it can run after any event.
 * `shown` is the room in view: swipes, the window's tabs, and joining or leaving a room change it,
 * and `openChat` reads it.
 */
#include "game/ChatRoom/ChatPanel.h"

#include "game/ChatRoom/ChatMainPanel.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/ItemData.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/Map/GameMapScene.h"
#include "game/NewbieGuide/GuideController.h"
#include "game/Rename/RenamePanel.h"
#include "rules/Names.h"

using ChatHelper::Event, ChatHelper::Status, engine::Label, engine::Node, engine::ScrollView;

namespace {

std::string lineOf(const ChatItem& item) {
    std::string tag = item.abbr.empty() ? GetLanByKey("无联盟") : item.abbr, text = item.getTransContent();
    // A player's line reads like "[ABC]Name: hello". A system message has no name, and its tag is
    // the one that `ChatItem::read` put into `abbr`.
    return item.from ? fillText("[%s]%s: %s", tag, item.userName, text) : fillText("[%s]%s", tag, text);
}

std::string whyNothingIsShown(int room) {
    Status status = ChatHelper::getStatus(room);
    if (status == Status::loggingIn) return GetLanByKey("[连接聊天室...]");
    // Only a refused login has a code worth showing, so it gets its own text with the login
    // result.
    if (status != Status::refused) return ChatHelper::getStateText(room);
    return GetLanByKey("%s,错误码%s", GetLanByKey("[重新连接聊天室...]"), ChatHelper::getLoginResult(room));
}

}  // namespace

void ChatPanel::setup() {
    load("chatStrip.lyt");
    auto& pages = node<ScrollView>("pages");
    pages.onTap([this](engine::Vec2) { openChat(); });
    pages.onPage([this](int page) {
        // Pages count from 0 and rooms from 1. The sound is for a real change, so a report of the
        // page that `shown` already names stays silent.
        if (std::exchange(shown, page + 1) != page + 1) AudioProxy::playEffect(AudioConfig::chatSwitch);
    });
    fill(ChatMainPanel::roomChosen, [this](int room) { turnTo(room); });
    fill(ChatHelper::toStrip, [this](int room, Event event) {
        if (event == Event::left) turnTo(CHAT_ROOM_TYPE_WORLD);
        if (event == Event::joined && room == CHAT_ROOM_TYPE_ALLIANCE) turnTo(room);
        show(room);
    });
    // The hook brings only later events, so both pages need a first drawing here.
    for (int room : {CHAT_ROOM_TYPE_WORLD, CHAT_ROOM_TYPE_ALLIANCE}) show(room);
    if (AllianceDataHelper::haveJoinedAlliance()) turnTo(CHAT_ROOM_TYPE_ALLIANCE);
}

void ChatPanel::turnTo(int room) {
    // Set before the page moves, so that `onPage` finds no difference and plays no sound for a
    // turn the player did not make.
    shown = room;
    node<ScrollView>("pages").showPage(room - 1);
}

void ChatPanel::show(int room) {
    Node& page = node(fillText("page%d", room));
    Status status = ChatHelper::getStatus(room);
    const auto& items = ChatHelper::getChatsHistory(room);
    // With five messages `lines` is 2, and the labels get items 3 and 4. With one, it goes into
    // the upper label and the lower one is empty. With none, or while the room is not ready, the
    // state text takes their place.
    size_t lines = status == Status::ready ? std::min<size_t>(2, items.size()) : 0;
    page.get<Label>("upperLabel").setText(lines > 0 ? lineOf(items[items.size() - lines]) : "");
    page.get<Label>("lowerLabel").setText(lines > 1 ? lineOf(items.back()) : "");
    page.get<Node>("loading").setVisible(status == Status::loggingIn || status == Status::reconnecting);
    page.get<Label>("stateLabel").setText(lines ? "" : whyNothingIsShown(room));
}

void ChatPanel::openChat() {
    if (GameMapScene::isSliding()) return;  // the strip has slid over the city button, a likely target of the tap
    CCPanelManager::popByName("NewsWebViewPanel");
    if (!GuideController::canOpenChatPanel()) return;
    if (!UserData::checkUserNameValid() && ItemData::hasChangeNameItem())
        return commonDialog2(GetLanByKey("提示"), GetLanByKey("请先更改昵称,才能进入聊天室."), atAnyTime([] {
                                 // Closes the other panels first, because afterwards this would
                                 // close the rename panel too.
                                 GameLayerPanel::closeAllPanel();
                                 RenamePanel::open({rules::renameItemOf(rules::PlayerName)});
                             }));
    if (shown == CHAT_ROOM_TYPE_ALLIANCE && !AllianceDataHelper::haveJoinedAlliance()) GameLayerPanel::closeAllPanel();
    ChatMainPanel::open(shown);
}
