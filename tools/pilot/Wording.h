// Compares texts of a scenario with those on the screen. If the scenario is played in another language than its own, only numbers
// can be compared, without their separators.
#pragma once

#include <string>

struct Wording {
    bool translated = false;

    bool isComparable(const std::string& text) const;
    bool areSame(const std::string& text, const std::string& wanted) const;
    bool contains(const std::string& text, const std::string& part) const;

 private:
    std::string compared(std::string text) const;
};
