// Requests and channels by name, for log lines and for orders that a person writes.
#pragma once

#include <string>
#include <string_view>

namespace google::protobuf {
class Message;
}

namespace msg {

struct Name {
    const char* name;
    int id;
    const char* message;  // what goes over the line under this name
    const char* answer;   // ... and comes back, if it is a request
};

const Name* findRequest(std::string_view name);  // nullptr for an unknown one
const Name* findRequest(int id);
const Name* findPush(std::string_view name);
const Name* findPush(int id);

// A message on one line, with its secrets blotted out.
std::string describe(const google::protobuf::Message& message);

}  // namespace msg
