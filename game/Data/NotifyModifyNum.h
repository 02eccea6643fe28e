// The numbers on the badges of the main screen and the alliance: how many things wait for the player.
#pragma once

#include "proto/Rows.h"

namespace msg {
class AllianceComment;
}

namespace NotifyModifyNum {

int getGiftNum();     // gifts from the alliance
int getCommentNum();  // unread comments on the alliance's message board
int getWarNum();      // rallies that the alliance gathers, and those against it
int getPrisionNum();
int getInviteNum();
int getApplyNum();    // applications for membership
int getRecruitNum();  // 1 if the player can recruit again, else 0

void setGiftNum(int num);
void setCommentNum(int num);
void setWarNum(int num);
void setPrisionNum(int num);
void setInviteNum(int num);
void setApplyNum(int num);
void setRecruitNum(int num);

// These add `by`. The result is never below 0.
void updateGiftNum(int by);
void updateCommentNum(int by);
void updateWarNum(int by);
void updatePrisionNum(int by);
void updateInviteNum(int by);
void updateApplyNum(int by);
void updateCommentNumByPush(const msg::Rows<msg::AllianceComment>& comments);  // ignores the player's own

int getAlliNotifyNum();     // the number on the alliance button: without gifts; applications only for officers
void clearAlliNotifyNum();  // sets all but the prisoners to 0

}  // namespace NotifyModifyNum
