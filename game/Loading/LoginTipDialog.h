// The dialog in which the player logs in with an email address, registers one, or adds one to an account that has none.
#pragma once

#include <optional>

#include "game/Core/Frame/Dialog.h"
#include "game/Loading/LoginPanel.h"

class LoginTipDialog : public Dialog {
 public:
    using Changed = std::function<void(bool entering)>;  // `entering`: the login goes on; false: an address was added
    LoginTipDialog(LoginPanel::Status status, Changed changed, std::string email = {})  // `email`: fills the field
        : Dialog("LoginTipDialog"), status(status), changed(std::move(changed)), email(std::move(email)) {}

    void allowRetry();  // after a failed request

    // These return what is wrong with the text, or an empty string.
    static std::string checkAccount(const std::string& text);  // of a new account
    static std::string checkKnownAccount(const std::string& text);
    static std::string checkPassword(const std::string& text);

 private:
    void setup() override;
    void showPage(int index);
    void check(int index);
    void act(int index, const std::string& account, const std::string& password);

    LoginPanel::Status status;
    Changed changed;
    std::string email;
    std::optional<int> asking;  // the page whose request is pending
};
