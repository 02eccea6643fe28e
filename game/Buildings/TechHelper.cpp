/*
 * Sends the requests about research and answers the screens' questions from the rules and the
 * player's data. The cost is booked here: requestResearch pays it when the answer arrives, and
 * requestCancel gives a share back. Both price the level after the current one, which fits as long
 * as the technology has not risen yet.
 */
#include "game/Buildings/TechHelper.h"

#include <algorithm>

#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BlockStateData/JobRequests.h"
#include "game/Data/UserData.h"
#include "game/Request/FromPlayer.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/Research.h"
#include "rules/Constants.h"
#include "rules/Research.h"

namespace {

// Adds `factor` times the cost of the next level to the resources: -1 pays, a fraction is a refund.
void book(int techId, double factor) {
    // At level 4 this books the cost of level 5. At the highest level there is no next one, and
    // nothing is booked.
    if (const auto* level = rules::getTechLevel(techId, UserData::getTechLv(techId) + 1))
        UserData::increaseResources(rules::wholeShare(level->cost, factor));
}

}  // namespace

namespace TechHelper {

void requestResearch(int techId, ExpiringCallback<> done) {
    auto req = fromPlayer<msg::ResearchTechReq>();
    req.set_tech_id(techId);
    auto begin = [techId](const msg::ResearchTechResp& resp) {
        book(techId, -1);
        ResearchState.sync(resp.research_state());
    };
    RequestHelper::sendRequest(msg::REQUEST_RESEARCH_ACADEMY_ID, req, {.onData = begin, .onView = done});
}

void requestCancel(int techId, ExpiringCallback<> done) {
    const auto* job = ResearchState.getInfo();
    // If the research has ended or another one runs, no request is sent and done is not called.
    if (!job || job->tech_id() != techId) return;
    auto refund = [techId] { book(techId, rules::constantShare(rules::Constant::cancelResearch)); };
    JobRequests::cancel(rules::BlockStateConfig::TECHNOLOGY, refund, std::move(done));
}

// Since 0 stands for none, no technology may have the ID 0.
int getRunningTech() { return ResearchState.isRunning() ? ResearchState.getInfo()->tech_id() : 0; }

std::string getResearchText() { return GetLanByKey("研究中[") + GetLanByKey(rules::tech.at(getRunningTech()).techName) + "]"; }

bool isOpen(int techId) {
    const rules::TechKind& kind = rules::tech.at(techId);
    // One required level holds for all parents: with unlockPara 3, parents at 3 and 2 keep the
    // technology locked. Without parents it is open from the start, as all_of is true for an empty
    // list.
    return std::ranges::all_of(kind.fatherTech, [&kind](int father) { return UserData::getTechLv(father) >= kind.unlockPara; });
}

// A refusal opens a dialog, so this suits a player's action and not a repeated check; isOpen is
// silent.
bool isUnlockTech(int techId) {
    if (UserData::getTechLv(techId)) return true;
    commonDialog2(GetLanByKey("提示"), GetLanByKey("请先在科技中心研究%s", GetLanByKey(rules::tech.at(techId).techName)));
    return false;
}

int64_t getTechPower() {
    int64_t power = 0;
    for (const auto& [id, kind] : rules::tech) power += rules::getTechPower(id, UserData::getTechLv(id));
    return power;
}

}  // namespace TechHelper
