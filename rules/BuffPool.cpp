/*
 * Gathers a player's buffs from buildings, research, VIP level, commander, bought items and title,
 * and sums them for lookup by id and keys. The constructor of `BuffPool` visits each source once,
 * and every buff passes through `give`, which adds it to the overall total and to the narrower
 * ones. Timed sources first pass through `runs`, which also lowers `until` to the earliest end
 * among them. The sums are thus a snapshot for the given `now`.
 */
#include "rules/BuffPool.h"

#include <algorithm>

#include "proto/sync.pb.h"
#include "rules/Commander.h"
#include "rules/Equipment.h"
#include "rules/Jobs.h"
#include "rules/Numbers.h"
#include "rules/Prison.h"
#include "rules/Research.h"
#include "rules/Skills.h"
#include "rules/Titles.h"
#include "rules/Vip.h"

namespace rules {

namespace {

constexpr int ANY = 0xff;  // stands for a missing key
// Packs the id and two keys into one integer, so each key must fit into 8 bits and differ from
// `ANY`. Buff 20 with the keys 1 and 2 becomes 0x140102.
constexpr int keyOf(int buffId, int first, int second) { return buffId << 16 | first << 8 | second; }

// The keys of `resProtection`: for each resource except cash, and for cash.
constexpr int PROTECTED_RESOURCES = 1, PROTECTED_CASH = 2;

}  // namespace

// --- sums

void BuffSums::add(int buffId, const BuffValue& value) {
    totals[keyOf(buffId, ANY, ANY)] += buffAmount(value);
    // The last element is the amount and those before it are keys: {1, 2, .1} adds .1 under the
    // keys 1 and 2, while {1, .1} leaves the second key as `ANY`.
    if (value.size() > 1) totals[keyOf(buffId, int(value[0]), value.size() > 2 ? int(value[1]) : ANY)] += value.back();
}

double BuffSums::at(int buffId, int first, int second) const {
    auto found = totals.find(keyOf(buffId, first, second));
    return found == totals.end() ? 0 : found->second;
}

double BuffSums::one(int buffId) const { return MathZero(at(buffId, ANY, ANY)); }
double BuffSums::pair(int buffId, int key) const { return MathZero(at(buffId, key, ANY)); }

double BuffSums::tri(int buffId, int target, int property) const {
    double total = at(buffId, target, property);
    // A single class also gets what is given to its whole group: target 4 adds the total of target
    // 1, and target 8 that of target 2. The groups themselves are below `tanke`, so they are not
    // counted twice.
    if (target >= TroopBufType::tanke)
        total += at(buffId, target >= TroopBufType::fangtanke ? TroopBufType::allTrap : TroopBufType::allTroop, property);
    return MathZero(total);
}

// Only the length and the keys of `form` matter here; its last element, the amount, is ignored.
double BuffSums::value(int buffId, const BuffValue& form) const {
    if (form.size() == 1) return one(buffId);
    if (form.size() == 2) return pair(buffId, int(form[0]));
    return form.size() == 3 ? tri(buffId, int(form[0]), int(form[1])) : 0;
}

double BuffSums::ability(int troopType, int property) const {
    // Troop types start at 1 and buff targets for single classes at 3, so type 1 becomes target 3
    // and type 7 target 9.
    return tri(BuffDescIdConfig::troopAndTrapAbility, TroopBufType::tanke + troopType - 1, property);
}

bool endsBuffOf(int itemId, int runningItemId) {
    // An item without a row in `buffConflict` ends nothing, not even a running buff of its own
    // kind.
    const BuffConflict* conflict = buffConflict.find(itemId);
    return conflict && (itemId == runningItemId || std::ranges::count(conflict->con, runningItemId));
}

// --- the pool

BuffSources getBuffSources(const msg::SyncDateResp& game) {
    // The sources keep pointers into `game`, which must therefore outlive them and stay unchanged
    // while they are in use.
    BuffSources sources{game.user_info(), game.hero_syns(), &game.time_list().building_states()};
    for (const auto& building : game.buildings()) sources.buildings.push_back(&building);
    for (const auto& piece : game.equipment()) sources.equipment.push_back(&piece);
    for (const auto& record : game.shop_buffers()) sources.bought.push_back({record.buffer_list_id(), record.start_time()});
    sources.monumentEnd = game.memorial_buffer().start_time() + game.memorial_buffer().duration();
    return sources;
}

BuffPool::BuffPool(const BuffSources& sources, double now) {
    addBuildings(sources, now);
    addResearch(sources.user);
    addVip(sources.user, now);
    addCommander(sources);
    for (const BoughtBuff& buff : sources.bought)
        if (runs(buff.endTime(), now)) give(ADD_BUF_TYPE::SHOP_BUF, buff.row().buffTypeId, buff.row().effectPara);
    if (const PlayerTitle* title = playerTitle.find(sources.user.kingdom_title_id()))
        for (const auto& buff : title->buffs) give(ADD_BUF_TYPE::ACCEPT_BUF, buff.type, buff.para);
}

Protection BuffPool::protection() const {
    return {pair(BuffDescIdConfig::resProtection, PROTECTED_RESOURCES), pair(BuffDescIdConfig::resProtection, PROTECTED_CASH)};
}

void BuffPool::give(int source, int buffId, const BuffValue& value) {
    if (!buffId || value.empty()) return;
    add(buffId, value);
    bySource[size_t(source)].add(buffId, value);
    // `others` holds the total without the commander's skills and equipment.
    if (source != ADD_BUF_TYPE::HERO_BUF) others.add(buffId, value);
}

bool BuffPool::runs(int64_t end, double now) {
    // A buff that ends exactly at `now` is already over, and must not lower `until`.
    if (double(end) <= now) return false;
    until = std::min(until, double(end));
    return true;
}

void BuffPool::addBuildings(const BuffSources& sources, double now) {
    const msg::BuildingJob* job = sources.construction;
    // A building gives no buffs while it is being demolished; -1 stands for no such building.
    int64_t demolished = job && job->state() == BUILD_STATUS::BUILDING_DECONSTRUCT ? job->building_id() : -1;
    for (const msg::BuildingRecord* building : sources.buildings) {
        int id = building->config_id(), level = building->level();
        const BuildingKind* kind = buildingList.find(id);
        if (!kind || level == LV_MIN || building->id() == demolished) continue;
        for (size_t effect = 0; effect < kind->effects.size(); ++effect)
            if (int buffId = kind->effects[effect].ifBuff)
                give(ADD_BUF_TYPE::BUINGING_BUF, buffId, {getEffect(id, level, effect)});
        if (kind->bonus.ifBuff) give(ADD_BUF_TYPE::BUINGING_BUF, kind->bonus.ifBuff, getLevelBonus(id, level));

        if (id == BUILDING_ID_PRISON)
            if (const PrisonBuff* band = getCaptureBuff(level, sources.prisonerLevel))
                give(ADD_BUF_TYPE::CAPTURE_HERO, band->buffType, band->buffPara);
        // Effects 0 to 3 of the monument belong to the properties 1 to 4, so health, property 3,
        // takes effect 2. The target `allTroop` makes `tri` count them for each class of troops,
        // but not for traps.
        if (id == BUILDING_ID_MONUMENT && runs(sources.monumentEnd, now))
            for (int property = ProtoBufType::attack; property <= ProtoBufType::speed; ++property)
                give(ADD_BUF_TYPE::EXCUTE_HERO, BuffDescIdConfig::troopAndTrapAbility,
                     {TroopBufType::allTroop, double(property), getEffect(id, level, size_t(property - 1))});
    }
}

void BuffPool::addResearch(const msg::UserInfo& user) {
    // Ids of researches start at 1, while their points are stored from index 0.
    for (int id = 1; id <= user.tech_points_size(); ++id) {
        const TechLevel* level = getTechLevel(id, user.tech_points(id - 1));
        if (!level) continue;
        int buffId = tech.at(id).techEffectType;
        if (buffId == BuffDescIdConfig::resProtection) {
            // Split into one keyed value for each kind of resource, as `protection` reads them.
            // Given whole, a pair would be taken by `add` for a key and an amount. A single number
            // protects both kinds equally.
            give(ADD_BUF_TYPE::OPEN_CLOCK, buffId, {PROTECTED_RESOURCES, level->techEffectPara.front()});
            give(ADD_BUF_TYPE::OPEN_CLOCK, buffId, {PROTECTED_CASH, level->techEffectPara.back()});
        } else {
            give(ADD_BUF_TYPE::OPEN_CLOCK, buffId, level->techEffectPara);
        }
    }
}

void BuffPool::addVip(const msg::UserInfo& user, double now) {
    const VipLevel* level = (user.svip() ? svip : vipInfor).find(user.vip_level());
    // The row is checked first, so that a level without one doesn't affect `until`.
    if (!level || !runs(user.vip_expire_time(), now)) return;
    for (const VipBenefit& benefit : vipBenefits)
        if (auto found = level->benefits.find(benefit.column); found != level->benefits.end())
            give(ADD_BUF_TYPE::VIP_BUF, benefit.buffId, found->second);
}

void BuffPool::addCommander(const BuffSources& sources) {
    // This state gates the skills and the equipment alike.
    if (!canLearn(sources.hero.hero_state())) return;
    for (int id = 1; id <= sources.hero.skill_points_size(); ++id)
        if (const Skill* skill = playerSkill.find(id))
            give(ADD_BUF_TYPE::HERO_BUF, skill->effectBuffType, getSkillBuff(*skill, sources.hero.skill_points(id - 1)));
    const auto& worn = sources.hero.hero_singele_equipment();
    for (const msg::EquipmentBean* piece : sources.equipment) {
        // Compares instances rather than kinds, so a second piece of the same kind that isn't worn
        // adds nothing.
        if (!std::ranges::count(worn, piece->instance_id(), &msg::HeroEquipmentSlot::instance_id)) continue;
        if (const Equipment* row = equipment.find(piece->id()))
            for (const auto& buff : row->buffs) give(ADD_BUF_TYPE::HERO_BUF, buff.type, buff.para);
        // Medals count only through the worn piece that holds them, and a `gem_id` without a row
        // in `gem` is skipped.
        for (const auto& grid : piece->inner_gem_grid())
            if (const Gem* medal = gem.find(grid.gem_id())) give(ADD_BUF_TYPE::HERO_BUF, medal->buff.type, medal->buff.para);
    }
}

}  // namespace rules
