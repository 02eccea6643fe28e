// A list whose rows come from the server, at once or page by page as the player nears its end. It shows that it is loading, drops
// an answer that a newer question has overtaken, and offers another try after a failure. Without rows, its table's `notice`
// shows.
//
//     PagedList<msg::AllianceInfo> alliances;                                                      // a member of the screen
//     alliances.setup(node<TableView>("list"), [](Node& cell, const msg::AllianceInfo& row, int index) { ... });
//     alliances.load([](int page, auto reply) {
//         RequestHelper::sendRequestPurely(..., {.onView = [=](const auto& resp) { reply.rows(resp.alliances(), more); },
//                                                .onError = [=](int) { reply.failed(); },
//                                                .isHandled = RequestHelper::isNoLine});
//     });
#pragma once

#include <functional>
#include <memory>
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
    void restart();
    void arrived(int rows, bool hasMore);
    void changed(int rows);
    void failed();

    engine::TableView* table = nullptr;

 private:
    void next();
    void showSign();
    void clearSign();

    std::shared_ptr<Pager*> awaited;
    engine::Ref<engine::Node> sign;  // that rows are on their way, or have not come
    Timers patience;
    int pages = 0;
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
            if (PagedList* list = waiting()) {
                list->all.insert(list->all.end(), page.begin(), page.end());
                list->arrived(int(list->all.size()), hasMore && page.begin() != page.end());
            }
        }
        void failed() const {
            if (PagedList* list = waiting()) list->failed();
        }

     private:
        PagedList* waiting() const { return ticket.expired() ? nullptr : static_cast<PagedList*>(*ticket.lock()); }
        Ticket ticket;
    };
    using Ask = std::function<void(int page, Reply reply)>;  // pages count from 0
    using FillCell = std::function<void(engine::Node& cell, const Row& row, int index)>;

    void setup(engine::TableView& view, FillCell fill) {
        view.setRows(0, [this, fill](engine::Node& cell, int index) { fill(cell, all[size_t(index)], index); });
        attach(view);
    }
    void load(Ask question) {
        asking = std::move(question);
        reload();
    }
    void reload() {
        table->reload(0);
        all.clear();
        restart();
    }

    const std::vector<Row>& rows() const { return all; }
    // Changes the rows that are there: erases one, puts one in front, marks one.
    template <class F>
    void change(F edit) {
        edit(all);
        changed(int(all.size()));
    }

 private:
    void ask(int page, Ticket ticket) override { asking(page, Reply(std::move(ticket))); }
    std::vector<Row> all;
    Ask asking;
};
