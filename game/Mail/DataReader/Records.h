// The records that make up the body of a mail. Each becomes one cell, and its texts are ready to be shown. In records of two
// sides of a battle, the attacker comes first.
#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <variant>
#include <vector>

struct TextRecord {
    enum class Note { none, toAlliance, quoted };
    std::string sender, content;
    int64_t sendId = 0;  // 0: no player
    int heroId = 0;
    bool needTrans = false;
    Note note = Note::none;
};

struct ListRecord {
    struct Row {
        std::string icon, name, num;
        int64_t playerId = 0;  // the row shows this player's portrait, with `iconId`, instead of `icon`
        int iconId = 0;
    };
    std::string title1, title2;
    std::vector<Row> items{};  // from bottom to top
};

struct BattlePlayer {
    enum class Outcome { none, won, lost };
    std::string titleName, name, coord, lostPower;
    int64_t playerId = 0;
    int iconId = 0;
    Outcome outcome = Outcome::none;
};
using BattlePlayerRecord = std::array<BattlePlayer, 2>;

struct LoseTroopRecord {
    std::array<std::string, 2> lose;
};

struct BattleSide {
    bool withTraps = false;  // the side has traps and fought at home
    std::string troops, wounded, killed, survived;
    std::string traps, trapsDestroyed, trapsSurvived;
    std::string commanderName, heroLevel, addExp;
};
using BattleDetailsRecord = std::array<BattleSide, 2>;

struct RebelBattleRecord {
    std::string name, lostPower, totalNum, killedNum, survivedNum, commanderName, commanderLv, addExp;
};

using MailRecord =
    std::variant<TextRecord, ListRecord, BattlePlayerRecord, LoseTroopRecord, BattleDetailsRecord, RebelBattleRecord>;
