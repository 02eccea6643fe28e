// A mail as the mailbox keeps it: what the server sent, and what the game has made of it so far.
#pragma once

#include <memory>

#include "game/Core/LooseJson.h"
#include "game/Mail/DataReader/Records.h"
#include "rules/Mail.h"
#include "rules/Names.h"

struct MailBean {
    int64_t instanceId = 0;  // a newer mail has a larger one
    int typeId = rules::MailKind::letter;
    bool read = false;
    int64_t sendId = 0;
    std::string sendPlayerName, allianceAbbr;
    int iconId = 0;
    std::string title, content;  // of the game's own mails: made from their kind when they are prepared
    int64_t sendTime = 0;
    std::string extendJson;
    bool isReplay = false;
    std::string replayJson;
    int mailSendTypeEnum = rules::MAIL_TO_PLAYER;

    bool serialed = false, serialedContent = false;  // the two steps of ReaderFactory
    LooseJson jn;                                    // `extendJson`; nothing when that does not decode
    std::vector<MailRecord> serialList;
    bool battleComplete = true;  // false when nobody came back to tell of it
    std::string transferTitle, transferContent;

    bool isLetter() const { return typeId <= rules::MailKind::letter; }
    bool hasWriter() const { return isLetter() && sendId; }                      // who runs the server writes letters too
    std::pair<int64_t, int64_t> letterId() const { return {sendId, sendTime}; }  // `instanceId` changes when it is collected
    bool transComplete() const { return isTranslated(title, transferTitle) && isTranslated(content, transferContent); }
    static bool isTranslated(const std::string& text, const std::string& translation) {
        return !translation.empty() || rules::trimmed(text).empty();  // other clients send letters without a title
    }
    std::string shownTitle(const std::string& text) const { return isReplay ? "Re: " + text : text; }
};

using MailRef = std::shared_ptr<MailBean>;
