// The chat rooms that the player may enter, with their tokens. A token is a secret: never write it to a log.
#pragma once

#include <string>

namespace msg {
class ChatRoomTokenResult;
}

namespace ChatTokenData {

enum ChatId : int { KINGDOM_ROOM = 1, ALLIANCE_ROOM };

struct Room {
    std::string roomId, token;
    bool operator==(const Room&) const = default;
};

void syncChatRoomToken(const msg::ChatRoomTokenResult& tokens);  // keeps rooms that are missing in `tokens`
void setData(int chatId, const Room& room);
void clearupByChatId(int chatId);
bool isActive(int chatId);
const std::string& getRoomId(int chatId);  // empty if there is no such room
const std::string& getToken(int chatId);
bool isEqual(int chatId, const Room& room);

}  // namespace ChatTokenData
