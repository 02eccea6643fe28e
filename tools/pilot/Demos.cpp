#include "tools/pilot/Demos.h"

#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"

const std::map<std::string, std::function<void()>>& demos() {
    static const std::map<std::string, std::function<void()>> all = {
        {"question", [] { commonDialog(GetLanByKey("提示"), GetLanByKey("您确认花费%d黄金立即完成么?", 500)); }},
        {"notice",
         [] {
             commonDialog2(
                 GetLanByKey("提示"),
                 GetLanByKey("接收关于建筑升级,部队生产,部队维修,城防建造,声望/联盟/VIP任务,在线奖励及科技研究的推送通知"));
         }},
        {"forced", [] { commonDialog3(GetLanByKey("提示"), GetLanByKey("您的账号在其他设备登录")); }},
    };
    return all;
}
