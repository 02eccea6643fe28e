// Hears the channels of the server. The decoder of a channel lies in Notify/: it changes the player's data, shows and sounds what
// there is to notice, and then tells the subscribers; see Pushes.h.
//
//     registerNotifyHandler(msg::REQUEST_NOTIFY_ID::USER_ID, [](const msg::UserNotifyMessageResp& news) { ... });
#pragma once

#include <functional>
#include <string_view>

#include "proto/Notifies.h"

namespace google::protobuf {
class Message;
}

namespace RequestNotifyManager {

void registerRequestNotify();  // all channels; defined in Notify/

void registerRawHandler(int notifyId, std::function<bool(std::string_view)> handler);  // false: the message makes no sense
void trace(int notifyId, const google::protobuf::Message& news);

template <class Message, class F>
void registerNotifyHandler(msg::Notify<Message> channel, F handler) {
    registerRawHandler(channel.id, [channel, handler = std::move(handler)](std::string_view body) {
        Message message;
        if (!message.ParseFromArray(body.data(), int(body.size()))) return false;
        trace(channel.id, message);
        handler(message);
        return true;
    });
}

}  // namespace RequestNotifyManager
