// An input box for a name (nameField.lyt). When the player stops typing, it checks the name by the rules, and then asks the
// server whether the name is free. A changed name must be checked again.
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
    // `current` is accepted without a request. `changed` is called when `accepted` may have changed.
    NameField(engine::Node& field, int nameType, Wording wording, std::string current, std::function<void()> changed);

    void onConfirm(std::function<void()> listener) { confirm = std::move(listener); }  // called when Return confirms a name
    bool accepted() const { return state == State::accepted; }
    std::string name() const;
    void checkAgain();  // call it if the server has refused an accepted name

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
    std::shared_ptr<bool> question;  // the pending request; answers to any other are ignored
};
