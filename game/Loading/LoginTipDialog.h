// Where the player of a desktop logs in with his e-mail address, registers one, or gives one to the account that he began
// without.
#pragma once

#include <optional>

#include "game/Core/Frame/Dialog.h"
#include "game/Loading/LoginPanel.h"

class LoginTipDialog : public Dialog {
 public:
    using Changed = std::function<void(bool entering)>;  // another account, with which he goes on at once, or a safer one
    LoginTipDialog(LoginPanel::Status status, Changed changed, std::string email = {})  // `email`: whose password is missing
        : Dialog("LoginTipDialog"), status(status), changed(std::move(changed)), email(std::move(email)) {}

    void allowRetry();  // the account service has refused, or does not answer

    // What is wrong with the text; empty when it will do.
    static std::string checkAccount(const std::string& text);  // of a new one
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
    std::optional<int> asking;  // the page whose answer is awaited
};
