// A list whose rows come from the server, all at once, or page by page as the player scrolls to the end. It shows a placeholder
// while it loads further rows, ignores the answers to outdated requests, and offers a retry after a failure.
//
//     PagedList<msg::AllianceInfo> alliances;                                                      // a member of the screen
//     alliances.setup(node<TableView>("list"), &msg::AllianceInfo::id, [](Node& cell, const msg::AllianceInfo& row) { ... });
//     alliances.load([](int page, auto reply) {
//         RequestHelper::sendRequestPurely(..., {.onView = atAnyTime([=](auto& resp) { reply.rows(resp.alliances(), more); }),
//                                                .onError = atAnyTime([=](int) { reply.failed(); }),
//                                                .isHandled = RequestHelper::isNoConnection});
//     });
#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "engine/TableView.h"
#include "game/Core/ScheduleController.h"

// The part that does not depend on the type of the rows.
class Pager {
 public:
    bool isLoading() const { return bool(awaited); }

 protected:
    using Ticket = std::weak_ptr<Pager*>;  // stands for a request; expires when the request is answered or outdated
    virtual ~Pager() = default;
    virtual void ask(int page, Ticket ticket) = 0;
    void attach(engine::TableView& table);
    void restart(size_t rows);  // loads again from page 0; the old rows stay until `rows` new ones, or all, have come
    bool isRenewing() const { return wanted > 0; }
    bool arrived(size_t rows, bool hasMore);  // false if it asks for another page first
    void show(engine::TableView::Keys rows);
    void failed();

    engine::TableView* table = nullptr;

 private:
    void next();
    void showPlaceholder();
    void clearPlaceholder();

    std::shared_ptr<Pager*> awaited;
    engine::Ref<engine::Node> placeholder;  // "loading" or "failed", below the rows or in place of them
    Timers timeout;
    int pages = 0;
    size_t wanted = 0;
    bool more = false;
};

template <class Row>
class PagedList : public Pager {
 public:
    // Takes the answer of a request. It may outlive the list, and then does nothing.
    class Reply {
     public:
        explicit Reply(Ticket ticket) : ticket(std::move(ticket)) {}
        template <class Rows>
        void rows(const Rows& page, bool hasMore = false) const {
            if (PagedList* list = waiting()) list->take(page, hasMore && page.begin() != page.end());
        }
        void failed() const {
            if (PagedList* list = waiting()) list->failed();
        }

     private:
        PagedList* waiting() const { return ticket.expired() ? nullptr : static_cast<PagedList*>(*ticket.lock()); }
        Ticket ticket;
    };
    using Ask = std::function<void(int page, Reply reply)>;                    // pages count from 0
    using FillCell = std::function<void(engine::Node& cell, const Row& row)>;  // must set all it ever changes: cells are reused

    void setup(engine::TableView& view, std::function<int64_t(const Row&)> key, FillCell fill) {
        keyOf = std::move(key);
        view.setRows(0, [this, fill](engine::Node& cell, int index) { fill(cell, all[size_t(index)]); });
        attach(view);
    }
    void load(Ask question) {
        all.clear();
        table->updateRows(engine::TableView::Keys());
        table->setOffset({});
        renew(std::move(question));
    }
    // Loads the rows again, because they may have changed. Until then the old ones stay. Known rows keep their order and new ones
    // come last, so that the player can go on reading and tapping.
    void renew(Ask question) {
        coming.clear();
        asking = std::move(question);
        restart(all.size());
    }

    const std::vector<Row>& rows() const { return all; }
    // Edits the loaded rows, for example to remove or mark one.
    template <class F>
    void change(F edit) {
        edit(all);
        showAll();
    }
    void showAll() { show(engine::TableView::keysOf(all, keyOf)); }

 private:
    void ask(int page, Ticket ticket) override { asking(page, Reply(std::move(ticket))); }
    template <class Rows>
    void take(const Rows& page, bool hasMore) {
        bool renewing = isRenewing();
        auto& rows = renewing ? coming : all;
        rows.insert(rows.end(), page.begin(), page.end());
        if (!arrived(rows.size(), hasMore)) return;
        if (renewing) {
            auto placeOf = [this](const Row& row) { return std::ranges::find(all, keyOf(row), keyOf) - all.begin(); };
            std::ranges::stable_sort(coming, {}, placeOf);  // new ones come last
            all = std::exchange(coming, {});
        }
        showAll();
    }

    std::vector<Row> all, coming;
    std::function<int64_t(const Row&)> keyOf;
    Ask asking;
};
