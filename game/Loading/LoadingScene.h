// The scenes before the city: the splash, and the loading screen, whose login depends on the kind of device.
#pragma once

namespace LoginSplashScene {
void show();  // shows the splash, and then the loading screen
}

namespace LoadingScene {
enum Way { asUsual, asksWho };  // `asksWho`: even on a phone, the player can choose the account
void show(Way way = asUsual);
double seconds();  // seconds in real time since the latest `show`
}  // namespace LoadingScene
