/*
 * Looks up requests and push channels by name or id, and turns messages into text. A lookup scans
 * its table from the start and returns a pointer into it, so the caller has nothing to free.
 * `describe` prints a copy in which `blot` has masked the secrets.
 */
#include "proto/Names.h"

#include <google/protobuf/message.h>

#include <algorithm>
#include <memory>

namespace msg {

namespace {

#include "proto/Names.inc"

template <size_t count, class Test>
const Name* find(const Name (&table)[count], Test test) {
    auto found = std::find_if(table, table + count, test);
    return found == table + count ? nullptr : found;
}

void blot(google::protobuf::Message& message) {
    const auto& access = *message.GetReflection();
    std::vector<const google::protobuf::FieldDescriptor*> fields;
    // ListFields gives only the fields that are set, so MutableMessage below does not create
    // submessages that would then appear in the text.
    access.ListFields(message, &fields);
    for (const auto* field : fields) {
        bool secret = field->name().ends_with("token") || field->name().ends_with("password");
        if (field->cpp_type() == field->CPPTYPE_STRING && !field->is_repeated() && secret)
            access.SetString(&message, field, "***");
        if (field->cpp_type() != field->CPPTYPE_MESSAGE) continue;
        if (!field->is_repeated()) blot(*access.MutableMessage(&message, field));
        else
            for (int i = 0; i < access.FieldSize(message, field); ++i) blot(*access.MutableRepeatedMessage(&message, field, i));
    }
}

}  // namespace

const Name* findRequest(std::string_view name) {
    return find(requests, [name](const Name& row) { return row.name == name; });
}
const Name* findRequest(int id) {
    return find(requests, [id](const Name& row) { return row.id == id; });
}
const Name* findPush(std::string_view name) {
    return find(channels, [name](const Name& row) { return row.name == name; });
}

const Name* findPush(int id) {
    return find(channels, [id](const Name& row) { return row.id == id; });
}

std::string describe(const google::protobuf::Message& message) {
    // `New` makes an empty message of the same concrete type. The copy is needed because `blot`
    // overwrites fields, and the caller's message must keep its values.
    std::unique_ptr<google::protobuf::Message> copy(message.New());
    copy->CopyFrom(message);
    blot(*copy);
    return copy->ShortDebugString();
}

}  // namespace msg
