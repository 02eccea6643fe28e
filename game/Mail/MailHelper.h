// The player's mails, as far as they have been fetched: four tabs, each sorted by falling ids, and the server's number of unread
// mails in each. All requests about mails are sent here.
#pragma once

#include <deque>

#include "game/Core/Expiring.h"
#include "game/Core/Hook.h"
#include "game/Mail/MailBean.h"

namespace msg {
class PlayerInfo;
}

namespace MailHelper {

using Ids = std::vector<int64_t>;

const std::deque<MailRef>& getMailBeans(int tab);
MailRef getMailBean(int tab, int64_t instanceId);
int getUnReadNum(int tab = 0);  // 0: of all tabs
bool isReplied(const MailBean& mail);

// Fetches mails that are newer or older than all known ones of the tab. `done` runs after each page of mails. After a
// failure, `done` runs, then `failed`.
void requestGetMails(int tab, rules::MailPage page, ExpiringCallback<> done, ExpiringCallback<int> failed = {});

// `done` runs after success and gets the ids of the mails that have left the tab.
void requestDeleteMails(int tab, const Ids& ids, ExpiringCallback<const Ids&> done);
void requestMarkMails(int tab, const Ids& ids, ExpiringCallback<const Ids&> done);  // moves them to "collected"
void requestMarkReadMails(int tab, const Ids& ids, ExpiringCallback<> done);

// The receiver of a letter. A player with an id gets the letter even after taking another name.
struct Receiver {
    int sendMailType = rules::MAIL_TO_PLAYER;
    std::string name{};
    int64_t id = 0;  // 0 if the player has typed the name
    bool isSame(const Receiver& other) const;
};
struct Letter {
    Receiver receiver{};
    std::string title{}, content{};
    MailRef answers{};  // the mail that this letter answers; quoted if the letter goes to its writer
};
void requestSendMail(const Letter& letter, ExpiringCallback<> sent);

// Requests the missing parts of a letter's translation. `done` runs when title and content are both translated.
void requestTranslateMail(const MailRef& mail, int tab, ExpiringCallback<> done);

// Whether the player or alliance with this id is in the player's kingdom, so that mail can be sent. If not, shows a notice.
bool isEffectiveReciver(int64_t id);
// Whether this player is in another kingdom, which only answers to a letter can reach. If so, a notice says so.
bool hasMovedAway(const msg::PlayerInfo& player);

std::string sub(std::string_view text);  // the beginning of a text, on one line

inline Hook<void()> countChanged, answered;

}  // namespace MailHelper
