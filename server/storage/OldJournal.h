// Reads the world of an earlier server, which kept it as a row of changes, for the one time that it is taken over. A change that
// is damaged is left out, and so is whoever had gone on in another kingdom and is still there because his leaving was lost.
#pragma once

#include "server/storage/RowFile.h"

namespace server {

std::vector<Row> readJournal(const std::string& path);  // throws when the disk does not give it

}  // namespace server
