// Receives the pushes of the server. They come in several channels, whose handlers are in Notify/. To subscribe, see Pushes.h.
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

void registerRequestNotify();  // registers the handlers of all channels; defined in Notify/

void registerRawHandler(int notifyId, std::function<bool(std::string_view)> handler);  // false: cannot decode the message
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
