// The repeated part of a message, for headers that only declare its type.
#pragma once

namespace google::protobuf {
template <typename Element>
class RepeatedPtrField;
}

namespace msg {
template <class Message>
using Rows = google::protobuf::RepeatedPtrField<Message>;
}
