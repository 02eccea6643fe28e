// A request of the game server: its number with the messages that go and come, so that a pair that does not belong together does
// not compile. Those of each subject stand in requests/; what they share with others, such as a march's record, stands in this
// folder.
#pragma once

namespace msg {

// What it means to ask once more before the answer has come. The same order does not go out again.
enum class OnRepeat {
    separate,          // another order, unless it says the same on a page that waits for the answer
    duplicateIfEqual,  // the same order if it says the same
    duplicate,         // the same order, whatever it says
    refused,           // an order that is refused: one queue takes one job, and one pack is paid for at a time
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
