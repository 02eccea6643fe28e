// The type of a request to the game server: its id, and the types of its message and its answer, so that the compiler rejects a
// wrong pair. The requests of each subject are in requests/. Messages that several files share, such as the record of a march,
// are in this folder.
#pragma once

namespace msg {

// What to do with a second request before the first is answered: send it, take it for the same one, or refuse it.
enum class OnRepeat {
    separate,          // sends it, unless it has the same content and the page waits for the answer
    duplicateIfEqual,  // takes it for the same one if it has the same content
    duplicate,         // always takes it for the same one
    refused,           // refuses it, as where a queue takes one job, or one purchase is paid for at a time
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
