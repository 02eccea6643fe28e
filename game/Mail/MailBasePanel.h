// The list of one tab of the mailbox. Pulling it past its end appends older mails, from MailHelper or from the server.
#pragma once

#include <set>

#include "engine/TableView.h"
#include "game/Core/Frame/Screen.h"
#include "game/Mail/MailHelper.h"

class MailBasePanel : public Screen {
 public:
    MailBasePanel(int tab, engine::Node& spinner, std::function<void()> choiceChanged);

    void show();
    void hide();
    void showSigns();  // call it when `rows`, the selection or the state of a mail has changed

    // --- the batch bar
    bool isChoosing() const { return choosing; }
    size_t chosenCount() const { return chosen.size(); }
    void cancel();
    void chooseAll();
    void deleteChosen();
    void collect();

 private:
    void setup() override;
    void fillRow(engine::Node& cell, const MailRef& mail);
    void openMail(const MailRef& mail);
    void requestNewest();
    void showOlder(size_t wanted, size_t enough);
    size_t appendKnown(size_t most);
    void removeRows(const MailHelper::Ids& gone);
    void choose(std::set<int64_t> ids, bool withBar);

    int tab;
    engine::Node& spinner;
    std::function<void()> choiceChanged;
    engine::TableView* list = nullptr;
    std::deque<MailRef> rows;
    std::set<int64_t> chosen;
    bool choosing = false, selectAll = false;
    bool showing = false, haveSetup = false;
    bool isRequesting = false, missed = false;  // `missed`: another request is due after the current one
};
