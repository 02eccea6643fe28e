/*
 * Covers a list with a loading or failure notice while its own content is hidden. The error
 * handler from `orRetry` first removes an earlier failure notice, then puts up a new one whose
 * button runs the caller's request again.
 */
#include "game/Common/ListPlaceholder.h"

#include <utility>

#include "engine/Button.h"
#include "engine/Constraints.h"
#include "engine/Layout.h"
#include "engine/TableView.h"

using engine::Node, engine::Ref;

namespace {

// `failed` gives its node this name, by which `clear` finds it again.
constexpr const char* FAILED = "listFailed";

// Shows or hides the rows and the "nothing here" notice.
void showContent(Node& list, bool yes) {
    // A page that is not a scroll view keeps its content visible under the placeholder.
    if (auto* view = dynamic_cast<engine::ScrollView*>(&list)) view->content().setVisible(yes);
}

void clear(Node& list) {
    if (Node* old = list.find(FAILED)) old->remove();
    showContent(list, true);
}

}  // namespace

Ref<Node> ListPlaceholder::loading(engine::Size room) { return engine::Layout::load("listLoading.lyt", room); }

Ref<Node> ListPlaceholder::failed(engine::Size room, std::function<void()> again) {
    auto placeholder = engine::Layout::load("listFailed.lyt", room);
    placeholder->setName(FAILED);
    placeholder->get<engine::Button>("retryBtn").onClick(std::move(again));
    return placeholder;
}

void ListPlaceholder::show(Node& list, Ref<Node> placeholder) {
    engine::Constraints filling;
    filling.left = filling.right = filling.top = filling.bottom = 0;
    placeholder->setConstraints(filling);
    list.add(std::move(placeholder), 1);
    showContent(list, false);
}

ExpiringCallback<int> ListPlaceholder::orRetry(Node& list, std::function<void()> again) {
    clear(list);  // removes an earlier placeholder
    // The list can be gone by the time the request fails, so its existence is tested through a
    // weak reference, while the handler holds a plain one.
    auto exists = [list = engine::Weak(&list)] { return bool(list); };
    return Expiring(exists, [&list, again = std::move(again)](int) {
        auto* table = dynamic_cast<engine::TableView*>(&list);
        if (table && table->rows()) return;  // keeps old rows instead of showing a placeholder
        clear(list);
        show(list, failed(list.size(), again));
    });
}
