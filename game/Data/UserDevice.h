// Sends the player's role (name, level and more) and push tag to the phone, and gets the prices from the store.
#pragma once

#include <map>
#include <string>

#include "game/Core/Hook.h"

namespace UserData {

void initPush();  // sends role and tag after a second; call it after every full load
std::map<std::string, std::string> getRole();
void channelKitBindUser();  // sends the role
std::string pushTag();      // identifies kingdom and alliance
void setPushTag(const std::string& tag);
void leaveGame();               // leads back to the login, on a phone by ending the app
void JavaCallScriptExitGame();  // ends the game when the Android app asks for that

// --- the channel: the store from which this copy of the game comes
const std::string& getPackageName();
std::string changePackageName(const std::string& className = "");  // as a path, such as a/b/c/Class
const std::string& getLoginParamSDK();
const std::string& getPushPlatform();
int getChannelId();
const std::string& getProductTable();

// --- prices
void getProduct();                                                       // requests the prices from the store
void setProductPrice(const std::map<std::string, std::string>& prices);  // the store's answer, by product id
// The store's text for a price in the tables; without one, the price in the tables' currency.
std::string getProductInfoPrice(double price);
inline Hook<void()> updatePrice;  // updates an open offer after the store's answer

}  // namespace UserData
