// Compares texts in a scenario with texts on the screen. If the game runs in another language than the scenario's, only numbers
// can be compared. Their separators are ignored, since they depend on the language.
#pragma once

#include <string>

struct Wording {
    bool translated = false;  // true if the game runs in another language than the scenario's

    bool isComparable(const std::string& text) const;
    bool areSame(const std::string& text, const std::string& wanted) const;
    bool contains(const std::string& text, const std::string& part) const;

 private:
    std::string compared(std::string text) const;
};
