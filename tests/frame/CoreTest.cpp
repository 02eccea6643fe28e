// What screens and services build on, such as numbers, texts, timers and settings.
#include <SDL.h>
#include <SDL_mixer.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "engine/Files.h"
#include "engine/Guard.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCQueue.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Core/ScheduleController.h"
#include "game/Core/SetHelper.h"
#include "game/Core/Texts.h"
#include "platform/Audio.h"
#include "platform/KeyValueStore.h"
#include "platform/Phone.h"

using Strings = std::vector<std::string>;

// Each table pairs an input with the exact text it must give, so a new rounding or separator rule
// is pinned by adding a row.
TEST(Numbers, AreFormattedWithSeparatorsSuffixesOrPercent) {
    // Fractions are cut toward zero, so -1234.7 gives "-1,234". A value within a tiny distance of
    // the next whole number counts as that number, which is why 12.9999995 gives "13" and not
    // "12".
    const std::pair<double, const char*> whole[] = {{0, "0"},           {999, "999"},        {1005, "1,005"},
                                                    {1e6, "1,000,000"}, {-1234.7, "-1,234"}, {12.9999995, "13"}};
    for (auto [number, text] : whole) EXPECT_EQ(numberAddThousandSeparator(number), text);

    // One decimal is kept and rounded, so 1049 stays "1.0k" while 1050 becomes "1.1k". The suffix
    // must be chosen after rounding: 999,950 would otherwise read "1000.0k" instead of "1.0m".
    // Negative numbers show as "0".
    const std::pair<double, const char*> abbreviated[] = {
        {999, "999"},        {-5, "0"},         {1000, "1.0k"},  {1049, "1.0k"},     {1050, "1.1k"},     {1'960'000, "2.0m"},
        {999'949, "999.9k"}, {999'950, "1.0m"}, {2.5e6, "2.5m"}, {999.95e9, "1.0t"}, {1.5e12, "1500.0b"}};
    for (auto [number, text] : abbreviated) EXPECT_EQ(getDisplay(number), text);

    EXPECT_EQ(DecimalToPercent(.15), "15%");
    EXPECT_EQ(DecimalToPercent(.155), "15.5%");
    EXPECT_EQ(DecimalToPercent(29.19), "2,919%");
}

TEST(Numbers, AreLocalizedExceptThoseThatProgramsRead) {
    engine::Files::addFolder("build/assets");
    const std::pair<const char*, const char*> languages[] = {
        {"De", "-1.234.567 1,5k 0,75 % Ida Stufe 5 Ei × 1.200 Art: 5"},
        {"Ru", "-1\u00a0234\u00a0567 1,5K 0,75% Ida ур. 5 Ei × 1\u00a0200 Art: 5"},
        {"En", "-1,234,567 1.5k 0.75% Ida Lv. 5 Ei × 1,200 Art: 5"},
        {"Chn", "-1,234,567 1.5k 0.75% Ida Lv5 Ei × 1,200 Art：5"},
        {"Cht", "-1,234,567 1.5k 0.75% Ida Lv5 Ei × 1,200 Art：5"}};
    // The loaded language is shared state, so each pass replaces the one before and the last row's
    // language stays loaded after the test.
    for (auto [language, text] : languages) {
        CCTranslater::load(language);
        EXPECT_EQ(numberAddThousandSeparator(-1234567) + " " + getDisplay(1500) + " " + DecimalToPercent(.0075) + " " +
                      leveled("Ida", 5) + " " + counted("Ei", 1200) + " " + captioned("Art", "5"),
                  text);
        // This text keeps its dot in every language, even in German, where the line above expects
        // a decimal comma.
        EXPECT_EQ(shortestNumber(4.99), "4.99");
    }
}

