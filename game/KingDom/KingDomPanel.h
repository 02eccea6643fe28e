// Two pages of a kingdom's headquarters. Both show the king and what the player can do, and a list below.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "rules/WorldMap.h"

namespace msg {
class PlayerInfo;
}

class HeadquartersPage : public CommonTopPanel {
 protected:
    HeadquartersPage(std::string name, std::string title, rules::Place dest)
        : CommonTopPanel(std::move(name), std::move(title)), dest(dest) {}
    void setup() override;
    void refresh() override;
    void closed() override;
    virtual void help() = 0;

    const rules::Place dest;

 private:
    void showKing(const msg::PlayerInfo& king);
    int64_t kingId = 0;
    bool switchedMusic = false;
};

// The page for all players: the titles and their holders.
class KingDomPanel : public HeadquartersPage {
 public:
    explicit KingDomPanel(rules::Place dest);

 private:
    void setup() override;
    void refresh() override;
    void help() override;
};

// The king's page: the menu for titles, gifts and taxes.
class KingDomManagerPanel : public HeadquartersPage {
 public:
    explicit KingDomManagerPanel(rules::Place dest);

 private:
    void setup() override;
    void help() override;
};
