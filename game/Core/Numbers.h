// Numbers as the player reads them, with the marks of his language: 1,234.5 is 1.234,5 in German and 1 234,5 in Russian.
#pragma once

#include <string>

std::string numberAddThousandSeparator(double number);  // "1,234,567"; what is behind the point is cut off
std::string getDisplay(double amount);                  // "980", "12.4k", "5.1m", "1.0b"
std::string DecimalToPercent(double share);             // 0.155 is "15.5%"
std::string decimalNumber(double number);               // "15", "15.5", never "15.50"
char decimalMark();

std::string shortestNumber(double number);  // like `decimalNumber`, but the same in every language: for what programs read
