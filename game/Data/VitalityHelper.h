// Restores the commander's energy over time.
#pragma once

namespace VitalityHelper {

void start();         // call it after every full load
double getPercent();  // 0 to 1
bool isPassFull();

}  // namespace VitalityHelper
