#include "game/Common/PagedList.h"

#include "game/Common/ListSign.h"

namespace {
constexpr double PATIENCE = 20;  // a request that a broken line has swallowed is never answered
constexpr float FOOT = 260;      // points, for the sign below the last row
}  // namespace

void Pager::attach(engine::TableView& view) {
    table = &view;
    table->onEnd([this] {
        if (more && !sign && !isLoading()) next();
    });
}

void Pager::restart(size_t rows) {
    clearSign();
    pages = 0;
    wanted = rows;
    more = false;
    next();
}

void Pager::next() {
    awaited = std::make_shared<Pager*>(this);
    patience.clear();
    patience.once(PATIENCE, [this] { failed(); });
    if (!isRenewing()) showSign();
    ask(pages, awaited);
}

bool Pager::arrived(size_t rows, bool hasMore) {
    awaited.reset();
    patience.clear();
    ++pages;
    more = hasMore;
    clearSign();
    if (more && rows < wanted) return next(), false;
    wanted = 0;
    return true;
}

void Pager::show(engine::TableView::Keys rows) {
    bool incomplete = bool(sign);
    table->updateRows(std::move(rows));
    clearSign();
    if (incomplete) showSign();
}

void Pager::failed() {
    awaited.reset();
    patience.clear();
    showSign();
}

void Pager::clearSign() {
    if (!sign) return;
    int row = table->rowOf(*sign);
    row < 0 ? sign->remove() : table->eraseRows(row);
    sign = nullptr;
    table->content().setVisible(true);
}

// In the middle of an empty list, else below the last row.
void Pager::showSign() {
    clearSign();
    bool first = table->rows() == 0;
    engine::Size room{table->size().w, first ? table->size().h : FOOT};
    sign = isLoading() ? ListSign::loading(room) : ListSign::failed(room, [this] { next(); });
    first ? ListSign::show(*table, sign) : table->append(sign);
}
