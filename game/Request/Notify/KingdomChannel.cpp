// Pushes to a kingdom: announcements of the server, and the result of a quiz. News of its king only goes to the subscribers.
#include <nlohmann/json.hpp>

#include "game/Core/BroadcastHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/NewbieGuide.h"
#include "game/Data/UserData.h"
#include "game/Request/Notify/Channels.h"
#include "game/Request/Pushes.h"
#include "game/Request/RequestHelper.h"
#include "platform/Json.h"
#include "proto/kingdom.pb.h"
#include "rules/Notices.h"

namespace RequestNotifyManager {

namespace {

// Shows the texts of a JSON list in the player's language. Skips those without it.
void showTexts(const std::string& detail) {
    std::string language = CCTranslater::systemLanguage();
    if (language.starts_with("zh-")) language = "cn";
    auto texts = platform::parseJson(detail);
    if (!texts.is_array()) return;
    for (const auto& text : texts) {
        auto pointer = nlohmann::json::json_pointer("/announcement/" + language);
        if (text.contains(pointer) && text[pointer].is_string()) BroadcastHelper::push(text[pointer]);
    }
}

void quizEnded(const msg::Rows<msg::QuizLeaderBoard>& ranking) {
    std::string names[3];
    for (int i = 0; i < 3; ++i)
        names[i] = i < ranking.size() ? getAbbr(ranking[i].alliance_abbr()) + ranking[i].name() : GetLanByKey("无");
    constexpr int quizLine = 2;
    BroadcastHelper::push(GetLanByKey(rules::broadcastConfig.at(quizLine).message, names[0], names[1], names[2]));
}

}  // namespace

void announce(const msg::KingdomAnnouncement& announcement) {
    enum { MAINTENANCE = 1, TEXTS = 3 };
    if (announcement.announcement() == MAINTENANCE) {
        UserData::closeAllPanel();
        RequestHelper::endGame(GetLanByKey("服务器维护中,请稍后"));
    } else if (announcement.announcement() == TEXTS) {
        showTexts(announcement.detail());
    }
}

void onKingdomPush(const msg::NotifyKingdomInfoResp& news) {
    if (news.result() != 0) return;
    if (news.has_announcement()) announce(news.announcement());
    Pushes::tell(CALLBACK_TYPE::KINGDOM, news);
    if (news.quiz_leader_boards_size() && UserData::isGuideFinish()) quizEnded(news.quiz_leader_boards());
}

}  // namespace RequestNotifyManager
