// Keeps the state of the world in one file, as a row of changes. A change counts once it stands there whole: whenever the server
// is killed, the next run finds everything up to the last whole change, and nothing of the one that was being written.
// A single damaged byte is found and put right by the sum of its change. What cannot be read is reported, and the file kept aside
// as it was.
#pragma once

#include <functional>
#include <string>

#include "state.pb.h"

namespace server {

class Journal {
 public:
    explicit Journal(const std::string& folder);
    ~Journal();

    void read(const std::function<void(const state::Change&)>& apply);  // all changes, the oldest first
    void write(const state::Change& change);
    bool isLong() const { return size > 4 * start + (16 << 20); }  // most of it has been overtaken
    void restart(const state::Change& everything);                 // with this instead of all that came before

 private:
    void open();
    void replace(std::string_view bytes);
    std::string path;
    int file = -1;
    size_t size = 0, start = 0;
};

}  // namespace server
