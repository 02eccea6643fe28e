// Tells which log belongs to which file, since SQLite plays any log that lies beside a file into it.
//
// The head of each file bears a mark, a number by chance. A log begins with the mark of the file that it goes on from, and gives
// it another one, which the file bears as soon as the log has been brought into it.
#pragma once

#include <cstdint>
#include <string>

namespace server {

struct Marks {
    uint32_t before = 0, now = 0;  // 0: of an earlier server, which set none
};

uint32_t newMark();
uint32_t markOf(const std::string& file);
void setMark(const std::string& file, uint32_t mark);  // of one that nobody has opened
bool goesOnFrom(const std::string& log, uint32_t mark);

}  // namespace server
