/*
 * Replaces a name in exchange for an item or its price. ChangeNamePanel::open settles the cost
 * first and passes it to RenamePanel::open, which derives the kind of name from the item's id. The
 * page leaves the checks to NameField and shows its button only while the name is accepted. The
 * button and Return both end in rename(), whose success changes the local data and closes the
 * page.
 */
#include "game/Rename/RenamePanel.h"

#include "game/CommonItem/UseItemTipPanel.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/CommaderData.h"
#include "game/Data/UserData.h"
#include "game/Request/RequestHelper.h"
#include "proto/hero.pb.h"
#include "proto/requests/Profile.h"
#include "rules/BuildingStrings.h"

using rules::NameFault;

namespace {

std::string titleOf(int nameType) {
    if (nameType == rules::PlayerName) return GetLanByKey("修改玩家昵称");
    if (nameType == rules::CityName) return GetLanByKey("城市重命名");
    return GetLanByKey("指挥官重命名");
}

std::string currentName(int nameType) {
    if (nameType == rules::PlayerName) return UserData::getUserName();
    if (nameType == rules::CityName) return UserData::getCityName();
    return CommaderData::info().hero_name();
}

// Reads the kind and the name from the request that was sent, not from the page, whose text may
// have changed since. Other kinds than player and city mean the commander, as in the functions
// above.
void applyRenaming(const msg::RenameCityReq& renaming) {
    if (renaming.name_type() == rules::PlayerName) UserData::setUserName(renaming.name());
    else if (renaming.name_type() == rules::CityName) UserData::setCityName(renaming.name());
    else CommaderData::edit().set_hero_name(renaming.name());
}

}  // namespace

void RenamePanel::open(const ItemCost& item, ExpiringCallback<> renamed) {
    // An item that renames none of the three opens nothing.
    for (int type : {rules::PlayerName, rules::CommanderName, rules::CityName})
        if (rules::renameItemOf(type) == item.itemId) UIViewLayer::open<RenamePanel>(type, item, renamed);
}

RenamePanel::RenamePanel(int nameType, const ItemCost& item, ExpiringCallback<> renamed)
    : CommonTopPanel("RenamePanel", titleOf(nameType)), nameType(nameType), item(item), renamed(std::move(renamed)) {}

void RenamePanel::setup() {
    using namespace rules::BuildingStrings;
    load("playerAndCommanderRenamePanel.lyt");
    // Each fault that judgeName can return needs an entry, because NameField looks it up with
    // at(), which throws if the key is missing. `free` stays empty, so a free name shows no tip.
    NameField::Wording wording{{{NameFault::foreign, GetLanByKey("只能字母、数字和空格的组合")},
                                {NameFault::punctuation, GetLanByKey("只能字母、数字和空格的组合")},
                                {NameFault::empty, GetLanByKey(STR_SHORT_3)},
                                {NameFault::tooShort, GetLanByKey(STR_SHORT_3)},
                                {NameFault::tooLong, GetLanByKey(STR_LONG_20)}},
                               GetLanByKey("该名字已经被占用")};
    // The old name is passed as empty, so the box starts empty and unchecked.
    field.emplace(node("nameField"), nameType, wording, "",
                  whileOpen([this] { node("replyBtn").setVisible(field->accepted()); }));
    node<engine::Button>("replyBtn").onClick([this] { rename(); });
    field->onConfirm([this] { rename(); });
}

void RenamePanel::rename() {
    if (field->name() == currentName(nameType)) return close();  // keeping the old name costs no item
    msg::RenameCityReq req;
    req.set_user_id(UserData::getUserId());
    req.set_item_id(rules::renameItemOf(nameType));
    req.set_name(field->name());
    req.set_name_type(nameType);
    // Copies the request and the listener instead of `this`, so it doesn't depend on the page
    // still being open. The data changes first, so the listener already sees the new name.
    auto take = [req, renamed = renamed](const auto&) {
        applyRenaming(req);
        renamed();
    };
    RequestHelper::sendRequest(msg::REQUEST_CITY_RENAME, req,
                               {.costs = item,
                                .onData = take,
                                .onView = whileOpen([this](const auto&) { close(); }),
                                .onError = whileOpen([this](int) { field->checkAgain(); })});  // the name may be taken by now
}

void ChangeNamePanel::open(int itemId, std::string title) {
    UseItemTipPanel::open(itemId, std::move(title), atAnyTime([](const ItemCost& item) { RenamePanel::open(item); }));
}
