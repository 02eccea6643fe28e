// The two pop-ups that offer a single pack. Neither opens during the tutorial or without a pack; both close once it is paid.
#pragma once

// Can open after the login. It offers the limited-time pack that ends first, or else the level pack.
namespace PurchaseEventBigPanel {
void open();
}

// Offers the level pack, as the store shows it.
namespace PurchaseEventPanel {
void open();
}
