// Makes the cell that shows a record of a mail's body. `room` is the size of the list.
#pragma once

#include "engine/Node.h"
#include "game/Mail/DataReader/Records.h"

engine::Ref<engine::Node> renderMailRecord(const MailRecord& record, engine::Size room);
