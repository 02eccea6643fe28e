#include "game/Request/RequestNotifyManager.h"

#include <string>

#include "engine/Files.h"
#include "game/Request/Pushes.h"
#include "platform/SocketClient.h"

void RequestNotifyManager::registerRawHandler(int notifyId, std::function<bool(std::string_view)> handler) {
    platform::SocketClient::get().onPush(notifyId, [notifyId, handler = std::move(handler)](std::string_view body) {
        Pushes::heard();  // of some, nobody is told
        if (!handler(body)) engine::complain("push " + std::to_string(notifyId) + " makes no sense");
    });
}
