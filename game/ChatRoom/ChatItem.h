// A chat message with its translations. Chooses the text that the player sees.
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
    double time = 0;    // seconds; for a message that is sent from here, the first attempt
    int64_t stamp = 0;  // server time in milliseconds, unique in the room; 0 until the server confirms the player's own message
    std::string ori, msgOriLang;
    std::map<std::string, std::string> translations;

    std::string userName, abbr, fbUrl;
    int titleId = 0, heroId = 0, cclv = 0;
    int64_t allianceId = -1;  // 0: none, -1: unknown

    State state = RECEIVED;
    double sentAt = 0;        // time of the last attempt to send it
    bool displayOri = false;  // show the original text instead of the translation

    bool isMine() const;
    std::string getOriContent() const;
    std::string getTransContent() const;
    bool isNeedTranslate() const;

 private:
    std::string chosenLanguage() const;
};
