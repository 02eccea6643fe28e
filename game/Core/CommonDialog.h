// Question and notice dialogs, for every screen and service:
//
//     commonDialog(GetLanByKey("提示"), text, whileOpen([this] { leave(); }));
//
// The dialog closes before the callback of a button runs, so that this can open another one. A question also closes by itself
// when `onConfirm` is no longer valid; see Expiring.h.
#pragma once

#include <string>

#include "game/Core/Expiring.h"
#include "game/Core/Hook.h"

struct DialogButtons {
    std::string confirm{}, cancel{};  // captions in place of the usual ones
};

void commonDialog(std::string title, std::string text, ExpiringCallback<> onConfirm, ExpiringCallback<> onCancel = {},
                  DialogButtons buttons = {});
void commonDialog2(std::string title, std::string text, ExpiringCallback<> onClose = {});  // a notice with an OK button
void passingNotice(std::string title, std::string text, ExpiringCallback<> matter);        // closes when `matter` is invalid
void commonDialog3(std::string title, std::string text, ExpiringCallback<> onOk = {});     // a persistent notice; see Screen.h

// Returns `refused`. If it is true, first shows a notice with the reason; `why` is a text key.
bool refuseIf(bool refused, const char* why);

// The functions above call `show`, which the screens set.
namespace CommonDialog {
struct Content {
    enum Kind { question, notice, forced } kind;
    std::string title, text;
    ExpiringCallback<> onConfirm, onCancel;
    DialogButtons buttons;
};
inline Hook<void(Content)> show;
}  // namespace CommonDialog
