// The two pop-ups that offer a single pack. Neither opens during the tutorial or without a pack; both close once it is paid.
#pragma once

// Greets the player after his login, with the dated pack that ends soonest, or else with his level pack.
namespace PurchaseEventBigPanel {
void open();
}

// His level pack, as the store shows it.
namespace PurchaseEventPanel {
void open();
}
