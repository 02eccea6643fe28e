/*
 * Sends the message to the phone with a translated title and button, or opens `commonDialog2` and
 * returns early on a desktop.
 */
#include "game/Core/SystemDialog.h"

#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "platform/Phone.h"

void systemDialog(const std::string& message) {
    namespace Phone = platform::Phone;
    std::string title = GetLanByKey("提示");
    if (Phone::kind() == Phone::desktop) return commonDialog2(title, message);
    Phone::call("setSystemDialog", {{"title", title}, {"message", message}, {"okButtonName", GetLanByKey("确定")}});
}
