/*
 * Two pages work together: the transfer page holds the chosen member, and the picker it opens
 * lists the alliance's members without the player and hands a choice back through a callback. On
 * the transfer page each change of the choice goes through take, which keeps the portrait, the
 * name and the confirm button in step with it. The request to transfer is sent from the confirm
 * button.
 */
#include "game/Alliance/AllianceTransferPanel.h"

#include "game/Alliance/AlliancePickers.h"
#include "game/Alliance/AllianceRequest.h"
#include "game/Alliance/AllianceWidgets.h"
#include "game/Alliance/RankedList.h"
#include "game/Common/Portraits.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/UserData.h"

using engine::Button, engine::TableView;
using Choice = std::optional<msg::PlayerInfo>;

namespace {

// Selects the new leader. The cancel button, unlike the back button, also clears an earlier choice.
class AllianceTransferChoosePanel : public Picker {
 public:
    // A chosenId of 0 stands for no choice.
    AllianceTransferChoosePanel(int64_t chosenId, std::function<void(const Choice&)> callback)
        : Picker("AllianceTransferChoosePanel", GetLanByKey("联盟转让")), chosenId(chosenId), callback(std::move(callback)) {}

 private:
    void setup() override {
        // The choice is looked up when this callback runs, so it reflects the last tap and the
        // newest list.
        setupPicker("allianceTransferList.lyt", [this] { callback(choice()); });
        node<Button>("cancelBtn").onClick([this] {
            callback({});
            close();
        });
        // No members are listed yet; mark enables the button once the chosen id is found among
        // them.
        node<Button>("chooseBtn").setEnabled(false);
        followMembers(pushes, node<TableView>("list"), AllianceDataHelper::getAllianceId(),
                      whileOpen([this](const auto& all) { list(all); }));
    }

    void list(const AllianceRequest::Players& all) {
        members = all;
        // The leader can't hand the alliance to himself.
        std::erase_if(members, [](const auto& member) { return member.player_id() == UserData::getUserId(); });
        auto& table = node<TableView>("list");
        // The cells read members by row number, so members must be replaced and filtered before
        // the rows are updated.
        table.updateRows(TableView::keysOf(members, &msg::PlayerInfo::player_id), [this](engine::Node& cell, int row) {
            const auto& member = members[size_t(row)];
            showChoice(cell, member.player_id() == chosenId, member.name(),
                       getLvNameByLv(member.alliance_info().level()) + " · " + GetLanByKey("发展:") +
                           numberAddThousandSeparator(double(member.power())));
        });
        table.onTap([this](int row) {
            int64_t tapped = members[size_t(row)].player_id();
            // A second tap on the same member takes the choice back: with 42 chosen, tapping 42
            // marks 0, and tapping 57 marks 57.
            mark(tapped == chosenId ? 0 : tapped);
        });
        // Repeated for each new list, because the chosen member may be missing from it; the button
        // is then disabled again.
        mark(chosenId);
    }

    void mark(int64_t memberId) {
        chosenId = memberId;
        node<TableView>("list").reload();
        node<Button>("chooseBtn").setEnabled(choice().has_value());
    }

    // Searches by id instead of keeping a copy of the member, so an id of 0, or of someone no
    // longer listed, gives an empty choice.
    Choice choice() const {
        auto found = std::ranges::find(members, chosenId, &msg::PlayerInfo::player_id);
        return found == members.end() ? Choice() : *found;
    }

    int64_t chosenId;
    std::function<void(const Choice&)> callback;
    AllianceRequest::Players members;
};

}  // namespace

void AllianceTransferPanel::setup() {
    load("allianceTransferPanel.lyt");
    node<Button>("choosePlayerBtn").onClick([this] {
        UIViewLayer::open<AllianceTransferChoosePanel>(chosen ? chosen->player_id() : 0,
                                                       whileOpen([this](const Choice& member) { take(member); }));
    });
    // Dereferences chosen without a test, relying on take to keep the button disabled while it is
    // empty.
    node<Button>("confirmBtn").onClick([this] { AllianceRequest::transfer(*chosen); });
    take({});
    AllianceRequest::whenStale(pushes, [this] {
        auto look = whileOpen([this](const msg::PlayerInfo& newest) {
            // The choice may change while the answer is on its way. If 42 was asked about and 57
            // has been chosen since, the answer for 42 must not clear 57.
            bool isMeant = chosen && chosen->player_id() == newest.player_id();
            if (isMeant && !AllianceDataHelper::joinedInSameAlliance(newest.alliance_info().id())) take({});
        });
        if (chosen) AllianceRequest::renewUserInfo(look, chosen->player_id());  // the chosen member may have left
    });
}

void AllianceTransferPanel::take(const Choice& member) {
    chosen = member;
    node("portrait").setVisible(chosen.has_value());
    if (chosen) showPortrait(node("portrait"), chosen->player_id(), chosen->icon_id());
    node<engine::Label>("playerNameLabel").setText(chosen ? chosen->name() : GetLanByKey("未选择"));
    node<Button>("confirmBtn").setEnabled(chosen.has_value());
}
