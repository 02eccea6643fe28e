// A message of the chat, and which of its texts the player is shown.
#pragma once

#include <map>
#include <string>

#include "game/Core/LooseJson.h"
#include "rules/Chat.h"

struct ChatItem {
    enum State { RECEIVED, CHAT_SENDING, CHAT_SUCCESS, CHAT_FAILED };
    static constexpr double CHAT_TIME_OUT = 5;

    static ChatItem read(LooseJson message, int room);
    static ChatItem own(const std::string& text, int room);

    int64_t id = 0;
    int room = rules::CHAT_ROOM_TYPE_WORLD;
    int64_t from = 0;   // 0: the system
    double time = 0;    // seconds; of an own one, that of the first try
    int64_t stamp = 0;  // the server's milliseconds, which no other message of the room has; 0 before the echo of an own one
    std::string ori, msgOriLang;
    std::map<std::string, std::string> translations;

    std::string userName, abbr, fbUrl;
    int titleId = 0, heroId = 0, cclv = 0;
    int64_t allianceId = -1;  // 0 for none, -1 when it is not told

    State state = RECEIVED;
    double sentAt = 0;        // last
    bool displayOri = false;  // the player has asked for the text as it was written

    bool isMine() const;
    std::string getOriContent() const;
    std::string getTransContent() const;
    bool isNeedTranslate() const;

 private:
    std::string chosenLanguage() const;
};
