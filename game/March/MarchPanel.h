// The page on which the player chooses the troops of a march, and whether the commander goes along. Every march with troops
// begins here.
//
//     MarchPanel::open(rules::MARCH_MONSTER_ATTACK, MarchTarget::at(tile), {.energy = rebel.vitality});
#pragma once

#include <map>
#include <optional>

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/March/MarchTarget.h"
#include "proto/common.pb.h"
#include "rules/MarchKinds.h"
#include "rules/Resources.h"

// Further parameters of some kinds of marches.
struct MarchExtras {
    int64_t rallyTime = 0;
    int64_t rallyId = 0;
    std::optional<int64_t> maxNum{};  // the space that is left in the rally or the garrison
    std::string reinforcePlayerName{};
    int energy = 0;    // cost of an attack on a rebel
    int needLoad = 0;  // gathering: the load that one unit of the resource takes
};

class MarchPanel : public CommonTopPanel {
 public:
    MarchPanel(int marchType, const MarchTarget& target, MarchExtras extras);
    static void open(int marchType, const MarchTarget& target, MarchExtras extras = {});  // if the march is impossible, says why

 private:
    struct Row {
        int kind;
        int64_t atHome, chosen;
        engine::Node* cell;
    };
    void setup() override;
    void refresh() override;
    bool needsAlliance() const;
    bool followRally();
    void followTroops();
    engine::Ref<engine::Node> makeCell(Row& row);
    void setupCommander();
    const char* whyNoCommander() const;
    void takeCommander(bool yes);
    void goTraining();

    int64_t getMaxLead() const;
    std::vector<rules::Amount> chosen() const;
    int64_t total() const;
    int64_t getLoad() const;
    void choose(Row& row, int64_t num);
    void stayWithinRoom();
    void doChooseMaxTroop();
    void updateLoadAndLead();
    bool comesTooLate() const;
    void confirm();
    void dispatchTroop();
    bool wasTooMany(int result);
    void tellRoom(int64_t room);

    const int marchType;
    const MarchTarget target;
    const msg::Point dest;
    MarchExtras extras;
    std::map<int, Row> rows;  // by their order in the list
    bool withCommander = false;
    bool choseMax = false;            // the player has chosen the maximum, and no other number since
    const char* staysHome = nullptr;  // the reason shown why the commander cannot go along, or nullptr
};
