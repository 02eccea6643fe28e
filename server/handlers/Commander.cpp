// The commander: skills, equipment, what other players see, and reviving or replacing an executed one.
#include "server/Commander.h"

#include <algorithm>

#include "proto/hero.pb.h"
#include "proto/requests/Hero.h"
#include "rules/Buildings.h"
#include "rules/Commander.h"
#include "rules/Constants.h"
#include "rules/Forge.h"
#include "rules/Numbers.h"
#include "rules/Prison.h"
#include "rules/Skills.h"
#include "server/Handler.h"
#include "server/Items.h"
#include "server/Stocks.h"

namespace server {

namespace {

using rules::Constant;

// --- skills

int assignSkill(World&, Player& player, const msg::AssignSkillPointReq& req, msg::AssignSkillPointResp&) {
    auto& hero = commanderOf(player);
    auto& points = *hero.mutable_skill_points();
    // Skill 3 is stored at index 2. The list reaches only as far as the highest skill that has
    // received points, so a skill beyond its end has 0.
    auto pointsIn = [&](int skillId) { return skillId <= points.size() ? points[skillId - 1] : 0; };
    const auto* skill = rules::playerSkill.find(req.skill_id());
    if (!isFree(player)) return commanderCannot;
    if (!skill) return noSuchSkill;
    // A negative number would pass the comparison with the free points and move points out of the
    // skill.
    if (req.skill_point() <= 0) return badRequest;
    if (req.skill_point() > hero.free_skill_point()) return tooFewPoints;
    if (!rules::isSkillUnlocked(*skill, pointsIn)) return skillLocked;
    // The limit applies to the sum: with a maximum of 10 and 7 points assigned, 3 more are
    // accepted and 4 are refused.
    if (pointsIn(req.skill_id()) + req.skill_point() > skill->maxLevel) return skillFull;
    while (points.size() < req.skill_id()) points.Add(0);
    // The list has been filled up with zeros to this skill, so the index exists. The same amount
    // leaves the free points, which keeps the commander's total unchanged.
    points[req.skill_id() - 1] += req.skill_point();
    hero.set_free_skill_point(hero.free_skill_point() - req.skill_point());
    return done;
}

int resetSkills(World&, Player& player, const msg::ResetSkillPointReq&, msg::ResetSkillPointResp&) {
    if (!isFree(player)) return commanderCannot;
    auto& hero = commanderOf(player);
    // The points must be added up before the list is cleared. With 5 free points and skills of 3,
    // 0 and 2, the commander ends with 10 free points.
    for (int points : hero.skill_points()) hero.set_free_skill_point(hero.free_skill_point() + points);
    hero.clear_skill_points();
    return spendItem(player, rules::SKILL_RESET_ITEM);
}

// --- equipment

int wear(World&, Player& player, const msg::AddHeroEquipmentRequest& req, msg::AddHeroEquipmentResponse&) {
    const auto& wanted = req.hero_singele_equipment();
    const auto* piece = findPiece(player, wanted.instance_id());
    // A piece that is already worn is refused, even for the same slot, so one instance never fills
    // two slots.
    if (!isFree(player) || isWorn(player, wanted.instance_id())) return commanderCannot;
    if (!piece) return noSuchPiece;
    const auto& row = rules::equipment.at(piece->id());
    // The range is tested first, so getKindOfSlot is not called with an index above the last slot.
    // The kind of the slot must match the kind of the piece.
    if (wanted.index() > rules::LAST_SLOT || rules::getKindOfSlot(wanted.index()) != row.equipType) return noSuchSlot;
    if (commanderOf(player).level() < row.equipLevel) return requirementsMissing;

    auto& worn = *commanderOf(player).mutable_hero_singele_equipment();
    auto slot = std::ranges::find(worn, wanted.index(), &msg::HeroEquipmentSlot::index);
    // A filled slot is simply overwritten, so changing a piece needs no takeOff. The old piece
    // remains in the player's equipment, since the slot only refers to it by instance id. The
    // forge level matters only when a slot has no entry yet.
    if (slot != worn.end()) *slot = wanted;
    else if (rules::isSlotOpen(wanted.index(), maxLevel(player, rules::BUILDING_ID_FORGE))) *worn.Add() = wanted;
    else return slotLocked;
    return done;
}

int takeOff(World&, Player& player, const msg::RemoveHeroEquipmentRequest& req, msg::RemoveHeroEquipmentResponse&) {
    auto& worn = *commanderOf(player).mutable_hero_singele_equipment();
    auto slot = std::ranges::find(worn, req.hero_singele_equipment().index(), &msg::HeroEquipmentSlot::index);
    // Slot and instance must both match, so a client with an outdated view cannot take off a
    // different piece. Only the slot's entry is erased; the piece itself stays in the player's
    // equipment.
    if (slot == worn.end() || slot->instance_id() != req.hero_singele_equipment().instance_id()) return noSuchPiece;
    worn.erase(slot);
    return done;
}

int summary(World& world, Player&, const msg::GetHeroSummaryReq& req, msg::GetHeroSummaryResp& resp) {
    const Player* owner = world.findPlayer(req.user_id());
    if (!owner) return noSuchPlayer;
    const auto& hero = owner->game().hero_syns();
    auto& told = *resp.mutable_hero_summary_info();
    // An id of 0, as in a record where none was set, is told as commander 1.
    told.set_hero_id(std::max(1, hero.hero_id()));
    told.set_hero_name(hero.hero_name());
    told.set_level(hero.level());
    for (const auto& slot : hero.hero_singele_equipment()) {
        auto piece = std::ranges::find(owner->game().equipment(), slot.instance_id(), &msg::EquipmentBean::instance_id);
        // A slot whose piece is no longer in the owner's equipment is left out of the answer.
        if (piece == owner->game().equipment().end()) continue;
        auto& worn = *told.add_equipments();
        worn.set_index(slot.index());
        // The quality field carries the id of the piece's row in rules::equipment, the same id
        // that wear looks up.
        worn.set_quality(piece->id());
    }
    return done;
}

// --- after an execution

void comeHome(Player& player) {
    commanderOf(player).set_hero_state(rules::HERO_IN_HOME);
    // The stored power is calculated afresh here, so changes to the commander that should count
    // must be made before this call.
    player.mutable_game()->mutable_user_info()->set_power(powerOf(player));
}

// With PAY_ITEM_OR_GOLD the item is tried first, and gold is charged only if the item cannot be
// taken. Payment kinds other than the two handled here are refused.
int payForResurrection(Player& player, int payment) {
    if (payment == rules::PAY_ITEM_OR_GOLD) {
        bool paid =
            addItem(player, rules::RESURRECTION_ITEM, -1) || payGold(player, rules::constant(Constant::resurrectionByGold));
        return paid ? done : tooLittleGold;
    }
    if (payment != rules::PAY_LOYALTY) return badRequest;
    auto& info = *player.mutable_game()->mutable_user_info();
    info.set_loyalty(info.loyalty() - rules::constant(Constant::ResurrectionByLoyalty));
    return info.loyalty() < 0 ? int(tooLittleLoyalty) : done;
}

int revive(World& world, Player& player, const msg::ReliveHeroRequest& req, msg::CommonResponse&) {
    const auto& hero = commanderOf(player);
    if (hero.hero_state() != rules::HERO_KILLED) return commanderCannot;
    // The deadline itself is too late: after a death at 1000 with a limit of 3600, reviving works
    // at 4599 but not at 4600. Recruiting has no such limit.
    if (world.now() >= double(hero.died_time() + rules::constant(Constant::commanderResurrectTime))) return tooLateToRevive;
    comeHome(player);
    return payForResurrection(player, req.item_type());
}

// The fraction of the old commander's total experience that a new one gets.
double savedShare(const Player& player) {
    constexpr size_t STORED_EXP = 1;
    int school = maxLevel(player, rules::BUILDING_ID_HEROS_SCHOOL);
    // Without a school the level is 0, and a fixed share from the constants applies instead.
    return school ? rules::getEffect(rules::BUILDING_ID_HEROS_SCHOOL, school, STORED_EXP)
                  : rules::constantShare(Constant::commanderSaved);
}

// Replaces an executed commander in the same record, so equipment slots are kept while level,
// experience and skills start anew.
int recruit(World&, Player& player, const msg::RecruitHeroRequest& req, msg::RecruitHeroResponse& resp) {
    auto& hero = commanderOf(player);
    if (hero.hero_state() != rules::HERO_KILLED) return commanderCannot;
    if (req.hero_id() < 1 || req.hero_id() > rules::constant(Constant::commanderAmount)) return badRequest;
    // Must run before the record is overwritten, as it reads the old level and experience. With
    // 10000 for the levels, 500 on top and a share of 0.5, the new commander grows from level 1
    // with 5250.
    auto successor = rules::grow(1, rules::MathFloor(double(rules::sumUpTo(hero.level()).exp + hero.exp()) * savedShare(player)));
    hero.set_hero_id(req.hero_id());
    hero.set_level(successor.level);
    hero.set_exp(successor.exp);
    hero.clear_skill_points();
    // The assigned points are gone, so the free points are exactly those that came with the
    // successor's growth.
    hero.set_free_skill_point(successor.skillPoints);
    // Called after the new values are set, so that the stored power is that of the successor.
    comeHome(player);
    resp.set_level(successor.level);
    resp.set_exp(successor.exp);
    return done;
}

const Handler ofCommander[] = {
    {msg::REQUEST_ASSIGN_SKILL_POINT_ID, assignSkill},
    {msg::REQUEST_RESET_SKILL_POINT_ID, resetSkills},
    {msg::REQUEST_COMMADER_WEAR, wear},
    {msg::REQUEST_COMMADER_TAKEOFF, takeOff},
    {msg::REQUEST_COMMADER_CHECK, summary},
    {msg::REQUEST_COMMADER_RELIVE, revive},
    {msg::REQUEST_COMMADER_RECRUIT, recruit},
};

}  // namespace

// Returns a pointer into the player's own data, or null if there is no such piece. Writing through
// it changes the player, and it must not be used after the piece is removed.
msg::EquipmentBean* findPiece(Player& player, int64_t instanceId) {
    auto& pieces = *player.mutable_game()->mutable_equipment();
    auto found = std::ranges::find(pieces, instanceId, &msg::EquipmentBean::instance_id);
    return found == pieces.end() ? nullptr : &*found;
}

// The count turns into true as soon as one slot refers to the instance.
bool isWorn(const Player& player, int64_t instanceId) {
    return std::ranges::count(player.game().hero_syns().hero_singele_equipment(), instanceId,
                              &msg::HeroEquipmentSlot::instance_id);
}

}  // namespace server
