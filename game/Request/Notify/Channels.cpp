#include "game/Request/RequestNotifyManager.h"

void RequestNotifyManager::registerRequestNotify() {}
