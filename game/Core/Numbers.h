// Formats numbers for the player, with the separators of the chosen language: 1,234.5 is 1.234,5 in German and 1 234,5 in
// Russian.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

std::string numberAddThousandSeparator(double number);  // "1,234,567"; a fraction is cut off
std::string getDisplay(double amount);                  // "980", "12.4k", "5.1m", "1.0b"
std::string DecimalToPercent(double share);             // 0.155 is "15.5%"
std::string decimalNumber(double number);               // "15", "15.5", never "15.50"

// Write levels and amounts with these functions: `tools/texts check` finds texts and code that write them in another way.
std::string levelText(int64_t level);                                     // "Lv. 5"
std::string leveled(std::string_view name, int64_t level);                // "Farm Lv. 5"
std::string countText(double count);                                      // "× 1,200"
std::string counted(std::string_view name, double count);                 // "Light Tank × 1,200"
std::string gained(double amount);                                        // "+1,200"
std::string captioned(std::string_view caption, std::string_view value);  // "Amount: 5"
void addToList(std::string& list, std::string_view thing);                // appends `thing`: "Wood × 5, Oil × 2"

std::string shortestNumber(double number);  // "1234.5" in every language
