/*
 * Checks mail from the server's mailbox to the text the player reads. Some tests hand a kind and
 * its JSON parameters straight to the client's reader and compare title, text and lists. Others
 * fetch, mark, delete or send through MailHelper, answered by the test world or by a canned
 * answer. A third group asks the server directly about blocks, forged fields and the deletion of
 * old mail. What a test writes into the world itself has to be committed before the client fetches
 * it.
 */
#include <gmock/gmock.h>

#include <regex>

#include "engine/Files.h"
#include "game/Core/CommonDialog.h"
#include "game/Data/LoadFunction.h"
#include "game/Mail/DataReader/ReaderFactory.h"
#include "game/Mail/MailHelper.h"
#include "game/Request/Pushes.h"
#include "game/Vosk.h"
#include "proto/requests/Chat.h"
#include "proto/requests/Mail.h"
#include "proto/requests/Player.h"
#include "rules/Names.h"
#include "server/Mail.h"
#include "server/mail/Mailbox.h"
#include "tests/GameTest.h"

using testing::ElementsAre, testing::HasSubstr, testing::Not;
namespace MailKind = rules::MailKind;

namespace {

constexpr int64_t VEGA = 1048600, INES = 1048651, KRELL = 1048652;

class Mail : public GameTest {
 protected:
    // The language is global and one test goes through several, so English is loaded again for
    // each test.
    Mail() {
        Vosk::findAssets(".");
        CCTranslater::load("En");
        enter("mail/correspondent");
    }

    // A kind and its parameters are all the reader gets. It fills in the title, the content and
    // the list of records.
    static MailBean opened(int kind, std::string parameters) {
        MailBean mail{.typeId = kind, .extendJson = std::move(parameters)};
        ReaderFactory::serialContent(mail);
        return mail;
    }
    // Relies on the text being the first record. A mail without records, or with another kind in
    // front, throws and fails the test.
    static std::string bodyOf(const MailBean& mail) { return std::get<TextRecord>(mail.serialList.at(0)).content; }
    // Returns each list of the mail as "title|second title: number number …", with one number for each row.
    static std::vector<std::string> listsOf(const MailBean& mail) {
        std::vector<std::string> lists;
        for (const MailRecord& record : mail.serialList)
            if (const auto* list = std::get_if<ListRecord>(&record)) {
                lists.push_back(list->title1 + "|" + list->title2 + ":");
                for (const auto& row : list->items) lists.back() += " " + row.num;
            }
        return lists;
    }

