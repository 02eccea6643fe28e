// Numbers as the player reads them.
#pragma once

#include <string>

std::string numberAddThousandSeparator(double number);  // "1,234,567"; what is behind the point is cut off
std::string getDisplay(double amount);                  // "980", "12.4k", "5.1m", "1.0b"
std::string DecimalToPercent(double share);             // 0.155 is "15.5%"
std::string shortestNumber(double number);              // "15", "15.5", never "15.50"
