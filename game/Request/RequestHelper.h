// The one way to ask the game server for something.
//
//     RequestHelper::sendRequest(msg::REQUEST_UPGRADE_BUILDING_ID, req, {
//         .onData = [](const auto& resp) { ... the player's data; always runs ... },
//         .onView = whileOpen([this](const auto& resp) { ... the screen; dies with it ... })});
//
// An answer whose `result` is not 0 runs `onRollBackData` and `onError`, and shows the player what is wrong.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "proto/Requests.h"

namespace RequestHelper {

enum LoadingMode {
    LOADING_MODE1 = 1,    // touches on the top and bottom strips still pass
    LOADING_MODE2,        // blocks all
    LOADING_MODE3,        // blocks all and says that the line is being restored
    LOADING_MODE4,        // blocks nothing
    SILENT,               // no spinner at all
};

template <class Resp>
struct Handler {
    std::function<void()> onPretreatData{};
    std::function<void(const Resp&)> onData{};
    std::function<void(const Resp&)> onView{};
    std::function<void()> onRollBackData{};
    std::function<void(int result)> onError{};
};

// A handler whose answer type is forgotten.
struct RawHandler {
    std::function<void()> onPretreatData, onRollBackData;
    std::function<void(int)> onError;
    // Decodes, and runs the halves if `result` is 0. Gives back the result, or -1 for an answer that makes no sense.
    std::function<int(std::string_view body, bool withView)> answer;
};

int send(int id, std::string body, RawHandler handler, LoadingMode mode);

template <class Req, class Resp>
int sendRequest(msg::Request<Req, Resp> request, const Req& message, Handler<Resp> handler = {}, LoadingMode mode = LOADING_MODE1) {
    auto answer = [onData = std::move(handler.onData), onView = std::move(handler.onView)](std::string_view body, bool withView) {
        Resp resp;
        if (!resp.ParseFromArray(body.data(), int(body.size()))) return -1;
        if (resp.result() != 0) return int(resp.result());
        if (onData) onData(resp);
        if (onView && withView) onView(resp);
        return 0;
    };
    return send(request.id, message.SerializeAsString(), {std::move(handler.onPretreatData), std::move(handler.onRollBackData), std::move(handler.onError), std::move(answer)}, mode);
}

void closeLoadingPanel(int index);    // the screen that asked is closing
void showErrorTip(int result);
size_t pending();

// What the screens put in: the spinner of a request, and the notice of a failure.
struct View {
    std::function<void(int index, LoadingMode)> openLoading = [](int, LoadingMode) {};
    std::function<void(int index)> closeLoading = [](int) {};
    std::function<void(int result)> showError = [](int) {};
};
View& view();

}  // namespace RequestHelper