TEST(Texts, FillPlaceholdersButNotThoseInsideValues) {
    // Unnumbered placeholders take the values in order, "%02d" pads 5 to "05", and "%%" becomes a
    // single percent sign.
    EXPECT_EQ(fillText("Lv.%d: %s, %02d%%", 7, "wall", 5), "Lv.7: wall, 05%");
    EXPECT_EQ(fillText("{2s} beat {1s}", "Ann", std::string("Bob")), "Bob beat Ann") << "a translation may change the order";
    // The first value itself looks like a placeholder. Scanning the result again would turn its
    // "{2d}" into 4. The number 4.0 prints without decimals, and "{3}" works without a type
    // letter.
    EXPECT_EQ(fillText("{1s} has {2d} of {3}", "{2d}%s", 4.0, 2.5), "{2d}%s has 4 of 2.5")
        << "placeholders in a value stay as they are";
    // Numbering starts at 1, so "{0}" is ordinary text, as are a named brace and a lone percent
    // sign.
    EXPECT_EQ(fillText("+25% {pos} {0} % %s", "x"), "+25% {pos} {0} % x");
    // A placeholder without a value stays visible, and a brace that is never closed does no harm.
    EXPECT_EQ(fillText("%s and %s {", "one"), "one and %s {");
}

TEST(Texts, AreCountedAndCutByCharactersNotBytes) {
    // Three characters of three bytes each plus two letters are 11 bytes but 5 characters.
    EXPECT_EQ(GetStringLength("指挥官ab"), 5u);
    EXPECT_EQ(GetStringLength("a\xe6\x8c"), 2u) << "cut off in the middle of a character";

    EXPECT_EQ(GetSubString("abcdef", 3, "..."), "abc...");
    EXPECT_EQ(GetSubString("ab", 3, "..."), "ab");
    // With the last argument set, a Chinese character takes two units, so two of them fill the
    // limit of 4.
    EXPECT_EQ(GetSubString("指挥官", 4, "...", true), "指挥...");
    // After "a" and one wide character 3 units are used, which is still below 4, so the next
    // character is kept whole although it ends at 5.
    EXPECT_EQ(GetSubString("a指挥", 4, "...", true), "a指挥...");

    // Empty parts are dropped, both between two separators and at the end.
    EXPECT_EQ(StringSplit("a,,b,", ","), (Strings{"a", "b"}));
    EXPECT_EQ(StringSplit("  two words "), (Strings{"two", "words"}));
    // Only the first comma separates the two parts; later ones belong to the second part, whose
    // leading text is kept as it is.
    EXPECT_EQ(unpackItemUseTip("{bought,got 3, used 1}"), std::pair(std::string("bought"), std::string("got 3, used 1")));
    // This is form encoding: a space becomes a plus sign, a line feed becomes CR LF, and other
    // characters are escaped byte by byte in UTF-8.
    EXPECT_EQ(script_url_encode({{"name", "a &é-\n"}})["name"], "a+%26%C3%A9-%0D%0A");
}

TEST(Texts, AreInTheLanguageOfThePhone) {
    using namespace platform::Phone;
    // The same language can end differently by platform and region: "zh" with TW on iOS selects
    // "Cht", while "zh" with US on Android falls back to "En", as French does. On the desktop the
    // locale is ignored, so German still gives "zh-CN".
    const struct {
        Kind kind;
        Locale locale;
        const char *code, *texts;
    } phones[] = {{ios, {"ru", "RU"}, "ru", "Ru"},        {ios, {"zh", "TW"}, "zh-TW", "Cht"},
                  {ios, {"de", ""}, "de", "De"},          {android, {"zh", "SG"}, "zh-CN", "Chn"},
                  {android, {"zh", "US"}, "zh", "En"},    {android, {"fr", "FR"}, "fr", "En"},
                  {desktop, {"de", "DE"}, "zh-CN", "Chn"}};
    for (const auto& phone : phones) {
        // The kind and locale have to be in place before the system language is determined, and
        // that has to happen before load() without an argument picks the texts.
        setKind(phone.kind);
        setLocale(phone.locale);
        CCTranslater::getSystemLanguage();
        CCTranslater::load();
        EXPECT_EQ(CCTranslater::systemLanguage(), phone.code);
        EXPECT_EQ(CCTranslater::language(), phone.texts) << phone.locale.language;
    }
    setKind(ios);
    // The last row left "Chn" loaded, so the Chinese text, which serves as the key, comes back
    // unchanged.
    EXPECT_EQ(GetLoginValueBySystem("更新中"), "更新中");
    CCTranslater::load("De");
    EXPECT_EQ(GetLoginValueBySystem("更新中"), "Update läuft");
    EXPECT_EQ(GetLoginValueBySystem("a text without a row"), "a text without a row");
    // The language outlives the test, and the next one expects an English "1d" before it loads a
    // language itself.
    CCTranslater::load("En");
}

