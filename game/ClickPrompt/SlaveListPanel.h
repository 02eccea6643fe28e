// The commanders that a player holds prisoner, and the bounty on each.
#pragma once

#include "game/Common/PagedList.h"
#include "game/Core/Frame/Dialog.h"
#include "proto/prison.pb.h"

class SlaveListPanel : public Dialog {
 public:
    explicit SlaveListPanel(int64_t captorId) : Dialog("SlaveListPanel"), captorId(captorId) {}

 private:
    void setup() override;
    PagedList<msg::PrisonHero>::Ask question();
    void showTotal();

    const int64_t captorId;
    PagedList<msg::PrisonHero> prisoners;
};
