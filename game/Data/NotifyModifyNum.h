// How many things wait for the player: the numbers behind the badges of the main screen and the alliance.
#pragma once

#include "proto/Rows.h"

namespace msg {
class AllianceComment;
}

namespace NotifyModifyNum {

int getGiftNum();     // chests of the alliance
int getCommentNum();  // unread on the alliance's message board
int getWarNum();      // rallies, of the alliance and against it
int getPrisionNum();
int getInviteNum();
int getApplyNum();    // who asks to join
int getRecruitNum();  // 1 when it is time to recruit again

void setGiftNum(int num);
void setCommentNum(int num);
void setWarNum(int num);
void setPrisionNum(int num);
void setInviteNum(int num);
void setApplyNum(int num);
void setRecruitNum(int num);

// By a difference, never below 0.
void updateGiftNum(int by);
void updateCommentNum(int by);
void updateWarNum(int by);
void updatePrisionNum(int by);
void updateInviteNum(int by);
void updateApplyNum(int by);
void updateCommentNumByPush(const msg::Rows<msg::AllianceComment>& comments);  // the player's own do not count

int getAlliNotifyNum();     // on the alliance button: what the player may see to
void clearAlliNotifyNum();  // all but the prisoners

}  // namespace NotifyModifyNum
