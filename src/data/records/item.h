#pragma once

#include "data/record.h"

#include "engine/base/log.h"

// Item types, here and in rewards, drops, offers and prizes: 1 charin, 2 jem, 3 changes LOVE or RUVO,
// 5 topic card, 6 tenant, 7 decoration, 12 piece.
class ItemInfo : public Record<ItemInfo> {
    COLUMN(0, int, ItemId)
    COLUMN(1, std::string, Name)
    COLUMN(2, std::string, Caption)
    COLUMN(3, int, ItemType)
    COLUMN(4, int, PossLimit)
    FIELD(std::string, IconImgFile)

    bool checkPossLimit(int count) const { return count >= 0 && count <= getPossLimit(); }
    bool checkPossLimitMax(int count) const { return count >= getPossLimit(); }
    // Only the first eight items have icons of their own.
    void completeRow() { setIconImgFile(formatText("ruvo_it_%04d.png", getItemId() > 8 ? 111 : getItemId())); }
};

// What an item does.
class ItemEfficacyInfo : public Record<ItemEfficacyInfo> {
    COLUMN(0, int, Id)
    COLUMN(1, int, Seq)
    COLUMN(2, std::string, Name)
    COLUMN(3, int, EfficacyType)
    COLUMN(4, int, EfficacyValue)
};

class TopicCardInfo : public Record<TopicCardInfo> {
    COLUMN(0, int, ItemId)
    COLUMN(1, std::string, Name)
    COLUMN(2, int, CardType)
    COLUMN(3, int, RarityType)
    COLUMN(4, int, StoryId)
    COLUMN(5, std::string, Condition)
    COLUMN(6, int, PermitId)
    COLUMN(7, int, EventId)
    COLUMN(8, int, ExchangedCharin)
    COLUMN(9, std::string, CardIconImgFile)
    COLUMN(10, std::string, CardDetailImgFile)
    COLUMN(11, std::string, Caption)
};

// One item of a reward set.
class RewardInfo : public Record<RewardInfo> {
    COLUMN(0, int, RewardId)
    COLUMN(1, int, Seq)
    COLUMN(2, int, ItemType)
    COLUMN(3, int, ItemId)
    COLUMN(4, int, Num)
};

// One stamp of a login sheet.
class LoginBonusInfo : public Record<LoginBonusInfo> {
    COLUMN(0, int, LoginSheetId)
    COLUMN(1, int, StampCnt)
    COLUMN(2, std::string, Name)
    COLUMN(3, std::string, Caption)
    COLUMN(4, int, RewardId)
};

class LoginSheetInfo : public Record<LoginSheetInfo> {
    COLUMN(0, int, LoginSheetId)
    COLUMN(1, std::string, Name)
    COLUMN(2, int, CntLimit)
    COLUMN(3, std::string, SheetImgFile)
};

// An item the player owns. Time and mark live in memory only; stored items are no news.
class ItemData : public Record<ItemData> {
    COLUMN(0, int, ItemId)
    COLUMN(1, int, ItemCnt)
    FIELD(int64_t, LatestGetTime)
    FIELD(bool, NewFlg, true)

    void completeRow() { setNewFlg(false); }
};

class CardData : public Record<CardData> {
    COLUMN(0, int, CardId)
};

// A present that waits in the box.
class ReceiveItemData : public Record<ReceiveItemData> {
    COLUMN(0, int, ReceiveId)
    COLUMN(1, int, ItemType)
    COLUMN(2, int, ItemId)
    COLUMN(3, int, ItemCnt)
    COLUMN(4, int64_t, LimitDt)
    COLUMN(5, std::string, Reason)
};

// A login sheet in use.
class LoginSheetData : public Record<LoginSheetData> {
    COLUMN(0, int, LoginSheetId)
    COLUMN(1, std::string, SheetName)
    COLUMN(2, std::string, SheetCaption)
    COLUMN(3, int, SheetCntLimit)
    COLUMN(4, std::string, SheetImgFile)
    COLUMN(5, int, CurrentCnt)
    COLUMN(6, std::string, BonusName)
    COLUMN(7, std::string, BonusCaption)
};

// What an event story gave, shown by the ending.
class EventRewardData : public Record<EventRewardData> {
    COLUMN(0, int, EventId)
    COLUMN(1, int, ItemType)
    COLUMN(2, int, ItemId)
    COLUMN(3, int, ItemCnt)
    COLUMN(4, std::string, Message)
};
