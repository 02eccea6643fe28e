// Questions and notices, for every screen and service:
//
//     commonDialog(GetLanByKey("提示"), text, whileOpen([this] { leave(); }));
//
// The dialog closes first; then the answer's function runs, once, and may open the next one. A question closes by itself when its
// matter has ended, so it must say for how long there is one: see Expiring.h.
#pragma once

#include <functional>
#include <string>
#include <type_traits>

#include "game/Core/Expiring.h"
#include "game/Core/Hook.h"

template <class... Args>
class Callback {
 public:
    Callback() = default;
    template <class F>
    requires(!std::is_base_of_v<Callback, F> && std::is_constructible_v<std::function<void(Args...)>, F>) Callback(F action) {
        if constexpr (requires { bool(action.isValid()); }) validity = action.isValid;
        act = std::move(action);
    }
    bool isValid() const { return !validity || validity(); }
    void operator()(Args... args) const {
        if (act) act(args...);
    }

 private:
    std::function<void(Args...)> act;
    std::function<bool()> validity;
};
using DialogCallback = Callback<>;

// One that knows when it has become void.
template <class... Args>
struct ExpiringCallback : Callback<Args...> {
    template <class F>
    requires requires(const F& action) { bool(action.isValid()); }
    ExpiringCallback(F action) : Callback<Args...>(std::move(action)) {}
};

struct DialogButtons {
    std::string confirm{}, cancel{};  // other words than the usual ones
};

void commonDialog(std::string title, std::string text, ExpiringCallback<> onConfirm, DialogCallback onCancel = {},
                  DialogButtons buttons = {});
void commonDialog2(std::string title, std::string text, DialogCallback onClose = {});  // a notice
void passingNotice(std::string title, std::string text, ExpiringCallback<> matter);    // ... that goes when its matter ends
void commonDialog3(std::string title, std::string text, DialogCallback onOk = {});     // a step that the player cannot get around

// For a row of checks: when one is refused, a notice says why. `why` is a key.
bool refuseIf(bool refused, const char* why);

// What the screens put in; until then nothing is shown and nothing answered.
namespace CommonDialog {
struct Content {
    enum Kind { question, notice, forced } kind;
    std::string title, text;
    DialogCallback onConfirm, onCancel;
    DialogButtons buttons;
};
inline Hook<void(Content)> show;
}  // namespace CommonDialog
