// The player's mail, as far as it has been fetched: four tabs, each newest first, with the number of unread mails that the
// server has in each. It asks the server and books the answers; the mailbox only shows them.
#pragma once

#include <deque>
#include <functional>

#include "game/Core/Hook.h"
#include "game/Mail/MailBean.h"

namespace msg {
class PlayerInfo;
}

namespace MailHelper {

using Ids = std::vector<int64_t>;

const std::deque<MailRef>& getMailBeans(int tab);
MailRef getMailBean(int tab, int64_t instanceId);
int getUnReadNum(int tab = 0);  // of all tabs without one
bool isReplied(const MailBean& mail);

// Fetches what is newer or older than all that the tab holds. `done` runs after a refusal too, and then `failed`.
void requestGetMails(int tab, rules::MailPage page, std::function<void()> done, std::function<void(int result)> failed = {});

// `done` runs when the server has agreed, and hears which of the mails have left the tab.
void requestDeleteMails(int tab, const Ids& ids, std::function<void(const Ids& gone)> done);
void requestMarkMails(int tab, const Ids& ids, std::function<void(const Ids& gone)> done);  // moves them to the collected ones
void requestMarkReadMails(int tab, const Ids& ids, std::function<void()> done);             // nothing happens if all are read

// Who is known by his id gets a letter under any name that he has taken since.
struct Receiver {
    int sendMailType = rules::MAIL_TO_PLAYER;
    std::string name{};
    int64_t id = 0;  // 0 where somebody has typed the name
    bool isSame(const Receiver& other) const;
};
struct Letter {
    Receiver receiver{};
    std::string title{}, content{};
    MailRef answers{};  // it is quoted, if the letter goes to its writer
};
void requestSendMail(const Letter& letter, std::function<void()> sent);

// Asks for what is still missing of a letter's translation; `done` runs when all of it is there.
void requestTranslateMail(const MailRef& mail, int tab, std::function<void()> done);

// Whether mail may go to the player or alliance with this id; if not, the player is told.
bool isEffectiveReciver(int64_t id);
bool hasMovedAway(const msg::PlayerInfo& player);  // and says so: only answers follow him into another kingdom

std::string sub(std::string_view text);  // its beginning, on one line

inline Hook<void()> countChanged, answered;

}  // namespace MailHelper
