// The player's record, as the server told it and as requests and jobs have changed it since.
#pragma once

#include <cstdint>

#include "rules/Resources.h"

namespace msg {
class UserInfo;
}

namespace UserData {

void syncUserInfoData(const msg::UserInfo& info);
const msg::UserInfo& info();
int64_t getUserId();
rules::Resources getResources();
void increaseResources(const rules::Resources& change);
void increasePower(int64_t change);

}  // namespace UserData
