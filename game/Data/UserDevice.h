// The player as the phone knows him: the role that the store's software is told of, the tag by which notifications reach him, and
// the prices of the store.
#pragma once

#include <map>
#include <string>

#include "game/Core/Hook.h"

namespace UserData {

void initPush();  // a second later: role and tag; after every full sync
std::map<std::string, std::string> getRole();
void channelKitBindUser();  // the role alone; also when the commander rises
std::string pushTag();      // the kingdom, and the alliance in it
void setPushTag(const std::string& tag);
void leaveGame();               // the host ends play on this device
void JavaCallScriptExitGame();  // the Android host has learnt that the account is in use elsewhere

// --- the channel: the store that this copy of the game comes from
const std::string& getPackageName();
std::string changePackageName(const std::string& className = "");  // as the host names its classes: a/b/c/Class
const std::string& getLoginParamSDK();
const std::string& getPushPlatform();
int getChannelId();
const std::string& getProductTable();

// --- prices
void getProduct();                                                       // asks the store
void setProductPrice(const std::map<std::string, std::string>& prices);  // its answer, by product id
std::string getProductInfoPrice(double price);  // as the store writes the price of a table; the table's own without an answer
inline Hook<void()> updatePrice;                // of an open offer: the store has answered

}  // namespace UserData
