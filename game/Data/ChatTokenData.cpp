/*
 * Stores a room id and token for each chat id. The getters and comparisons read through `room`,
 * which answers an unknown id with an empty room.
 */
#include "game/Data/ChatTokenData.h"

#include <map>

#include "game/Core/State.h"
#include "proto/chat.pb.h"

namespace {

Loaded<std::map<int, ChatTokenData::Room>> rooms;

const ChatTokenData::Room& room(int chatId) {
    // The getters return references, so the empty room must outlive the call.
    static const ChatTokenData::Room none;
    auto found = rooms->find(chatId);
    return found == rooms->end() ? none : found->second;
}

}  // namespace

namespace ChatTokenData {

void syncChatRoomToken(const msg::ChatRoomTokenResult& tokens) {
    // Only a complete pair replaces the stored one; an id without a token changes nothing.
    if (!tokens.kingdom_room_id().empty() && !tokens.kingdom_token().empty())
        setData(KINGDOM_ROOM, {tokens.kingdom_room_id(), tokens.kingdom_token()});
    if (!tokens.alliance_room_id().empty() && !tokens.alliance_token().empty())
        setData(ALLIANCE_ROOM, {tokens.alliance_room_id(), tokens.alliance_token()});
}

void setData(int chatId, const Room& data) { (*rooms)[chatId] = data; }
void clearupByChatId(int chatId) { rooms->erase(chatId); }
bool isActive(int chatId) { return !getRoomId(chatId).empty() && !getToken(chatId).empty(); }
const std::string& getRoomId(int chatId) { return room(chatId).roomId; }
const std::string& getToken(int chatId) { return room(chatId).token; }
// Two empty rooms would compare equal, hence the check for an active room first.
bool isEqual(int chatId, const Room& data) { return isActive(chatId) && room(chatId) == data; }

}  // namespace ChatTokenData
