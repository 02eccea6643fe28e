/*
 * Lets the player open one chest or all of them and shows what they held. Each tap goes to
 * requestOpenChest, which sends the first choice only; openAllChest then displays the contents. An
 * empty answer calls `refused` and closes the panel. `opening` is never cleared, so one panel
 * makes a single request.
 */
#include "game/Casino/CasinoChestPanel.h"

#include <utility>

#include "engine/Action.h"
#include "engine/Blocker.h"
#include "game/Casino/CasinoRequest.h"
#include "game/Common/Goods.h"
#include "game/Common/Price.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"

using engine::Button;

namespace {
constexpr int CHESTS = 3;
constexpr engine::Color GREY{96, 96, 96};
}

void CasinoChestPanel::setup() {
    layer().make<engine::Blocker>(engine::Color{0, 0, 0, 153});
    load("casinoPanel2.lyt");
    offer(node<Button>("chouJOpenBatton"), rules::getOpenAllPrice(mode), [this] { requestOpenChest(0); });
    node<Button>("claimBtn").onClick([this] { close(); });
    for (int chest = 1; chest <= CHESTS; ++chest) {
        auto& button = node<Button>("chouJChest" + std::to_string(chest));
        button.setPicture(fillText("casino_chest_bg_%d.png", mode == rules::CASINO_HIGH ? 2 : 1), true);
        button.onClick([this, chest] { requestOpenChest(chest); });
    }
}

void CasinoChestPanel::requestOpenChest(int chest) {
    // A further tap on a chest greys those that were not chosen. Before the first choice, or when
    // all are being opened, the value is 0 and nothing turns grey.
    if (chest && opening.value_or(0)) greyOthers(*opening);
    if (opening) return;
    opening = chest;
    auto show = [this, chest](const std::vector<rules::Amount>& contents) {
        if (!contents.empty()) return openAllChest(chest, contents);
        refused();
        close();
    };
    CasinoRequest::openChests(mode, chest ? rules::OPEN_ONE_CHEST : rules::OPEN_ALL_CHESTS, whileOpen(show));
}

void CasinoChestPanel::greyOthers(int chest) {
    for (int other = 1; other <= CHESTS; ++other)
        if (other != chest) node("chouJChest" + std::to_string(other)).setColor(GREY);
}

void CasinoChestPanel::openAllChest(int chosen, const std::vector<rules::Amount>& contents) {
    for (int entry = 0; entry < std::min(CHESTS, int(contents.size())); ++entry) {
        // The first entry belongs to the chosen chest and the others follow in a circle: with
        // chest 2 chosen, the entries go to chests 2, 3 and 1. When all are opened, they go to 1,
        // 2 and 3.
        std::string chest = std::to_string((entry + std::max(chosen, 1) - 1) % CHESTS + 1);
        // With a single choice only the first entry is won. The others appear later and in grey,
        // to show what was missed.
        bool won = !chosen || entry == 0;
        Goods goods = goodsOfItem(contents[size_t(entry)].id);
        node("chouJChest" + chest).setVisible(false);
        node("chouJChestClick" + chest).setVisible(won);
        node<engine::Label>("chouJBaoXiangZ" + chest).setText(counted(goods.name, double(contents[size_t(entry)].num)));
        engine::Node& item = node("content" + chest);
        showGoods(item, goods);
        if (!won) item.setColor(GREY);
        item.setVisible(true);
        item.setScale(0);
        item.run(engine::sequence(engine::wait(won ? 0 : .4f), engine::scaleTo(.3f, {1.2f, 1.2f}, engine::ease::backOut)));
    }
    node<engine::Label>("titleLabel").setText(GetLanByKey("恭喜中奖"));
    node("chouJOpenBatton").setVisible(false);
    node("claimBtn").setVisible(true);
}
