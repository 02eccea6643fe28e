/*
 * Links players to accounts in a social network that the server itself plays. An account id is the
 * bound platform id or, without one, the birth id; friend lists and the check for duplicates rest
 * on that rule. Hooks set the birth id on arrival, clear it from the record left by a move, and
 * drop invalid ids when the world opens. Web requests are answered with friend lists, or with a
 * picture computed from the id or its address.
 */
#include "server/social/Social.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <nlohmann/json.hpp>

#include "rules/Buildings.h"
#include "rules/Channels.h"
#include "rules/GoldMine.h"
#include "rules/Names.h"
#include "server/Deeds.h"
#include "server/Players.h"
#include "server/Route.h"
#include "server/Stocks.h"

namespace server {

namespace {

constexpr size_t MOST_FRIENDS = 30, LONGEST_ID = 20, LONGEST_URL = 300;
// A row takes 3 * 136 = 408 bytes. BMP rows must fill multiples of 4 bytes, so another side could
// need padding, which `snapshot` does not write.
constexpr int PICTURE_SIDE = 136;

const std::string& networkUrl() { return rules::vdDevConfig.begin()->second.socialUrl; }

const OnArrival setBirthId{[](World&, Player& player) {
    // A player who already has a birth id keeps it, so it outlasts a move.
    if (!birthIdOf(player)) player.mutable_game()->mutable_user_info()->set_birth_id(idOf(player));
}};

// Empties the record left behind, so that searches by birth id or account no longer find it.
const OnMove clearFormerRecord{[](World&, Player& was, Player&) {
    was.ClearExtension(state::social);
    was.mutable_game()->mutable_user_info()->clear_birth_id();
    was.mutable_game()->mutable_user_info()->clear_master_birth_id();
}};

bool isSocialId(const std::string& id) { return !id.empty() && rules::fits(id, LONGEST_ID); }

const OnOpen clearInvalidIds{[](World& world) {
    for (const auto& [id, player] : world.all()) {
        const auto& social = player.GetExtension(state::social);
        // Without a platform id, the account falls back to the birth id.
        if (social.has_platform_id() && !isSocialId(social.platform_id()))
            world.editPlayer(id)->MutableExtension(state::social)->clear_platform_id();
        if (!rules::fits(social.photo_url(), LONGEST_URL))
            world.editPlayer(id)->MutableExtension(state::social)->clear_photo_url();
    }
}};

// Draws a profile picture that depends on the account: hills under the sun. Returns a BMP file.
std::string snapshot(const std::string& socialId) {
    size_t seed = 0;
    // For "12" this gives 49 * 31 + 50 = 1569. The remainder keeps the seed below 9973.
    for (char digit : socialId) seed = (seed * 31 + size_t(digit)) % 9973;
    std::string file = "BM";
    // "BM" and these 13 little-endian words make the 54 bytes before the pixels. 24 << 16 | 1
    // packs two 16-bit fields: 1 plane and 24 bits per pixel.
    for (uint32_t word :
         {54 + 3 * PICTURE_SIDE * PICTURE_SIDE, 0, 54, 40, PICTURE_SIDE, PICTURE_SIDE, 24 << 16 | 1, 0, 0, 0, 0, 0, 0})
        for (int shift = 0; shift < 32; shift += 8) file += char(word >> shift);
    int sunX = 30 + int(seed * 7 % 76), dusk = int(seed * 13 % 110);
    // The height in the header is positive, which in a BMP means rows from the bottom up: y = 0 is
    // the lowest.
    for (int y = 0; y < PICTURE_SIDE; ++y)
        for (int x = 0; x < PICTURE_SIDE; ++x) {
            auto below = [&](double height, double wave) { return y < height + 11 * std::sin(x / wave + double(seed)); };
            std::array<int, 3> blueGreenRed{250 - dusk, 235 - y / 2 - dusk / 3, 250 - y};
            // Later shapes cover earlier ones: the sun covers the sky, the far hills the sun, and
            // the near hills both.
            if (std::hypot(x - sunX, y - 96) < 17) blueGreenRed = {150, 235, 255};
            if (below(58, 23)) blueGreenRed = {110, 120 + y / 2, 70};
            if (below(30, 37)) blueGreenRed = {50, 95 + y, 45 + dusk / 2};
            for (int part : blueGreenRed) file += char(part);
        }
    return file;
}

// Answers .../people/ID/friends with a list, and other paths below ID with the picture or, if there is a parameter `redirect`,
// with the picture's address.
WebReply askNetwork(World& world, const WebRequest& request) {
    // For a path that ends in people/12/friends, the last two slashes enclose the id 12, and
    // `what` is friends.
    size_t last = request.path.rfind('/'), before = request.path.rfind('/', last - 1);
    std::string id = request.path.substr(before + 1, last - before - 1), what = request.path.substr(last + 1);
    if (id.size() > LONGEST_ID || !std::ranges::all_of(id, [](char letter) { return letter >= '0' && letter <= '9'; }))
        return {"", 404};
    if (what == "friends") {
        auto friends = nlohmann::json::array();
        for (const Player* other : friendsOf(world, id)) friends.push_back({{"id", socialIdOf(*other)}});
        return {friends.dump()};
    }
    if (!request.form.contains("redirect")) return {snapshot(id), 200, "image/bmp"};
    return {nlohmann::json{{"data", {{"url", networkUrl() + "people/" + id + "/snapshot"}}}}.dump()};
}
const Route network{"GET", "/valdrun/social/people/", askNetwork};

}  // namespace

// A birth id of 0 means none, so it matches nobody.
const Player* findByBirthId(const World& world, int64_t birthId) {
    for (auto& [id, player] : world.all())
        if (birthId && birthIdOf(player) == birthId) return &player;
    return nullptr;
}

msg::SocialUserInfo socialInfoOf(const Player& player) {
    msg::SocialUserInfo info;
    info.set_birth_id(birthIdOf(player));
    info.set_user_id(idOf(player));
    info.set_name(nameOf(player));
    info.set_icon_id(player.game().user_info().icon_id());
    info.set_power(player.game().user_info().power());
    info.set_platform_type(rules::SOCIAL_PLATFORM);
    info.set_strong_hold_level(maxLevel(player, rules::BUILDING_ID_STRONG_HOLD));
    info.set_current_reward_level(player.GetExtension(state::social).counts().current_reward_level());
    return info;
}

std::string socialIdOf(const Player& player) {
    const auto& social = player.GetExtension(state::social);
    return social.has_platform_id() ? social.platform_id() : std::to_string(birthIdOf(player));
}

// Takes the first players in the world's order up to the limit, without the account itself and
// those who have no birth id.
std::vector<const Player*> friendsOf(const World& world, const std::string& socialId) {
    std::vector<const Player*> friends;
    for (auto& [id, player] : world.all())
        if (birthIdOf(player) && socialIdOf(player) != socialId && friends.size() < MOST_FRIENDS) friends.push_back(&player);
    return friends;
}

bool bindSocial(World& world, Player& player, const std::string& platformId, const std::string& photoUrl) {
    if (!isSocialId(platformId)) return false;
    // Compares with `socialIdOf`, so the birth id of an unbound player is taken as well.
    for (auto& [id, other] : world.all())
        if (id != idOf(player) && socialIdOf(other) == platformId) return false;
    auto& social = *player.MutableExtension(state::social);
    // Read before the id is set, so that `boundAccount` is told for a first binding but not for a
    // change of account.
    bool first = !social.has_platform_id();
    social.set_platform_id(platformId);
    social.set_photo_url(photoUrl.starts_with(networkUrl()) && rules::fits(photoUrl, LONGEST_URL) ? photoUrl : "");
    if (first) tellDeed(world, player, {Deed::boundAccount});
    return true;
}

}  // namespace server
