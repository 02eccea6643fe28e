/*
 * Shows a grid of portraits and exchanges the player's or the commander's for the chosen one, at
 * the cost of an item. Both pages are the same class, and a Gallery supplies their texts,
 * pictures, current number, request and the function that stores the result. A tap goes through
 * `choose` and `mark`; the button calls `change`, which sends the request. The reply is booked
 * separately from closing the pages, so the local data is updated even if the page is gone by
 * then.
 */
#include "game/Avatar/Avatars.h"

#include "engine/Action.h"
#include "engine/Layout.h"
#include "game/CommonItem/UseItemTipPanel.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Data/CommaderData.h"
#include "game/Data/UserData.h"
#include "game/Request/RequestHelper.h"
#include "proto/common.pb.h"
#include "proto/requests/Hero.h"
#include "proto/requests/Profile.h"
#include "rules/Constants.h"
#include "rules/Names.h"

using engine::Button;

namespace {

using Handler = RequestHelper::Handler<msg::CommonResponse>;

// What differs between the two pages.
struct Gallery {
    const char* name;
    std::string title;
    // `picture` is a pattern that receives the portrait's number; `unit` is the layout of one
    // cell.
    const char *unit, *picture;
    int current, itemId;
    // `send` asks the server for the change, and `take` stores the new number locally after the
    // reply.
    void (*send)(int number, Handler handler);
    void (*take)(int number);
};

// A grid of portraits with the chosen one highlighted. A change closes this page and the bag below it.
class AvatarBase : public CommonTopPanel {
 public:
    // The base class is initialized first, so the name and title are read before the gallery is
    // moved.
    explicit AvatarBase(Gallery gallery) : CommonTopPanel(gallery.name, gallery.title), gallery(std::move(gallery)) {}

 private:
    static constexpr float CHOSEN_SCALE = 1.1f, GROWING = .1f;

    void setup() override {
        load("commanderSelectPanel.lyt");
        for (int n = 1; n <= constant(rules::Constant::commanderAmount); ++n) {
            auto& unit = node("grid").add(engine::Layout::load(gallery.unit))->get<Button>("unit");
            // All cells come from one layout with the same inner name. The number makes them
            // distinct, and `mark` finds them by it, so this has to come before `choose`.
            unit.setName(fillText("avatar%d", n));
            unit.get<engine::Sprite>("picture").setPicture(fillText(gallery.picture, n), true);
            unit.onClick([this, n] { choose(n); });
            if (n == gallery.current) choose(n);
        }
        node<Button>("selectBtn").onClick([this] { change(); });
    }

    void choose(int number) {
        // Nothing is marked before the first choice, and number 0 has no cell.
        if (chosen) mark(false);
        chosen = number;
        mark(true);
    }

    void mark(bool on) {
        auto& unit = node(fillText("avatar%d", chosen));
        unit.get("selectLight").setVisible(on);
        auto& card = unit.get("card");
        // Stops an unfinished scaling, which would otherwise work against the new one after quick
        // taps.
        card.stopActions();
        // Starting from the normal size makes the growth visible again when the chosen portrait is
        // tapped once more: it is unmarked, then grows from 1 to 1.1.
        if (on) card.setScale(1);
        float scale = on ? CHOSEN_SCALE : 1;
        card.run(engine::scaleTo(GROWING, {scale, scale}));
    }

    void change() {
        // Possible if the current number lies outside the grid and nothing was tapped.
        if (!chosen) return;
        if (chosen == gallery.current) return commonDialog2(GetLanByKey("提示"), GetLanByKey("您选择的头像与自己头像相同"));
        // Copies the gallery and the number instead of using the page, which may be closed before
        // the reply arrives.
        auto book = [gallery = gallery, number = chosen](const auto&) {
            gallery.take(number);
            UseItemTipPanel::tellUse(gallery.itemId);
        };
        // Uses the page itself, so it is wrapped in whileOpen below.
        auto leave = [this](const auto&) {
            close();
            CCPanelManager::popByName("ItemMainPanel");
        };
        gallery.send(chosen, {.costs = {gallery.itemId}, .onData = book, .onView = whileOpen(leave)});
    }

    Gallery gallery;
    int chosen = 0;
};

void changeUserIcon(int number, Handler handler) {
    msg::ChangeUserIconReq req;
    req.set_icon_id(number);
    RequestHelper::sendRequest(msg::REQUEST_CHANGE_USERICON, req, std::move(handler));
}

void changeHeroIcon(int number, Handler handler) {
    msg::ChangeHeroIconReq req;
    req.set_hero_id(number);
    RequestHelper::sendRequest(msg::REQUEST_CHANGE_HEROICON, req, std::move(handler));
}

}  // namespace

void AvatarOfPlayer::open() {
    UIViewLayer::open<AvatarBase>(Gallery{"AvatarOfPlayer", GetLanByKey("更换玩家头像"), "playerAvatarSelectPanel.lyt",
                                          "playerAvator_%d_s.png", UserData::getUserIconId(), rules::PLAYER_PORTRAIT_ITEM,
                                          changeUserIcon, UserData::setUserIconId});
}

void AvatarOfCommander::open() {
    UIViewLayer::open<AvatarBase>(Gallery{"AvatarOfCommander", GetLanByKey("更换指挥官"), "commanderSelectUnit.lyt",
                                          "commanderAvatar_%d_b.png", CommaderData::getHeroId(), rules::COMMANDER_PORTRAIT_ITEM,
                                          changeHeroIcon, [](int number) { CommaderData::edit().set_hero_id(number); }});
}
