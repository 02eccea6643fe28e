// Showing and scrolling a thousand mails or chat messages, relative to a short list. Aim: 1.
#include "bench/Bench.h"
#include "engine/Stage.h"
#include "engine/TableView.h"
#include "engine/Tabs.h"
#include "game/ChatRoom/ChatHelper.h"
#include "game/ChatRoom/ChatMainPanel.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/UserData.h"
#include "game/Mail/MailPanel.h"

using engine::Stage, engine::TableView;

namespace {

constexpr int MANY = 1000, FEW = 10;

// Draws ten frames: five move the list by `step` each, and five move it back. With a step of 30,
// that is 150 points there and back. The cast throws if the node at `address` is not a list.
TableView& scroll(const char* address, float step) {
    auto& list = dynamic_cast<TableView&>(*Screen::find(address));
    for (int i = 0; i < 10; ++i) {
        list.setOffset({0, list.offset().y + (i < 5 ? step : -step)});
        Stage::get().frame(1 / 60.f);
    }
    return list;
}

// Unlike `bench::present`, this reads no pixel back, so it does not force a wait for the renderer.
void present() { SDL_RenderPresent(Stage::get().renderer()); }

// Compares the inbox of a thousand mails with the tab of ten collected ones. Each visit switches to the tab and scrolls there.
void ThousandMails(benchmark::State& state) {
    Pilot& pilot = bench::game();
    auto ask = [&](const std::string& request) { pilot.run(fillText("server ask %d %s", UserData::getUserId(), request)); };
    // One request names the player ten times as receiver, so each call counts as FEW mails. The
    // loop below needs 100 calls for MANY.
    auto writeFew = [&] {
        std::string receivers;
        for (int i = 0; i < FEW; ++i) receivers += fillText(R"( dest_names: "%s")", UserData::getUserName());
        ask(R"(REQUEST_SEND_MAIL {title: "Muster" content: "All hands!")" + receivers + "}");
    };
    writeFew();
    // Marks all mails at once, so it has to come after the first ten and before the thousand that
    // stay in the inbox.
    ask("REQUEST_MARK_MAIL {tab_type: 1 all: true}");
    auto* page = UIViewLayer::open<MailPanel>();
    auto& tabs = page->layer().get<engine::Tabs>("tabs");
    tabs.switchToTab(rules::MAIL_INBOX - 1);
    for (int sent = 0; sent < MANY; sent += FEW) writeFew();
    pilot.run("pass 10m");  // until the toasts of the mails have gone

    auto visit = [&](int tab, const char* address) -> TableView& {
        // The MAIL constants count from 1, the tabs from 0.
        tabs.switchToTab(tab - 1);
        return scroll(address, 30);
    };
    state.counters["fling ms"] = bench::fling(visit(rules::MAIL_INBOX, "MailInboxPanel/list"));
    bench::compare(
        state,
        [&] {
            TableView& list = visit(rules::MAIL_INBOX, "MailInboxPanel/list");
            state.counters["rows"] = list.rows();
            state.counters["cells"] = list.liveCells();
        },
        [&] { visit(rules::MAIL_COLLECTED, "MailCollectPanel/list"); }, present);
    page->close();
}
BENCHMARK(ThousandMails)->UseManualTime()->Iterations(20)->Unit(benchmark::kMillisecond);

// Each visit opens the chat, scrolls up and down again, and closes it.
void ThousandMessages(benchmark::State& state) {
    bench::game();
    ChatItem said = ChatItem::own("We gather at 1:131:421 at dusk. Bring tanks!", CHAT_ROOM_TYPE_WORLD);
    said.state = ChatItem::CHAT_SUCCESS;
    auto visit = [&](int count) {
        // The history is replaced before the page opens, so that the page starts with `count`
        // messages.
        ChatHelper::getChatsHistory(CHAT_ROOM_TYPE_WORLD).assign(size_t(count), said);
        auto* page = UIViewLayer::open<ChatMainPanel>(CHAT_ROOM_TYPE_WORLD);
        TableView& list = scroll("ChatWorldPanel/list", -30);
        if (count == MANY) state.counters["cells"] = list.liveCells();
        // Only the first visit flings. This is the unmeasured first run of `ours` in `compare`, so
        // the fling goes through the thousand messages and does not add to the measured time.
        if (!state.counters.contains("fling ms")) state.counters["fling ms"] = bench::fling(list, true);
        page->close();
    };
    bench::compare(
        state, [&] { visit(MANY); }, [&] { visit(2 * FEW); }, present);
    // Later benchmarks use the same game, so the invented messages must not stay.
    ChatHelper::getChatsHistory(CHAT_ROOM_TYPE_WORLD).clear();
}
BENCHMARK(ThousandMessages)->UseManualTime()->Iterations(20)->Unit(benchmark::kMillisecond);

}  // namespace
