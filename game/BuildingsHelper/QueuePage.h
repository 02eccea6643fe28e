// The base of the pages of buildings with timed jobs. While a job runs, a board above the content shows the time left, and
// buttons to shorten the job and to cancel it. The layout includes queuePage.lyt.
#pragma once

#include "game/Core/Frame/Screen.h"

class QueuePage : public Screen {
 protected:
    // `job` is one of rules::BlockStateConfig.
    QueuePage(std::string name, int posId, int job);
    void loadPage(std::string_view layout);

    void refresh() override;
    virtual std::string jobText() const = 0;
    virtual void cancel() = 0;  // asks the player first, by `askToCancel`
    void askToCancel(const std::string& title, const std::string& question, std::function<void()> send);

    const int kind, level;  // of the building

 private:
    const int job;
};
