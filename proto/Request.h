// A request of the game server: its number with the messages that go and come, so that a pair that does not belong together does
// not compile. Those of each subject stand in requests/, and only whoever sends or answers one includes them.
#pragma once

namespace msg {

template <class Question, class Reply>
struct Request {
    using Req = Question;
    using Resp = Reply;
    int id;
};

}  // namespace msg
