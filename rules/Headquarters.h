// The phases of a kingdom's headquarters. It is open until an alliance takes it. Then there is war until one alliance has held it
// for `headquarterWarTime`. In the truce that follows, the king gives gifts and levies taxes.
#pragma once

#include "rules/Constants.h"

namespace rules {

enum class KingDomState { IDLE, WAR, TRUCE };  // the server sends IDLE as WAR without a king

constexpr int KING_TITLE = 1;  // the king's own title

// Returns the length of a phase in seconds; 0 if it has no time limit.
inline int lengthOf(KingDomState phase, bool hasKing) {
    if (phase == KingDomState::IDLE) return 0;
    if (phase == KingDomState::WAR) return constant(Constant::headquarterWarTime);
    return constant(hasKing ? Constant::headquarterProtected : Constant::headquarterCoolTime);
}

}  // namespace rules
