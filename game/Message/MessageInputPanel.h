// Writes one post for a board, and closes when the server has taken it.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Message/MessageHelper.h"

class MessageInputPanel : public CommonTopPanel {
 public:
    // A reply stands on the board of whom it answers, not on the one where he has written.
    explicit MessageInputPanel(Board board, std::function<void(const Post&)> posted = {}, std::string answered = {});

 private:
    void setup() override;
    void send(const std::string& text);
    static void closeAll(Board board, const std::string& text);

    Board board;
    std::function<void(const Post&)> posted;
    std::string answered;
};
