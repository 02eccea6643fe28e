// The two rooms of the chat, that of the kingdom and that of the alliance: their lines, their messages and how many of them are
// unread. The kingdom's room lasts through a reload of the game; its line also carries what mail and boards want translated.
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
std::string getStateText(int room);  // what a room says while it shows no message

std::deque<ChatItem>& getChatsHistory(int room);  // the oldest first
void removeChats(int room);                       // all but the newest ten
int getUnreadNum(int room);
void markRead(int room);

// False when the room cannot take it or the text is empty; then the player has been told.
bool say(int room, const std::string& text);
void resend(ChatItem& item);
void requestHistory(int room);  // a page of what is older than all its messages

// False when there is no line; then the player has been told. `done` runs once, or never.
using Translated = std::function<void(const std::string& translation)>;
bool requestTranslateMail(const std::string& text, int64_t instanceId, int tab, const std::string& property, Translated done);
bool requestTranslateComment(const std::string& text, int64_t commentId, Translated done);

void joinChat(int room);  // its messages begin anew; the line comes with its token
void exitChat(int room);
void stop();  // the player leaves the game

std::string replaceN(std::string text);  // on one line

// --- what the strip of the main screen and the window hear
enum class Event {
    joined,
    left,
    status,
    replaced,  // any of the messages may have changed
    added,     // one, at the end
    confirmed,
    older,  // a page, perhaps an empty one, at the beginning
};
inline Hook<void(int room, Event)> toStrip, toWindow;

}  // namespace ChatHelper
