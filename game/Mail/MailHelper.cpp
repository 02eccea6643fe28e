/*
 * Holds the mailbox's state for the whole game: the known mails of each tab, the unread counts and
 * the letters that were answered. Pushes and syncs change the counts, and answers to requests
 * change mails and counts. Each request applies its answer to this state before it calls the
 * caller's `done`, so a panel can read the result with `getMailBeans` or `getUnReadNum` right
 * there. Tabs are numbered from 1 here and in requests, but from 0 in pushes and syncs.
 */
#include "game/Mail/MailHelper.h"

#include <algorithm>
#include <array>
#include <nlohmann/json.hpp>
#include <numeric>
#include <set>

#include "game/Alliance/AllianceRequest.h"
#include "game/Alliance/JoinAlliHelper.h"
#include "game/ChatRoom/ChatHelper.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Numbers.h"
#include "game/Core/RewardTip.h"
#include "game/Core/ScheduleController.h"
#include "game/Core/State.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/LoadFunction.h"
#include "game/Data/UserData.h"
#include "game/Request/FromPlayer.h"
#include "game/Request/Pushes.h"
#include "game/Request/RequestHelper.h"
#include "proto/player.pb.h"
#include "proto/push.pb.h"
#include "proto/requests/Mail.h"
#include "proto/sync.pb.h"
#include "rules/Kingdoms.h"
#include "rules/Names.h"

