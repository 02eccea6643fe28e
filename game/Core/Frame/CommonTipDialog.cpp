#include "game/Core/Frame/CommonTipDialog.h"

#include <algorithm>

#include "game/Core/Frame/UIViewLayer.h"

namespace {
struct Look {
    const char *name, *layout;
} looks[] = {{"CommonTipDialog2", "commonTipPanel2.lyt"},
             {"CommonTipDialog3", "commonTipPanel5.lyt"},
             {"CommonTipDialog4", "commonTipPanel7.lyt"}};
}  // namespace

CommonTipDialog::CommonTipDialog(CommonDialog::Content content) : Dialog(looks[content.kind].name), content(std::move(content)) {}

void CommonTipDialog::start() {
    CommonDialog::show = [](CommonDialog::Content content) {
        // Whether a persistent dialog shows this text already. Then it is not shown again.
        auto showsText = [&content](const Screen* screen) {
            auto* other = dynamic_cast<const CommonTipDialog*>(screen);
            return other && other->isPersistent() && other->content.text == content.text;
        };
        if (std::ranges::none_of(Screen::all(), showsText)) UIViewLayer::open<CommonTipDialog>(std::move(content));
    };
}

void CommonTipDialog::setup() {
    load(looks[content.kind].layout);
    node<engine::Label>("tipTitleLabel").setText(content.title);
    auto& text = node<engine::Label>("commonTipLabel");
    text.setText(content.text);
    constexpr float most = 900;  // points of text, so that the buttons fit on every screen
    if (text.size().h > most) text.setMaxSize({text.size().w, most});
    if (content.kind == CommonDialog::Content::question) {
        answer("detailsBtn", content.onConfirm, content.buttons.confirm);
        answer("racallBtn", content.onCancel, content.buttons.cancel);
        closeWith(content.onConfirm);
    } else {
        answer("okBtn", content.onConfirm);
        closeWith(content.onCancel);  // a notice has no cancel button: `onCancel` only tells when to close
    }
}

void CommonTipDialog::answer(std::string_view button, ExpiringCallback<> action, const std::string& words) {
    auto& pressed = node<engine::Button>(button);
    if (!words.empty()) pressed.setText(words);
    pressed.onClick(whileOpen([this, action = std::move(action)] {
        close();
        action();
    }));
}
