/*
 * Packs each kind of request into one Content value and hands it to the `show` hook, so callers do
 * not depend on the screens that display it. The values are matched by position: kind, title,
 * text, onConfirm, onCancel, buttons.
 */
#include "game/Core/CommonDialog.h"
#include "game/Core/CCTranslater.h"

using CommonDialog::Content, CommonDialog::show;

void commonDialog(std::string title, std::string text, ExpiringCallback<> onConfirm, ExpiringCallback<> onCancel,
                  DialogButtons buttons) {
    show({Content::question, std::move(title), std::move(text), std::move(onConfirm), std::move(onCancel), std::move(buttons)});
}
void commonDialog2(std::string title, std::string text, ExpiringCallback<> onClose) {
    show({Content::notice, std::move(title), std::move(text), std::move(onClose), {}, {}});
}
void passingNotice(std::string title, std::string text, ExpiringCallback<> matter) {
    // `matter` goes into the place of onCancel: no button of a notice calls it, and only its
    // validity counts.
    show({Content::notice, std::move(title), std::move(text), {}, std::move(matter), {}});
}
void commonDialog3(std::string title, std::string text, ExpiringCallback<> onOk) {
    show({Content::forced, std::move(title), std::move(text), std::move(onOk), {}, {}});
}

bool refuseIf(bool refused, const char* why) {
    if (refused) commonDialog2(GetLanByKey("提示"), GetLanByKey(why));
    return refused;
}
