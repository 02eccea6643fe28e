// Brings the commander's energy back as time goes by.
#pragma once

namespace VitalityHelper {

void start();         // after every full load
double getPercent();  // 0 to 1
bool isPassFull();

}  // namespace VitalityHelper
