/*
 * Works out what holds a place now and compares it with what the player chose. `confirm` looks the
 * place up again, then goes on, asks about the changed target, or refuses with an error. An
 * accepted question runs `confirm` anew on the new target, so a further change in the meantime is
 * noticed too.
 */
#include "game/March/MarchTarget.h"

#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/UserData.h"
#include "game/KingDom/KingDomHelper.h"
#include "game/Map/GameMapScene.h"
#include "game/Map/GameTmxMap.h"
#include "game/March/MarchTroopManager.h"
#include "game/Request/RequestHelper.h"
#include "proto/hero.pb.h"
#include "proto/kingdom.pb.h"
#include "proto/map.pb.h"
#include "proto/requests/March.h"
#include "rules/MarchKinds.h"
#include "rules/Results.h"

using rules::Place;

namespace {

std::optional<MarchTarget> headquartersAt(Place place) {
    const msg::WonderInfo* wonder = KingDomHelper::getChiefInfo(place.d);
    if (!wonder) return {};
    const auto& king = wonder->king_info();
    // The king's alliance fills both `holder` and `allianceId`: the first tells whether the
    // headquarters are held and by whom, the second lets `fits` recognize allies.
    return MarchTarget{
        MarchTarget::headquarters, place, king.alliance_id(), 0, king.alliance_id(), getAbbr(king.alliance_abbr()) + king.name()};
}

// Returns what the map shows at the place, or nothing if that is not loaded.
std::optional<MarchTarget> seenAt(Place place) {
    if (place.isHeadquarters()) return headquartersAt(place);
    const GameTmxMap* map = GameMapScene::getGameTmxMap(place.d);
    // Nothing means "unknown", which `confirm` treats as unchanged. Free land is returned only for
    // a place that the map knows.
    if (!map || !map->knows(place)) return {};
    if (const auto* owner = map->getPlayerInfo(place)) return MarchTarget::cityOf(*owner);
    if (const MarchTroop* march = MarchTroopManager::getTroopSettledAt(place)) return MarchTarget::camp(*march);
    if (const auto* tile = map->getResInfo(place)) {  // the tile's owner may be known before the march that holds the tile
        if (!tile->owner_id()) return MarchTarget{MarchTarget::resource, place};
        // Name and alliance stay empty here, so a question about this target uses the text without
        // a name.
        return MarchTarget{MarchTarget::troops, place, tile->owner_id(), tile->march_id()};
    }
    if (const auto* rebel = map->getRebelInfo(place)) return MarchTarget{MarchTarget::rebel, place, 0, rebel->id()};
    return MarchTarget{MarchTarget::land, place};
}

bool isCommanderAt(Place place) { return CommaderData::heroIsCaught() && Place(CommaderData::info().capture_postion()) == place; }

bool isSame(const MarchTarget& meant, const MarchTarget& now) {
    // If the player meant march 7 and march 9 of the same owner now stands there, the target has
    // changed. If `which` was 0, either march would do.
    return meant.kind == now.kind && meant.holder == now.holder && (!meant.which || meant.which == now.which);
}

// Whether a march of this type can go to `now` instead of its first target. Never true for cities and rebels, which the player
// must have chosen.
bool fits(const MarchTarget& now, int marchType) {
    bool enemy = now.holder && now.holder != UserData::getUserId() && !AllianceDataHelper::joinedInSameAlliance(now.allianceId);
    switch (now.kind) {
        case MarchTarget::land:
        case MarchTarget::resource:
            return marchType == rules::MARCH_OCCUPY;
        case MarchTarget::troops:
            return enemy && (marchType == rules::MARCH_OCCUPY || marchType == rules::MARCH_SCOUT);
        case MarchTarget::headquarters:
            // Enemy headquarters accept every type but reinforcement, and headquarters without a
            // holder only an attack. If an ally holds them, both branches give false and the march
            // is refused.
            return enemy ? marchType != rules::MARCH_REINFORCE : !now.holder && marchType == rules::MARCH_ATTACK;
        default:
            return false;
    }
}

int errorFor(const MarchTarget& meant) {
    using enum rules::Result;
    switch (meant.kind) {
        case MarchTarget::land:
        case MarchTarget::resource:
            return placeTaken;
        case MarchTarget::city:
            return targetMoved;
        case MarchTarget::headquarters:
            return cannotAttackHeadquarters;
        default:
            return noSuchTarget;
    }
}

}  // namespace

MarchTarget MarchTarget::at(Place place) {
    // A place that is not loaded counts as free land, or as headquarters without a holder.
    return seenAt(place).value_or(MarchTarget{place.isHeadquarters() ? headquarters : land, place});
}

MarchTarget MarchTarget::cityOf(const msg::PlayerInfo& owner) {
    return {city, owner.position(), owner.player_id(), 0, owner.alliance_info().id(), owner.name()};
}

MarchTarget MarchTarget::camp(const MarchTroop& march) {
    const auto& owner = march.info().player_info();
    return {troops, march.getSrc(), march.info().user_id(), march.marchId(), owner.alliance_id(), march.getOwnerName()};
}

void MarchTarget::describe(msg::DispatchTroopReq& req) const {
    *req.mutable_dest() = place.point();
    // A rebel has no holder, and the holder of the headquarters is an alliance instead of a
    // player, so neither sends a target id.
    if (kind != rebel && kind != headquarters) req.set_target_id(holder);  // 0: the place must be free
    if (rescue) req.set_rescue(true);
}

void MarchTarget::confirm(int marchType, std::function<bool()> isValid, std::function<void(const MarchTarget&)> go) const {
    auto ask = [&](std::string text, const MarchTarget& other) {
        if (other.holder && MarchTroopManager::isShield()) text += "\n" + GetLanByKey("您处于保护状态,攻击其他玩家,保护将失效!");
        // Copies everything it captures, since the answer comes after `confirm` has returned and
        // its locals are gone.
        commonDialog(GetLanByKey("提示"), text, Expiring(isValid, [=] { other.confirm(marchType, isValid, go); }));
    };
    std::optional<MarchTarget> now = seenAt(place);
    bool isThere = !now || isSame(*this, *now);
    // A resource tile that an enemy has occupied since still fits MARCH_OCCUPY, so the player is
    // asked below. A rebel that has given way to empty land does not fit MARCH_MONSTER_ATTACK, so
    // that march ends here.
    if (!isThere && !fits(*now, marchType)) return RequestHelper::showErrorTip(errorFor(*this));
    if (rescue && !isCommanderAt(place)) {
        if (CommaderData::heroIsCaught()) return RequestHelper::showErrorTip(errorFor(*this));  // the captor has moved
        // The commander is no longer captive, so the march can only go on as a plain attack.
        // Clearing `rescue` also keeps the next run of `confirm` from asking this again.
        MarchTarget attack = *this;
        attack.rescue = false;
        return ask(GetLanByKey("您的指挥官已经不在那里,确认继续出征?"), attack);
    }
    if (isThere) return go(*this);
    ask(!now->name.empty() ? GetLanByKey("%s的部队现在占据了这里,确认出征?", now->name)
                           : GetLanByKey("您选择的目标已经不在这里,确认继续出征?"),
        *now);
}