TEST(CCTimeDate, FormatsDurationsDatesAndTheTimeZone) {
    // The day part appears only from a full day on: 90061 is 86400 + 3600 + 60 + 1. Negative
    // durations count as zero.
    const std::pair<double, const char*> left[] = {
        {0, "00:00:00"}, {86399, "23:59:59"}, {90061, "1d:01:01:01"}, {100 * 86400, "100d:00:00:00"}, {-5, "00:00:00"}};
    for (auto [seconds, text] : left) EXPECT_EQ(CCTimeDate::secondToString(seconds), text);
    // Units that are zero are left out, so 86401 has neither hours nor minutes. If nothing
    // remains, the result is "0" and not an empty text.
    EXPECT_EQ(CCTimeDate::secondToStringWithDHMS(86401), "1d1s");
    EXPECT_EQ(CCTimeDate::secondToStringWithDHMS(0), "0");
    CCTranslater::load("Ru");
    EXPECT_EQ(CCTimeDate::secondToString(90061) + " " + CCTimeDate::secondToStringWithDHMS(90061), "1д:01:01:01 1д1ч1м1с");
    CCTranslater::load("En");

    EXPECT_EQ(CCTimeDate::dateToString(0, true), "1970-01-01 00:00:00");
    // The round trip works only while both conversions agree on the time zone.
    EXPECT_EQ(CCTimeDate::dateToString(double(CCTimeDate::dateStringToSecond("2016-03-07 08:05:00")), true),
              "2016-03-07 08:05:00");
    EXPECT_EQ(CCTimeDate::dateStringToSecond(""), 0);

    // POSIX writes the offset with the opposite sign, so "-5:45" means a zone ahead of UTC. The
    // call to tzset makes the C library take over the changed variable.
    setenv("TZ", "XXX-5:45", 1);
    tzset();
    EXPECT_EQ(CCTimeDate::getTimeZone(), "+05:45");
    unsetenv("TZ");
    tzset();
}

// The result is strictly later than the given time. At 3600 seconds past midnight with an offset
// of 3600 the refresh is due at that very moment, so the next day's is returned.
TEST(RefreshTime, ComesDailyAtTheOffsetAfterMidnight) {
    const double day = 86400, midnight = 1000 * day;
    EXPECT_EQ(getRefreshTime(midnight, 0), midnight + day);
    EXPECT_EQ(getRefreshTime(midnight + 1, 0), midnight + day);
    EXPECT_EQ(getRefreshTime(midnight + 1, 3600), midnight + 3600);
    EXPECT_EQ(getRefreshTime(midnight + 3600, 3600), midnight + day + 3600);
    EXPECT_TRUE(needRefresh(0, 0)) << "never refreshed yet";
}

struct Visit {
    int time;
    std::string name;
};

// Empties the queue it is given, so a caller can check the order only once.
std::string popAll(CCQueue<Visit>& visits) {
    std::string order;
    while (visits.len()) order += visits.pop().name;
    return order;
}

// The returned key is the position at the time of the push, and later entries move up by one: "g"
// takes key 2 from "i". Among equal times the new value goes behind the old one, as "h" after "g",
// except at the very front, where "A" goes before "a".
TEST(CCQueue, SortsValuesByTime) {
    CCQueue<Visit> visits;
    const struct {
        Visit visit;
        int key;
    } cases[] = {{{5, "e"}, 0}, {{1, "a"}, 0}, {{9, "i"}, 2}, {{7, "g"}, 2}, {{7, "h"}, 3}, {{1, "A"}, 0}, {{9, "j"}, 6}};
    for (auto& [visit, key] : cases) EXPECT_EQ(visits.pushByTime(visit), key) << visit.name;
    EXPECT_EQ(popAll(visits), "Aaeghij");
}