    // Takes the parameters of the first mail of this kind in Vega's mailbox, and an empty string
    // if she has none.
    std::string prepared(int kind) {
        for (auto [key, mail] : server::mailsOf(world, VEGA))
            if (mail->bean().type_id() == kind) return mail->bean().extend_json();
        return {};
    }
    // Replaces only the first occurrence. If `old` is missing, find gives npos and replace throws,
    // so a test cannot pass unnoticed with an unchanged report.
    static std::string replaced(std::string json, const std::string& old, const std::string& replacement) {
        return json.replace(json.find(old), old.size(), replacement);
    }
    // Returns how many mails the tab holds after the fetch, not how many have been added. The
    // count can be read at once, since the answer arrives within the request.
    static size_t fetch(int tab, rules::MailPage page) {
        MailHelper::requestGetMails(tab, page, {});
        return MailHelper::getMailBeans(tab).size();
    }
    // `rest` is protobuf's text format and may set any field of the request, even those that a
    // client should not. The server's result is returned, with 0 for success.
    int write(int64_t from, const std::string& rest) { return ask(from, msg::REQUEST_SEND_MAIL, "title: 'Hi' " + rest); }
};

TEST_F(Mail, LeavesNoPlaceholderUnfilledInAnyLanguage) {
    const std::string notice = R"({"1": "Ada", "2": 4, "3": "Eve", "pos": {"d": 1, "x": 5, "y": 6}})";
    // Replacing the first brace puts additional fields at the head of a real battle report, so one
    // set of parameters serves all the kinds that are not plain.
    const std::string report = replaced(prepared(MailKind::attackTriumph), "{",
                                        R"({"position": {"x": 5, "y": 6}, "npcId": 4, "targetPlayerInfo": {"name": "Ada"},)");
    // Makes sure that the whole table is loaded, for the loop below would pass with an empty one.
    ASSERT_EQ(rules::mailType.size(), 114u);
    for (const char* language : {"En", "De", "Ru", "Chn", "Cht"}) {
        CCTranslater::load(language);
        for (auto& [id, kind] : rules::mailType) {
            bool plain = kind.type == rules::MailType::textOnly || kind.fight == rules::MailType::eventReward;
            MailBean mail = opened(id, plain ? notice : report);
            // A brace left in the text is a placeholder that was not filled. The translated word
            // for an unknown value shows that the reader did not find its parameter.
            EXPECT_THAT(mail.title + bodyOf(mail), testing::AllOf(Not(HasSubstr("{")), Not(HasSubstr(GetLanByKey("未知")))))
                << language << " " << id;
        }
    }
}

TEST_F(Mail, StopsFetchingAtAPageWithoutNewMails) {
    int requests = 0;
    MockRequestController::respond(msg::REQUEST_GET_MAIL_LIST, [&requests](const msg::GetMailListRequest& req) {
        msg::GetMailListResponse resp;
        // The last mail is number 9. After it, the server sends the last page again: mails 7 to 9.
        int64_t first = std::min<int64_t>(std::max<int64_t>(req.last_instance_id(), 0) + 1, 7);
        // From the ninth request on, the answer is empty. A client that fails to stop therefore
        // ends too, and shows itself by the count.
        if (++requests < 9)
            for (int64_t id = first; id < first + 3; ++id) resp.add_mail_bean()->set_instance_id(id);
        return resp;
    });
    EXPECT_EQ(fetch(rules::MAIL_INBOX, rules::NEWER_MAILS), 9u);
    // The pages are 1 to 3, 4 to 6 and 7 to 9. The fourth request asks for what follows 9 and gets
    // 7 to 9 again, which adds nothing and ends the fetching.
    EXPECT_EQ(requests, 4);
}

// Mail 5 is saved when the collected tab already holds mail 9. Asking only for what follows 9
// would miss it, so saving a mail must change how the tab is fetched next.
TEST_F(Mail, FetchesANewlySavedMailThatIsOlderThanTheOthers) {
    std::set<int> saved{9};
    MockRequestController::respond(msg::REQUEST_GET_MAIL_LIST, [&saved](const msg::GetMailListRequest& req) {
        msg::GetMailListResponse resp;
        for (int id : saved)
            if (id > req.last_instance_id()) resp.add_mail_bean()->set_instance_id(id);
        return resp;
    });
    // Stands for the server's part in saving: the marked mail appears in the collected list from
    // now on.
    MockRequestController::respond(msg::REQUEST_MARK_MAIL, [&saved](const msg::MailMarkRequest& req) {
        saved.insert(int(req.instance_ids(0).id()));
        return msg::CommonResp();
    });
    EXPECT_EQ(fetch(rules::MAIL_COLLECTED, rules::NEWER_MAILS), 1u);
    MailHelper::requestMarkMails(rules::MAIL_INBOX, {5}, {});
    EXPECT_EQ(fetch(rules::MAIL_COLLECTED, rules::NEWER_MAILS), 2u);
}

TEST_F(Mail, InsertsParametersIntoItsTextLiterally) {
    struct Case {
        int kind;
        const char *parameters, *body;
    };
    // Braces and percent signs inside a parameter stay as they are. The text "12000" is kept while
    // the number 12000 gets its comma, and in the gift mail 手铐 is left alone as a name but
    // translated as an item. Missing values give "Unknown" or a coordinate of 0, and the y of 6 is
    // displayed as 505. The last case is a kind that the client cannot show.
    for (auto [kind, parameters, body] : {
             Case{MailKind::allianceDissolved, R"({"1": "{2s} %s", "2": "联盟"})",
                  "The alliance {2s} %s has been disbanded by 联盟."},
             {MailKind::taxed, R"(["12000", 12000])", "President 12000 has taxed your alliance. You paid 12,000 cash."},
             {MailKind::rankChanged, R"({"1": "Ada", "2": "4"})", "Ada has changed your rank to Deputy Leader."},
             {MailKind::giftGiven, R"({"1": "手铐", "2": "手铐"})", "You have sent 手铐 a gift: Handcuffs."},
             {MailKind::giftCode, R"({"1": "X", "2": "{\"items\": [{\"id\": 99999, \"num\": 2}], \"gold\": 5}"})",
              "You have redeemed the gift code X and received: Unknown × 2."},
             {MailKind::memberLeft, "no JSON", "Unknown has left the alliance."},
             {MailKind::scoutsRepelled, R"({"pos": {"d": 1, "y": 6}})",
              "The target at <N:1 X:0 Y:505> is protected against scouting. Your scouts learned nothing."},
             {77, "{}", "This version of the game cannot show this mail."},
         })
        EXPECT_EQ(bodyOf(opened(kind, parameters)), body);
}

