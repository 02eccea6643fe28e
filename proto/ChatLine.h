// The protocol of the chat server: the frames of Frame.h with JSON as their content. There is one connection for each room. The
// answer to a refused request is {"code", "error"}.
//
// A message is {"from", "time" in milliseconds, "msg": {"ori", and translations by language}, "msgOriLang", "extra"}. Times are
// unique within a room. In `extra`, the server describes the author. Messages of the system have no "from".
#pragma once

#include <cstdint>

namespace msg {

enum ChatFrame : uint32_t {
    CHAT_MESSAGE = 1000,  // pushed: a message, or a translation that the client has requested
    CHAT_LOGIN,           // {"userId", "token", "roomId", "language"} -> {"msgs": the newest messages, oldest first}
    CHAT_SEND,            // {"text", "time", "first": `time` of the first try, "fbUrl"}; the echo has this `time` in its `extra`
    CHAT_HISTORY,         // {"before": a time, or 0} -> [the last ones before it, newest first, each as a text]
    CHAT_TRANSLATE,       // {"text", "language", "mailInstanceId", "property", "tab"}; the last three come back in `extra`
    CHAT_PING,
};

constexpr bool isChatFrame(uint32_t id) { return id >= CHAT_MESSAGE && id <= CHAT_PING; }

}  // namespace msg
