// The frame of the forge's pages. They do not stack: a page closes when it leads on, and hands the next one the way back to
// itself. Closed in any other way than by its back button, a page takes that way with it.
#pragma once

#include <functional>

#include "game/Core/Frame/CommonTopPanel.h"

class ForgeBasePanel : public CommonTopPanel {
 public:
    using WayBack = std::function<void()>;  // opens the page from which the player came

 protected:
    ForgeBasePanel(std::string name, std::string title, WayBack wayBack = {})
        : CommonTopPanel(std::move(name), std::move(title)), wayBack(std::move(wayBack)) {}

    void goBack() override;

    template <class Page, class... Args>
    void moveOn(Args&&... args) {
        close();
        UIViewLayer::open<Page>(std::forward<Args>(args)...);
    }

    const WayBack wayBack;
};
