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

constexpr const char *PLAY = "LoginPanel/startGameBtn", *OK = "CommonTipDialog3/okBtn", *THROWN_OUT = "CommonTipDialog4/okBtn";

// Plays a player who tries again after every failure until the city is reached.
class WaysTest : public testing::Test {
 protected:
    // Every test starts with a player who is already in a city, reached through the same loop that
    // the tests use later.
    WaysTest() {
        say({"allow \"no answer\"", "device desktop", "start", std::string("wait ") + PLAY});
        comeIn();
    }
    void say(const std::vector<std::string>& orders) {
        for (const std::string& order : orders) pilot.run(order);
    }
    // Nodes that are not buttons, such as input fields, only have to be on screen. For them the
    // cast gives null, and the check for being enabled is skipped.
    static bool sees(const std::string& address) {
        auto* node = Screen::find(address);
        auto* button = dynamic_cast<engine::Button*>(node);
        return node && node->onScreen() && (!button || button->enabled());
    }
    // Looks for the first visible button in the order of the list, so the order is a priority. It
    // returns true even if the button has vanished before the tap, since time has passed either
    // way and the caller should simply look again.
    bool tapAny(std::vector<const char*> buttons) {
        auto seen = std::ranges::find_if(buttons, sees);
        if (seen == buttons.end()) return false;
        pilot.run("pass 1");  // in this time, a notice may disappear together with its scene
        if (sees(*seen)) pilot.run(std::string("tap ") + *seen);
        return true;
    }
    // Notices stand at the front of the list, so they are answered before any button of the
    // panels. If there is nothing to tap, a second passes. The limit of 300 tries turns a player
    // who is stuck into a failed expectation instead of an endless loop.
    int64_t comeIn() {
        for (int tries = 0; tries < 300 && !isInCity(); ++tries)
            if (!tapAny({OK, THROWN_OUT, "LoginTipDialog/registerPage/registerBtn", "LoginTipDialog/loginPage/registerBtn", PLAY,
                         "LoginPanel/retryBtn"}))
                pilot.run("pass 1");
        EXPECT_TRUE(isInCity());
        return UserData::getUserId();
    }
    // The scenario has to run before the restart, so that the restarted game already finds it.
    // Lost answers are counted from 1, so 0 loses none and ends what an earlier step has ordered.
    void open(const std::string& scenario = "") {
        if (!scenario.empty()) pilot.run(scenario);
        say({"server lose 0", "device restart", std::string("wait ") + PLAY});
    }
    // With an emptied account file the desktop does not know its player, so this leads to a new
    // guest with another id.
    int64_t beginAnew() {
        open("device keep account.json {}");
        return comeIn();
    }
    void write(const std::string& page, const std::string& email) {
        const std::string at = "LoginTipDialog/" + page;
        if (!sees(at + "/accountLabel")) say({"tap LoginPanel/accountBtn"});
        tapAny({"CommonTipDialog2/detailsBtn"});
        // The comparison gives 1 for registerPage and 0 for loginPage, so the tab is tab1 or tab0.
        say({"tap LoginTipDialog/tab" + std::to_string(page == "registerPage")});
        say({"type " + at + "/accountLabel " + email, "type " + at + "/passwordLabel tulip-77"});
    }