namespace MailHelper {

namespace {

constexpr size_t PREVIEW_WIDTH = 150;  // more than fits into a row
constexpr double SOUND_DELAY = 2;

// `mails` is sorted by falling `instanceId` and has no duplicates; `merge` keeps it so, and
// `getMailBean` relies on it for its binary search.
struct Tab {
    std::deque<MailRef> mails;
    int64_t newest = -1, oldest = -1;  // ids after and before which more mails are requested; -1: none yet
};
Synced<std::array<Tab, rules::MAIL_COLLECTED>> tabs;    // emptied by every sync: pushes about mails may have been lost
Loaded<std::array<int, rules::MAIL_COLLECTED>> unread;  // kept by a sync, which may leave out tabs
Loaded<std::set<std::pair<int64_t, int64_t>>> replied;  // by `letterId`
Loaded<Pushes> pushes;
Loaded<Timers> timers;

// Takes 64 bits so that callers can add 1 to any number from the server without overflow. Check a
// number here before using it with `tabOf` or `unreadIn`, whose `at` throws outside the range.
bool isTab(int64_t number) { return number >= rules::MAIL_INBOX && number <= rules::MAIL_COLLECTED; }
Tab& tabOf(int number) { return tabs->at(size_t(number - 1)); }
int& unreadIn(int tab) { return unread->at(size_t(tab - 1)); }

// The count stops at 0, because pushes, syncs and answers may arrive in an order in which more
// mails are subtracted than were counted.
void increaseUnReadNum(int tab, int by) {
    unreadIn(tab) = std::max(0, unreadIn(tab) + by);
    countChanged();
}

void onNewMail(const CALLBACK_TYPE::List<msg::CommonNotifyBean>& beans) {
    // Several mails in one push give one tip and one sound. Mails for the notices tab are counted,
    // but don't announce themselves.
    bool announce = false;
    for (const auto& bean : beans) {
        if (bean.type() != rules::NEW_MAIL_BEAN || !isTab(int64_t(bean.id()) + 1)) continue;
        increaseUnReadNum(bean.id() + 1, 1);
        announce = announce || bean.id() + 1 != rules::MAIL_NOTICES;
    }
    if (!announce) return;
    std::string text = GetLanByKey("收到一封邮件");
    if (!RewardTipDialog::waits(text)) RewardTipDialog::add(GetLanByKey("新邮件"), text, "commonIcon_tip_24.png");
    timers->once(SOUND_DELAY, [] { AudioProxy::playEffect(AudioConfig::receiveEmail); });
}

void syncMailUnRead(const msg::SyncDateResp& resp) {
    // A tab that the sync leaves out keeps its count, and a negative count becomes 0.
    for (const auto& entry : resp.mail_un_read())
        if (isTab(int64_t(entry.tab_type()) + 1)) unreadIn(entry.tab_type() + 1) = std::max(0, entry.count());
}

const LoadFunction start{LoadFunction::MAIL, [](auto&) { pushes->on(CALLBACK_TYPE::COMMON_BEAN, onNewMail); }};
const LoadFunction counts{LoadFunction::MAIL, syncMailUnRead, true};

// Copies just what was sent. `serialed` and `serialedContent` stay false, so ReaderFactory does
// its work when the mail is first listed or opened.
MailRef beanOf(const msg::MailBean& sent) {
    auto mail = std::make_shared<MailBean>();
    mail->instanceId = sent.instance_id();
    mail->typeId = sent.type_id();
    mail->read = sent.read_type() != 0;
    mail->sendId = sent.send_id();
    mail->sendPlayerName = sent.send_player_name();
    mail->allianceAbbr = sent.alliance_abbr();
    mail->iconId = sent.icon_id();
    mail->title = sent.title();
    mail->content = sent.content();
    mail->sendTime = sent.send_time();
    mail->extendJson = sent.extend_json();
    mail->isReplay = sent.is_replay();
    mail->replayJson = sent.replay_json();
    mail->mailSendTypeEnum = sent.mail_send_type_enum();
    return mail;
}

// Adds a page of mails to the tab. The page may have any order, and may overlap the known mails.
void merge(Tab& tab, const msg::GetMailListResponse& resp, bool newer) {
    std::vector<MailRef> page;
    for (const auto& sent : resp.mail_bean()) page.push_back(beanOf(sent));
    // Sorts away from the known mails, so each one can be added at the outer end. With 9 and 7
    // known, a newer page 12, 9, 10 becomes 9, 10, 12: 9 is skipped, then 10 and 12 go to the
    // front, giving 12, 10, 9, 7. An older page is sorted falling and goes to the back.
    std::ranges::sort(
        page, [newer](auto& a, auto& b) { return newer ? a->instanceId < b->instanceId : a->instanceId > b->instanceId; });
    for (const MailRef& mail : page) {
        if (tab.mails.empty() || (newer && mail->instanceId > tab.mails.front()->instanceId)) tab.mails.push_front(mail);
        else if (!newer && mail->instanceId < tab.mails.back()->instanceId) tab.mails.push_back(mail);
    }
    // The last mail of the sorted page is its outermost, so the next request continues from there.
    // An empty page leaves the id as it is, which is how `requestGetMails` notices the end.
    if (!page.empty()) (newer ? tab.newest : tab.oldest) = page.back()->instanceId;
    // After the first fetch, this gives requests for older mails their starting point.
    if (newer && !tab.mails.empty()) tab.oldest = tab.mails.back()->instanceId;
}

template <class Req>
Req about(int tab, const Ids& ids) {
    auto req = fromPlayer<Req>();
    req.set_tab_type(tab);
    for (int64_t id : ids) req.add_instance_ids()->set_id(id);
    return req;
}

// Removes the mails from the tab. Returns how many of them were unread.
int takeOut(int tab, const Ids& ids) {
    int count = 0;
    std::erase_if(tabOf(tab).mails, [&](const MailRef& mail) {
        bool goes = std::ranges::count(ids, mail->instanceId);
        // Counted while erasing, since the mails are gone from the tab afterwards.
        if (goes && !mail->read) ++count;
        return goes;
    });
    increaseUnReadNum(tab, -count);
    return count;
}

std::string quote(const MailBean& mail) {
    nlohmann::json quoted{{"sendId", mail.sendId},
                          {"sendPlayerName", mail.sendPlayerName},
                          {"allianceAbbr", mail.allianceAbbr},
                          {"iconId", mail.iconId},
                          {"title", mail.title},
                          {"content", mail.content},
                          {"sendTime", mail.sendTime},
                          {"instanceId", mail.instanceId}};
    // Player names and texts may hold invalid UTF-8, for which `dump` throws by default; `replace`
    // writes a substitute character instead.
    return quoted.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

std::string joined(const google::protobuf::RepeatedPtrField<std::string>& names) {
    std::string text;
    for (const std::string& name : names) addToList(text, name);
    return text;
}

// Sends the letter as it is, without looking up the receiver. For a letter to the alliance, name
// and id come from the player's own alliance data, and `receiver.name` is ignored. An answer also
// carries the id of the writer and a quote of the letter.
void post(const Letter& letter, bool isAnswer, const ExpiringCallback<>& sent) {
    bool toAlliance = letter.receiver.sendMailType == rules::MAIL_TO_ALLIANCE;
    auto req = fromPlayer<msg::SendMailRequest>();
    req.set_icon_id(UserData::getUserIconId());
    req.set_send_mail_type(letter.receiver.sendMailType);
    req.add_dest_names(toAlliance ? AllianceDataHelper::getAllianceName() : rules::bareName(letter.receiver.name));
    req.set_title(letter.title);
    req.set_content(letter.content);
    if (toAlliance) req.add_dest_ids(AllianceDataHelper::getAllianceId());
    if (isAnswer) {
        req.add_dest_ids(letter.answers->sendId);
        req.set_is_replay(true);
        req.set_replay_json(quote(*letter.answers));
    }
    // The server may deliver to some receivers and reject others; then the player gets both the
    // tip and the dialog.
    auto tell = [answers = isAnswer ? letter.answers : nullptr, sent](const msg::SendMailResponse& resp) {
        if (!resp.success_names().empty()) {
            RewardTip(rules::Notice::letterSent, joined(resp.success_names()));
            AudioProxy::playEffect(AudioConfig::emailSent);
        }
        if (!resp.success_names().empty() || resp.fail_names().empty()) {  // success, even if the server names no receivers
            if (answers) replied->insert(answers->letterId());
            sent();
        }
        // Called even if the sending failed, and after the insertion into `replied`, so that
        // `isReplied` already gives the new value.
        if (answers) answered();
        if (!resp.fail_names().empty())
            commonDialog2(GetLanByKey("提示"), GetLanByKey("发送失败,玩家 %s 不存在", joined(resp.fail_names())));
    };
    RequestHelper::sendRequest(msg::REQUEST_SEND_MAIL, req, {.onData = tell});
}

}  // namespace

const std::deque<MailRef>& getMailBeans(int tab) { return tabOf(tab).mails; }

// Searches with `greater` because ids fall, which finds the first mail whose id is not above the
// wanted one. With ids 9, 7, 4, a search for 8 stops at 7, and the comparison turns that into
// null. Callers must expect null, such as after a sync has emptied the tab.
MailRef getMailBean(int tab, int64_t instanceId) {
    const auto& mails = getMailBeans(tab);
    auto found = std::ranges::lower_bound(mails, instanceId, std::greater(), &MailBean::instanceId);
    return found != mails.end() && (*found)->instanceId == instanceId ? *found : nullptr;
}

// Tab 0 stands for the sum of all tabs.
int getUnReadNum(int tab) { return tab ? unreadIn(tab) : std::accumulate(unread->begin(), unread->end(), 0); }

bool isReplied(const MailBean& mail) { return mail.isLetter() && replied->contains(mail.letterId()); }

void requestGetMails(int tab, rules::MailPage page, ExpiringCallback<> done, ExpiringCallback<int> failed) {
    bool newer = page == rules::NEWER_MAILS;
    auto req = fromPlayer<msg::GetMailListRequest>();
    req.set_tab_type(tab);
    req.set_init_flag(page);
    req.set_last_instance_id(newer ? tabOf(tab).newest : tabOf(tab).oldest);
    // `known` is the newest id at the time of the request. As long as a page raises it, the next
    // one is requested, so `done` runs once per page. From -1, a page up to id 12 leads to a
    // second request after 12; if that brings nothing newer, the chain ends.
    auto apply = [=, known = tabOf(tab).newest](const msg::GetMailListResponse& resp) {
        merge(tabOf(tab), resp, newer);
        done();
        if (newer && tabOf(tab).newest > known) requestGetMails(tab, page, done, failed);  // the server may send several pages
    };
    // `done` comes first, so the caller can end its waiting state before `failed` shows the
    // problem over it.
    auto giveUp = [=](int result) {
        done();
        failed(result);
    };
    // A lost connection counts as handled if the caller passed `failed`; other errors are left to
    // RequestHelper in any case.
    auto isHandled = [handled = bool(failed)](int result) { return handled && RequestHelper::isNoConnection(result); };
    RequestHelper::sendRequestPurely(msg::REQUEST_GET_MAIL_LIST, req,
                                     {.onData = apply, .onError = atAnyTime(giveUp), .isHandled = isHandled});
}

void requestDeleteMails(int tab, const Ids& ids, ExpiringCallback<const Ids&> done) {
    auto apply = [=](const msg::DeleteMailResponse& resp) {
        // Mails that the server refused to delete stay in the tab, and `done` gets just the ids
        // that are gone. If one or more are refused, the dialog replaces the sound.
        Ids gone = ids;
        for (const auto& failed : resp.fail_instance_ids()) std::erase(gone, failed.id());
        takeOut(tab, gone);
        done(gone);
        if (gone.size() < ids.size()) commonDialog2(GetLanByKey("提示"), GetLanByKey("部分邮件未能删除,请稍后再试."));
        else AudioProxy::playEffect(tab == rules::MAIL_INBOX ? AudioConfig::mailsDeleted : AudioConfig::clearInfor);
    };
    RequestHelper::sendRequest(msg::REQUEST_DELETE_MAIL, about<msg::DeleteMailRequest>(tab, ids), {.onData = apply});
}

void requestMarkMails(int tab, const Ids& ids, ExpiringCallback<const Ids&> done) {
    auto apply = [=](const auto&) {
        // Moves the unread count along with the mails: if 2 of 3 mails are unread, the old tab
        // loses 2 and the collection gains 2.
        increaseUnReadNum(rules::MAIL_COLLECTED, takeOut(tab, ids));
        tabOf(rules::MAIL_COLLECTED) = {};  // fetch this tab again, with the moved mails
        done(ids);
    };
    RequestHelper::sendRequestPurely(msg::REQUEST_MARK_MAIL, about<msg::MailMarkRequest>(tab, ids), {.onData = apply});
}

void requestMarkReadMails(int tab, const Ids& ids, ExpiringCallback<> done) {
    // Unknown mails count as not unread. This also makes it possible to use the result of
    // `getMailBean` without a null check after a positive answer.
    auto isUnread = [tab](int64_t id) {
        MailRef mail = getMailBean(tab, id);
        return mail && !mail->read;
    };
    Ids marked;
    std::ranges::copy_if(ids, std::back_inserter(marked), isUnread);
    // `done` is not called here, as nothing has changed that a caller would have to redraw.
    if (marked.empty()) return;
    auto apply = [=](const auto&) {
        for (int64_t id : marked) {
            // Checked again because the mail may have been deleted or marked while the request was
            // under way; otherwise it would be subtracted twice.
            if (!isUnread(id)) continue;
            getMailBean(tab, id)->read = true;
            increaseUnReadNum(tab, -1);
        }
        done();
    };
    RequestHelper::sendInBackground(msg::REQUEST_READ_MAIL, about<msg::MailReadRequest>(tab, marked), {.onData = apply});
}

bool Receiver::isSame(const Receiver& other) const {
    if (sendMailType != other.sendMailType) return false;
    // Ids decide if both are known, so a changed name doesn't matter. If one is 0, names are
    // compared without the alliance tag and in folded form.
    return id && other.id ? id == other.id : rules::folded(rules::bareName(name)) == rules::folded(rules::bareName(other.name));
}

void requestSendMail(const Letter& letter, ExpiringCallback<> sent) {
    bool toAlliance = letter.receiver.sendMailType == rules::MAIL_TO_ALLIANCE;
    // If the player has replaced the receiver, the letter no longer goes to the writer of
    // `answers` and is sent as an ordinary one.
    bool isAnswer = !toAlliance && letter.answers && letter.receiver.id == letter.answers->sendId;
    if (toAlliance || isAnswer || !letter.receiver.id) return post(letter, isAnswer, std::move(sent));
    // Letters are addressed by name, which may have changed: look it up by the id.
    auto address = [letter, sent](const msg::PlayerInfo& receiver) {
        // `hasMovedAway` has already told the player. `sent` is not called, so the caller doesn't
        // take the letter for sent.
        if (hasMovedAway(receiver)) return;
        Letter addressed = letter;
        addressed.receiver.name = receiver.name();
        post(addressed, false, sent);
    };
    AllianceRequest::queryUserInfo(atAnyTime(address), letter.receiver.id, {});
}

void requestTranslateMail(const MailRef& mail, int tab, ExpiringCallback<> done) {
    // Returns true if the text needs no translation, otherwise what ChatHelper returns. The inner
    // callback copies `mail` and `done`, because it runs after this function has ended.
    auto ask = [&](const std::string& text, std::string MailBean::*translated, const char* property) {
        if (MailBean::isTranslated(text, *mail.*translated)) return true;
        return ChatHelper::requestTranslateMail(text, mail->instanceId, tab, property, [=](const std::string& translation) {
            *mail.*translated = translation;
            // Title and content are answered separately; the answer that completes the pair calls
            // `done`.
            if (mail->transComplete()) done();
        });
    };
    if (mail->transComplete()) done();
    else if (ask(mail->title, &MailBean::transferTitle, "title")) ask(mail->content, &MailBean::transferContent, "content");
}

bool isEffectiveReciver(int64_t id) { return JoinAlliHelper::isEffectiveServer(id); }

bool hasMovedAway(const msg::PlayerInfo& player) {
    // An empty answer has the id 0 and doesn't count as moved, so no dialog with a missing name
    // appears.
    bool away = player.player_id() && rules::getServerIdByUserId(player.player_id()) != UserData::getUserPosition().d();
    if (away) commonDialog2(GetLanByKey("提示"), GetLanByKey("%s已迁往其他国家,暂时无法给他写信.", player.name()));
    return away;
}

// Cuts first, so `replaceN` works on a short preview and not on the whole mail.
std::string sub(std::string_view text) { return ChatHelper::replaceN(GetSubString(text, PREVIEW_WIDTH, "...", true)); }

}  // namespace MailHelper