TEST(CCQueue, InsertsAndRemovesValuesByKey) {
    CCQueue<Visit> visits;
    EXPECT_THROW(visits.pop(), std::out_of_range);
    for (const char* name : {"a", "b", "d"}) visits.push({0, name});
    // Inserting at a taken key shifts the rest, so "d" moves from 2 to 3.
    visits.pushByIndex({0, "c"}, 2);
    visits.pushFromBottom({0, "0"});
    EXPECT_EQ(visits.pop().name, "0");
    // Pushing "0" in front moved "a" to "d" up to keys 1 to 4, and popping it did not renumber
    // them.
    EXPECT_EQ(visits.popByIndex(2).name, "b") << "the others have kept their keys";
    // Removing by key closes the gap: "a", "c" and "d" now have keys 1 to 3, so the new value gets
    // 4.
    EXPECT_EQ(visits.pushByTime({1, "e"}), 4);
    EXPECT_EQ(popAll(visits), "acde");
    // An emptied queue starts again at key 0.
    EXPECT_EQ(visits.pushByTime({1, "f"}), 0);
}

// "B" has the higher priority, and "C" was added after "A" with the same one.
TEST(Timers, RunByPriorityAndTheNewestFirst) {
    std::string order;
    auto append = [&order](const char* name) { return [&order, name](double, double, int) { order += name; }; };
    ScheduleController::schedule(0, 0, 1, append("A"));
    ScheduleController::schedule(1, 0, 1, append("B"));
    ScheduleController::schedule(0, 0, 1, append("C"));
    ScheduleController::update(.1);
    // Each timer was scheduled for a single run, so the second update must add nothing.
    ScheduleController::update(.1);
    EXPECT_EQ(order, "BCA");
}

TEST(Timers, KeepRunningWhenOneOfThemThrows) {
    Strings errors;
    engine::onErrors([&errors](const std::string& error) { errors.push_back(error); });
    int calls = 0;
    Timers timers;
    timers.every(0, [&] { ++calls; });
    timers.every(0, [] { throw std::runtime_error("broken"); });
    for (int i = 0; i < 3; ++i) ScheduleController::update(.1);
    EXPECT_EQ(calls, 3);
    // Three errors in three updates show that a timer that throws is reported and stays scheduled.
    EXPECT_EQ(errors, Strings(3, "broken"));
    // The handler refers to the local list, so it must be gone before the test returns.
    engine::onErrors({});
}

// A run count of 0 means no limit, so these timers would go on until removed. Their callbacks
// refer to local variables and must not outlive the test.
TEST(Timers, CanBeAddedAndRemovedByARunningTimer) {
    Strings calls;
    ScheduleController::Id later = 0, child = 0;
    later = ScheduleController::schedule(0, 0, 0, [&](double, double, int) { calls.push_back("removed"); });
    ScheduleController::schedule(1, 0, 1, [&](double, double, int) {
        // The higher priority makes this run first, so the other timer is removed within the same
        // update before its turn.
        ScheduleController::unschedule(later);
        child = ScheduleController::schedule(0, 0, 0, [&](double, double, int) { calls.push_back("child"); });
        ScheduleController::schedule(0, 0, 0, [&](double, double, int) { calls.push_back("never"); });
    });
    ScheduleController::update(.1);
    EXPECT_EQ(calls, Strings{}) << "a timer added during an update waits for the next one";

    // Priority 2 puts this ahead of the two timers waiting from the last update, so they are
    // removed before their first run.
    ScheduleController::schedule(2, 0, 1, [](double, double, int) { ScheduleController::unscheduleAll(); });
    ScheduleController::update(.1);
    ScheduleController::update(.1);
    EXPECT_EQ(calls, Strings{}) << "unscheduleAll removes every timer";
}

