// The question and notice dialogs of CommonDialog.h. Several may be open at once.
#pragma once

#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/Dialog.h"

class CommonTipDialog : public Dialog {
 public:
    explicit CommonTipDialog(CommonDialog::Content content);
    static void start();
    Kind kind() const override { return Kind::notice; }
    bool isPersistent() const override { return content.kind == CommonDialog::Content::forced; }

 private:
    void setup() override;
    void answer(std::string_view button, ExpiringCallback<> action, const std::string& words = {});

    CommonDialog::Content content;
};
