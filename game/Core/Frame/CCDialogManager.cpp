/*
 * Counts, finds and closes dialogs by searching the shared list of open screens, which also holds
 * pages; no state is kept here. The newest screen is last in that list, so searches for the top
 * dialog run backwards.
 */
#include "game/Core/Frame/CCDialogManager.h"

#include <algorithm>

namespace {
bool isDialog(const Screen* screen) { return screen->kind() == Screen::Kind::dialog || screen->kind() == Screen::Kind::notice; }

// Closes dialogs, the newest first. Searches again each time, because closing one may close or open others.
void closeWhile(bool (*applies)(const Screen*)) {
    // A reference, not a copy, so that `top` sees what each close() changed. The loop can only end
    // because close() takes the screen off this list.
    auto& all = Screen::all();
    auto top = [&] { return std::find_if(all.rbegin(), all.rend(), applies); };
    while (top() != all.rend()) (*top())->close();
}
}  // namespace

size_t CCDialogManager::getDialogNum() { return size_t(std::count_if(Screen::all().begin(), Screen::all().end(), isDialog)); }
bool CCDialogManager::checkExsit(std::string_view name) { return getDialogByName(name); }

Screen* CCDialogManager::getDialogByName(std::string_view name) {
    Screen* screen = Screen::named(name);
    return screen && isDialog(screen) ? screen : nullptr;
}

void CCDialogManager::pop() {
    auto top = std::find_if(Screen::all().rbegin(), Screen::all().rend(), isDialog);
    if (top != Screen::all().rend()) (*top)->close();
}
void CCDialogManager::closeDialog(std::string_view name) {
    if (Screen* dialog = getDialogByName(name)) dialog->close();
}
void CCDialogManager::clearup() {
    // A `forced` notice stays open here, while clearupAll closes it too.
    closeWhile([](const Screen* screen) { return isDialog(screen) && !screen->isPersistent(); });
}
void CCDialogManager::clearupAll() { closeWhile(isDialog); }
