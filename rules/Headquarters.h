// The headquarters of a kingdom goes round: it stands open until an alliance takes it, is fought over until one has held it for
// the time of a war, and then lies under a truce, in which its king gives gifts and levies taxes.
#pragma once

#include "rules/Constants.h"

namespace rules {

enum class KingDomState { IDLE, WAR, TRUCE };  // a record says WAR for IDLE too, and names no king

constexpr int KING_TITLE = 1;  // goes with the throne; the others are his to give

// In seconds; an open headquarters waits for ever.
inline int lengthOf(KingDomState phase, bool hasKing) {
    if (phase == KingDomState::IDLE) return 0;
    if (phase == KingDomState::WAR) return constant(Constant::headquarterWarTime);
    return constant(hasKing ? Constant::headquarterProtected : Constant::headquarterCoolTime);
}

}  // namespace rules
