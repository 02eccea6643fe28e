// The names and message types of requests and push channels.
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
    const char* message;  // the type of the request or the push
    const char* answer;   // the type of the answer, for requests
};

const Name* findRequest(std::string_view name);  // nullptr if unknown
const Name* findRequest(int id);
const Name* findPush(std::string_view name);
const Name* findPush(int id);

// Returns a message as one line of text, with passwords and tokens hidden.
std::string describe(const google::protobuf::Message& message);

}  // namespace msg
