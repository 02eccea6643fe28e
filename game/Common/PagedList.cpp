/*
 * Drives the requests of a paged list: `next` asks for a page, and `arrived` or `failed` ends the
 * wait. Shared state is the ticket in `awaited`, which also decides whether a placeholder means
 * loading or failure.
 */
#include "game/Common/PagedList.h"

#include "game/Common/ListPlaceholder.h"

namespace {
constexpr double TIMEOUT = 20;  // seconds; requests that are lost with the connection get no answer
constexpr float FOOT = 260;     // points; height of a placeholder below the last row
}  // namespace

void Pager::attach(engine::TableView& view) {
    table = &view;
    table->onEnd([this] {
        if (more && !placeholder && !isLoading()) next();
    });
}

void Pager::restart(size_t rows) {
    clearPlaceholder();
    pages = 0;
    wanted = rows;
    more = false;
    next();
}

void Pager::next() {
    // Replacing the pointer expires the tickets of earlier requests, so their late answers are
    // dropped.
    awaited = std::make_shared<Pager*>(this);
    timeout.clear();
    timeout.once(TIMEOUT, [this] { failed(); });
    if (!isRenewing()) showPlaceholder();
    ask(pages, awaited);
}

bool Pager::arrived(size_t rows, bool hasMore) {
    awaited.reset();
    timeout.clear();
    ++pages;
    more = hasMore;
    clearPlaceholder();
    // When 45 rows are renewed in pages of 20, totals of 20 and 40 ask for more, and 60 ends it.
    if (more && rows < wanted) {
        next();
        return false;
    }
    wanted = 0;
    return true;
}

void Pager::show(engine::TableView::Keys rows) {
    bool incomplete = bool(placeholder);
    table->updateRows(std::move(rows));
    clearPlaceholder();
    if (incomplete) showPlaceholder();
}

void Pager::failed() {
    // Must precede `showPlaceholder`, which would otherwise show the loading notice.
    awaited.reset();
    timeout.clear();
    showPlaceholder();
}

void Pager::clearPlaceholder() {
    if (!placeholder) return;
    int row = table->rowOf(*placeholder);
    // A negative row means that the placeholder covers the empty list instead of being a row.
    row < 0 ? placeholder->remove() : table->eraseRows(row);
    placeholder = nullptr;
    table->content().setVisible(true);
}

void Pager::showPlaceholder() {
    clearPlaceholder();
    bool first = table->rows() == 0;
    engine::Size room{table->size().w, first ? table->size().h : FOOT};
    placeholder = isLoading() ? ListPlaceholder::loading(room) : ListPlaceholder::failed(room, [this] { next(); });
    first ? ListPlaceholder::show(*table, placeholder) : table->append(placeholder);
}
