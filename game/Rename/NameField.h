// A box for a name, nameField.lyt, that judges what the player has typed when he pauses: by the rules first, then by asking the
// server whether it is free. A name counts as accepted only while the box holds the very text that was checked.
#pragma once

#include <functional>
#include <map>
#include <memory>

#include "engine/Node.h"
#include "game/Core/ScheduleController.h"
#include "rules/Names.h"

class NameField {
 public:
    struct Wording {
        std::map<rules::NameFault, std::string> faults;
        std::string taken, free{};
    };
    // `current` is accepted without asking. `changed` hears when `accepted` may have.
    NameField(engine::Node& field, int nameType, Wording wording, std::string current, std::function<void()> changed);

    void onConfirm(std::function<void()> listener) { confirm = std::move(listener); }  // by Return, as soon as it is accepted
    bool accepted() const { return state == State::accepted; }
    std::string name() const;
    void checkAgain();  // the server has refused it after all

 private:
    enum class State { unchecked, refused, checking, accepted };
    void finish();
    void judge();
    void answer();
    int longest() const { return nameType == rules::AllianceAbbrName ? rules::ABBR_LENGTH : rules::LONGEST_NAME; }
    void show(State now, const std::string& tip = {});

    engine::Node& field;
    int nameType;
    Wording wording;
    std::string current;
    std::function<void()> changed, confirm;
    bool confirming = false;
    State state = State::unchecked;
    Timers pause;
    std::shared_ptr<bool> question;  // that is under way; an answer to any other is dropped
};
