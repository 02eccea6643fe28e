#include "game/ChatRoom/ChatBasePanel.h"

#include "game/Alliance/AllianceRecommendedPanel.h"
#include "game/ChatRoom/ChatShortcuts.h"
#include "game/Common/Portraits.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/Effects.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/System.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/BuildingDataHelper.h"
#include "rules/Alliance.h"

using ChatHelper::Event, ChatHelper::Status, engine::Button, engine::Label, engine::Node, engine::TableView;

namespace {

constexpr float NEAR_THE_END = 20;
constexpr double CONFIRMED_WITHIN = ChatItem::CHAT_TIME_OUT - 1, CHECK_INTERVAL = .25;

}  // namespace

void ChatBasePanel::setup() {
    load("chatRoom.lyt");
    list = &node<TableView>("list");
    checkUnconfirmed();
    list->setRows(count(), TableView::Make([this](int row) { return makeCell(row); }));
    list->onTap([this](int row) {
        if (item(row).from && !input.touchClosedKeyboard())
            UIViewLayer::open<ChatShortcuts>(item(row), list->rowBounds(row).middle().y);
    });
    list->onPull(TableView::Edge::start, {GetLanByKey("下拉刷新"), GetLanByKey("释放获取更多聊天记录"), [this] {
                                              if (ChatHelper::getIsValid(room)) ChatHelper::requestHistory(room);
                                              else list->endPull(TableView::Edge::start);
                                          }});
    if (room == CHAT_ROOM_TYPE_ALLIANCE) AllianceRecommendedPanel::insideOtherPanel(node("allianceNode"));
    timers.every(CHECK_INTERVAL, [this] { checkUnconfirmed(); });
    list->scrollToEnd();
}

void ChatBasePanel::hear(Event event) {
    bool atEnd = list->offset().y >= list->limit().y - NEAR_THE_END;
    int more = count() - list->rows();
    if (event == Event::added) {
        list->insertRows(list->rows(), more);
        if (atEnd || item(count() - 1).isMine()) list->scrollToEnd();
    } else if (event == Event::older) {
        if (more) list->insertRows(0, more);
        list->endPull(TableView::Edge::start);
        if (more) list->scrollToStart(true);
    } else if (event == Event::confirmed) {
        for (int row = 0; row < list->rows(); ++row)
            if (item(row).isMine()) list->rebuild(row);
        if (atEnd) list->scrollToEnd();
    } else {
        list->reload(count());
        list->endPull(TableView::Edge::start);
        if (atEnd) list->scrollToEnd();
    }
    showState();
}

void ChatBasePanel::showState() {
    bool alliance = room == CHAT_ROOM_TYPE_ALLIANCE;
    bool locked = alliance && BuildingDataHelper::getCCLevel() < rules::ALLIANCE_LEVEL;
    Status status = ChatHelper::getStatus(room);
    bool member = !alliance || AllianceDataHelper::haveJoinedAlliance();
    bool invited = !member && !locked;
    node("allianceNode").setVisible(invited);
    node("loading").setVisible(status == Status::loggingIn || status == Status::reconnecting);
    node("stateLabel").setVisible(count() == 0 && !invited);
    std::string state = ChatHelper::getStateText(room);
    if (member && status == Status::outside) state = GetLanByKey("[聊天室不可用]");
    if (locked) state = GetLanByKey("[指挥中心到达3级才能解锁联盟系统]");
    node<Label>("stateLabel").setText(state);
}

engine::Ref<Node> ChatBasePanel::makeCell(int row) {
    const ChatItem& said = item(row);
    const auto& look = rules::chatRoomTitle.at(said.titleId);
    std::string layout = said.isMine() ? look.mine : look.other;
    if (!said.from) layout = "chatSystemItem.lyt";
    auto cell = engine::Layout::load(layout, list->size());
    cell->get<Label>("timeLabel").setText(CCTimeDate::dateToString(said.time));
    cell->get<Label>("nameLabel").setText(said.abbr.empty() ? said.userName : fillText("[%s]%s", said.abbr, said.userName));
    cell->get<Label>("contentLabel").setText(said.displayOri ? said.getOriContent() : said.getTransContent());
    if (said.from) UsePlatformIconIfBind(said.from, said.heroId, cell->get<engine::Sprite>("playerPic"), said.fbUrl);
    else cell->get<engine::Sprite>("playerPic").setPicture("mail_system.png", true);
    auto& title = cell->get<engine::Sprite>("titleSprite");
    title.setVisible(said.titleId > 0);
    if (said.titleId > 0) title.setPicture(fillText("chat_title_%d.png", said.titleId));
    if (said.isMine()) {
        showSendState(*cell, said);
        return cell;
    }
    cell->get<Node>("transNode").setVisible(said.isNeedTranslate());
    cell->get<Label>("transLabel")
        .setText(said.displayOri ? GetLanByKey("点击翻译邮件") : GetLanByKey("Translate from %s", languageName(said.msgOriLang)));
    auto& button = cell->get<Button>("transBtn");
    button.setPicture(look.btnPath);
    button.onClick([this, &button] {
        int now = list->rowOf(button);
        item(now).displayOri = !item(now).displayOri;
        list->rebuild(now);
    });
    return cell;
}

void ChatBasePanel::showSendState(Node& cell, const ChatItem& said) {
    bool sending = said.state == ChatItem::CHAT_SENDING, failed = said.state == ChatItem::CHAT_FAILED;
    auto& label = cell.get<Label>("resendLabel");
    auto& button = cell.get<Button>("resendBtn");
    cell.get<Node>("resendNode").setVisible(sending || failed);
    button.setVisible(failed);
    label.setText(failed ? GetLanByKey("发送失败,点击重新发送") : "");
    if (sending) CCLabelMagicAction::waiting(label, float(ChatItem::CHAT_TIME_OUT), 4);
    button.onClick([this, &button] {
        int row = list->rowOf(button);
        ChatHelper::resend(item(row));
        list->rebuild(row);
    });
}

void ChatBasePanel::checkUnconfirmed() {
    for (int row = 0; row < count(); ++row) {
        if (item(row).state != ChatItem::CHAT_SENDING || System::getEpochTime() - item(row).sentAt < CONFIRMED_WITHIN) continue;
        item(row).state = ChatItem::CHAT_FAILED;
        if (row < list->rows()) list->rebuild(row);
    }
}
