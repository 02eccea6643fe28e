// The gold mine: its daily gold, gifts among friends, referral rewards, and the pictures of linked accounts.
#include <gmock/gmock.h>

#include <fstream>
#include <nlohmann/json.hpp>

#include "engine/Sprite.h"
#include "game/Configure/VDConfigHelper.h"
#include "game/Data/AccountFile.h"
#include "game/GoldMine/GoldMineHelper.h"
#include "game/GoldMine/ImageCacheManager.h"
#include "game/GoldMine/PlatformData.h"
#include "platform/GameUtil.h"
#include "platform/Http.h"
#include "proto/requests/Building.h"
#include "proto/requests/Social.h"
#include "server/Deeds.h"
#include "server/mail/Mailbox.h"
#include "server/social/Social.h"
#include "tests/GameTest.h"

using namespace std::string_literals;

namespace {

// The tests use these numbers both for the player who sends a request and for the birth ids inside
// requests.
constexpr int64_t VEGA = 1048600, INES = 1048661, OLAV = 1048662;
constexpr double DAY = 86400;

// Enters the prepared world and links account 7000 to Vega with a picture address outside the
// network. The test of linked accounts relies on both: the account is already taken, and the
// address must not have been stored.
class GoldMine : public GameTest {
 protected:
    GoldMine() {
        enter("goldMine/sociable");
        ask(VEGA, msg::REQUEST_BIND_SOCIAL_RELATIONSHIPS, "platform_id: '7000' platform_url: 'https://elsewhere.example/me'");
    }
    // Like open(), returns the server's result code, where 0 means that the request was accepted.
    int give(int64_t from, int64_t to) { return ask(from, msg::REQUEST_SEND_SOCIAL_GIFT, fillText("receiver_birth_id: %d", to)); }
    int open(int64_t userId, int gift) { return ask(userId, msg::REQUEST_OPEN_SOCIAL_GIFT, fillText("instance_id: %d", gift)); }
};

using ImageCache = GoldMine;

TEST_F(GoldMine, GivesGoldOncePerUtcDay) {
    GoldMineHelper::collectGold();
    expectClientMatchesServer(*world.findPlayer(VEGA));
    EXPECT_FALSE(PlatformData::canCollectGold());
    // The gold was collected at noon, so this is the last second of the same UTC day. One second
    // later a new day begins and the gold is available again, although only twelve hours have
    // passed.
    world.setNow(NOON + DAY / 2 - 1);
    EXPECT_EQ(ask(VEGA, msg::REQUEST_GET_GOLD_FROM_BUILD, ""), 2400);
    world.setNow(NOON + DAY / 2);
    EXPECT_EQ(ask(VEGA, msg::REQUEST_GET_GOLD_FROM_BUILD, ""), 0);
}

TEST_F(GoldMine, AllowsOneGiftADayToEachFriendToOpenWithinADay) {
    EXPECT_EQ(give(INES, VEGA), 0);
    // A second gift to the same friend on the same day is refused and takes no number, so Olav's
    // gift below becomes number 2.
    EXPECT_EQ(give(INES, VEGA), 2424);
    EXPECT_EQ(give(OLAV, VEGA), 0);
    // Gift 1 belongs to Vega, so Ines cannot open it. Vega can, but only once: the repeated
    // request gets a different refusal.
    EXPECT_EQ(open(INES, 1), 2414);
    GoldMineHelper::openGift(1);
    expectClientMatchesServer(*world.findPlayer(VEGA));
    EXPECT_EQ(PlatformData::getSocialUserInfos().open_gift_number(), 1);
    EXPECT_EQ(open(VEGA, 1), 2416);

    // Gift 2 is now exactly one day old, which is already too late to open it. For sending, the
    // new day lets Ines give to Vega again.
    world.setNow(NOON + DAY);
    EXPECT_EQ(open(VEGA, 2), 2415);
    EXPECT_EQ(give(INES, VEGA), 0);
}

TEST_F(GoldMine, LimitsTheGiftsSentPerDay) {
    // These five gifts use up the day's limit. The sixth goes to a newly created player, so the
    // refusal cannot come from an earlier gift to the same receiver.
    for (int64_t other : {VEGA, OLAV, OLAV + 1, OLAV + 2, OLAV + 3}) EXPECT_EQ(give(INES, other), 0);
    int64_t newcomer = server::birthIdOf(world.create());
    world.commit();
    EXPECT_EQ(give(INES, newcomer), 2417);
}

TEST_F(GoldMine, PaysReferralRewardsInOrderAndOnlyWhenEarned) {
    auto claimFor = [this](int64_t apprentice, int level) {
        return ask(VEGA, msg::REQUEST_GET_MASTER_REWARD, fillText("apprentice_birth_id: %d reward_level: %d", apprentice, level));
    };
    // Neither side gets a reward before Ines has chosen a master. The choice is final: naming Olav
    // afterwards is refused.
    EXPECT_EQ(claimFor(INES, 10), 2405);
    EXPECT_EQ(ask(INES, msg::REQUEST_GET_APPRENTICE_REWARD, "reward_level: 5"), 2409);
    EXPECT_EQ(ask(INES, msg::REQUEST_SELECT_MASTER, fillText("master_birth_id: %d", VEGA)), 0);
    EXPECT_EQ(ask(INES, msg::REQUEST_SELECT_MASTER, fillText("master_birth_id: %d", OLAV)), 2403);
    EXPECT_EQ(ask(INES, msg::REQUEST_GET_APPRENTICE_REWARD, "reward_level: 6"), 2407);
    // The reward for level 10 is paid once and refused with its own code when claimed again. Level
    // 15 gives the code for a reward that is not earned, as level 6 did for the apprentice.
    EXPECT_EQ(claimFor(INES, 10), 0);
    EXPECT_EQ(claimFor(INES, 10), 2406);
    EXPECT_EQ(claimFor(INES, 15), 2407);

    // The deed is told for Ines, but the mail is expected in the box of Vega, her master.
    server::tellDeed(world, *world.editPlayer(INES), {server::Deed::built, 1, 1, 15});
    EXPECT_EQ(server::mailsOf(world, VEGA).back().second->bean().type_id(), 115);

    // The server does not accept a number of friends from the client, so the growth reward below
    // remains unearned.
    EXPECT_EQ(ask(VEGA, msg::REQUEST_UNLOAD_SOCIAL_FRIEND_AMOUNT, "friend_amount: 25"), server::badRequest);
    EXPECT_EQ(ask(VEGA, msg::REQUEST_GET_SOCIAL_INVITE_GROWTH_REWARD, "reward_level: 1"), 2407);
}

TEST_F(GoldMine, LinksAnAccountOnceAndTrustsOnlyItsNetworksPictures) {
    EXPECT_EQ(ask(OLAV, msg::REQUEST_BIND_SOCIAL_RELATIONSHIPS, "platform_id: '7000'"), 504);
    EXPECT_EQ(world.findPlayer(VEGA)->GetExtension(state::social).photo_url(), "");
    // The last two addresses do belong to the network, but one climbs out of its path with "../.."
    // and the other carries a space and a line break that would reach into the HTTP request.
    // reachable() answers all four with an empty text.
    for (auto& url : {"https://elsewhere.example/me"s, "file:///etc/passwd"s, PlatformData::networkUrl("../../login"),
                      PlatformData::networkUrl("me HTTP/1.1\r\n")})
        EXPECT_EQ(PlatformData::reachable(url), "") << url;
}

TEST_F(ImageCache, DeletesOldPicturesButNoneStillInUse) {
    namespace GameUtil = platform::GameUtil;
    auto urlOf = [](int picture) { return PlatformData::networkUrl(fillText("people/%d/snapshot", picture)); };
    // The file name comes from the address alone, so players with the same picture share one file.
    auto fileOf = [&](int picture) { return folder / "cache" / (GameUtil::GetMD5Value(urlOf(picture)) + ".md5"); };
    auto index = nlohmann::json::array();
    auto cachePicture = [&](int picture, double age) {
        index.push_back({{"time", NOON - age}, {"url", urlOf(picture)}, {"userId", index.size() + 1}});
        std::ofstream(fileOf(picture)) << "BM";
    };
    GameUtil::openConfigFile(folder);
    std::filesystem::create_directories(folder / "cache");
    // Pictures 1 and 2 are one second past three days, while picture 3 is exactly three days old
    // and stays. Picture 2 also has a fresh entry, so its file must survive the removal of the old
    // one.
    cachePicture(1, 3 * DAY + 1);
    cachePicture(2, 3 * DAY + 1);
    cachePicture(3, 3 * DAY);
    cachePicture(2, 0);
    while (index.size() < 801) cachePicture(4, 0);
    AccountFile::write({{"imageCacheData", index}});

    ImageCacheManager::downloadImage(urlOf(4), INES);
    EXPECT_FALSE(exists(fileOf(1)));
    EXPECT_TRUE(exists(fileOf(2)));
    EXPECT_TRUE(exists(fileOf(3)));

    // When the cache is full, pictures of new players replace those of the players who were seen longest ago.
    for (int64_t newcomer : {OLAV, OLAV + 1}) ImageCacheManager::downloadImage(urlOf(4), newcomer);
    tick(60);
    EXPECT_FALSE(exists(fileOf(3)));
    // Of 801 entries two expire, which leaves 799. Three new players make 802, so a single entry
    // has to give way: that of picture 3, the oldest.
    EXPECT_EQ(AccountFile::read()["imageCacheData"].size(), 801u);
}

// An open page requests its players' pictures every second. The client must ask the server for a missing picture much less often.
TEST_F(ImageCache, RequestsAMissingPictureAtMostEveryThirtySeconds) {
    platform::GameUtil::openConfigFile(folder);
    VDConfigHelper::useLocalServer(1);  // no server listens on this port
    auto sprite = engine::make<engine::Sprite>();
    int requests = 0;
    // Shows the picture once a second for 300 seconds, with the given answer to requests for its
    // address, and returns how often the server was asked. One request per 30 seconds makes 10.
    auto requestsFor = [&](const std::string& answer) {
        MockRequestController::respond(msg::REQUEST_GET_PHOTO_URL.id, [&requests, answer](auto) {
            ++requests;
            return answer.empty() ? answer : message<msg::GetPhotoUrlResp>(answer).SerializeAsString();
        });
        for (int second = 0; second < 300; ++second) {
            ImageCacheManager::show(INES, *sprite, "");
            tick(1);
            while (platform::Http::waiting()) platform::Http::deliver();
        }
        return std::exchange(requests, 0);
    };
    std::string picture =
        fillText("photo_url_list {user_id: %d url: '%s'}", INES, PlatformData::networkUrl("people/7001/picture"));
    EXPECT_EQ(requestsFor("result: 2"), 10);
    EXPECT_EQ(requestsFor(picture), 10) << "it cannot be fetched";
    // An empty answer is final, unlike a refusal or a failed download, so the client does not ask
    // again until resync().
    EXPECT_EQ(requestsFor(""), 1) << "the player has no picture";
    State::resync();
    EXPECT_EQ(requestsFor(""), 1) << "a broken line may have swallowed the answer";
    EXPECT_THAT(complaints.take(), testing::HasSubstr("no answer"));
    // The setting is not tied to the fixture and would otherwise still hold in later tests.
    VDConfigHelper::useLocalServer(0);
}

TEST_F(GoldMine, KeepsApprenticeFieldsThatAPushOmits) {
    PlatformData::updateStudent(
        message<msg::SocialUserInfo>("birth_id: 5 user_id: 1048661 name: 'Ines' current_reward_level: 10"));
    // The birth id finds the existing entry. Only the level is present in this message, so the
    // other fields must keep their values instead of becoming empty.
    PlatformData::updateStudent(message<msg::SocialUserInfo>("birth_id: 5 strong_hold_level: 15"));
    ASSERT_EQ(PlatformData::getStudents().size(), 1u);
    EXPECT_EQ(PlatformData::getStudents()[0].ShortDebugString(),
              "birth_id: 5 user_id: 1048661 name: \"Ines\" strong_hold_level: 15 current_reward_level: 10");
}

TEST_F(ImageCache, AcceptsOnlySmallPngAndJpegPictures) {
    // Writes the side twice, as width and height. The s suffix keeps the zero bytes, at which a
    // plain C string would end.
    auto png = [](const std::string& side) {
        return "\x89PNG\r\n\x1a\n\0\0\0\rIHDR"s + side + side + "\x08\x06\0\0\0sum.\0\0\0\0IDAT"s;
    };
    auto jpeg = [](const std::string& side, const std::string& before = "") {
        std::string colors = "\3\1\x22\0\2\x11\1\3\x11\1"s;
        return "\xff\xd8\xff\xe0\0\4JF"s + before + "\xff\xc0\0\x11\x08"s + side + side + colors;
    };
    const std::string fill(50000, '\xff'), small = "\0\x88"s, large = "\x2e\xe0"s;  // sides of 136 and 12,000 pixels
    // A file of more than 1 << 20 bytes is refused even with small sides. Bytes placed before the
    // sides of a JPEG must not change the verdict, whether they are filler or resemble a picture
    // header.
    for (auto& [file, fits] : {std::pair{png("\0\0"s + small), true},
                               {png("\0\0"s + large), false},
                               {png("\0\0"s + small) + std::string(1 << 20, 'x'), false},
                               {png(""), false},
                               {jpeg(small), true},
                               {jpeg(small, fill), true},
                               {jpeg(large), false},
                               {jpeg(large, fill), false},
                               {jpeg(large, "\xff\xe1\0\x0a\xff\xc0\0\x11\x08\0\x88\0"s), false},
                               {"<html>"s, false}})
        EXPECT_EQ(ImageCacheManager::isSmallPicture(file), fits);
}

}  // namespace
