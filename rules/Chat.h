// The chat rooms, and the look of their messages.
#pragma once

#include "rules/Table.h"

namespace rules {

enum ChatRoomType : int { CHAT_ROOM_TYPE_WORLD = 1, CHAT_ROOM_TYPE_ALLIANCE };
constexpr size_t CHAT_TEXT_MAX = 200;  // characters

// The look of a message, keyed by its author's title in the kingdom (0: none).
struct ChatRoomTitle {
    std::string btnPath, mine, other;
    void read(Row& row) { row("btnPath", btnPath)("mine", mine)("other", other); }
};
inline const Table<ChatRoomTitle> chatRoomTitle{"Configure/config_gp/chatroom", "chatRoomTitle"};

// --- settings of the chat server

struct ChatRoomSetting {
    std::string channelType;
    int initialiseMessage = 0, moreMessage = 0;
    void read(Row& row) { row("channelType", channelType)("initialiseMessage", initialiseMessage)("moreMessage", moreMessage); }
};
inline const Table<ChatRoomSetting> chatRoomConfig{"Configure/config_gp/chatroom", "chatRoomConfig"};

struct ChatLanguage {
    TextKey language;
    void read(Row& row) { row("language", language); }
};
inline const Table<ChatLanguage> languageSetConfig{"Configure/config_gp/chatroom", "languageSetConfig"};

struct ChatAnnouncement {
    std::string message;
    TextKey type;
    void read(Row& row) { row("message", message)("type", type); }
};
inline const Table<ChatAnnouncement> chatSystem{"Configure/config_gp/chatroom", "chatSystem"};

}  // namespace rules
