#include "game/Commader/CommaderBountyPanel.h"

#include "engine/Amount.h"
#include "engine/Button.h"
#include "game/Commader/CommaderHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Data/CommaderData.h"
#include "game/Data/UserData.h"
#include "proto/hero.pb.h"

std::string CommaderBountyPanel::action() {
    return CommaderData::info().money() > 0 ? GetLanByKey("追加悬赏") : GetLanByKey("悬赏");
}

void CommaderBountyPanel::setup() {
    load("commanderBountyPanel.lyt");
    auto& amount = node<engine::Amount>("amount");
    auto& button = node<engine::Button>("setBountyBtn");
    int64_t cash = UserData::getCash();
    auto show = [this, &button, cash](int64_t bounty) {
        node<engine::Label>("bountyLabel").setText(numberAddThousandSeparator(double(cash - bounty)));
        button.setEnabled(bounty > 0);
    };
    amount.setRange(0, cash);
    amount.onChange(show);
    show(0);
    button.setText(action());
    pushes.on(CALLBACK_TYPE::HERO, [this] {
        if (!CommaderData::heroIsCaught()) close();
    });
    button.onClick([this, &amount] {
        CommaderHelper::bountyRequest(amount.value(), [done = done, leave = whileOpen([this] { close(); })] {
            done();
            leave();
        });
    });
}
