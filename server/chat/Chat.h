// The chat server: a room for each kingdom and each alliance, with its latest messages; see proto/ChatLine.h. It does not really
// translate: it puts the wanted language's code before the text.
#pragma once

#include <string>
#include <string_view>

#include "server/World.h"

namespace server {

// The player and the room of a connection; both are 0 before its login.
struct ChatSession {
    int64_t userId = 0, room = 0;
    std::string language;
};

struct ChatAnswer {
    std::string body = "{}";
    std::string push{};  // a push for this connection only
};
ChatAnswer answerChat(World& world, ChatSession& session, uint32_t request, std::string_view body);

// New messages go to the members of a room as pushes. Their id, the channel, depends on the room's type.
int chatChannelOf(const ChatSession& session);
bool isChatChannel(int notifyId);
std::string chatMessageOf(const std::string& pushed);

// Posts a text in the speaker's room of this type (rules::ChatRoomType). Returns false if there is none, or if the text is empty
// or too long.
bool say(World& world, const Player& speaker, int roomType, const std::string& text, const std::string& language = "en");

}  // namespace server
