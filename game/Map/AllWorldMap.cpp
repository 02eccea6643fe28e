/*
 * Fills the kingdom overview from `rules::nationConfig`: an entry names a node of the layout,
 * which gets the kingdom's name and shows whether it is closed, the enemy or the player's own. A
 * tap passes from the pan-and-zoom node to the first land with a visible pixel there, then through
 * the checks in `tell` to a tip, whose button moves the map to the headquarters. The server list
 * is requested on opening but not awaited, so `tell` has to cope with a kingdom it knows nothing
 * about.
 */
#include "game/Map/AllWorldMap.h"

#include "engine/Layout.h"
#include "engine/PanZoom.h"
#include "game/ClickPrompt/MapPrompt.h"
#include "game/Common/Portraits.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/Effects.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Numbers.h"
#include "game/Data/EventData.h"
#include "game/Data/ServerInfoData.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/GameLayer/HudLayer.h"
#include "game/Loading/LoginRequest.h"
#include "game/Map/GameMapScene.h"
#include "rules/Kingdoms.h"
#include "rules/Notices.h"

using engine::Button, engine::Label, engine::Node, engine::Sprite;

namespace {

constexpr int HELP = 109;  // the row of `helpPanelDesc`

std::string nameOf(const rules::Nation& nation) { return kingdomName(nation.serverId, nation.nationNameEn); }

class NationTip : public MapPrompt {
 public:
    explicit NationTip(const ServerInfoData::Server& server)
        : MapPrompt("NationTip", rules::getKingDomPosition(server.id)), server(server) {}

 private:
    void setup() override {
        load("worldMapTipPanel.lyt");
        // An empty value becomes the word for "none", so that no caption stands alone: without an
        // alliance, the first line reads "统治联盟:无" in Chinese.
        auto say = [this](const char* label, const char* caption, const std::string& text) {
            node<Label>(label).setText(GetLanByKey(caption) + (text.empty() ? GetLanByKey("无") : text));
        };
        node<Label>("tipTitleLabel").setText(nameOf(rules::nationConfig.at(server.id)));
        node<Label>("hqInfoLabel").setText(server.announcement.empty() ? GetLanByKey("暂无信息") : server.announcement);
        say("allianceNameLabel", "统治联盟:", server.alliance);
        say("presidentNameLabel", "统治者:", server.user);
        say("nationDateLabel", "建立时间:", server.time);
        say("populationLabel", "人口数量:", GetLanByKey(rules::populationScale(server.userCount)));
        say("statsLabel", "国家状态:", GetLanByKey(server.open ? "开放" : "关闭"));
        say("nationtitleLabel", "国家称号:", server.title);
        offer("confirmBtn", [this] { GameMapScene::show(place); });
    }

    // A copy, so that the open tip does not depend on the list that `tell` found it in.
    const ServerInfoData::Server server;
};

class Overview : public HudLayer {
 public:
    Overview() : HudLayer("AllWorldMap", "worldMap.lyt") {}

 private:
    void setup() override {
        HudLayer::setup();
        node<Button>("homeBtn").onClick([] {
            CCSceneManager::pop();
            GameLayerPanel::update();
        });
        node<Button>("helpBtn").onClick(
            [] { commonDialog2(GetLanByKey("提示"), GetLanByKey(rules::helpPanelDesc.at(HELP).helpDesc)); });
        for (auto& [area, nation] : rules::nationConfig) showNation(area, nation);
        node<engine::PanZoom>("zoomController").onTap([this](engine::Vec2 at) { tap(at); });
    }

    void refresh() override { node<Label>("goldNumberLabel").setText(numberAddThousandSeparator(double(UserData::getGold()))); }

    void showNation(int area, const rules::Nation& nation) {
        Node& land = node(nation.layoutName);
        bool home = area == rules::Place(UserData::getUserPosition()).d;
        land.get<Label>("nameLabel").setText(nation.ifOpen ? nameOf(nation) : GetLanByKey("暂不开放"));
        land.get("city").setVisible(nation.ifOpen);
        land.get("mist").setVisible(!nation.ifOpen);
        // The enemy's id counts only while there is an event; by itself it marks nothing.
        land.get("enemy").setVisible(EventData::get(KINGDOM_EVENT).status == HAVE_EVENT && EventData::enemyKingdomId() == area);
        land.get("here").setVisible(home);
        if (!home) return;
        // The two moves cancel out, 5 points up and 5 down, so the marker does not drift however
        // often they repeat.
        land.get("here").run(engine::repeat([] { return sequence(engine::moveBy(.5f, {0, 5}), engine::moveBy(.5f, {0, -5})); }));
        node<engine::PanZoom>("zoomController").centre(land.position());
    }

    // Tests the pixels and not the frames, because the frame of an irregular land also covers
    // parts of its neighbours. If none is hit, nothing happens. The id is copied into the action,
    // which may run when the loop is over.
    void tap(engine::Vec2 at) {
        for (auto& [area, nation] : rules::nationConfig)
            if (auto& land = node<Sprite>(nation.layoutName); land.opaqueAt(land.toLocal(at)))
                return onTouchEffectAction(land, [area = area] { tell(area); });
    }

    // The checks stop at the first that applies, so a tap gives one notice at most, and none while
    // a dialog is open. `at` finds its entry, since `tap` takes the area from the same table.
    static void tell(int area) {
        const auto* server = ServerInfoData::getNationInfo(area);
        if (CCDialogManager::getDialogNum() || refuseIf(!rules::nationConfig.at(area).ifOpen, "暂不开放") ||
            refuseIf(!server, "暂无信息"))
            return;
        UIViewLayer::open<NationTip>(*server);
    }
};

}  // namespace

void AllWorldMap::open() {
    if (CCSceneManager::getIsWorldScene()) return;
    LoginRequest::getServerList([] {});
    // Dialogs left open would make `tell` ignore the taps.
    CCDialogManager::clearup();
    auto scene = engine::make<Node>();
    CCSceneManager::push(scene, WORLD_SCENE);
    Screen::open<Overview>(*scene, 0);
    GameLayerPanel::update();
}
