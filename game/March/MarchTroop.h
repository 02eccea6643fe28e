// A march: the server's record, the remaining time, and what leaves the city or comes home with it. MarchTroopManager owns all
// marches.
#pragma once

#include <memory>
#include <optional>

#include "proto/march.pb.h"
#include "rules/Jobs.h"
#include "rules/MarchKinds.h"

class MarchFigure;

// Identifies a march, as ids are unique only among the marches of one owner. A fight has the id of the march that fought, but a
// type of its own.
struct MarchKey {
    int64_t userId, marchId;
    int marchType;
    auto operator<=>(const MarchKey&) const = default;
};
inline MarchKey keyOf(const msg::MarchInfo& record) { return {record.user_id(), record.march_id(), record.march_type()}; }

class MarchTroop {
 public:
    explicit MarchTroop(const msg::MarchInfo& record);
    ~MarchTroop();

    const msg::MarchInfo& info() const { return record; }
    MarchKey key() const { return keyOf(record); }
    int64_t marchId() const { return record.march_id(); }
    int marchType() const { return record.march_type(); }
    int area() const { return record.src().d(); }
    const msg::Point& getSrc() const { return record.src(); }
    const msg::Point& getDest() const { return isWalking() ? record.dest() : record.src(); }  // its own tile if it is not moving

    bool isMine() const;
    bool isBack() const { return record.is_back(); }
    bool isWalking() const { return rules::isWalking(marchType()); }
    bool isEncampRally() const { return marchType() == rules::MARCH_ENCAMP_RALLY; }
    bool isInitiator() const;  // whether the player leads the rally of this march
    std::string getTitle() const;
    std::string getOwnerName() const;  // "(TAG)Name"

    std::optional<rules::TimeLeft> getLeftTime() const;  // none for a march that stays for an unknown time
    bool isValid() const;                                // false once its time is over
    int64_t getTroopNumber() const;

    // Whether the player can recall or speed up the march, if it is their own.
    bool canRecall() const;
    bool canSpeedUp() const;

    // --- updates from the server
    void reset(const msg::MarchInfo& newer);  // replaces the fields that `newer` has
    void speedUpTime(int64_t speedUp, double multiply, int64_t startTime);
    void inceaseTroopNum(int troopType, int64_t by);
    void setKingdomTitleId(int id);
    void setAlliance(const msg::UserAllianceInfo& alliance);  // call it when the owner may have changed alliances

    // Deducts what leaves the city with this leg, and adds what comes home at its end.
    void depart() const;
    void arrive() const;

    // --- on the map
    void start();  // draws it, unless it is drawn already or its area is not shown
    void stop();
    void redraw();
    MarchFigure* figure() const { return drawn.get(); }
    void setupCamera() const;  // shows the map at the place where the march is now

 private:
    void syncResData(int sign) const;

    msg::MarchInfo record;
    std::unique_ptr<MarchFigure> drawn;
};
