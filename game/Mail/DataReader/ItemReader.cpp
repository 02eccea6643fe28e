// Reads letters, and lists of items, resources and materials.
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Data/UserData.h"
#include "game/Mail/DataReader/Readers.h"
#include "game/Map/GameMapHelper.h"
#include "rules/Equipment.h"
#include "rules/IconNames.h"
#include "rules/Items.h"
#include "rules/MapTables.h"

namespace {

// Stands in for an entry whose id is not in the tables, so that the amount is still shown.
ListRecord::Row unknownRow(std::string num) { return {"mail_unknown.png", MailWords::unknown(), std::move(num)}; }

}  // namespace

namespace MailWords {

std::string count(LooseJson number) { return numberAddThousandSeparator(number.real()); }
std::string playerLabel(LooseJson player) { return getAbbr(player["allianceAbbr"].text()) + player["name"].text(); }
// A letter without a sender's name is shown as coming from the system.
std::string writerOf(const MailBean& letter) {
    return letter.sendPlayerName.empty() ? GetLanByKey("系统") : getAbbr(letter.allianceAbbr) + letter.sendPlayerName;
}
std::string unknown() { return GetLanByKey("未知"); }

// Anything but an object gives "unknown". The result is also compared as text to tell whether a
// battle took place at home, so the format must be the same for all callers.
std::string place(LooseJson position) {
    if (!position.isObject()) return unknown();
    // Negative readings are raised to 0 too, so x = -1 is shown as 0.
    auto read = [position](const char* axis) { return std::max(0, position[axis].id()); };  // the server may leave out a 0
    return GameMapHelper::transTileCoordString({read("d"), read("x"), read("y")});
}

ListRecord::Row itemRow(int id, std::string num) {
    const auto* item = rules::itemConfig.find(id);
    return item ? ListRecord::Row{item->itemIcon, GetLanByKey(item->itemName), num} : unknownRow(num);
}

// An entry without an id counts as resource 0, which the scout reader treats as cash.
int resourceOf(LooseJson entry) { return entry["id"] ? entry["id"].id() : 0; }

ListRecord::Row resourceRow(int id, std::string num) {
    const auto* resource = rules::resourceTileConfig.find(id);
    return resource ? ListRecord::Row{resource->resQuestIconPath, GetLanByKey(resource->cnName), num} : unknownRow(num);
}

// The table is passed in because troops and traps share this row format but have separate tables.
// The unit's icon value is filled into a common file name.
ListRecord::Row unitRow(const rules::Table<rules::UnitKind>& table, int id, std::string num) {
    const auto* unit = table.find(id);
    return unit ? ListRecord::Row{fillText(rules::COMMON_SOLDIER_ICON, unit->troopIcon), GetLanByKey(unit->troopName), num}
                : unknownRow(num);
}

}  // namespace MailWords

// A translation is offered only for letters from other players: not for sender 0, and not for the
// reader's own letters.
TextRecord TextReader::getTextData(const MailBean& letter) {
    return {.sender = MailWords::writerOf(letter),
            .content = letter.content,
            .sendId = letter.sendId,
            .heroId = letter.iconId,
            .needTrans = letter.sendId != 0 && letter.sendId != UserData::getUserId(),
            .note = letter.mailSendTypeEnum == rules::MAIL_TO_ALLIANCE ? TextRecord::Note::toAlliance : TextRecord::Note::none};
}

// Reads the older letter that travels inside a reply as JSON text. A missing name becomes "System"
// and missing content an error text, so a damaged quote still gives a record. The sender is set to
// the reader's own id, and needTrans keeps its default.
TextRecord TextReader::getQuotedData(const MailBean& reply) {
    LooseJson quoted = LooseJson::parse(reply.replayJson), name = quoted["sendPlayerName"], content = quoted["content"];
    return {.sender = name ? getAbbr(quoted["allianceAbbr"].text()) + name.text() : "System",
            .content = content ? content.text() : GetLanByKey("邮件内容异常,请联系管理员."),
            .sendId = UserData::getUserId(),
            .heroId = quoted["iconId"].id(),
            .note = TextRecord::Note::quoted};
}

namespace ItemReader {

MailSection getItemData(LooseJson entries) {
    // Only a value that is not a list gives no section. An empty list still gives the two
    // headings, unlike in the two functions below.
    if (!entries.isList()) return {};
    ListRecord list{GetLanByKey("道具"), GetLanByKey("数量")};
    for (LooseJson entry : entries.elements())
        list.items.push_back(MailWords::itemRow(entry["id"].id(), MailWords::count(entry["num"])));
    return list;
}

// Resources without a known id keep a row marked as unknown; the section is left out only if there
// are no entries.
MailSection getResourceData(LooseJson entries) {
    ListRecord list{GetLanByKey("资源"), GetLanByKey("数量")};
    for (LooseJson entry : entries.elements())
        list.items.push_back(MailWords::resourceRow(MailWords::resourceOf(entry), MailWords::count(entry["num"])));
    return list.items.empty() ? MailSection() : list;
}

// A material is shown as the item it belongs to: its table gives the itemId, and itemRow finds
// icon and name. Ids without a material are skipped, because they lead to no item, and if none is
// left the section is dropped.
MailSection getMaterialData(LooseJson entries) {
    ListRecord list{GetLanByKey("材料"), GetLanByKey("数量")};
    for (LooseJson entry : entries.elements())
        if (const auto* material = rules::material.find(entry["id"].id()))
            list.items.push_back(MailWords::itemRow(material->itemId, MailWords::count(entry["num"])));
    return list.items.empty() ? MailSection() : list;
}

}  // namespace ItemReader
