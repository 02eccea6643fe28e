// The page to write a post on a board. It closes when the server has accepted the post.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Message/MessageHelper.h"

class MessageInputPanel : public CommonTopPanel {
 public:
    using Posted = ExpiringCallback<const Post&>;
    // `answered`: for a reply, the name of the player whose board this is. The notice after sending names it.
    explicit MessageInputPanel(Board board, Posted posted = {}, std::string answered = {});

 private:
    void setup() override;
    void send(const std::string& text);
    static void closeAll(Board board, const std::string& text);

    Board board;
    const Posted posted;
    std::string answered;
};