// The parameters are empty, not an object, or an object with wrong types, negative ids and numbers
// like 1e300 that fit no integer. Each kind has to survive them and still have a title.
TEST_F(Mail, OpensEveryKindDespiteMalformedParameters) {
    for (auto& [id, kind] : rules::mailType)
        for (const char* parameters :
             {"", "7", "[[[]]]", R"({"1": {}, "pos": 3, "position": [], "rewards": "x", "scoutLevel": 10, "troopsNum": 1e300,
                                     "troops": [1, {"id": -4, "num": 1e300}], "buffers": [{}], "buildings": [{"configId": "x"}],
                                     "battleTotalResult": {"attackerResult": {}, "defenderResult": {"totalResult": 1}}})"})
            EXPECT_FALSE(opened(id, parameters).title.empty());
}

TEST_F(Mail, DescribesABattleFromThePlayersSide) {
    std::string battle = prepared(MailKind::attackTriumph);
    // The player is Vega here, who attacked, so the report is told from the attacker's side.
    MailBean won = opened(MailKind::attackTriumph, battle);
    EXPECT_EQ(won.content, "A complete victory at <N:1 X:131 Y:421>! You have captured Commander Krell!");
    EXPECT_THAT(listsOf(won), ElementsAre("Resources|Amount: +28,000 +10"));
    // The last record holds both sides of the battle. Only the second, the defender's, has traps.
    auto sides = std::get<BattleDetailsRecord>(won.serialList.back());
    EXPECT_FALSE(sides[0].withTraps);
    EXPECT_TRUE(sides[1].withTraps);
    EXPECT_EQ(sides[1].traps, "500");
    // Without its x the report still has a place, and must still count as one with traps.
    std::string atTheEdge = std::regex_replace(battle, std::regex(R"("x": 131, )"), "");  // a coordinate of 0 may be omitted
    EXPECT_TRUE(std::get<BattleDetailsRecord>(opened(MailKind::attackTriumph, atTheEdge).serialList.back())[1].withTraps);

    // A captured id of 0 means that nobody was caught, and the second sentence goes away.
    EXPECT_EQ(opened(MailKind::attackTriumph, replaced(battle, R"("captureUserId": 1048652)", R"("captureUserId": 0)")).content,
              "A complete victory at <N:1 X:131 Y:421>!");
    MailBean routed = opened(MailKind::attackRouted, replaced(battle, R"("result": 1)", R"("result": 5)"));
    EXPECT_FALSE(routed.battleComplete);
    // Only the text is left. After a rout, the attacker learns no details.
    EXPECT_EQ(routed.serialList.size(), 1u);

    // The reader tells the sides apart by the id of the current user, so the same JSON now reads
    // as a defence.
    UserData::edit().set_id(KRELL);
    MailBean lost = opened(MailKind::defenceRouted, battle);
    EXPECT_THAT(lost.content, HasSubstr("Commander Krell has been captured by (IRH)Marshal Vega"));
    EXPECT_TRUE(lost.battleComplete);
    // Whether the defender gets the full report depends on this flag, even with the same result.
    EXPECT_FALSE(
        opened(MailKind::defenceRouted, replaced(battle, R"("inStrongHold": true)", R"("inStrongHold": false)")).battleComplete);
}

