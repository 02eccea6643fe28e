/*
 * Rewrites serialized messages through reflection, so that one routine serves all message types.
 * `inHabit` parses the bytes as the named type, `rewrite` walks through the records recursively
 * and changes them according to the habit, and the result is serialized again.
 */
#include "server/Habits.h"

#include <google/protobuf/message.h>
#include <google/protobuf/text_format.h>

#include <map>
#include <memory>
#include <stdexcept>
#include <vector>

using google::protobuf::FieldDescriptor, google::protobuf::Message;

namespace server {

namespace {

// Compares the printed value, which covers all number types and bools at once. Strings are printed
// in quotes and enums by name, so they do not count as zero. The index -1 stands for a field that
// is not repeated.
bool isZero(const Message& message, const FieldDescriptor* field) {
    std::string value;
    google::protobuf::TextFormat::PrintFieldValueToString(message, field, -1, &value);
    return value == "0" || value == "false";
}

// Whether a missing field means something else than 0.
bool hasMeaningfulPresence(const FieldDescriptor* field) { return field->name() == "fresh_state" || field->has_default_value(); }

// Sets only single values that are missing. Records and lists are left as they are, so no empty
// records appear.
void complete(Message& message) {
    const auto& kind = *message.GetDescriptor();
    for (int i = 0; i < kind.field_count(); ++i) {
        const auto* field = kind.field(i);
        bool isValue =
            !field->is_repeated() && field->cpp_type() != FieldDescriptor::CPPTYPE_MESSAGE && !hasMeaningfulPresence(field);
        if (!isValue || message.GetReflection()->HasField(message, field)) continue;
        // Text format takes 0 for numbers, for false and for an enum's value by number; only
        // strings and bytes need another literal.
        const char* nothing = field->cpp_type() == FieldDescriptor::CPPTYPE_STRING ? ": ''" : ": 0";
        google::protobuf::TextFormat::MergeFromString(field->name() + nothing, &message);
    }
}

void rewrite(Message& message, Habit habit) {
    // Must come before `ListFields`, which lists only what is set. The recursion then completes
    // the records inside, each at its own turn.
    if (habit == Habit::full) complete(message);
    const auto& access = *message.GetReflection();
    std::vector<const FieldDescriptor*> fields;
    access.ListFields(message, &fields);
    for (const auto* field : fields) {
        bool isRecord = field->cpp_type() == FieldDescriptor::CPPTYPE_MESSAGE;
        if (field->is_repeated() && isRecord) {
            int count = access.FieldSize(message, field);
            for (int i = 0; i < count; ++i) rewrite(*access.MutableRepeatedMessage(&message, field, i), habit);
            // Swaps pairs from both ends: of 5 records, 0 and 4, then 1 and 3, while the middle
            // one stays. Going beyond half would restore the old order. Lists of plain values are
            // not turned.
            for (int i = 0; habit == Habit::turned && i < count / 2; ++i) access.SwapElements(&message, field, i, count - 1 - i);
        } else if (isRecord) {
            rewrite(*access.MutableMessage(&message, field), habit);
        } else if (habit == Habit::bare && !field->is_repeated() && isZero(message, field) && !hasMeaningfulPresence(field)) {
            // `fields` is a separate list of descriptors, so clearing a field does not disturb the
            // loop.
            access.ClearField(&message, field);
        }
    }
}

}  // namespace

Habit habitNamed(const std::string& name) {
    static const std::map<std::string, Habit> names{{"own", Habit::own},
                                                    {"newsFirst", Habit::newsFirst},
                                                    {"turned", Habit::turned},
                                                    {"bare", Habit::bare},
                                                    {"full", Habit::full}};
    auto found = names.find(name);
    if (found == names.end()) throw std::runtime_error("no server has the habit " + name);
    return found->second;
}

std::string inHabit(Habit habit, const char* type, std::string message) {
    // `newsFirst` concerns the order between messages, not their contents.
    if (habit == Habit::own || habit == Habit::newsFirst) return message;
    using namespace google::protobuf;
    const Descriptor* kind = DescriptorPool::generated_pool()->FindMessageTypeByName(type);
    std::unique_ptr<Message> said(MessageFactory::generated_factory()->GetPrototype(kind)->New());
    // Bytes that do not parse as this type are passed on unchanged.
    if (!said->ParseFromString(message)) return message;
    rewrite(*said, habit);
    return said->SerializeAsString();
}

}  // namespace server
