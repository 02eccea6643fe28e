#include "game/Request/RequestHelper.h"

#include <algorithm>
#include <vector>

#include "engine/Files.h"
#include "platform/SocketClient.h"

namespace RequestHelper {

namespace {

struct Item {
    int index;
    RawHandler handler;
    bool withView = true;
};
std::vector<Item> queue;
int lastIndex = 0;

void answered(int index, std::string_view body) {
    auto found = std::find_if(queue.begin(), queue.end(), [index](const Item& item) { return item.index == index; });
    if (found == queue.end()) return;
    Item item = std::move(*found);
    queue.erase(found);
    view().closeLoading(index);
    int result = item.handler.answer(body, item.withView);
    if (result == 0) return;
    if (item.handler.onRollBackData) item.handler.onRollBackData();
    if (item.handler.onError) item.handler.onError(result);
    showErrorTip(result);
}

}  // namespace

View& view() {
    static View it;
    return it;
}

int send(int id, std::string body, RawHandler handler, LoadingMode mode) {
    int index = ++lastIndex;
    if (handler.onPretreatData) handler.onPretreatData();
    queue.push_back({index, std::move(handler)});
    if (mode != SILENT) view().openLoading(index, mode);
    if (!platform::SocketClient::get().send(id, body, [index](std::string_view answer) { answered(index, answer); })) {
        engine::complain("request " + std::to_string(id) + " found no line to the server");
        answered(index, {});
    }
    return index;
}

void closeLoadingPanel(int index) {
    for (Item& item : queue)
        if (item.index == index) {
            view().closeLoading(index);
            item.withView = false;
        }
}

void showErrorTip(int result) { view().showError(result); }
size_t pending() { return queue.size(); }

}  // namespace RequestHelper
