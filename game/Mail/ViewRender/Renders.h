// The cell that shows a record of a mail's body, for a list of this size.
#pragma once

#include "engine/Node.h"
#include "game/Mail/DataReader/Records.h"

engine::Ref<engine::Node> renderMailRecord(const MailRecord& record, engine::Size room);
