#include "game/Common/PagedList.h"

#include "engine/Box.h"
#include "engine/Button.h"
#include "engine/Layout.h"

namespace {
constexpr double PATIENCE = 20;  // a request that a broken line has swallowed is never answered
constexpr float FOOT = 260;      // points, for the sign below the last row
}  // namespace

void Pager::attach(engine::TableView& view) {
    table = &view;
    table->onEnd([this] {
        if (more && !sign) next();
    });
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
    showSign("loadingSign");
    ask(pages, awaited);
}

void Pager::arrived(int rows, bool hasMore) {
    awaited.reset();
    patience.clear();
    ++pages;
    more = hasMore;
    clearSign();
    table->reload(rows);
}

void Pager::changed(int rows) {
    bool incomplete = bool(sign);
    clearSign();
    table->reload(rows);
    if (incomplete) showSign(isLoading() ? "loadingSign" : "failedSign");
}

void Pager::failed() {
    awaited.reset();
    patience.clear();
    showSign("failedSign");
}

void Pager::clearSign() {
    if (!sign) return;
    int row = table->rowOf(*sign);
    row < 0 ? sign->remove() : table->eraseRows(row);
    sign = nullptr;
    table->content().setVisible(true);
}

// Stands where the rows are to come: in the middle of an empty list, else below the last one.
void Pager::showSign(std::string_view part) {
    clearSign();
    bool first = table->rows() == 0;
    engine::Size room = table->size();
    sign = engine::Layout::load("pagedListSign.lyt", {room.w, first ? room.h : FOOT});
    sign->get(part).setVisible(true);
    sign->get<engine::Button>("retryBtn").onClick([this] { next(); });
    if (!first) return table->append(sign);
    engine::Box filling;
    filling.left = filling.right = filling.top = filling.bottom = 0;
    sign->hold(filling);
    table->add(sign);
    table->content().setVisible(false);  // whether there is nothing is not known yet
}