TEST_F(Mail, ShowsMoreDetailsFromScoutsOfAHigherLevel) {
    // Uses the report on a city for both kinds and changes only the scouts' level in it, so a
    // difference between the lists comes from the level or the kind.
    auto seen = [this](int kind, int level) {
        return listsOf(opened(
            kind, replaced(prepared(MailKind::cityScouted), R"("scoutLevel": 8)", fillText(R"("scoutLevel": %d)", level))));
    };
    auto troops = [&](int level) { return seen(MailKind::cityScouted, level).at(3); };
    // Level 1 shows the total alone, level 2 adds rows without numbers, level 4 adds rough
    // numbers, and level 9 shows the exact ones. The total is 2,400 + 4,321 = 6,721 throughout,
    // marked as rough below the highest of these steps.
    EXPECT_EQ(troops(1), "Defending troops|≈6,721:");
    EXPECT_EQ(troops(2), "Defending troops|≈6,721: ? ?");
    EXPECT_EQ(troops(4), "Defending troops|≈6,721: ≈1,000 ≈1,000");
    EXPECT_EQ(troops(9), "Defending troops|6,721: 2,400 4,321");
    EXPECT_EQ(seen(MailKind::cityScouted, 1).at(1), "Resources|Amount: 84,000 51,000");
    // Levels outside the known range must not reveal anything: 0 gives no lists at all, and 11
    // only an unknown commander.
    EXPECT_THAT(seen(MailKind::cityScouted, 0), ElementsAre());
    EXPECT_THAT(seen(MailKind::cityScouted, 11), ElementsAre("Commander unknown|Level unknown:"));
    EXPECT_THAT(seen(MailKind::tileScouted, 7), ElementsAre("Krell|Level unknown:", "Defending troops|≈6,721: ≈1,000 ≈1,000",
                                                            "Reinforcing players|Name: MMMMMMMMMMMMMMMMMMMM"));
}

// A page holds ten mails. The first fetch takes only the newest ten. The 15 sent afterwards exceed
// one page, so the client must go on until it meets a mail it knows: 10 + 15 = 25. The older pages
// then bring ten and the last two, which were in the mailbox from the beginning, and after that
// nothing.
TEST_F(Mail, FetchesATabPageByPageWithoutGaps) {
    auto send = [this](int count) {
        for (; count > 0; --count) server::sendMail(world, VEGA, MailKind::memberJoined, {"Ada"});
        world.commit();
    };
    send(20);
    EXPECT_EQ(fetch(rules::MAIL_NOTICES, rules::NEWER_MAILS), 10u);
    send(15);
    EXPECT_EQ(fetch(rules::MAIL_NOTICES, rules::NEWER_MAILS), 25u);
    EXPECT_EQ(fetch(rules::MAIL_NOTICES, rules::OLDER_MAILS), 35u);
    EXPECT_EQ(fetch(rules::MAIL_NOTICES, rules::OLDER_MAILS), 37u);
    EXPECT_EQ(fetch(rules::MAIL_NOTICES, rules::OLDER_MAILS), 37u);
}

TEST_F(Mail, CountsUnreadMailsAfterAFailedDeletionAndAPush) {
    // The unread counts come with the full sync, so it has to be loaded before they can be
    // compared.
    LoadFunction::run(server::fullSyncOf(world, *world.editPlayer(VEGA)));
    fetch(rules::MAIL_NOTICES, rules::NEWER_MAILS);
    int64_t first = MailHelper::getMailBeans(rules::MAIL_NOTICES)[0]->instanceId;
    // The answer reports success as a whole but names the first mail as not deleted. Only the
    // other may leave the tab and the count.
    MockRequestController::respond(msg::REQUEST_DELETE_MAIL.id, [&](std::string_view) {
        return message<msg::DeleteMailResponse>(fillText("result: 0 fail_instance_ids { id: %d }", first)).SerializeAsString();
    });
    MailHelper::requestDeleteMails(rules::MAIL_NOTICES, {first, first - 1},
                                   atAnyTime([&](auto& gone) { EXPECT_THAT(gone, ElementsAre(first - 1)); }));
    EXPECT_EQ(MailHelper::getUnReadNum(rules::MAIL_NOTICES), 1);

    auto push = message<msg::CommonNotify>("common_notify_bean: [{type: 16 id: 2}, {type: 16 id: 2}, {type: 16 id: 9}]");
    // Discards earlier toasts, so that the check at the end sees only what the push has caused.
    toasts();
    Pushes::tell(CALLBACK_TYPE::COMMON_BEAN, push.common_notify_bean());
    // The push names mail 2 twice and mail 9 once. Each id counts once, so the number goes from 1
    // to 3.
    EXPECT_EQ(MailHelper::getUnReadNum(rules::MAIL_NOTICES), 3);
    EXPECT_EQ(toasts(), "");
}

