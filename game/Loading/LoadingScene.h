// The scenes before the city: the splash, and the loading screen with the login of the player's phone.
#pragma once

namespace LoginSplashScene {
void show();  // for three seconds; the loading screen follows
}

namespace LoadingScene {
enum Way { asUsual, asksWho };  // a phone usually logs its own user in
void show(Way way = asUsual);
double seconds();  // since then, in real time
}  // namespace LoadingScene
