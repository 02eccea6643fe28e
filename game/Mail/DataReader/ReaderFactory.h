// Builds the readable contents of a mail. Each function works once per mail: `serialMailBean` makes title and text for the list,
// `serialContent` the sections when the mail is opened.
//
// Parameters are inserted in one pass: a player's name that looks like a placeholder, a number or a text key stays unchanged.
#pragma once

#include "game/Mail/MailBean.h"

namespace ReaderFactory {

void serialMailBean(MailBean& mail);
void serialContent(MailBean& mail);

}  // namespace ReaderFactory
