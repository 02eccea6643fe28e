/*
 * Takes each push as raw bytes from the socket client, raises the revision in `Pushes`, and then
 * runs the wrapper from `registerNotifyHandler`, which decodes the message and calls `trace`.
 */
#include "game/Request/RequestNotifyManager.h"

#include <string>

#include "engine/Files.h"
#include "game/Request/Pushes.h"
#include "game/Request/RequestHelper.h"
#include "platform/SocketClient.h"
#include "proto/Names.h"

void RequestNotifyManager::trace(int notifyId, const google::protobuf::Message& news) {
    RequestHelper::trace([&] {
        const msg::Name* channel = msg::findPush(notifyId);
        return "news " + (channel ? channel->name : std::to_string(notifyId)) + " {" + msg::describe(news) + "}";
    });
}

void RequestNotifyManager::registerRawHandler(int notifyId, std::function<bool(std::string_view)> handler) {
    platform::SocketClient::get().onPush(notifyId, [notifyId, handler = std::move(handler)](std::string_view body) {
        Pushes::bumpRevision();  // even if there is no subscriber
        // A false result changes nothing else: the push is reported by its number and dropped.
        if (!handler(body)) engine::complain("push " + std::to_string(notifyId) + " makes no sense");
    });
}
