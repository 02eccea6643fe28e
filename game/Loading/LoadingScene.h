// The scenes before the city: the splash, and the loading screen with the login of the player's phone.
#pragma once

namespace LoginSplashScene {
void show();  // for three seconds; the loading screen follows
}

namespace LoadingScene {
void show();
double seconds();  // since then, in real time
}  // namespace LoadingScene