    // The server's program is looked up relative to the test's own executable, not to the working
    // directory.
    Pilot pilot{{".", std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../server/vosk-server", "shots"}};
};

constexpr int STEPS = 6;  // the server's five answers from the login to the player's data, and the next one

// Loses each answer in turn, once after a restart and once after the player is thrown out of the
// running game. A new id would mean that the player has landed in another city.
TEST_F(WaysTest, GuestComesBackWhicheverAnswerGetsLost) {
    const int64_t guest = UserData::getUserId();
    for (int step = 1; step <= STEPS; ++step) {
        open();
        say({"server lose " + std::to_string(step)});
        EXPECT_EQ(comeIn(), guest) << step;
        say({"server push LOGIN_CONFILCT {}", "server lose " + std::to_string(step)});
        EXPECT_EQ(comeIn(), guest) << "thrown out, " << step;
    }
}

TEST_F(WaysTest, PhoneKnowsItsUserWhicheverAnswerGetsLost) {
    // The account file is emptied before the change to the phone, so no user of the desktop is
    // carried over.
    say({"device keep account.json {}", "device iphone", "device restart"});
    const int64_t user = comeIn();
    for (const char* host : {"device iphone", "device android"})
        for (int step = 1; step <= STEPS + 2; ++step) {
            // The account file is kept between the rounds. Both kinds of phone must lead to the
            // same user, also right after the change from one to the other.
            say({host, "server lose " + std::to_string(step), "device restart"});
            EXPECT_EQ(comeIn(), user) << host << " " << step;
        }
    say({"server lose 3", "device restart", "pass 5", "device desktop"});  // the answer to the login gets lost
    // Now on the desktop, the same user must be found, although the phone's last login was never
    // confirmed to it.
    open();
    EXPECT_EQ(comeIn(), user);
}

// Crosses zero to two lost answers with three ways to go on. When an answer is lost, the server
// has already linked the address, but the player has only seen a notice.
TEST_F(WaysTest, WhoLinksHisAddressKeepsHisCityHoweverOftenHeDoesNotHearOfIt) {
    for (int losses = 0; losses < 3; ++losses)
        for (const char* then : {"tries again", "closes the dialog", "ends the game"}) {
            const int64_t guest = beginAnew();
            // The guest's id makes the address new in each of the nine rounds, as the server would
            // already know a repeated one.
            const std::string email = "ada." + std::to_string(guest) + "@vosk.example", what = then + std::to_string(losses);
            open();
            write("registerPage", email);
            for (int loss = 0; loss < losses; ++loss)
                say({"server lose 1", "tap LoginTipDialog/registerPage/registerBtn", std::string("tap ") + OK});
            if (what.starts_with("closes")) say({"tap LoginTipDialog/closeBtn"});
            if (what.starts_with("ends")) open();
            // Where the dialog is still open with the address typed in, comeIn() itself taps the
            // register button. With no losses, this is the only way the address gets sent.
            EXPECT_EQ(comeIn(), guest) << what;
            open();
            EXPECT_EQ(comeIn(), guest) << what;
            // Without a loss, closing the dialog or ending the game means that nothing was sent,
            // so no address is stored. In the other seven rounds it must be known, even if its
            // answer never came.
            EXPECT_EQ(AccountFile::getText("email"), losses || what.starts_with("tries") ? email : "") << what;
        }
}

TEST_F(WaysTest, WhoHasLinkedHisAddressOnOneComputerComesInOnAnother) {
    const int64_t guest = UserData::getUserId();
    const auto copied = AccountFile::read();
    open();
    write("registerPage", "ada@vosk.example");
    EXPECT_EQ(comeIn(), guest);
    // Puts back the file from before the linking, which makes this device a computer that has
    // never heard of the address.
    AccountFile::write(copied);
    open();
    say({std::string("tap ") + PLAY, "pass 1", "tap CommonTipDialog2/racallBtn"});  // the player declines a new city
    write("registerPage", "ada@vosk.example");
    EXPECT_EQ(comeIn(), guest);
}

// Goes back and forth between two accounts. Registering a second address while one is linked must
// open another city and leave the first alone, and logging in with the first address must lead
// back to it. An answer gets lost on both ways.
TEST_F(WaysTest, WhoChangesHisAccountComesWhereHeWantsTo) {
    const int64_t guest = UserData::getUserId();
    open();
    write("registerPage", "ada@vosk.example");
    EXPECT_EQ(comeIn(), guest);
    for (int step = 1; step <= STEPS; ++step) {
        const std::string email = "eve" + std::to_string(step) + "@vosk.example";
        open();
        write("registerPage", email);
        say({"server lose " + std::to_string(step), "tap LoginTipDialog/registerPage/registerBtn"});
        const int64_t second = comeIn();
        EXPECT_NE(second, guest) << step;
        EXPECT_EQ(AccountFile::getText("email"), email);
        open();
        write("loginPage", "ada@vosk.example");
        say({"server lose " + std::to_string(step), "tap LoginTipDialog/loginPage/registerBtn"});
        EXPECT_EQ(comeIn(), guest) << step;
    }
}

// Another device has moved the player's city to another kingdom, where the player has another id. This device must find the city
// there, and keep the linked account.
TEST_F(WaysTest, WhoHasMovedElsewhereKeepsWhatHeHasLinkedHere) {
    // Returns the id from before the move, which the device still has in its file. The order is
    // given after the restart, so the city changes its kingdom while the player stands at the
    // login.
    auto move = [this](int kingdom) {
        AccountFile::setLink("7000");
        const int64_t was = AccountFile::getUserId();
        open();
        say({"server move " + std::to_string(was) + " " + std::to_string(kingdom)});
        return was;
    };
    int64_t was = move(2);
    EXPECT_NE(comeIn(), was) << "a guest of the desktop";
    // The link must survive the change of id, or the player would have to link the account again.
    EXPECT_EQ(AccountFile::getLink(), "7000");

    open();
    write("registerPage", "ada@vosk.example");
    comeIn();
    // The city is in kingdom 2 since the first move, so this one brings it back to kingdom 1.
    was = move(1);
    write("loginPage", "ada@vosk.example");
    EXPECT_NE(comeIn(), was) << "with the e-mail address";
    EXPECT_EQ(AccountFile::getLink(), "7000");

    say({"device keep account.json {}", "device iphone", "device restart"});
    was = comeIn();
    AccountFile::setLink("7001");
    // Here the move comes before the restart, because the phone is not taken through open().
    say({"server move " + std::to_string(was) + " 2", "device restart"});
    EXPECT_NE(comeIn(), was) << "with the phone's own user";
    EXPECT_EQ(AccountFile::getLink(), "7001");
}

}  // namespace
