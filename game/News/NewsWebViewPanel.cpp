/*
 * Two paths share `versions`. The load function asks the file server for the latest version, and
 * the HUD entry is marked while that is newer than the one seen. The page downloads the article,
 * splits it into blocks, shows them, and then stores the latest version as seen, which removes the
 * mark. Pictures are loaded one by one afterwards.
 */
#include <nlohmann/json.hpp>

#include "game/Common/Article.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Configure/VDConfigHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Core/LooseJson.h"
#include "game/Core/State.h"
#include "game/Data/AccountFile.h"
#include "game/Data/LoadFunction.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/HudEntries.h"
#include "game/GoldMine/ImageCacheManager.h"
#include "game/News/WebPage.h"
#include "platform/GameUtil.h"
#include "platform/Http.h"
#include "platform/SafeFile.h"
#include "proto/common.pb.h"

namespace Http = platform::Http;

namespace {

constexpr int HTTP_OK = 200;

// Versions of the news of the player's server.
struct Versions {
    // Both are 0 until the server has answered, so there is no mark before that.
    int64_t latest = 0, seen = 0;
};
Loaded<Versions> versions;

std::string newsFolder() { return VDConfigHelper::address(VDConfigHelper::channel().newsUrl); }

void getNewsVersionFromServer(const msg::SyncDateResp&) {
    Http::send({.url = newsFolder() + "news_status.json"}, [](const Http::Response& reply) {
        // A failed request leaves the old versions, and with them the mark, as they are.
        if (reply.status != HTTP_OK) return;
        versions->seen = AccountFile::getNumber("newsVersion");
        // The versions are listed by server: for id 7, the key is "server_7".
        versions->latest =
            LooseJson::parse(reply.body)["data"][fillText("server_%d", AccountFile::getNumber("serverId"))].number();
    });
}

bool newsTipVisible() { return versions->latest > versions->seen; }

void setLatestNewsVersion() {
    // The inner assignment updates the memory together with the account file. Nothing is written
    // if there is no newer version.
    if (newsTipVisible()) AccountFile::write({{"newsVersion", versions->seen = versions->latest}});
}

// Each kingdom has a folder with one file per language, so kingdom 12 may lead to
// "n12/index-de.html".
std::string pageAddress() {
    return newsFolder() + fillText("n%d/", UserData::getUserPosition().d()) +
           GetBySystem("index.html", "index-zh.html", "index-zht.html", "index-de.html", "index-ru.html");
}

// The news of the player's kingdom in the player's language: a web page from the file server, shown as an article.
class NewsWebViewPanel : public CommonTopPanel {
 public:
    NewsWebViewPanel() : CommonTopPanel("NewsWebViewPanel", GetLanByKey("新闻")) {}

 private:
    void setup() override {
        load("news.lyt");
        ask();
    }

    void ask() {
        node("loadingSprite").setVisible(true);
        // On an error, the placeholder offers to run `ask` again, which shows the loading sprite
        // anew.
        auto failed = ListPlaceholder::orRetry(node("content"), [this] { ask(); });
        Http::send({.url = address}, whileOpen([this, failed](const Http::Response& reply) {
                       node("loadingSprite").setVisible(false);
                       if (reply.status != HTTP_OK) return failed(reply.status);
                       show(readWebPage(reply.body));
                       // Comes only after a successful download, so news that failed to load stays
                       // marked as unread.
                       setLatestNewsVersion();
                   }));
    }

    void show(const std::vector<WebBlock>& blocks) {
        node("noneLabel").setVisible(blocks.empty());
        Article article(layer());
        for (const auto& [kind, text] : blocks) {
            // The sprite takes its place in the article at once and is filled when the download
            // arrives, so the order of the replies does not matter. Relative addresses are
            // resolved against that of the page.
            if (kind == WebBlock::picture) fetch(resolveAddress(address, text), article.addPicture(), article.width());
            else if (kind == WebBlock::title) article.add(Article::title, text);
            else if (kind == WebBlock::subtitle) article.add(Article::subtitle, text);
            else article.add(Article::paragraph, text);
        }
    }

    // Loads a picture of the article, and shows it unless it is invalid or too large.
    void fetch(const std::string& url, engine::Sprite& sprite, float width) {
        if (url.empty()) return;
        // The sprite is captured by reference and belongs to this page, so the callback must not
        // run after the page has closed; hence `whileOpen`.
        Http::send({.url = url}, whileOpen([&sprite, width](const Http::Response& reply) {
                       // All pictures share this file name, which works as long as one callback
                       // has written and loaded the file before the next one runs.
                       std::string file = platform::GameUtil::getWritablePath() + "/newsPicture";
                       if (reply.status != HTTP_OK || !ImageCacheManager::isSmallPicture(reply.body) ||
                           !platform::replaceFile(file, reply.body))
                           return;
                       auto texture = engine::Texture::fromFile(file);
                       if (!texture) return;
                       engine::Rect all{0, 0, float(texture->width()), float(texture->height())};
                       // A picture 1200 wide in an article of 600 gives 2 and is scaled down to
                       // fit. One of 300 would give .5, which is raised to 1 so that it is not
                       // enlarged.
                       sprite.setPicture({texture, all, std::max(1.f, all.w / width), {}});
                   }));
    }

    // Fixed when the page opens, so a retry and the pictures use the same base.
    const std::string address = pageAddress();
};

const LoadFunction news{LoadFunction::NEWS, getNewsVersionFromServer};
const HudEntry::Registration entry{
    {.name = "news", .open = [] { UIViewLayer::open<NewsWebViewPanel>(); }, .marked = newsTipVisible}};

}  // namespace
