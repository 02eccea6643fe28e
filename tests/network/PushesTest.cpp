#include "game/Request/Pushes.h"

#include <gtest/gtest.h>

#include <optional>

#include "proto/hero.pb.h"

TEST(Pushes, ReachOtherCallbacksAfterOneThrowsOrRemovesSome) {
    std::string calls;
    Pushes first, late;
    std::optional<Pushes> second(std::in_place);
    first.on(CALLBACK_TYPE::HERO, [&](const msg::HeroInfo& hero) {
        calls += "1:" + std::to_string(hero.level()) + " ";
        second.reset();                                           // as if another screen closed
        late.on(CALLBACK_TYPE::HERO, [&] { calls += "late "; });  // as if a new screen opened
        throw std::runtime_error("costs this callback only");
    });
    second->on(CALLBACK_TYPE::HERO, [&] { calls += "closed "; });
    first.on(CALLBACK_TYPE::HERO, [&] {
        calls += "3 ";
        first.clear();  // as if the screen of this callback closed
    });

    msg::HeroInfo hero;
    hero.set_level(7);
    Pushes::tell(CALLBACK_TYPE::HERO, hero);
    EXPECT_EQ(calls, "1:7 3 ");
    Pushes::tell(CALLBACK_TYPE::HERO, hero);
    EXPECT_EQ(calls, "1:7 3 late ");
}
