// The ways from the login into a city, even if answers of the server get lost. No player may end up in a new, empty city without
// having asked for one.
#include <gtest/gtest.h>

#include <filesystem>
#include <nlohmann/json.hpp>

#include "game/Core/Frame/Screen.h"
#include "game/Data/AccountFile.h"
#include "game/Data/UserData.h"
#include "game/Loading/LoadGameData.h"
#include "tools/pilot/Pilot.h"

namespace {

// An address names a dialog or panel first and then a node in it. OK and LOGGED_OUT are buttons of
// the same name in two different dialogs, so enterCity() has to try both.
constexpr const char *PLAY = "LoginPanel/startGameBtn", *OK = "CommonTipDialog3/okBtn", *LOGGED_OUT = "CommonTipDialog4/okBtn";

// Plays a player who tries again after every failure until the city is reached.
class LoginFlow : public testing::Test {
 protected:
    // GoogleTest builds a new fixture for each test, so each test begins with its own pilot and
    // with a guest who is already in a city. The login panel must be up before enterCity() starts
    // to tap.
    LoginFlow() {
        run({"allow \"no answer\"", "device desktop", "start", std::string("wait ") + PLAY});
        enterCity();
    }
    void run(const std::vector<std::string>& commands) {
        for (const std::string& command : commands) pilot.run(command);
    }
    // An unknown address counts as hidden. A button must also be enabled, while other nodes, such
    // as the labels in fillIn(), need only be on the screen.
    static bool isVisible(const std::string& address) {
        auto* node = Screen::find(address);
        auto* button = dynamic_cast<engine::Button*>(node);
        return node && node->onScreen() && (!button || button->enabled());
    }
    // The order of the list is the priority, since the first visible button wins. The result is
    // true even if that button vanished during the pass: time has gone by, so the caller can
    // simply look again.
    bool tapAny(std::vector<const char*> buttons) {
        auto visible = std::ranges::find_if(buttons, isVisible);
        if (visible == buttons.end()) return false;
        pilot.run("pass 1");  // in this time, a notice may disappear together with its scene
        if (isVisible(*visible)) pilot.run(std::string("tap ") + *visible);
        return true;
    }
    // Notices stand first in the list, so they are closed before the login goes on. A register or
    // login page that is still open gets submitted, which is how the pages from fillIn() are sent.
    // After 300 rounds without a city the expectation fails, so a stuck login cannot hang the
    // test.
    int64_t enterCity() {
        for (int tries = 0; tries < 300 && !isInCity(); ++tries)
            if (!tapAny({OK, LOGGED_OUT, "LoginTipDialog/registerPage/registerBtn", "LoginTipDialog/loginPage/registerBtn", PLAY,
                         "LoginPanel/retryBtn"}))
                pilot.run("pass 1");
        EXPECT_TRUE(isInCity());
        return UserData::getUserId();
    }
    // The scenario runs before the device restarts, so that the new start already meets it. The
    // loss goes back to 0, or a number from an earlier step could still hit this start.
    void restart(const std::string& scenario = "") {
        if (!scenario.empty()) pilot.run(scenario);
        run({"server lose 0", "device restart", std::string("wait ") + PLAY});
    }
    int64_t startAsNewGuest() {
        restart("device keep account.json {}");
        return enterCity();
    }
    // Fills in the page without submitting it; the test or enterCity() taps its button. The
    // comparison yields the number of the tab: 1 for registerPage, 0 for loginPage.
    void fillIn(const std::string& page, const std::string& email) {
        const std::string at = "LoginTipDialog/" + page;
        if (!isVisible(at + "/accountLabel")) run({"tap LoginPanel/accountBtn"});
        tapAny({"CommonTipDialog2/detailsBtn"});
        run({"tap LoginTipDialog/tab" + std::to_string(page == "registerPage")});
        run({"type " + at + "/accountLabel " + email, "type " + at + "/passwordLabel tulip-77"});
    }

