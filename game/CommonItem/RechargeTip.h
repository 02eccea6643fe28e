// Tells the player that his gold does not suffice, and leads him to the store.
#pragma once

void openRechargeTip();
