// The king's two privileges in a truce. On either page he searches by name, and acts on what is found: a merit gift for a player,
// a tax on an alliance. One of them is open at a time.
#pragma once

void openKingDomPrivilegeGiftPanel();
void openKingDomPrivilegeTaxPanel();