TEST(Timers, PauseExceptForForcedOnes) {
    int forced = 0;
    double waited = 0;
    ScheduleController::schedule(0, 1, 1, [&](double runTime, double, int) { waited = runTime; });
    ScheduleController::schedule(
        0, 0, 3, [&](double, double, int times) { forced = times; }, true);
    ScheduleController::update(.75);
    ScheduleController::pause();
    // These 2.5 seconds must not count for the ordinary timer, which has 0.75 of its 1 second
    // behind it. The forced one ran once before the pause and uses up its two remaining runs here.
    for (int i = 0; i < 5; ++i) ScheduleController::update(.5);
    EXPECT_EQ(forced, 3);
    EXPECT_EQ(waited, 0);
    ScheduleController::resume();
    ScheduleController::update(.25);
    EXPECT_EQ(waited, 1) << "the time before the pause counts";
}

class Settings : public ::testing::Test {
 protected:
    Settings() { platform::KeyValueStore::open(file); }
    ~Settings() override {
        // The store has to let go of the file before its folder is deleted.
        platform::KeyValueStore::open("");
        std::filesystem::remove_all(folder);
    }
    // The process id keeps parallel runs apart. The folder must be declared before the file, whose
    // initial value is built from it.
    const std::string folder = testing::TempDir() + "settings-" + std::to_string(::getpid()), file = folder + "/settings.json";
};

using GameAudio = Settings;

TEST_F(Settings, AreSavedAndLoadedAgain) {
    EXPECT_TRUE(SetHelper::isMusicOn());
    EXPECT_TRUE(SetHelper::isMapHUDOn());
    SetHelper::set("setMusic", false);
    SetHelper::setFacebookShow(true);
    SetHelper::setRecruitTime(1467331200.5);

    // Opening the file again replaces the values in memory, so what follows was really read from
    // disk.
    platform::KeyValueStore::open(file);
    EXPECT_FALSE(SetHelper::isMusicOn());
    EXPECT_FALSE(SetHelper::get("setgame"));
    EXPECT_EQ(SetHelper::getRecruitTime(), 1467331200.5);
}

TEST_F(Settings, ReturnToDefaultsIfTheirFileIsDamaged) {
    // The three cases are JSON that breaks off, valid JSON that is not an object, and a value of
    // the wrong type.
    for (const char* content : {"{\"setMusic\": fal", "[1]", "{\"setMusic\": \"no\"}"}) {
        // The temporary stream closes at the end of this statement, so the content is on disk
        // before the store opens it.
        std::ofstream(file) << content;
        platform::KeyValueStore::open(file);
        EXPECT_TRUE(SetHelper::isMusicOn()) << content;
    }
    // A folder cannot be created while a regular file has its name.
    std::filesystem::remove(file);
    std::filesystem::create_directories(file);  // a folder cannot be read as a file, so the copy replaces it
    platform::KeyValueStore::open(file);
    SetHelper::set("setMusic", false);
    platform::KeyValueStore::open(file);
    EXPECT_FALSE(SetHelper::isMusicOn());
}

TEST_F(GameAudio, PlaysNothingWhileDelayedOrSwitchedOff) {
    // The dummy driver needs no sound device, and it must be chosen before the audio is opened.
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
    platform::Audio::open();
    engine::Files::addFolder("build/assets");
    int playing = AudioProxy::playEffect(AudioConfig::speedUp, true);
    EXPECT_NE(playing, 0);
    AudioProxy::stopEffect(playing);

    AudioProxy::setIsDelayAudio(true);
    EXPECT_EQ(AudioProxy::playEffect(AudioConfig::speedUp), 0) << "returning to the foreground";
    // Unlike an effect, which is dropped, music requested during the delay is remembered and
    // starts once the delay ends.
    AudioProxy::playMusic(AudioConfig::speedUp);
    EXPECT_FALSE(Mix_PlayingMusic());
    AudioProxy::setIsDelayAudio(false);
    EXPECT_TRUE(Mix_PlayingMusic()) << "the delayed music starts";
    // The delay is over by now, so only the setting can keep the effect silent.
    SetHelper::set("setEffect", false);
    EXPECT_EQ(AudioProxy::playEffect(AudioConfig::speedUp), 0);
}
