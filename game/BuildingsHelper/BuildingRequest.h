// Building, upgrading and demolishing, as the pages ask for it. The server decides; its answer changes the player's data and his
// city, and closes all pages, so that he sees it happen. Each gives back the index of its request.
#pragma once

namespace Operation {

int build(int kind, int posId);
int upgrade(int posId);
int upgradeByMoney(int posId);  // at once; gold pays for the time alone
int destruct(int posId);
int stop();  // whatever is being built, raised or demolished

}  // namespace Operation
