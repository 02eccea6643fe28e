// Short names for the types of repeated fields. They need no generated header, only forward declarations of the messages.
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
