/*
 * Runs the chat window, in which two room panels and the list of blocked players share the tabs
 * and one input box. Events from `ChatHelper::toWindow` go to the panel of their room, and then
 * the badges are counted again. Typed text goes into `message`, and from there to
 * `ChatHelper::say`. Rooms count from 1 but tabs and `rooms` from 0, hence each `room - 1`.
 */
#include "game/ChatRoom/ChatMainPanel.h"

#include "engine/EditBox.h"
#include "engine/Tabs.h"
#include "game/Common/Badge.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/Draft.h"
#include "game/Mail/MailHelper.h"

using engine::EditBox;

namespace {
constexpr int BLOCKED_TAB = 3;
// It lives outside the window, so `setupInput` can put unsent text back when the window is opened
// again.
Draft<std::string> message;  // the full text; the box may show it shortened
}

ChatMainPanel::ChatMainPanel(int room) : CommonTopPanel("ChatMainPanel", GetLanByKey("聊天"), 0), chatType(room) {}

void ChatMainPanel::open(int room) {
    if (auto* window = static_cast<ChatMainPanel*>(Screen::named("ChatMainPanel")))
        window->node<engine::Tabs>("tabs").switchToTab(room - 1);
    UIViewLayer::openAbout<ChatMainPanel>({}, room);
}

bool ChatMainPanel::isTyping() const { return EditBox::keyboardHeight() > 0; }

void ChatMainPanel::setup() {
    load("chatMainPanel.lyt");
    auto& tabs = node<engine::Tabs>("tabs");
    for (int room : {CHAT_ROOM_TYPE_WORLD, CHAT_ROOM_TYPE_ALLIANCE})
        rooms[size_t(room - 1)] = Screen::open<ChatBasePanel>(tabs.view(room - 1), 0, room, node<EditBox>("inputBox"));
    shield = Screen::open<ChatShieldPanel>(tabs.view(BLOCKED_TAB - 1), 0, node<engine::Label>("blockedLabel"));
    fill(ChatHelper::toWindow, [this](int room, ChatHelper::Event event) {
        rooms[size_t(room - 1)]->hear(event);
        showBadges();
    });
    setupInput();
    tabs.onSelect([this](int index) { choose(index + 1); });
    // `chatType` already holds this tab, so `choose` finds no change and plays no sound for the
    // first selection.
    tabs.switchToTab(chatType - 1);
}

void ChatMainPanel::closed() {
    // The panels close before the histories are shortened, so none of them is still open on
    // messages that are about to go.
    for (ChatBasePanel* room : rooms) room->close();
    shield->close();
    for (int room : {CHAT_ROOM_TYPE_WORLD, CHAT_ROOM_TYPE_ALLIANCE}) ChatHelper::removeChats(room);
}

void ChatMainPanel::setupInput() {
    auto& box = node<EditBox>("inputBox");
    box.setLimit(int(rules::CHAT_TEXT_MAX));
    box.setText(*message);
    box.onBegin([&box] { box.setText(*message); });
    box.onChange([](const std::string& text) { *message = text; });
    // Only a text with a line break is replaced in the box. `onBegin` brings the full text back
    // for editing.
    box.onEnd([&box](const std::string& text) {
        if (text.find('\n') != text.npos) box.setText(MailHelper::sub(text));
    });
    node<engine::Button>("sendMessageBtn").onClick([this, &box] {
        // Sends `message` and not the text of the box, which may be the short form. After a
        // refusal the text stays, so the player can try again.
        sent = ChatHelper::say(chatType, *message);
        if (!sent) return;
        message->clear();
        box.setText("");
        if (box.touchEndedEditing()) box.begin();
    });
    box.onDone([this, &box] {
        if (sent) box.begin();  // the player can type the next message
    });
}

void ChatMainPanel::choose(int tab) {
    if (std::exchange(chatType, tab) != tab) AudioProxy::playEffect(AudioConfig::chatSwitch);
    if (tab == BLOCKED_TAB) shield->update();
    node("inputNode").setVisible(tab != BLOCKED_TAB);
    node("blockedLabel").setVisible(tab == BLOCKED_TAB);
    // The strip follows this hook and has pages for rooms only, so the blocked tab counts as the
    // kingdom's room.
    roomChosen(tab == BLOCKED_TAB ? CHAT_ROOM_TYPE_WORLD : tab);
    showBadges();
}

void ChatMainPanel::showBadges() {
    // Marks the open room as read before the counts are taken, so that its badge does not count
    // messages the player is looking at.
    if (chatType != BLOCKED_TAB) ChatHelper::markRead(chatType);
    showBadge(node("worldPushNode"), std::min(ChatHelper::getUnreadNum(CHAT_ROOM_TYPE_WORLD), MOST_COUNTED));
    showBadge(node("alliancePushNode"), std::min(ChatHelper::getUnreadNum(CHAT_ROOM_TYPE_ALLIANCE), MOST_COUNTED));
}
