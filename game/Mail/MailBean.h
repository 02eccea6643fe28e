// A mail of the mailbox: the fields that the server sent, and what ReaderFactory has made of them so far.
#pragma once

#include <memory>

#include "game/Core/LooseJson.h"
#include "game/Mail/DataReader/Records.h"
#include "rules/Mail.h"
#include "rules/Names.h"

struct MailBean {
    int64_t instanceId = 0;  // each tab begins with the largest id
    int typeId = rules::MailKind::letter;
    bool read = false;
    int64_t sendId = 0;
    std::string sendPlayerName, allianceAbbr;
    int iconId = 0;
    std::string title, content;  // ReaderFactory writes those of the game's own mails
    int64_t sendTime = 0;
    std::string extendJson;
    bool isReplay = false;
    std::string replayJson;
    int mailSendTypeEnum = rules::MAIL_TO_PLAYER;

    bool serialed = false, serialedContent = false;  // whether `serialMailBean` and `serialContent` of ReaderFactory have run
    LooseJson jn;                                    // `extendJson`, parsed; empty if it is invalid, and for letters
    std::vector<MailRecord> serialList;
    bool battleComplete = true;  // false: the report has no details, such as when none of the player's troops returned
    std::string transferTitle, transferContent;

    bool isLetter() const { return typeId <= rules::MailKind::letter; }
    bool hasWriter() const { return isLetter() && sendId; }                      // letters of server operators have no `sendId`
    std::pair<int64_t, int64_t> letterId() const { return {sendId, sendTime}; }  // unlike `instanceId`, never changes
    bool transComplete() const { return isTranslated(title, transferTitle) && isTranslated(content, transferContent); }
    static bool isTranslated(const std::string& text, const std::string& translation) {
        return !translation.empty() || rules::trimmed(text).empty();  // an empty text, such as a missing title, needs none
    }
    std::string shownTitle(const std::string& text) const { return isReplay ? "Re: " + text : text; }
};

using MailRef = std::shared_ptr<MailBean>;