    // The server is looked up relative to the test program itself, through Linux's /proc, so its
    // path does not depend on the working directory.
    Pilot pilot{{".", std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../server/vosk-server", "shots"}};
};

constexpr int STEPS = 6;  // the server's five answers from the login to the player's data, and the next one

TEST_F(LoginFlow, ReturnsGuestsToTheirCityWhicheverAnswerIsLost) {
    const int64_t guest = UserData::getUserId();
    for (int step = 1; step <= STEPS; ++step) {
        restart();
        run({"server lose " + std::to_string(step)});
        EXPECT_EQ(enterCity(), guest) << step;
        // The push throws the player out of the running city, so the same answer gets lost in a
        // second login, this time without a restart.
        run({"server push LOGIN_CONFILCT {}", "server lose " + std::to_string(step)});
        EXPECT_EQ(enterCity(), guest) << "logged out, " << step;
    }
}

TEST_F(LoginFlow, ReturnsPhoneUsersToTheirCityWhicheverAnswerIsLost) {
    run({"device keep account.json {}", "device iphone", "device restart"});
    const int64_t user = enterCity();
    for (const char* host : {"device iphone", "device android"})
        for (int step = 1; step <= STEPS + 2; ++step) {
            // restart() would not do here, because it sets the loss back to 0 before the device
            // starts.
            run({host, "server lose " + std::to_string(step), "device restart"});
            EXPECT_EQ(enterCity(), user) << host << " " << step;
        }
    run({"server lose 3", "device restart", "pass 5", "device desktop"});  // the answer to the login gets lost
    restart();
    EXPECT_EQ(enterCity(), user);
}

TEST_F(LoginFlow, KeepsTheCityIfAnswersToLinkingAnEmailAreLost) {
    for (int losses = 0; losses < 3; ++losses)
        for (const char* then : {"tries again", "closes the dialog", "ends the game"}) {
            const int64_t guest = startAsNewGuest();
            // The guest's id makes the address a new one in each of the nine rounds. `what` names
            // the round, such as "closes the dialog1", and its beginning selects the steps below.
            const std::string email = "ada." + std::to_string(guest) + "@vosk.example", what = then + std::to_string(losses);
            restart();
            fillIn("registerPage", email);
            // With two losses, the second request asks for an address that the first one has
            // already linked to this player.
            for (int loss = 0; loss < losses; ++loss)
                run({"server lose 1", "tap LoginTipDialog/registerPage/registerBtn", std::string("tap ") + OK});
            if (what.starts_with("closes")) run({"tap LoginTipDialog/closeBtn"});
            if (what.starts_with("ends")) restart();
            EXPECT_EQ(enterCity(), guest) << what;
            restart();
            EXPECT_EQ(enterCity(), guest) << what;
            // The link counts as soon as a request has reached the server, even if its answer got
            // lost. With 0 losses, a player who closes the dialog or ends the game has sent
            // nothing, so no address is expected; one who tries again submits the page in
            // enterCity().
            EXPECT_EQ(AccountFile::getText("email"), losses || what.starts_with("tries") ? email : "") << what;
        }
}

TEST_F(LoginFlow, FindsTheCityByEmailOnAnotherComputer) {
    const int64_t guest = UserData::getUserId();
    // This copy is from before the link, so writing it back later gives a device that does not
    // know the address.
    const auto copied = AccountFile::read();
    restart();
    fillIn("registerPage", "ada@vosk.example");
    EXPECT_EQ(enterCity(), guest);
    AccountFile::write(copied);
    restart();
    run({std::string("tap ") + PLAY, "pass 1", "tap CommonTipDialog2/racallBtn"});  // the player declines a new city
    fillIn("registerPage", "ada@vosk.example");
    EXPECT_EQ(enterCity(), guest);
}

TEST_F(LoginFlow, SwitchesAccountsWhicheverAnswerIsLost) {
    const int64_t guest = UserData::getUserId();
    restart();
    fillIn("registerPage", "ada@vosk.example");
    EXPECT_EQ(enterCity(), guest);
    for (int step = 1; step <= STEPS; ++step) {
        const std::string email = "eve" + std::to_string(step) + "@vosk.example";
        restart();
        fillIn("registerPage", email);
        // The loss is set last, so that counting begins with the answer to this tap.
        run({"server lose " + std::to_string(step), "tap LoginTipDialog/registerPage/registerBtn"});
        const int64_t second = enterCity();
        // The guest's city already belongs to the first address, so a new address must lead to a
        // different one.
        EXPECT_NE(second, guest) << step;
        EXPECT_EQ(AccountFile::getText("email"), email);
        restart();
        fillIn("loginPage", "ada@vosk.example");
        run({"server lose " + std::to_string(step), "tap LoginTipDialog/loginPage/registerBtn"});
        EXPECT_EQ(enterCity(), guest) << step;
    }
}

// Another device has moved the player's city to another kingdom, where the player has another id. This device must find the city
// there, and keep the linked account.
TEST_F(LoginFlow, KeepsTheLinkedAccountAfterAMoveOnAnotherDevice) {
    // The city moves while the device waits at the login panel, so the next login still uses the
    // former id. The link is written beforehand, to see whether it survives that login.
    auto move = [this](int kingdom) {
        AccountFile::setLink("7000");
        const int64_t formerId = AccountFile::getUserId();
        restart();
        run({"server move " + std::to_string(formerId) + " " + std::to_string(kingdom)});
        return formerId;
    };
    int64_t formerId = move(2);
    EXPECT_NE(enterCity(), formerId) << "a guest of the desktop";
    EXPECT_EQ(AccountFile::getLink(), "7000");

    restart();
    fillIn("registerPage", "ada@vosk.example");
    enterCity();
    // The first part left the city in kingdom 2, so now it moves to 1.
    formerId = move(1);
    fillIn("loginPage", "ada@vosk.example");
    EXPECT_NE(enterCity(), formerId) << "with the e-mail address";
    EXPECT_EQ(AccountFile::getLink(), "7000");

    run({"device keep account.json {}", "device iphone", "device restart"});
    formerId = enterCity();
    AccountFile::setLink("7001");
    run({"server move " + std::to_string(formerId) + " 2", "device restart"});
    EXPECT_NE(enterCity(), formerId) << "with the phone's own user";
    EXPECT_EQ(AccountFile::getLink(), "7001");
}

}  // namespace
