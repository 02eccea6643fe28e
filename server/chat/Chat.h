// The chat's server: a room for each kingdom and each alliance, with what was last said there; see proto/ChatLine.h. It cannot
// translate: it marks a text with the language that was asked for.
#pragma once

#include <string>
#include <string_view>

#include "server/World.h"

namespace server {

// Who listens at a line of the chat, and in which room; nobody before the login.
struct ChatSession {
    int64_t userId = 0, room = 0;
    std::string language;
};

struct ChatAnswer {
    std::string body = "{}";
    std::string push{};  // for this line alone
};
ChatAnswer answerChat(World& world, ChatSession& session, uint32_t request, std::string_view body);

// A message goes to the members of its room as a push, whose id tells the room's type.
int chatChannelOf(const ChatSession& session);
bool isChatChannel(int notifyId);
std::string chatMessageOf(const std::string& pushed);

// In the room of this type (rules::ChatRoomType) that he belongs to; false when there is none, or the text is no message.
bool say(World& world, const Player& speaker, int roomType, const std::string& text, const std::string& language = "en");

}  // namespace server
