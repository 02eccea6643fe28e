// Builds the readable contents of a mail, in two steps that each run once: `serialMailBean` makes title and text for the list,
// `serialContent` makes the sections when the mail is opened.
//
// Parameters are inserted in one pass and not interpreted: a player's name that looks like a placeholder, a number or a text key
// stays unchanged.
#pragma once

#include "game/Mail/MailBean.h"

namespace ReaderFactory {

void serialMailBean(MailBean& mail);
void serialContent(MailBean& mail);

}  // namespace ReaderFactory
