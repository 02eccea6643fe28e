// The type of a request to the game server: its id, and the types of its message and its answer. The requests of each subject are
// in requests/; messages that several files share, such as the record of a march, are in this folder.
#pragma once

namespace msg {

// What happens to a second request of a type while the first is pending. If merged, it is not sent. A request with the same
// content is also merged if its page waits for the answer.
enum class OnRepeat {
    separate,          // sent
    duplicateIfEqual,  // merged if its content is the same, otherwise sent
    duplicate,         // always merged
    refused,           // refused; for jobs and purchases, of which only one can run at a time
};

struct AnyRequest {
    int id;
    OnRepeat onRepeat = OnRepeat::separate;
};

template <class Question, class Reply>
struct Request : AnyRequest {
    using Req = Question;
    using Resp = Reply;
};

}  // namespace msg