// The result in an empty answer is 0, which is enough for success. The letter passed along as the
// one being answered must then be marked as replied.
TEST_F(Mail, CountsAsSentIfTheAnswerNamesNoReceivers) {
    fetch(rules::MAIL_INBOX, rules::NEWER_MAILS);
    MailRef letter = MailHelper::getMailBeans(rules::MAIL_INBOX)[0];
    MockRequestController::respond(msg::REQUEST_SEND_MAIL, [](const msg::SendMailRequest&) { return msg::SendMailResponse(); });
    bool sent = false;
    MailHelper::requestSendMail({{rules::MAIL_TO_PLAYER, "Ines Duarte", INES}, "Re", "Yes", letter},
                                atAnyTime([&sent] { sent = true; }));
    EXPECT_TRUE(sent);
    EXPECT_TRUE(MailHelper::isReplied(*letter));
}

TEST_F(Mail, ShowsADialogIfTheReceiverDoesNotExist) {
    // An empty answer means that no such user was found. The receiver is looked up before the mail
    // goes out, so the callback for a sent mail must not run.
    MockRequestController::respond(msg::REQUEST_QUERY_USERINFO,
                                   [](const msg::QueryUserInfoReq&) { return msg::QueryUserInfoResp(); });
    std::string shown;
    // Ties the dialog hook to this test. The hook refers to a local variable, so the flag is
    // cleared before that variable goes away.
    auto lasts = std::make_shared<bool>(true);
    CommonDialog::show.fillWhile(lasts, [&shown](CommonDialog::Content content) { shown = content.text; });
    MailHelper::requestSendMail({{rules::MAIL_TO_PLAYER, "Baron Krell", KRELL}, "Hi", "Hi"}, atAnyTime([] { FAIL(); }));
    EXPECT_EQ(shown, GetLanByKey("玩家不存在"));
    *lasts = false;
}

TEST_F(Mail, IgnoresForgedSendersAndRefusesBlockedOnes) {
    // The text of 601 characters is too long and is refused.
    EXPECT_EQ(write(KRELL, "dest_names: 'Marshal Vega' content: '" + std::string(601, 'x') + "'"), server::badRequest);
    EXPECT_EQ(write(KRELL, "send_mail_type: 2 dest_ids: 77 content: 'x'"), 701);
    // The request claims to come from Ines and to be a battle replay. It is accepted, but the
    // stored mail carries the real sender and is no replay.
    EXPECT_EQ(
        write(KRELL,
              fillText("user_id: %d dest_names: 'Marshal Vega' content: 'x' is_replay: true replay_json: '{\"instanceId\": 11}'",
                       INES)),
        0);
    const msg::MailBean& forged = server::mailsOf(world, VEGA).back().second->bean();
    EXPECT_EQ(forged.send_id(), KRELL);
    EXPECT_FALSE(forged.is_replay());

    EXPECT_EQ(ask(VEGA, msg::REQUEST_BLOCKLIST_ADD, fillText("hit_user_id: %d", KRELL)), 0);
    EXPECT_EQ(write(KRELL, "dest_names: 'Marshal Vega' content: 'x'"), 714);
    EXPECT_EQ(write(VEGA, "dest_names: 'Baron Krell' content: 'x'"), 0) << "a block works one way";
    EXPECT_EQ(write(VEGA, "send_mail_type: 2 content: 'x'"), 0);
    // Ines has only the mail that Vega sent to the alliance. Krell has only the one addressed to
    // him, since he is not a member.
    EXPECT_EQ(server::mailsOf(world, INES).size(), 1u);
    EXPECT_EQ(server::mailsOf(world, KRELL).size(), 1u);
}

