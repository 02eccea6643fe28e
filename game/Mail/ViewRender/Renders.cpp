/*
 * Makes the cells for the body of a mail, one for each record. renderMailRecord() picks the
 * render() overload by the type of the record; the overload loads a layout to fit the room, fills
 * its labels by name and hides what the record doesn't need. Records with two sides share
 * renderSides(). No state is kept between calls, so a cell depends only on its record and the
 * room.
 */
#include "game/Mail/ViewRender/Renders.h"

#include "engine/Layout.h"
#include "game/Common/Portraits.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/Effects.h"

using engine::Label, engine::Node, engine::Ref, engine::Size, engine::Sprite;
namespace Layout = engine::Layout;

namespace {

// The pairs refer to the strings without copying them, so the strings must live until the call
// ends, as the fields of a record do.
void write(Node& cell, std::initializer_list<std::pair<const char*, const std::string&>> texts) {
    for (auto& [name, text] : texts) cell.get<Label>(name).setText(text);
}

Ref<Node> render(const TextRecord& text, Size room) {
    bool quoted = text.note == TextRecord::Note::quoted;
    auto cell = Layout::load("mailText.lyt", room);
    // The layout has a node for each of the two styles. The unwanted one is removed before the
    // texts are written, so that labels are looked up only in what remains.
    cell->get<Node>(quoted ? "writer" : "quotedWriter").remove();
    write(*cell, {{"senderLabel", text.sender}, {"contentLabel", text.content}});
    // Without a sender's id there is no player to portray, so the system's picture is used.
    if (text.sendId) showPortrait(cell->get<Node>("portrait"), text.sendId, text.heroId);
    else cell->get<Sprite>("playerPic").setPicture("mail_system.png", true);
    cell->get<Node>("noteLabel").setVisible(text.note != TextRecord::Note::none);
    cell->get<Label>("noteLabel").setText(quoted ? GetLanByKey("原始邮件") : GetLanByKey("此邮件为联盟群发邮件"));
    // Hidden but not removed: the mail page looks up the translation button in its first cell for
    // every mail.
    cell->get<Node>("translateNode").setVisible(text.needTrans);
    return cell;
}

Ref<Node> render(const ListRecord& list, Size room) {
    auto cell = Layout::load("mailSection.lyt", room);
    write(*cell, {{"title1Label", list.title1}, {"title2Label", list.title2}});
    Node& rows = cell->get<Node>("rows");
    // Adds the rows from the last item to the first: items A, B, C are added as C, B, A.
    for (auto item = list.items.rbegin(); item != list.items.rend(); ++item) {
        Node& row = *rows.add(Layout::load("mailReadMailUnit1.lyt", rows.size()));
        write(row, {{"rewardLabel", item->name}, {"rewardCountLabel", item->num}});
        auto& icon = row.get<Sprite>("rewardIcon");
        // An item with neither icon nor name stands for a player: the picture is found by playerId
        // and iconId, and the count label holds the player's name.
        if (item->icon.empty() && item->name.empty()) {
            UsePlatformIconIfBind(item->playerId, item->iconId, icon);
            row.get<Label>("rewardCountLabel").setMaxSize({440, 0}, false);  // the player's name may fill the row
        } else icon.setPicture(engine::Sheets::has(item->icon) ? item->icon : "mail_unknown.png");
    }
    return cell;
}

// `sides` can be anything with the attacker at index 0 and the defender at index 1. `fill` gets
// the node of one side, so both sides can use the same label names.
template <class Sides, class FillRow>
Ref<Node> renderSides(const char* layout, const Sides& sides, Size room, FillRow fill) {
    auto cell = Layout::load(layout, room);
    fill(cell->get<Node>("attacker"), sides[0]);
    fill(cell->get<Node>("defender"), sides[1]);
    return cell;
}

Ref<Node> render(const BattlePlayerRecord& players, Size room) {
    return renderSides("mailBattlePlayers.lyt", players, room, [](Node& side, const BattlePlayer& player) {
        write(side, {{"playerNameLabel", player.titleName},
                     {"nickNameLabel", player.name},
                     {"playerCoorLabel", player.coord},
                     {"developmentDecreaseLabel", player.lostPower}});
        showPortrait(side.get<Node>("playerAvatarIconSprite"), player.playerId, player.iconId);
        // Each sign has its own test, so an outcome that is neither won nor lost shows no sign.
        side.get<Node>("wonSign").setVisible(player.outcome == BattlePlayer::Outcome::won);
        side.get<Node>("lostSign").setVisible(player.outcome == BattlePlayer::Outcome::lost);
    });
}

Ref<Node> render(const LoseTroopRecord& losses, Size room) {
    return renderSides("mailBattleLosses.lyt", losses.lose, room, [](Node& side, const std::string& lose) {
        write(side, {{"troopAndTrapDecreaseLabel", lose}});
    });
}

Ref<Node> render(const BattleDetailsRecord& details, Size room) {
    return renderSides("mailBattleResults.lyt", details, room, [](Node& panel, const BattleSide& side) {
        write(panel, {{"troopAmountLabel", side.troops},
                      {"troopInjuredLabel", side.wounded},
                      {"troopLostLabel", side.killed},
                      {"troopLeftLabel", side.survived},
                      {"trapAmountLabel", side.traps},
                      {"trapLoseLabel", side.trapsDestroyed},
                      {"trapLeftLabel", side.trapsSurvived},
                      {"commanderNameLabel", side.commanderName},
                      {"commanderLvLabel", side.heroLevel},
                      {"expAddedLabel", side.addExp}});
        // The trap labels are filled in any case; this only decides whether they are seen.
        panel.get<Node>("trapNode").setVisible(side.withTraps);
    });
}

// Has a single set of numbers, so it fills one cell directly instead of using renderSides().
Ref<Node> render(const RebelBattleRecord& battle, Size room) {
    auto cell = Layout::load("mailNpc.lyt", room);
    write(*cell, {{"playerNameLabel", battle.name},
                  {"losePowerLabel", battle.lostPower},
                  {"troopAmountLabel", battle.totalNum},
                  {"troopLostLabel", battle.killedNum},
                  {"troopLeftLabel", battle.survivedNum},
                  {"commanderNameLabel", battle.commanderName},
                  {"commanderLvLabel", battle.commanderLv},
                  {"expAddedLabel", battle.addExp}});
    return cell;
}

}  // namespace

Ref<Node> renderMailRecord(const MailRecord& record, Size room) {
    // Each type that a MailRecord can hold needs a render() overload above, or this line doesn't
    // compile.
    return std::visit([room](const auto& each) { return render(each, room); }, record);
}
