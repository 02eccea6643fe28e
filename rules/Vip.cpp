#include "rules/Vip.h"

#include "rules/Constants.h"

namespace rules {

void VipLevel::read(Row& row) {
    row("vipPoints", vipPoints);
    for (const VipBenefit& benefit : vipBenefits)
        if (row.has(benefit.column)) row(benefit.column, benefits[benefit.column]);
}

double VipLevel::amount(std::string_view column) const {
    auto found = benefits.find(column);
    return found == benefits.end() ? 0 : buffAmount(found->second);
}

int64_t getFreeSpeedUpTime(const VipLevel* level) {
    return level ? int64_t(level->amount("freeSpeedUp")) : constant(Constant::freeSpeedUpWithoutVip);
}

}  // namespace rules
