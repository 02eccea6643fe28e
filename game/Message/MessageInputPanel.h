// The page to write a post on a board. It closes when the server has accepted the post.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Message/MessageHelper.h"

class MessageInputPanel : public CommonTopPanel {
 public:
    // `answered`: the player whom a reply answers. The reply goes to that player's own board, not to the board with the original
    // post.
    explicit MessageInputPanel(Board board, std::function<void(const Post&)> posted = {}, std::string answered = {});

 private:
    void setup() override;
    void send(const std::string& text);
    static void closeAll(Board board, const std::string& text);

    Board board;
    std::function<void(const Post&)> posted;
    std::string answered;
};
