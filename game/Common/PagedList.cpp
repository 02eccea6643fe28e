#include "game/Common/PagedList.h"

#include "engine/Box.h"
#include "engine/Button.h"
#include "engine/Layout.h"

namespace {
constexpr double PATIENCE = 20;  // a request that a broken line has swallowed is never answered
}

void Pager::attach(engine::TableView& view) {
    table = &view;
    table->onEnd([this] {
        if (more && !isLoading()) next();
    });
    sign = table->add(engine::Layout::load("pagedListSign.lyt", table->size()), 1);
    engine::Box filling;
    filling.left = filling.right = filling.top = filling.bottom = 0;
    sign->hold(filling);
    sign->get<engine::Button>("retryBtn").onClick([this] { next(); });
    showSign(false, false);
}

void Pager::restart() {
    pages = 0;
    more = false;
    next();
}

void Pager::next() {
    awaited = std::make_shared<Pager*>(this);
    patience.clear();
    patience.once(PATIENCE, [this] { failed(); });
    showSign(true, false);
    ask(pages, awaited);
}

void Pager::arrived(int rows, bool hasMore) {
    awaited.reset();
    patience.clear();
    ++pages;
    more = hasMore;
    showSign(false, false);
    table->reload(rows);
}

void Pager::failed() {
    awaited.reset();
    patience.clear();
    showSign(false, true);
}

void Pager::showSign(bool loading, bool retry) {
    sign->get("loadingSign").setVisible(loading);
    sign->get("retryBtn").setVisible(retry);
    table->content().setVisible(table->rows() > 0 || (!loading && !retry));  // "nothing here" is not known yet
}
