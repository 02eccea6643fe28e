/*
 * Judges the typed name in steps and keeps the result in `state`, which show() sets. Typing,
 * leaving the box, a retry and checkAgain() all lead to judge(), which tries the old name, then
 * the rules, then a request. show() drops the pending request at each change, updates icons and
 * tips, and tells the listener. Return sets `confirming`, and answer() acts on it once no request
 * is pending.
 */
#include "game/Rename/NameField.h"

#include "game/Common/LetterCount.h"
#include "game/Core/CCTranslater.h"
#include "game/Request/RequestHelper.h"
#include "proto/common.pb.h"
#include "proto/requests/Profile.h"

using engine::EditBox, engine::Label;

constexpr double PAUSE = 1;     // seconds without typing until the name is checked
constexpr double NEXT_TRY = 3;  // seconds until another attempt, if there is no connection

NameField::NameField(engine::Node& field, int nameType, Wording wording, std::string current, std::function<void()> changed)
    : field(field), nameType(nameType), wording(std::move(wording)), current(std::move(current)) {
    auto& box = field.get<EditBox>("box");
    box.setText(this->current);
    countLetters(box, field.get<Label>("countLabel"), longest(), [this] {
        show(State::unchecked);
        // Each change restarts the wait: with changes at 0, 0.4 and 0.9 seconds, the name is
        // judged at 1.9.
        pause.clear();
        if (!name().empty()) pause.once(PAUSE, [this] { judge(); });
    });
    box.onEnd([this](const std::string&) { finish(); });
    box.onDone([this] {
        confirming = true;
        if (state != State::checking) answer();
    });
    show(this->current.empty() ? State::unchecked : State::accepted);
    // Set last, so that the show() above doesn't call it: RenamePanel's listener reads its
    // optional field, which is still empty while emplace() runs this constructor.
    this->changed = std::move(changed);
}

std::string NameField::name() const { return rules::trimmed(field.get<EditBox>("box").text()); }

// Called when the player leaves the box: trims the text, or restores the old name if the box is empty.
void NameField::finish() {
    if (!field.inScene()) return;
    field.get<EditBox>("box").setText(name().empty() ? current : name());
    showLetterCount(field.get<Label>("countLabel"), name(), longest());
    judge();
}

void NameField::checkAgain() {
    // Needed first, because judge() returns at once for an accepted name.
    show(State::unchecked);
    judge();
}

void NameField::judge() {
    pause.clear();
    if (state == State::checking || accepted()) return;
    if (!current.empty() && name() == current) return show(State::accepted);
    if (auto fault = rules::judgeName(name(), nameType); fault != rules::NameFault::none)
        return show(State::refused, wording.faults.at(fault));

    // Must come before the new question, since show() resets `question` and would drop it at once.
    show(State::checking);
    question = std::make_shared<bool>();
    // The weak pointer expires when show() resets the question or the field is destroyed, so a
    // late answer doesn't touch `this`.
    auto isAwaited = [asked = std::weak_ptr(question)] { return !asked.expired(); };
    Expiring answered(isAwaited, [this](int result) {
        if (!RequestHelper::isNoConnection(result))
            return result ? show(State::refused, wording.taken) : show(State::accepted, wording.free);
        // Without a connection nothing is known about the name, so it stays unchecked. This also
        // uses up a waiting Return: the retry won't confirm by itself.
        show(State::unchecked, GetLanByKey("连接服务器失败"));
        pause.once(NEXT_TRY, [this] { judge(); });
    });
    auto isHandled = [answered](int result) {
        answered(result);
        return true;
    };
    msg::QueryNameValidReq req;
    req.set_name(name());
    req.set_name_type(nameType);
    RequestHelper::sendRequestPurely(msg::REQUEST_QUERY_NAME_VALID, req,
                                     {.onView = atAnyTime([answered](const auto&) { answered(0); }), .isHandled = isHandled});
}

void NameField::show(State now, const std::string& tip) {
    state = now;
    question.reset();
    field.get("doneSprite").setVisible(state == State::accepted);
    field.get("wrongSprite").setVisible(state == State::refused);
    field.get("loadingSprite").setVisible(state == State::checking);
    field.get<Label>("errorTipLabel").setText(accepted() ? "" : tip);
    field.get<Label>("tipLabel").setText(accepted() ? tip : "");
    if (changed) changed();
    if (confirming && state != State::checking) answer();
}

// Return was pressed: confirms an accepted name, or puts the cursor back into a refused one. Does nothing if a box has the focus
// by now.
void NameField::answer() {
    confirming = false;
    if (EditBox::active()) return;
    if (accepted() && confirm) confirm();
    if (state == State::refused) field.get<EditBox>("box").begin();
}
