// Short names for repeated fields, for headers that only declare the types of messages.
#pragma once

#include <cstdint>

namespace google::protobuf {
template <typename Element>
class RepeatedField;
template <typename Element>
class RepeatedPtrField;
}

namespace msg {
template <class Message>
using Rows = google::protobuf::RepeatedPtrField<Message>;
using Ids = google::protobuf::RepeatedField<int64_t>;
}
