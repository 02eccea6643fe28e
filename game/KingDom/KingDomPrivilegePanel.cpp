/*
 * One page template serves both privileges. Gift and Tax supply what differs: the captions, the
 * search, the look of a result and the request to send. A search fills a paged list, and each row
 * keeps the id it was drawn with for its two buttons. The page keeps no count of its own; the
 * number left comes from KingDomHelper at each refresh.
 */
#include "game/KingDom/KingDomPrivilegePanel.h"

#include "engine/EditBox.h"
#include "game/Common/Portraits.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Core/Numbers.h"
#include "game/KingDom/KingDomHelper.h"
#include "game/Profile/Profiles.h"
#include "game/Search/Searches.h"
#include "rules/Names.h"

using engine::Button, engine::EditBox, engine::Label, engine::Node;

namespace {

// Inclusive: a name of length 20 is searched, one of 21 is refused.
constexpr size_t LONGEST_NAME = 20;

// Only the caption is a translation key. The value is appended as it is, so it must already be
// finished text.
void say(Node& cell, const char* line, const char* caption, const std::string& value) {
    cell.get<Label>(line).setText(GetLanByKey(caption) + value);
}

// Row and the static members here are the whole interface that the template needs, so a further
// privilege must define each of them.
struct Gift {
    using Row = msg::PlayerInfo;
    static constexpr const char *title = "特权礼包页面", *placeholder = "输入玩家", *action = "发放礼包";
    static std::string left() { return GetLanByKey("剩余功勋礼包: %d", KingDomHelper::getLeftGifts()); }
    static auto search(const std::string& name) { return Searches::players(name); }
    static void show(Node& cell, const Row& player) {
        showPlayerRow(cell, player);
        const auto& alliance = player.alliance_info();
        cell.get<Label>("nameLabel").setText(GetLanByKey("玩家名字：") + player.name());
        // A player whose alliance has no name gets the translated word for "none", so the caption
        // never stands alone.
        say(cell, "fact1", "联盟名字：",
            alliance.name().empty() ? GetLanByKey("无") : getAbbr(alliance.abbr()) + alliance.name());
        say(cell, "fact2", "玩家发展：", numberAddThousandSeparator(double(player.power())));
        // This key has no colon, unlike those above, so the line goes through captioned instead of
        // say.
        cell.get<Label>("fact3").setText(
            captioned(GetLanByKey("摧毁部队数量"), numberAddThousandSeparator(double(player.kill()))));
    }
    static int64_t idOf(const Row& player) { return player.player_id(); }
    static void profile(int64_t player) { openPlayerProfile(player); }
    static void act(int64_t player) { KingDomHelper::requestSendGift(player); }
};

// Offers the same members as Gift, but its rows and ids are those of alliances.
struct Tax {
    using Row = msg::AllianceInfo;
    static constexpr const char *title = "特权征税", *placeholder = "输入联盟", *action = "征税按钮";
    static std::string left() { return GetLanByKey("剩余征税次数: %d", KingDomHelper::getLeftTaxTimes()); }
    static auto search(const std::string& name) { return Searches::alliances(name); }
    static void show(Node& cell, const Row& alliance) {
        showAllianceRow(cell, alliance);
        say(cell, "fact1", "联盟盟主：", alliance.leader_name());
        say(cell, "fact2", "联盟发展：", numberAddThousandSeparator(double(alliance.power())));
        say(cell, "fact3", "联盟语言：", allianceLanguage(alliance.language()));
        // The number shown as loyalty is the founds field of the alliance.
        say(cell, "fact4", "联盟忠诚度：", numberAddThousandSeparator(double(alliance.founds())));
    }
    static int64_t idOf(const Row& alliance) { return alliance.id(); }
    static void profile(int64_t alliance) { openAllianceProfile(alliance); }
    static void act(int64_t alliance) { KingDomHelper::requestTax(alliance); }
};

template <class Privilege>
class KingDomPrivilegePanel : public CommonTopPanel {
 public:
    KingDomPrivilegePanel() : CommonTopPanel("KingDomPrivilegeBasePanel", GetLanByKey(Privilege::title)) {}

 private:
    using Row = typename Privilege::Row;

    void setup() override {
        load("hqManagePanel.lyt");
        node<EditBox>("nameBox").setPlaceholder(GetLanByKey(Privilege::placeholder));
        node<Button>("searchBtn").onClick([this] { search(); });
        // Set up once, before any search; later searches only hand new results to `found`.
        found.setup(node<engine::TableView>("list"), Privilege::idOf, [](Node& cell, const Row& row) {
            Privilege::show(cell, row);
            // Both handlers copy the id instead of keeping the reference to the row, so a later
            // tap does not depend on the lifetime of the row's data.
            cell.get<Button>("profileBtn").onClick([id = Privilege::idOf(row)] { Privilege::profile(id); });
            cell.get<Button>("actionBtn").setText(GetLanByKey(Privilege::action));
            cell.get<Button>("actionBtn").onClick([id = Privilege::idOf(row)] { Privilege::act(id); });
        });
        // Stays hidden until the first accepted search, as there are no results to show before.
        node("list").setVisible(false);
    }

    void refresh() override { node<Label>("leftLabel").setText(Privilege::left()); }

    void search() {
        // The length checks and the search use the same result of bareName, not the text as typed.
        std::string name = rules::bareName(node<EditBox>("nameBox").text());
        bool isRefused = Searches::isTooShort(name) || GetStringLength(name) > LONGEST_NAME;
        // Returning here leaves the results of an earlier search on the page.
        if (refuseIf(isRefused, "输入名字长度不能小于3个字符,不能大于20个字符")) return;
        node("list").setVisible(true);
        found.load(Privilege::search(name));
    }

    PagedList<Row> found;
};

}  // namespace

void openKingDomPrivilegeGiftPanel() { UIViewLayer::open<KingDomPrivilegePanel<Gift>>(); }
void openKingDomPrivilegeTaxPanel() { UIViewLayer::open<KingDomPrivilegePanel<Tax>>(); }
