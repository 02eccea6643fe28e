// A request of the game server: its number with the messages that go and come, so that a pair that does not belong together does
// not compile. Those of each subject stand in requests/; what they share with others, such as a march's record, stands in this
// folder.
#pragma once

namespace msg {

template <class Question, class Reply>
struct Request {
    using Req = Question;
    using Resp = Reply;
    int id;
};

}  // namespace msg
