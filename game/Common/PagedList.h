// A list whose rows come from the server, at once or page by page as the player nears its end. It shows that it is loading, drops
// an answer that a newer question has overtaken, and offers another try after a failure. Without rows, its table's `notice`
// shows.
//
//     PagedList<msg::AllianceInfo> alliances;                                                      // a member of the screen
//     alliances.setup(node<TableView>("list"), &msg::AllianceInfo::id, [](Node& cell, const msg::AllianceInfo& row) { ... });
//     alliances.load([](int page, auto reply) {
//         RequestHelper::sendRequestPurely(..., {.onView = [=](const auto& resp) { reply.rows(resp.alliances(), more); },
//                                                .onError = [=](int) { reply.failed(); },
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

// What does not depend on the kind of row.
class Pager {
 public:
    bool isLoading() const { return bool(awaited); }

 protected:
    using Ticket = std::weak_ptr<Pager*>;  // of one question; void once that is answered or overtaken
    virtual ~Pager() = default;
    virtual void ask(int page, Ticket ticket) = 0;
    void attach(engine::TableView& table);
    void restart(size_t rows);  // in silence, if so many stay until there are others
    bool isRenewing() const { return wanted > 0; }
    bool arrived(size_t rows, bool hasMore);  // false when that is not enough yet
    void show(engine::TableView::Keys rows);
    void failed();

    engine::TableView* table = nullptr;

 private:
    void next();
    void showPlaceholder();
    void clearPlaceholder();

    std::shared_ptr<Pager*> awaited;
    engine::Ref<engine::Node> placeholder;  // that rows are on their way, or have not come
    Timers timeout;
    int pages = 0;
    size_t wanted = 0;
    bool more = false;
};

template <class Row>
class PagedList : public Pager {
 public:
    // May be kept for as long as the answer takes, also beyond the list's life.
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
    using FillCell = std::function<void(engine::Node& cell, const Row& row)>;  // sets all it ever changes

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
    // Asks once more, since there is news: the player goes on reading where he is, and his finger finds each row where it was.
    void renew(Ask question) {
        coming.clear();
        asking = std::move(question);
        restart(all.size());
    }

    const std::vector<Row>& rows() const { return all; }
    // Changes the rows that are there: erases one, puts one in front, marks one.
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
