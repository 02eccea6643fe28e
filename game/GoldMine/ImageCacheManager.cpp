/*
 * Shows players' pictures from files on the device and fetches the missing ones. show puts a
 * cached picture into the sprite at once or enters the sprite in `waiting`. askFor gathers players
 * whose addresses the server should tell, downloadImage loads an address once for all players who
 * need it, and arrived records the use and serves the waiting sprites. The index ties players to
 * addresses in order of use and is saved after a delay. `settled` keeps look-ups and failed
 * downloads from being repeated too soon.
 */
#include "game/GoldMine/ImageCacheManager.h"

#include <algorithm>
#include <filesystem>
#include <map>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/Bitmap.h"
#include "engine/PictureHead.h"
#include "game/Core/Frame/Effects.h"
#include "game/Core/LooseJson.h"
#include "game/Core/ScheduleController.h"
#include "game/Core/Start.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/AccountFile.h"
#include "game/Data/UserData.h"
#include "game/GoldMine/PlatformData.h"
#include "game/Request/FromPlayer.h"
#include "game/Request/RequestHelper.h"
#include "platform/GameUtil.h"
#include "platform/Http.h"
#include "proto/requests/Social.h"
#include "rules/GoldMine.h"

namespace ImageCacheManager {

namespace {

constexpr size_t MOST_ENTRIES = 800, LARGEST_FILE = 512 << 10;
constexpr int LONGEST_SIDE = 1024, SHOWN_SIDE = 168;  // pixels; SHOWN_SIDE is the size of the game's own portraits
// In seconds. Entries unused for more than 259200, which is three days, are removed only if the
// cache holds more than MOST_ENTRIES when it is loaded.
constexpr double KEPT_UNUSED = 259200, SAVED_AFTER = 10;
// Seconds until the next look-up: after an answer of the server, and after a failure.
constexpr double LOOKED_UP_AGAIN = 600, TRIED_AGAIN = 30;

struct Entry {
    double time = 0;
    std::string url;
    int64_t userId = 0;
};

std::string nameOf(const std::string& url) { return platform::GameUtil::GetMD5Value(url) + ".md5"; }
std::string folder() { return platform::GameUtil::getWritablePath() + "/cache/"; }

struct Cache {
    Cache();
    void change();
    template <class Goes>
    void drop(Goes goes);

