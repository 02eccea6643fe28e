/*
 * Runs two independent searches on one page. `setup` binds a paged list to each table and the
 * button to `search`, which looks at the selected tab and gives only that tab's list a new source
 * of pages from `Searches`. The other list is left alone, so its earlier rows are still there when
 * the player switches back.
 */
#include "engine/EditBox.h"
#include "engine/Tabs.h"
#include "game/Common/Portraits.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CommonTopPanel.h"
#include "game/GameLayer/HudEntries.h"
#include "game/Profile/Profiles.h"
#include "game/Search/Searches.h"

using engine::Button, engine::Node, engine::TableView;

namespace {

// Finds players and alliances by name, and leads to their profiles. Each of the two tabs keeps its results.
class SearchMainPanel : public CommonTopPanel {
 public:
    SearchMainPanel() : CommonTopPanel("SearchMainPanel", GetLanByKey("搜索")) {}

 private:
    void setup() override {
        load("searchMainPanel.lyt");
        players.setup(node<TableView>("players"), &msg::PlayerInfo::player_id, [](Node& cell, const msg::PlayerInfo& player) {
            showPlayerRow(cell, player);
            // The button keeps a copy of the id, so that a later click does not depend on the
            // row's message.
            cell.get<Button>("profileBtn").onClick([id = player.player_id()] { openPlayerProfile(id); });
        });
        alliances.setup(node<TableView>("alliances"), &msg::AllianceInfo::id, [](Node& cell, const msg::AllianceInfo& alliance) {
            showAllianceRow(cell, alliance);
            cell.get<Button>("profileBtn").onClick([id = alliance.id()] { openAllianceProfile(id); });
        });
        node<Button>("searchBtn").onClick([this] { search(node<engine::EditBox>("inputBg").text()); });
    }

    void search(const std::string& name) {
        if (Searches::isTooShort(name)) return commonDialog2(GetLanByKey("提示"), GetLanByKey("最少输入3个字符开始搜索"));
        // Tab 0 means players, and another index means alliances.
        bool forPlayers = node<engine::Tabs>("tabs").selected() == 0;
        // The notice goes to the same table that is about to load, and says that nothing was
        // found.
        node<TableView>(forPlayers ? "players" : "alliances").setNotice(GetLanByKey("未搜索到对应的信息"));
        forPlayers ? players.load(Searches::players(name)) : alliances.load(Searches::alliances(name));
    }

    PagedList<msg::PlayerInfo> players;
    PagedList<msg::AllianceInfo> alliances;
};

const HudEntry::Registration entry{{"search", [] { UIViewLayer::open<SearchMainPanel>(); }}};

}  // namespace
