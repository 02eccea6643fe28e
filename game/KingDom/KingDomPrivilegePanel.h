// The pages for the king's two privileges during a truce: merit gifts for players, and taxes on alliances. On both, the king
// searches by name and acts on a result. Only one of them can be open.
#pragma once

void openKingDomPrivilegeGiftPanel();
void openKingDomPrivilegeTaxPanel();
