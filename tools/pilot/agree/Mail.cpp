// Compares client and server: the number of unread mails in each tab.
#include "game/Core/System.h"
#include "game/Data/LoadFunction.h"
#include "game/Mail/MailHelper.h"
#include "rules/Constants.h"
#include "tools/pilot/ConsistencyCheck.h"

namespace {

double lastSync = 0;
const LoadFunction note{LoadFunction::MAIL, [](auto&) { lastSync = System::getEpochTime(); }, true};

const ConsistencyCheck unread{[](const msg::SyncDateResp& server, Differences& found) {
    // Skips the comparison if the last sync was long ago. The client deletes expired mails only at a sync, the server earlier.
    if (System::getEpochTime() - lastSync >= rules::constant(rules::Constant::mailActiveTime)) return;
    for (const auto& tab : server.mail_un_read())
        found.compare("unread mail in tab " + std::to_string(tab.tab_type() + 1), MailHelper::getUnReadNum(tab.tab_type() + 1),
                      tab.count());
}};

}  // namespace
