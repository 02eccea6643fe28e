// Questions and notices, for every screen and service:
//
//     commonDialog(GetLanByKey("提示"), text, [] { leave(); });
//
// The dialog closes first; then the answer's function runs, once, and may open the next one. Who asks something that may settle
// itself keeps what commonDialog gives back, and calls it then: it closes the question, unless that is answered.
#pragma once

#include <functional>
#include <string>

#include "game/Core/Hook.h"

using DialogAnswer = std::function<void()>;

struct DialogButtons {
    std::string confirm{}, cancel{};  // other words than the usual ones
};

DialogAnswer commonDialog(std::string title, std::string text, DialogAnswer onConfirm = {}, DialogAnswer onCancel = {},
                          DialogButtons buttons = {});
void commonDialog2(std::string title, std::string text, DialogAnswer onClose = {});  // a notice
void commonDialog3(std::string title, std::string text, DialogAnswer onOk = {});     // a step that the player cannot get around

// For a row of checks: when one is refused, a notice says why. `why` is a key.
bool refuseIf(bool refused, const char* why);

// What the screens put in; until then nothing is shown and nothing answered.
namespace CommonDialog {
struct Content {
    enum Kind { question, notice, forced } kind;
    std::string title, text;
    DialogAnswer onConfirm, onCancel;
    DialogButtons buttons;
};
inline Hook<DialogAnswer(Content)> show;  // gives back what closes it
}  // namespace CommonDialog