// Only a tag in front is removed, in round or square brackets and also when empty. Brackets at the
// end or without their closing half belong to the name. "(IRH)" alone gives IRH, because removing
// the tag would leave no name.
TEST(PlayerNames, AreStrippedOfSpacesAndTheAllianceTag) {
    const std::pair<const char*, const char*> cases[] = {{"Ines Duarte", "Ines Duarte"},
                                                         {" Ines Duarte ", "Ines Duarte"},
                                                         {"(IRH)Ines Duarte", "Ines Duarte"},
                                                         {"[IRH] Ines", "Ines"},
                                                         {"()North Wind", "North Wind"},
                                                         {"(IRH)", "IRH"},
                                                         {"(IRH", "(IRH"},
                                                         {"Ines (2)", "Ines (2)"},
                                                         {" ", ""}};
    for (auto [written, name] : cases) EXPECT_EQ(rules::bareName(written), name) << written;
}

TEST_F(Mail, IsDeletedAfterAWeekUnlessItIsSaved) {
    // Saves all mails of one tab. These are the two that are left at the end.
    EXPECT_EQ(ask(VEGA, msg::REQUEST_MARK_MAIL, "tab_type: 3 all: true"), 0);
    server::sendMail(world, KRELL, MailKind::cityLevel6);
    // Vega counts as connected and Krell does not, which decides when the old mails are removed.
    world.isConnected = [](int64_t userId) { return userId == VEGA; };
    size_t before = server::mailsOf(world, VEGA).size();
    world.advance(8 * 86400);
    EXPECT_TRUE(server::mailsOf(world, KRELL).empty()) << "even unread ones";
    // The mails of a connected player stay until the next full sync, as her client would otherwise
    // count mails that the server no longer has. The sync gives the client new counts, so they can
    // go then.
    EXPECT_EQ(server::mailsOf(world, VEGA).size(), before) << "what her client counts is still there";
    server::fullSyncOf(world, *world.editPlayer(VEGA));
    EXPECT_EQ(server::mailsOf(world, VEGA).size(), 2u);
}

TEST_F(Mail, IsKeptForAWeekAfterTheReturnOfAnAbsentPlayer) {
    auto& ines = *world.editPlayer(INES);
    // With a token in her account, Ines is a player who may return. Krell has none set in the test
    // above, and there his mail goes after a week.
    ines.mutable_account()->set_token("hers");
    server::sendMail(world, INES, MailKind::memberExpelled);
    world.isConnected = [](int64_t) { return false; };
    auto unread = [&] {
        // The full sync is also what counts as her return. Tabs are numbered from 1 and the list
        // from 0, hence the subtraction.
        int count = server::fullSyncOf(world, ines).mail_un_read(rules::MAIL_NOTICES - 1).count();
        world.commit();
        return count;
    };
    world.advance(30 * 86400);
    // After 30 days away, the mail is still there, and its week begins with this sync. Six days
    // later it remains, and after eight it is gone. The sync in between has not started the week
    // anew.
    EXPECT_EQ(unread(), 1);
    world.advance(6 * 86400);
    EXPECT_EQ(unread(), 1);
    world.advance(2 * 86400);
    EXPECT_EQ(unread(), 0);
}

// A single fetch has to go through all the new pages, however many there are. The inbox is not
// empty at the start, so the count is compared with what was known before.
TEST_F(Mail, FetchesHundredsOfNewMailsUpToTheNewest) {
    size_t known = fetch(rules::MAIL_INBOX, rules::NEWER_MAILS);
    for (int mail = 0; mail < 450; ++mail) server::sendMail(world, VEGA, MailKind::cityLevel6);
    world.commit();
    EXPECT_EQ(fetch(rules::MAIL_INBOX, rules::NEWER_MAILS), known + 450);
}

TEST_F(Mail, StaysBlockedWhenTheSenderChangesKingdom) {
    ask(VEGA, msg::REQUEST_BLOCKLIST_ADD, fillText("hit_user_id: %d", KRELL));
    // A move gives the player a new id, while the block was made with the old one. It must hold
    // for the new id too, even if the receiver is named by id as well.
    int64_t moved = world.move(KRELL, 2).game().user_info().id();
    world.commit();
    EXPECT_EQ(write(moved, fillText("content: 'Back' dest_names: 'Marshal Vega' dest_ids: %d", VEGA)), 714);
}

}  // namespace
