/*
 * One form serves two tasks, told apart by window: without it the button founds an alliance, with
 * it the button changes the present one. setup copies the alliance's data into the page, the
 * pickers and name fields then report changes to refresh, and refresh redraws the choices and
 * decides whether the button may be used. Both requests carry the whole form, and both check the
 * name and tag again when they fail.
 */
#include "game/Alliance/CreateAlliPanel.h"

#include <random>

#include "engine/EditBox.h"
#include "game/Alliance/AlliancePickers.h"
#include "game/Alliance/AllianceRequest.h"
#include "game/Alliance/AllianceWidgets.h"
#include "game/Common/Portraits.h"
#include "game/CommonItem/UseItemTipPanel.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/BuildingDataHelper.h"
#include "proto/requests/Alliance.h"
#include "rules/Settings.h"

using AllianceDataHelper::getAllianceData;
using engine::Button;
using rules::NameFault;

namespace {

bool isTooEarly() { return BuildingDataHelper::getCCLevel() < rules::ALLIANCE_FOUNDING_LEVEL; }

// Keeps a logo number that is set, and replaces 0 by a random one from 1 to ALLIANCE_LOGOS, both
// ends included.
int orAnyLogo(int number) {
    std::random_device chance;
    return number ? number : std::uniform_int_distribution(1, rules::ALLIANCE_LOGOS)(chance);
}

}  // namespace

void CreateAlliPanel::setup() {
    // The level counts for founding alone; a page of the alliance window skips this test.
    if (!window && isTooEarly()) {
        load("allianceTooEarly.lyt");
        // Leaves nameField empty, by which refresh recognises that the form has not been built.
        return;
    }
    load("allianceCreatePanel.lyt");
    const auto& alliance = getAllianceData();
    bg = orAnyLogo(alliance.icon_bg());
    icon = orAnyLogo(alliance.icon_fg());
    // Raises an unset 0 to 1, because showAllianceColor needs an id that is in its table; a 5
    // stays 5.
    colorId = std::max(1, alliance.color());
    language = alliance.language().empty() ? rules::languageConfig.at(1).remark : alliance.language();
    setupNames();
    setupPickers();
    auto& action = node<Button>("createAllianceBtn");
    if (window) action.setText(GetLanByKey("更改信息"));
    action.onClick([this] { window ? change() : found(); });
}

void CreateAlliPanel::setupNames() {
    NameField::Wording name{{{NameFault::foreign, GetLanByKey("仅支持字母、数字和空格")},
                             {NameFault::tooShort, GetLanByKey("联盟名称不足3位")},
                             {NameFault::tooLong, GetLanByKey("联盟名称不能超过20位")},
                             {NameFault::empty, GetLanByKey("联盟名称不能为空")},
                             {NameFault::punctuation, GetLanByKey("仅支持字母、数字和空格")}},
                            GetLanByKey("联盟名字已经重复"),
                            GetLanByKey("联盟名字符合条件")};
    // A tag has a single permitted length, so too short and too long share one text.
    NameField::Wording tag{{{NameFault::foreign, GetLanByKey("只能是字母和数字")},
                            {NameFault::tooShort, GetLanByKey("必须是3个字符")},
                            {NameFault::tooLong, GetLanByKey("必须是3个字符")},
                            {NameFault::empty, GetLanByKey("联盟缩写不能为空")},
                            {NameFault::punctuation, GetLanByKey("仅支持字母、数字")}},
                           GetLanByKey("联盟缩写已经重复"),
                           GetLanByKey("联盟缩写符合条件")};
    // Both fields share this callback, since the button depends on the two of them together.
    auto changed = whileOpen([this] { refresh(); });
    nameField.emplace(node("nameField"), rules::AllianceName, name, getAllianceData().name(), changed);
    tagField.emplace(node("tagField"), rules::AllianceAbbrName, tag, getAllianceData().abbr(), changed);
    // Confirming the name moves the input on to the tag.
    nameField->onConfirm([this] { node("tagField").get<engine::EditBox>("box").begin(); });
}

void CreateAlliPanel::setupPickers() {
    auto takeLogo = whileOpen([this](int ground, int emblem) {
        bg = ground;
        icon = emblem;
        refresh();
    });
    auto takeColor = whileOpen([this](int chosen) {
        colorId = chosen;
        refresh();
    });
    auto takeLanguage = whileOpen([this](const std::string& chosen) {
        language = chosen;
        refresh();
    });
    // The callback is copied into the handler, as the local one is gone by the time of a tap. bg
    // and icon are read through this, so the picker starts from the latest choice, not from the
    // one at setup.
    node<Button>("chooseAllianceIcon").onClick([=, this] { UIViewLayer::open<ChooseImagePanel>(bg, icon, takeLogo); });
    node<Button>("chooseAllianceColorBtn").onClick([=, this] { UIViewLayer::open<AllianceColorPanel>(colorId, takeColor); });
    node<Button>("chooseLanguageBtn").onClick([=, this] { UIViewLayer::open<ChooseLanguagePanel>(language, takeLanguage); });
}

void CreateAlliPanel::refresh() {
    // The page still shows that it is too early. Once the level is reached, the old content is
    // removed and setup builds the form, after which the lines below find their nodes.
    if (!nameField) {
        if (isTooEarly()) return;
        layer().removeChildren();
        setup();
    }
    showAllianceLogo(node("logo"), bg, icon);
    showAllianceColor(node("allianceColor"), colorId);
    node<engine::Label>("languageChoosedLabel").setText(allianceLanguage(language));
    // Enabled only if both fields accept their text, so found and change needn't check the names
    // themselves.
    node<Button>("createAllianceBtn").setEnabled(nameField->accepted() && tagField->accepted());
}

void CreateAlliPanel::found() {
    msg::CreateAllianceReq req;
    req.set_alliance_name(nameField->name());
    req.set_alliance_abbr(tagField->name());
    req.set_color(colorId);
    req.set_language(language);
    req.set_icon_bg(bg);
    req.set_icon_fg(icon);
    // The first callback leaves the page after success; the last one runs on an error.
    AllianceRequest::create(whileOpen([this] { CCPanelManager::leave(*this); }), req, whileOpen([this](int) { checkNames(); }));
}

// Checks the name and the tag again after an error: another alliance may have taken them.
void CreateAlliPanel::checkNames() {
    nameField->checkAgain();
    tagField->checkAgain();
}

void CreateAlliPanel::change() {
    const auto& now = getAllianceData();
    // Compares with the alliance's data as it is now, not as it was at setup. If all six values
    // are equal, it goes back without opening the item panel or sending a request.
    if (nameField->name() == now.name() && tagField->name() == now.abbr() && language == now.language() && bg == now.icon_bg() &&
        icon == now.icon_fg() && colorId == now.color())
        return window->onBackBtnClicked();
    msg::ChangeAllianceConfigReq req;
    req.set_name(nameField->name());
    req.set_abbr(tagField->name());
    req.set_color(colorId);
    req.set_language(language);
    req.set_icon_bg(bg);
    req.set_icon_fg(icon);
    // Holds the request by value, so what is sent is the form as it was when the button was
    // pressed, together with the item that the panel passes in.
    auto send = [this, req, back = whileOpen([this] { window->onBackBtnClicked(); })](const ItemCost& item) {
        AllianceRequest::changeIdentity(back, req, item, whileOpen([this](int) { checkNames(); }));
    };
    // No change is sent before the item panel calls send.
    UseItemTipPanel::open(rules::ALLIANCE_RENAME_ITEM, GetLanByKey("更改信息"), whileOpen(send));
}
