// The scenes before the city: the splash, and the loading screen with the login of the player's phone.
#pragma once

namespace LoginSplashScene {
void show();  // for three seconds, and then the loading screen
}

namespace LoadingScene {
enum Way { asUsual, asksWho };  // `asksWho`: even on a phone, the player chooses the account
void show(Way way = asUsual);
double seconds();  // since the latest `show`, in real time
}  // namespace LoadingScene
