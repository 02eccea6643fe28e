// Makes a mail readable, in two steps that each run once: its title and text when it is listed, its sections when it is opened.
//
// Parameters are filled in at one pass and stand as they are: a name that looks like a placeholder, a number or a key of the
// texts stays that name.
#pragma once

#include "game/Mail/MailBean.h"

namespace ReaderFactory {

void serialMailBean(MailBean& mail);
void serialContent(MailBean& mail);

}  // namespace ReaderFactory
