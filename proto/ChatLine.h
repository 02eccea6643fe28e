// The line to the chat's server: the frames of Frame.h, with JSON in them. One line serves one room. A request that is refused
// is answered with {"code", "error"}.
//
// A message is {"from", "time" in milliseconds, "msg": {"ori", and a translation for each language}, "msgOriLang", "extra"}.
// Within a room, no two have the same time. The server says in `extra` who wrote it.
#pragma once

#include <cstdint>

namespace msg {

enum ChatFrame : uint32_t {
    CHAT_MESSAGE = 1000,  // pushed: a message of the room, or a translation that was asked for
    CHAT_LOGIN,           // {"userId", "token", "roomId", "language"} -> {"msgs": the newest messages, oldest first}
    CHAT_SEND,            // {"text", "time", "first": of the first try, "fbUrl"}; the echo has this `time` in its `extra`
    CHAT_HISTORY,         // {"before": a time, or 0} -> [the messages before it, newest first, each as a text]
    CHAT_TRANSLATE,       // {"text", "language", "mailInstanceId", "property", "tab"}; the last three come back in `extra`
    CHAT_PING,
};

constexpr bool isChatFrame(uint32_t id) { return id >= CHAT_MESSAGE && id <= CHAT_PING; }

}  // namespace msg
