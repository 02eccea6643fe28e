#include "game/Core/SystemDialog.h"

#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "platform/Host.h"

void systemDialog(const std::string& message) {
    namespace Host = platform::Host;
    std::string title = GetLanByKey("提示");
    if (Host::kind() == Host::desktop) return commonDialog2(title, message);
    Host::call("setSystemDialog", {{"title", title}, {"message", message}, {"okButtonName", GetLanByKey("确定")}});
}