    std::vector<Entry> index;  // the most recently used entry is the last
    std::set<int64_t> toAsk;
    std::map<std::string, std::set<int64_t>> downloading;  // the players who have the picture, by its address
    // Sprites that need a picture or may still get a newer one, each with its player's id. The
    // pointers are weak, because a sprite may be destroyed before the picture comes.
    std::vector<std::pair<int64_t, engine::Weak<engine::Sprite>>> waiting;
    std::map<std::string, engine::Weak<engine::Texture>> shown;  // textures in use, by address
    Timers timers;
    bool unsaved = false;
};
Loaded<Cache> cache;
Synced<std::map<int64_t, double>> settled;  // earliest time of the next look-up, by player id

Cache::Cache() {
    // The entries were saved in order of use, so `index` needs no sorting.
    for (LooseJson entry : LooseJson::parse(platform::GameUtil::GetConfigFile())["imageCacheData"].elements())
        index.push_back({entry["time"].real(), entry["url"].text(), entry["userId"].number()});
    if (index.size() > MOST_ENTRIES) drop([](const Entry& entry) { return System::getEpochTime() - entry.time > KEPT_UNUSED; });
}

// Saves with a delay, so that many changes cause one write.
void Cache::change() {
    if (std::exchange(unsaved, true)) return;
    timers.once(SAVED_AFTER, [this] {
        // Cleared before writing, so that any later change schedules a write of its own.
        unsaved = false;
        auto entries = nlohmann::json::array();
        for (const Entry& entry : index)
            entries.push_back({{"time", entry.time}, {"md5", nameOf(entry.url)}, {"url", entry.url}, {"userId", entry.userId}});
        AccountFile::write({{"imageCacheData", entries}});
    });
}

// Removes the entries that `goes` selects, and each file with the last entry that uses it.
template <class Goes>
void Cache::drop(Goes goes) {
    // Moves the kept entries to the front without changing their order, which must survive because
    // it is the order of use.
    auto gone = std::ranges::stable_partition(index, std::not_fn(goes));
    for (const Entry& entry : gone) {
        std::error_code none;
        // Searches only the kept entries. If two players share a picture and one is dropped, the
        // file stays. If both are dropped, the second removal finds no file, and its error is
        // ignored.
        if (std::ranges::find(index.begin(), gone.begin(), entry.url, &Entry::url) == gone.begin())
            std::filesystem::remove(folder() + nameOf(entry.url), none);
    }
    if (!gone.empty()) change();
    index.erase(gone.begin(), gone.end());
}

// Makes this the newest entry and the only one of the player: entries with the player's former
// addresses are dropped. If there are 802 entries or more, those of the player at the front are
// dropped too; up to 801, leastUsed stays 0.
void renew(const std::string& url, int64_t userId) {
    auto& index = cache->index;
    std::erase_if(index, [&](const Entry& entry) { return entry.userId == userId && entry.url == url; });
    index.push_back({System::getEpochTime(), url, userId});
    int64_t leastUsed = index.size() > MOST_ENTRIES + 1 ? index.front().userId : 0;
    cache->drop([&](const Entry& entry) { return entry.userId == userId ? entry.url != url : entry.userId == leastUsed; });
    // Needed even if drop removed nothing, since the time and the order have changed.
    cache->change();
}

std::string getUrlByUserId(int64_t userId) {
    auto found = std::ranges::find(cache->index, userId, &Entry::userId);
    return found == cache->index.end() ? "" : found->url;
}

bool isKept(const std::string& url) {
    std::error_code none;
    return !url.empty() && std::filesystem::exists(folder() + nameOf(url), none);
}

engine::Ref<engine::Texture> textureOf(const std::string& url) {
    if (!isKept(url)) return nullptr;
    // Sprites with the same picture share one texture. The map does not keep it alive, so it is
    // loaded again after the last user has released it.
    if (auto shown = cache->shown.find(url); shown != cache->shown.end() && shown->second) return shown->second.get();
    std::erase_if(cache->shown, [](auto& one) { return !one.second; });
    auto texture = engine::Texture::fromFile(folder() + nameOf(url));
    if (texture) cache->shown[url] = engine::Weak(texture.get());
    return texture;
}

bool put(const std::string& url, engine::Sprite& avatar) {
    auto texture = textureOf(url);
    if (texture)
        avatar.setPicture(engine::Picture{texture, {0, 0, float(texture->width()), float(texture->height())}, 1, {}}, true);
    return bool(texture);
}

void arrived(const std::string& url, int64_t userId) {
    renew(url, userId);
    // A wait ends only when the picture could be put into its sprite. Entries of destroyed sprites
    // stay until the next call of show.
    std::erase_if(cache->waiting,
                  [&](auto& waits) { return waits.first == userId && waits.second && put(url, *waits.second.get()); });
}

void settle(const std::set<int64_t>& users, double seconds) {
    for (int64_t userId : users) (*settled)[userId] = System::getEpochTime() + seconds;
}

// Sends one request for all players added during this frame.
void getFriendUrl() {
    auto req = fromPlayer<msg::GetPhotoUrlReq>();
    // Emptied before sending, so that the next askFor starts a new timer and a new batch.
    auto users = std::exchange(cache->toAsk, {});
    for (int64_t userId : users) req.add_face_book_user_ids(userId);
    auto fetch = [users](const msg::GetPhotoUrlResp& resp) {
        // Covers all players asked for, also those whom the answer leaves out.
        settle(users, LOOKED_UP_AGAIN);
        for (const auto& photo : resp.photo_url_list()) {
            if (photo.url() == rules::NO_PICTURE)
                cache->drop([&](const Entry& entry) { return entry.userId == photo.user_id(); });
            else downloadImage(photo.url(), photo.user_id());
        }
    };
    RequestHelper::sendInBackground(msg::REQUEST_GET_PHOTO_URL, req, {.onData = fetch});
}

// Whether to look up a player's picture again. After returning true, returns false for a while.
bool isDue(int64_t userId) {
    if (System::getEpochTime() < (*settled)[userId]) return false;
    // The short wait is set in advance, so a failed request needs no handler: the player is due
    // again after 30 seconds. An answer extends this to 600.
    settle({userId}, TRIED_AGAIN);
    return true;
}

void askFor(int64_t userId) {
    if (cache->toAsk.empty()) cache->timers.once(0, getFriendUrl);
    cache->toAsk.insert(userId);
}

const Start start{[] { showSocialPicture = show; }};

}  // namespace

void show(int64_t userId, engine::Sprite& avatar, const std::string& given) {
    // A sprite may be reused for another player, and the picture of the earlier one must not
    // arrive in it later.
    std::erase_if(cache->waiting, [&](auto& waits) { return !waits.second || waits.second.get() == &avatar; });
    bool own = userId == UserData::getUserId();
    std::string url = own ? PlatformData::getPlatformPicturUrl() : given;
    if (userId <= 0 || (own && url.empty())) return;
    if (put(url, avatar)) return renew(url, userId);
    // Must come before downloadImage, which calls arrived at once if the file already exists.
    cache->waiting.emplace_back(userId, &avatar);
    // Called once and remembered, because a true result makes the next call return false.
    bool due = isDue(userId);
    if (!own) {
        if (due) askFor(userId);
        url = getUrlByUserId(userId);
        // Shows the last known picture in the meantime. The sprite stays in `waiting`, so a new
        // picture from the server can still replace it.
        if (put(url, avatar)) return renew(url, userId);
    }
    if (due) downloadImage(url, userId);
}

void downloadImage(const std::string& url, int64_t userId) {
    std::string address = PlatformData::reachable(url);
    if (address.empty() || platform::GameUtil::getWritablePath().empty()) return;
    if (isKept(url)) return arrived(url, userId);
    auto& users = cache->downloading[url];
    // The first player starts the transfer; those who come later are only added and are served by
    // the same reply.
    bool begun = !users.empty();
    users.insert(userId);
    if (begun) return;
    auto shrink = [](const std::string& file) {
        return isSmallPicture(file) ? engine::smallPicture(file, SHOWN_SIDE) : std::string();
    };
    platform::Http::send({.url = address, .file = folder() + nameOf(url), .convert = shrink},
                         [url](const platform::Http::Response& reply) {
                             auto users = cache->downloading.extract(url);  // empty after a reload of the game data
                             if (!users) return;
                             // Shortens the wait of 600 seconds that the server's answer may have
                             // set.
                             if (reply.status != 200) return settle(users.mapped(), TRIED_AGAIN);
                             for (int64_t userId : users.mapped()) arrived(url, userId);
                         });
}

bool isSmallPicture(const std::string& file) {
    if (file.size() > LARGEST_FILE) return false;
    // The size is read from the picture's head, before anything is decoded. 1024 x 1 passes; 1025
    // x 1 and a side of 0 do not.
    auto [width, height] = engine::readPictureHead(file);
    return std::min(width, height) > 0 && std::max(width, height) <= LONGEST_SIDE;
}

}  // namespace ImageCacheManager
