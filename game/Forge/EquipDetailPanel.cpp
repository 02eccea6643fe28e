/*
 * Shows one piece of equipment, its medal sockets and its buffs, and starts the requests that
 * change it. The page keeps the id of the piece and looks the piece up anew through piece().
 * refresh() redraws when the data differs from what was last shown, so the methods that send
 * requests need not update the page themselves. They pass on `changed`, which tells another page
 * about the new state.
 */
#include "game/Forge/EquipDetailPanel.h"

#include "engine/Button.h"
#include "game/CommonItem/ItemPrompts.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CommonHelpInfoSPanel.h"
#include "game/Core/Numbers.h"
#include "game/Data/CommaderData.h"
#include "game/Data/EquipMaterialGemHelper.h"
#include "game/Forge/ForgeRequest.h"
#include "game/Forge/GemPanels.h"
#include "proto/equipment.pb.h"

using engine::Button, engine::Label;

namespace {
constexpr int HELP = 108;
}

EquipDetailPanel::EquipDetailPanel(int64_t instanceId, WayBack wayBack, ExpiringCallback<> changed)
    : ForgeBasePanel("EquipDetailPanel", GetLanByKey("装备"), std::move(wayBack)),
      instanceId(instanceId),
      changed(std::move(changed)) {}

// The result can be null, for instance once the piece is decomposed, so callers check it or run
// right after a check. Do not keep the pointer across a request or a dialog.
const msg::EquipmentBean* EquipDetailPanel::piece() const { return EquipMaterialGemHelper::getEquipmentById(instanceId); }

void EquipDetailPanel::setup() {
    load("equipDetailPanel.lyt");
    node<Button>("helpBtn").onClick([] { CommonHelpInfoSPanel::open(HELP); });
    node<Button>("decomposeBtn").onClick([this] { askToDecompose(); });
}

void EquipDetailPanel::refresh() {
    // Once the piece is gone, the page keeps its last look until the player leaves.
    if (!piece()) return;
    // Compares the whole piece in serialized form, so a change in one socket is enough to redraw.
    // std::exchange stores the new text and returns the old one; `shown` starts empty, which makes
    // the first call draw the page.
    if (std::string now = piece()->SerializeAsString(); now != std::exchange(shown, now)) show();
}

void EquipDetailPanel::show() {
    ForgeGood good = ForgeGood::equipment(piece()->id());
    ForgeGoods::showFrame(node("frame"), good);
    node<Label>("equipNameLabel").setText(good.name);
    node<Label>("equipDescLabel").setText(good.desc);
    // Sockets count from 1, as do the node names such as "gemSprite1". A gem id of 0 stands for an
    // empty socket.
    for (int socket = 1; socket <= rules::GEM_SOCKETS; ++socket) showSocket(socket, rules::getGemIn(*piece(), socket));
    ForgeGoods::showBuffs(node("buffs"), ForgeGoods::mergedBuffs(*piece()));
}

void EquipDetailPanel::showSocket(int socket, int gemId) {
    auto& frame = node(fillText("gemSprite%d", socket));
    auto& button = node<Button>(fillText("gemBtn%d", socket));
    ForgeGood gem = gemId ? ForgeGood::of(COMBINE_TYPE::GEM, gemId) : ForgeGood{GetLanByKey("无")};
    gemId ? ForgeGoods::showFrame(frame, gem) : ForgeGoods::showEmpty(frame);
    node<Label>(fillText("gemName%d", socket)).setText(gem.name);
    button.setText(gemId ? GetLanByKey("移除") : GetLanByKey("佩戴"));
    button.setPicture(gemId ? "btn_blue_256_90.png" : "btn_green_256_90.png", true);
    // The same button removes or sets a medal, so its handler is renewed with the text and picture
    // and carries the gem id they were drawn for.
    button.onClick([this, socket, gemId] { gemId ? removeGem(socket, gemId) : chooseGem(socket); });
}

// --- medals

void EquipDetailPanel::chooseGem(int socket) {
    if (EquipMaterialGemHelper::getGemsNumber() > 0)
        UIViewLayer::open<EmbedGemPanel>(whileOpen([this, socket](int gemId) { embedGem(socket, gemId); }));
    else
        commonDialog(GetLanByKey("提示"), GetLanByKey("当前没有可用的勋章,是否去商店购买"),
                     Expiring([] { return !EquipMaterialGemHelper::getGemsNumber(); }, CommonGetGemstonePanel::open));
}

void EquipDetailPanel::embedGem(int socket, int gemId) {
    // Runs after the player has picked a medal, when the piece may have gone; hence the null check
    // before it is read. A piece cannot hold two medals of the same type.
    if (refuseIf(piece() && rules::holdsGemLike(*piece(), gemId), "装备上已有同类型的勋章")) return;
    ForgeRequest::embedGem(instanceId, socket, gemId, changed);
}

void EquipDetailPanel::removeGem(int socket, int gemId) {
    // The panel needs the level of the medal and hands back the item to spend, which goes into the
    // request.
    UIViewLayer::open<DeleteGemPanel>(rules::gem.at(gemId).gemLevel, whileOpen([this, socket](const ItemCost& item) {
                                          ForgeRequest::removeGem(instanceId, socket, item, changed);
                                      }));
}

// --- decomposition

void EquipDetailPanel::askToDecompose() {
    // Equipment that is being worn must be taken off first. This is checked before the question,
    // so the player is not asked to confirm something that would be refused.
    if (refuseIf(CommaderData::isEquipOnDress(instanceId), "请先卸下装备再分解")) return;
    commonDialog(GetLanByKey("提示"), GetLanByKey("分解装备可获得材料,但装备及装备上的勋章将消失,确认分解吗?"),
                 whileOpen([this] { decompose(); }));
}

void EquipDetailPanel::decompose() {
    // Two lifetimes meet here. The answer is handled even if the page has closed, so `changed` is
    // copied and the player still learns what was gained. Going back makes sense just for an open
    // page, so `leave` is bound to it.
    auto done = [changed = changed, leave = whileOpen([this] { goBack(); })](rules::Amount got) {
        changed();
        std::string text = GetLanByKey("分解成功后返回材料:") + " " + counted(ForgeGood::material(got.id).name, double(got.num));
        commonDialog2(GetLanByKey("提示"), text, leave);
    };
    ForgeRequest::decompose(instanceId, atAnyTime(done));
}
