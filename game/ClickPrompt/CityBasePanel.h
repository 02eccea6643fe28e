// The dialog of a city on the map: its owner, and what the player can do for or against it.
#pragma once

#include "game/ClickPrompt/MapPrompt.h"
#include "proto/player.pb.h"

class CityBasePanel : public MapPrompt {
 public:
    explicit CityBasePanel(const msg::PlayerInfo& city) : MapPrompt("CityBasePanel", city.position()), city(city) {}

 private:
    void setup() override;
    void refresh() override;
    void listen();
    void renew(msg::PlayerInfo newest);
    void setPlayerInfo();
    void offerAgainst(std::string_view button, const char* deed, const char* warning, bool (*may)(const msg::PlayerInfo&),
                      void (*go)(const msg::PlayerInfo&));

    msg::PlayerInfo city;
};
