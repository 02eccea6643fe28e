// What a building shows whose work takes its time: while its job runs, a board with the time left, the way to shorten it and the
// way to give it up stands above the page's own content. The layout uses queuePage.lyt.
#pragma once

#include "game/Core/Frame/Screen.h"

class QueuePage : public Screen {
 protected:
    // `job` is one of rules::BlockStateConfig.
    QueuePage(std::string name, int posId, int job);
    void loadPage(std::string_view layout);

    void refresh() override;
    virtual std::string jobText() const = 0;
    virtual void cancel() = 0;  // asks first, by `askToCancel`
    void askToCancel(const std::string& title, const std::string& question, std::function<void()> send);

    const int kind, level;  // of the building

 private:
    const int job;
};
