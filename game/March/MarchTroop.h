// One leg of a march that the client knows, the player's own or one in sight: the server's record, the time that is left of it,
// and what it takes out of the city or brings home. The march manager owns all of them; a screen keeps the key and looks it up
// again.
#pragma once

#include <memory>
#include <optional>

#include "proto/march.pb.h"
#include "rules/Jobs.h"
#include "rules/MarchKinds.h"

class MarchFigure;

// Ids are unique among the marches of one owner only. A fight has the id of the march that fought, and a kind of its own.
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
    const msg::Point& getDest() const { return isWalking() ? record.dest() : record.src(); }  // of a camp: its tile

    bool isMine() const;
    bool isBack() const { return record.is_back(); }
    bool isWalking() const { return rules::isWalking(marchType()); }
    bool isEncampRally() const { return marchType() == rules::MARCH_ENCAMP_RALLY; }
    bool isInitiator() const;          // the player leads the rally that it belongs to
    std::string getTitle() const;      // what it does
    std::string getOwnerName() const;  // "(TAG)Name"

    std::optional<rules::TimeLeft> getLeftTime() const;  // none for what stays until it is called home
    bool isValid() const;                                // its time is not up
    int64_t getTroopNumber() const;

    // What the player may do with a march of his, from the lists.
    bool canRecall() const;
    bool canSpeedUp() const;

    // --- news of it
    void reset(const msg::MarchInfo& newer);  // what that does not tell stays as it is
    void speedUpTime(int64_t speedUp, double multiply, int64_t startTime);
    void inceaseTroopNum(int troopType, int64_t by);
    void setKingdomTitleId(int id);
    void setAlliance(const msg::UserAllianceInfo& alliance);  // its owner has changed sides

    // Books what leaves the city with this leg, and what comes home with its end.
    void depart() const;
    void arrive() const;

    // --- on the map
    void start();  // draws it, unless it is drawn already or its area is not shown
    void stop();
    void redraw();
    MarchFigure* figure() const { return drawn.get(); }
    void setupCamera() const;  // takes the view to where it is

 private:
    void syncResData(int sign) const;

    msg::MarchInfo record;
    std::unique_ptr<MarchFigure> drawn;
};
