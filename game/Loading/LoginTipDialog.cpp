/*
 * Runs a form with two pages, one to log in and one to register or bind an address. Each edit goes
 * through `check`, which alone turns a page's button on, once both fields pass the static
 * validators. A click notes the page in `asking`, turns the button off and lets `act` send the
 * request. On success the dialog reports through `changed` and closes; after a failure,
 * `allowRetry` checks the noted page again.
 */
#include "game/Loading/LoginTipDialog.h"

#include <algorithm>
#include <regex>
#include <utility>

#include "engine/EditBox.h"
#include "engine/Tabs.h"
#include "game/Core/CCTranslater.h"
#include "game/Loading/LoginRequest.h"

using engine::Button, engine::EditBox, engine::Label, engine::Node;

namespace {

// The values are used as tab indexes, so their order must match the tabs in the layout.
enum Page { LOGIN, REGISTER };

std::string checkLength(const std::string& text, size_t longest, const char* tooLong) {
    constexpr size_t shortest = 6;
    if (text.empty()) return GetLanByKey("账号不能为空");
    if (text.size() < shortest) return GetLanByKey("账号长度太短");
    // The limit itself is allowed: with `longest` 16, a text of 6 to 16 bytes passes.
    return text.size() > longest ? GetLanByKey(tooLong) : "";
}

bool isAscii(const std::string& text) {
    // As a signed `char`, a byte above 127 would be negative and pass the comparison.
    return std::all_of(text.begin(), text.end(), [](unsigned char c) { return c < 128; });
}

}  // namespace

// Less strict than `checkAccount`, since the account service has accepted the address before.
std::string LoginTipDialog::checkKnownAccount(const std::string& text) {
    return isAscii(text) ? checkLength(text, 30, "账号长度太长") : GetLanByKey("账号不满足邮箱格式");
}

std::string LoginTipDialog::checkAccount(const std::string& text) {
    static const std::regex email(R"([A-Za-z0-9]+([-_.+]{1,2}[A-Za-z0-9]+)*@([A-Za-z0-9]+(-[A-Za-z0-9]+)*\.)+[A-Za-z]{2,})");
    if (std::string fault = checkKnownAccount(text); !fault.empty()) return fault;
    return std::regex_match(text, email) ? "" : GetLanByKey("账号格式不符合,请重新输入您的账号");
}

std::string LoginTipDialog::checkPassword(const std::string& text) {
    return isAscii(text) ? checkLength(text, 16, "密码不能超过16位") : GetLanByKey("密码只能是字母和数字");
}

void LoginTipDialog::setup() {
    load("loginDialog.lyt");
    auto& tabs = node<engine::Tabs>("tabs");
    if (status == LoginPanel::BIND_EMAIL) {
        tabs.getTabButtonByIndex(REGISTER).setText(GetLanByKey("绑定"));
        tabs.view(REGISTER).get<Button>("registerBtn").setText(GetLanByKey("绑定"));
    }
    if (status != LoginPanel::CHANGE_PLAYER) tabs.switchToTab(REGISTER);  // what the button that opened this dialog offers
    tabs.view(LOGIN).get<EditBox>("accountLabel").setText(email);
    for (int index : {LOGIN, REGISTER}) {
        Node& page = tabs.view(index);
        page.find<Label>("accountTip")
            ->setText(GetLanByKey(index == LOGIN ? "输入您的邮箱和密码登录游戏" : "输入您的邮箱和密码绑定账号"));
        auto *account = page.find<EditBox>("accountLabel"), *password = page.find<EditBox>("passwordLabel");
        for (EditBox* box : {account, password}) {
            box->onChange([=, this](const std::string&) { check(index); });
            box->onEnd([=, this](const std::string&) { check(index); });
        }
        page.get<Button>("registerBtn").setEnabled(false);
        page.get<Button>("registerBtn").onClick([=, &page, this] {
            // Set before `act`, so that a failure during the call already finds its page.
            asking = index;
            page.get<Button>("registerBtn").setEnabled(false);
            act(index, account->text(), password->text());
        });
    }
}

// Enables the page's button if both fields are valid. An empty field is no error yet.
void LoginTipDialog::check(int index) {
    Node& page = node<engine::Tabs>("tabs").view(index);
    std::string account = page.get<EditBox>("accountLabel").text(), password = page.get<EditBox>("passwordLabel").text();
    std::string fault = account.empty() ? "" : index == LOGIN ? checkKnownAccount(account) : checkAccount(account);
    if (fault.empty() && !password.empty()) fault = checkPassword(password);
    page.get<Label>("accountTip").setText(fault);
    // An empty field leaves `fault` empty, so both fields are tested here as well.
    page.get<Button>("registerBtn").setEnabled(fault.empty() && !account.empty() && !password.empty());
}

// Does nothing without a pending request. The button comes back only if the page's current text is
// valid.
void LoginTipDialog::allowRetry() {
    if (asking) check(*std::exchange(asking, std::nullopt));
}

void LoginTipDialog::act(int index, const std::string& account, const std::string& password) {
    // The login page logs in even under BIND_EMAIL; only the register page then binds.
    bool binds = index == REGISTER && status == LoginPanel::BIND_EMAIL;
    auto known = whileOpen([this, binds] {
        changed(!binds);
        close();
    });
    if (index == LOGIN) LoginRequest::login(account, password, known);
    else if (binds) LoginRequest::bindEmail(account, password, known);
    else LoginRequest::registerEmail(account, password, known);
}
