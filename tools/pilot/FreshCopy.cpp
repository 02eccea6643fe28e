#include "tools/pilot/FreshCopy.h"

#include <algorithm>
#include <cmath>
#include <regex>
#include <set>
#include <vector>

#include "engine/CheckBox.h"
#include "engine/EditBox.h"
#include "engine/ScrollingText.h"
#include "engine/Stage.h"
#include "engine/TableView.h"
#include "game/Core/Frame/Screen.h"
#include "game/Request/Pushes.h"

using engine::Node;

namespace {

// Screens that are never compared, not even as parts of other screens. A new copy of them may rightly show other texts: they do
// not refresh while they are open, they get their content from the screen that opened them, or they check the player's input.
const std::set<std::string> STAY = {
    "AllianceMemberPanel",  "AllianceStoreBuyPanel", "AllianceStorePanel", "BufferPanel",         "CityBasePanel",
    "CommaderUpgradePanel", "CommanderBuffPanel",    "EventPanel",         "ExhibitionPanel",     "ForgeItemPanel",
    "ItemBatchUsedPanel",   "KingDomTipBase",        "LoginRewardPanel",   "LoginRewardTipPanel", "MarchTroopDetailPanel",
    "ProfileBuffPanel",     "PurchasePanel",         "RebelPanel",         "RenamePanel",         "SlaveListPanel",
    "StrongHoldMilitary",   "TroopInfoStatusPanel"};

using Texts = std::map<std::string, std::vector<std::string>>;  // path of a node -> texts there

// Replaces times such as "1:30" by "TIME", since countdowns change every second.
std::string withoutTime(const std::string& text) {
    static const std::regex time(R"((\d+\S:)?\d+:\d\d(:\d\d)?)");
    return std::regex_replace(text, time, "TIME");
}

class Reader {
 public:
    explicit Reader(Screen& screen) {
        for (Screen* each : Screen::all())
            if (STAY.contains(each->name())) passedOver.insert(&each->layer());
        read(screen.layer(), screen.name());
        for (auto& [place, said] : texts) std::ranges::sort(said);  // rows of lists may have another order
    }
    Texts texts;

 private:
    void read(Node& node, std::string place) {
        if (!node.visible() || passedOver.contains(&node)) return;
        if (!node.name().empty()) place += "/" + node.name();
        auto say = [&](const std::string& text) { texts[place].push_back(text); };
        if (dynamic_cast<engine::EditBox*>(&node)) return;  // ignores the player's input
        if (auto* scrolling = dynamic_cast<engine::ScrollingText*>(&node)) return say(scrolling->text());
        if (auto* label = dynamic_cast<engine::Label*>(&node); label && !label->text().empty()) say(withoutTime(label->text()));
        if (auto* bar = dynamic_cast<engine::ProgressBar*>(&node))
            say(std::to_string(int(std::lround(bar->value() * 20))) + "/20");
        if (auto* table = dynamic_cast<engine::TableView*>(&node)) say(std::to_string(table->rows()) + " rows");
        if (auto* button = dynamic_cast<engine::Button*>(&node)) say(button->enabled() ? "enabled" : "disabled");
        for (size_t i = 0; i < node.children().size(); ++i) read(*node.children()[i], place);
    }

    std::set<const Node*> passedOver;
};

void scrollAlike(Node& copy, const Node& own) {
    if (auto* view = dynamic_cast<engine::ScrollView*>(&copy))
        if (auto* seen = dynamic_cast<const engine::ScrollView*>(&own)) view->setOffset(seen->offset());
    for (size_t i = 0; i < std::min(copy.children().size(), own.children().size()); ++i)
        scrollAlike(*copy.children()[i], *own.children()[i]);
}

// Opens a copy of the screen outside of the window, and returns the texts of the copy. If `own` is set, stores the texts of the
// original screen there. Removes the nodes of the copy afterwards; `close` could also close other screens.
Texts readFreshCopy(Screen& screen, const std::function<void()>& settle, Texts* own = nullptr) {
    Node& room = *screen.layer().parent();
    auto* aside = room.make<Node>();
    aside->setSize(room.size());
    aside->setPosition({10 * engine::Stage::designWidth, 0});
    auto before = Screen::all();
    double lastBlockerChange = engine::Stage::get().lastBlockerChange;
    auto copy = screen.again();
    Screen::start(copy, *aside, 0);
    settle();
    auto isOpen = [](const Screen* each) { return std::ranges::count(Screen::all(), each) > 0; };
    if (isOpen(&screen) && isOpen(copy.get())) scrollAlike(copy->layer(), screen.layer());
    Pushes::bumpRevision();  // makes both screens refresh in the next frame
    engine::Stage::get().frame(0, false);
    if (!isOpen(&screen)) {  // the original screen has closed meanwhile
        aside->remove();
        return {};
    }
    bool stays = isOpen(copy.get());  // false if the copy has closed at once, since it had nothing to show
    Texts texts = stays ? Reader(*copy).texts : Texts{{screen.name(), {"closes at once"}}};
    if (own) *own = Reader(screen).texts;
    aside->remove();
    for (Screen* each : std::vector(Screen::all()))  // closes screens that the copy has opened
        if (each->kind() != Screen::Kind::part && each != copy.get() && !std::ranges::count(before, each)) each->close();
    copy.reset();
    settle();
    engine::Stage::get().lastBlockerChange = lastBlockerChange;
    return texts;
}

std::string joined(const std::vector<std::string>& texts) {
    std::string all;
    for (const std::string& text : texts) all += (all.empty() ? "\"" : ", \"") + text + "\"";
    return all.empty() ? "nothing" : all;
}

}  // namespace

FreshCopy::Differences FreshCopy::differences(Screen& screen, const std::function<void()>& settle) {
    Texts own, copy = readFreshCopy(screen, settle, &own);
    Differences found;
    if (own == copy) return found;
    Texts another = readFreshCopy(screen, settle);
    // Ignores texts that differ between two new copies, since they are random.
    for (const Texts& texts : {own, copy})
        for (const auto& [place, said] : texts)
            if (own[place] != copy[place] && copy[place] == another[place])
                found[place] = joined(own[place]) + ", and a new one " + joined(copy[place]);
    return found;
}

bool FreshCopy::isChosen(const std::string& place, const Differences& before) {
    return std::ranges::any_of(
        before, [&](const auto& known) { return place.starts_with(known.first.substr(0, known.first.rfind('/'))); });
}

Screen* FreshCopy::newest(Screen* page) {
    Screen* found = page;
    if (page && page->name() == "AlliancePanelController")
        for (Screen* part : Screen::all())
            if (part->layer().parent() == page->layer().find("content")) found = part;
    bool has = found && found->again && found->kind() != Screen::Kind::notice && !STAY.contains(found->name());
    return has && !found->layer().find("listFailed") ? found : nullptr;
}
