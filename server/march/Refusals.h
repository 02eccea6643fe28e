// Why a march is refused, as the client's table of errors words it.
#pragma once

namespace server {

// Numbers the reasons for refusing a march. An entry without a value is one more than the entry
// above it, so adding or removing one in the middle shifts those after it up to the next explicit
// value: scoutingTooLow is 1117, and 1118 is skipped.
enum MarchRefusal : int {
    placeTaken = 1100,
    placeIsLake,
    placeIsHeadquarters,
    tooFar,
    marchTooLarge,
    noMarchSlot,
    garrisonFull,
    targetInTruce,
    transportTooLarge,
    noContactCenter,
    noRallyTarget,
    allyRalliesAlready,
    reinforcesAlready,
    rallyFull,
    joinedAlready,
    rallyHasLeft,
    targetMoved,
    scoutingTooLow,
    ralliesAlready = 1119,
    cannotSpeedUp,
    noSuchRally,
    noSuchMarch,
    noCommander,
    centerTooLow,
    tooLittleEnergy,
    headquartersFull = 1127,
    headquartersEmpty = 1503,
    alliesChanged = 1600,
    scoutsOwnHeadquarters,
    scoutsHeadquartersInTruce,
    cannotAttackHeadquarters,
    ralliesOwnHeadquarters,
    ralliesHeadquartersInTruce,
    cannotReinforceHeadquarters,
};

}  // namespace server
