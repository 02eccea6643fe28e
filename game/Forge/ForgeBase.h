// The base of the forge's pages. They do not stack: `moveOn` closes a page and opens the next one, which may get a function that
// leads back. Only `goBack` calls that function.
#pragma once

#include <functional>

#include "game/Core/Frame/CommonTopPanel.h"

class ForgeBasePanel : public CommonTopPanel {
 public:
    using WayBack = std::function<void()>;  // opens the previous page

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
