#include "game/Request/RequestNotifyManager.h"

#include <string>

#include "engine/Files.h"
#include "platform/SocketClient.h"

void RequestNotifyManager::registerRawHandler(int notifyId, std::function<bool(std::string_view)> handler) {
    platform::SocketClient::get().onPush(notifyId, [notifyId, handler = std::move(handler)](std::string_view body) {
        if (!handler(body)) engine::complain("push " + std::to_string(notifyId) + " makes no sense");
    });
}
