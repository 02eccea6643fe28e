// The two chat rooms, one for the kingdom and one for the alliance: their connections, messages and unread counts. Both stay
// connected while the game data is reloaded. The kingdom's connection also carries the translations for mail and boards.
#pragma once

#include <deque>
#include <functional>

#include "game/ChatRoom/ChatItem.h"
#include "game/Core/Hook.h"

using rules::CHAT_ROOM_TYPE_ALLIANCE, rules::CHAT_ROOM_TYPE_WORLD;

namespace ChatHelper {

enum class Status { outside, loggingIn, refused, broken, reconnecting, ready };
Status getStatus(int room);
int getLoginResult(int room);
inline bool getIsValid(int room) { return getStatus(room) == Status::ready; }
std::string getStateText(int room);  // shown in place of messages

std::deque<ChatItem>& getChatsHistory(int room);  // the oldest first
void removeChats(int room);                       // keeps the newest ten
int getUnreadNum(int room);
void markRead(int room);

// Sends a message. If the room is unavailable or the text is empty, tells the player and returns false.
bool say(int room, const std::string& text);
void resend(ChatItem& item);
void requestHistory(int room);  // loads a page of older messages

// Requests a translation. If the player is not in the kingdom's room, shows a notice and returns false. `done` is called at most
// once.
using Translated = std::function<void(const std::string& translation)>;
bool requestTranslateMail(const std::string& text, int64_t instanceId, int tab, const std::string& property, Translated done);
bool requestTranslateComment(const std::string& text, int64_t commentId, Translated done);

void joinChat(int room);  // clears the room, unless it has a connection; a new one begins when the room's token arrives
void exitChat(int room);
void stop();  // call it when the player leaves the game

std::string replaceN(std::string text);  // replaces line breaks by spaces

// --- events for the strip of the main screen and for the chat window
enum class Event {
    joined,
    left,
    status,
    replaced,  // any of the messages may have changed
    added,     // one message, at the end
    confirmed,
    older,  // a page of older messages, perhaps an empty one, at the beginning
};
inline Hook<void(int room, Event)> toStrip, toWindow;

}  // namespace ChatHelper
