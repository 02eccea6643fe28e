// The form for what an alliance is known by: name, tag, logo, colour and language. It founds one, or, as a page of the alliance
// window, changes the player's own for the price of an item.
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

    AlliancePanelController* window;  // none while founding
    std::optional<NameField> nameField, tagField;
    int bg = 0, icon = 0, colorId = 0;
    std::string language;
};
