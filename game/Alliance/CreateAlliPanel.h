// The form for an alliance's name, tag, logo, colour and language. It founds an alliance or, as a page of the alliance window,
// changes the player's own for the price of an item.
#pragma once

#include <optional>

#include "game/Alliance/AlliancePanelController.h"
#include "game/Rename/NameField.h"

class CreateAlliPanel : public Screen {
 public:
    explicit CreateAlliPanel(AlliancePanelController* window = nullptr) : Screen("CreateAlliPanel"), window(window) {}

 private:
    void setup() override;
    void setupNames();
    void setupPickers();
    void refresh() override;
    void found();
    void change();
    void checkNames();

    AlliancePanelController* window;  // nullptr when founding an alliance
    std::optional<NameField> nameField, tagField;
    int bg = 0, icon = 0, colorId = 0;
    std::string language;
};
