/*
 * Holds what is on sale and what a draw gave: products, shops with their offers and conditions,
 * gachas with their prizes, and campaigns. Query fills a COLUMN from the row's value at its
 * number. A FIELD has no number, so it keeps its starting value, 0 or an empty text, until its
 * setter is called.
 */
#pragma once

#include "data/record.h"

// Jem for real money.
class AppProductInfo : public Record<AppProductInfo> {
    // ItemId is 9 and ItemType 8: the numbers decide, not the order of the lines.
    COLUMN(0, std::string, ProductId)
    COLUMN(1, int, OsType)
    COLUMN(2, std::string, ItemName)
    COLUMN(3, std::string, Caption)
    COLUMN(4, int, Num)
    COLUMN(5, int, AddedNum)
    COLUMN(6, int, Price)
    COLUMN(7, int, DispOrder)
    COLUMN(9, int, ItemId)
    COLUMN(8, int, ItemType)
};

class ShopInfo : public Record<ShopInfo> {
    COLUMN(0, int, ShopId)
    COLUMN(1, std::string, Name)
    COLUMN(2, std::string, Caption)
    COLUMN(3, std::string, BoardImgFile)
    FIELD(std::string, StartDt)
    FIELD(std::string, EndDt)
};

// An offer of a shop.
class ShopItemInfo : public Record<ShopItemInfo> {
    COLUMN(0, int, ShopId)
    COLUMN(1, int, ShopItemId)
    COLUMN(2, int, ItemType)
    COLUMN(3, int, ItemId)
    COLUMN(4, int, Num)
    COLUMN(5, int, CharinPrice)
    COLUMN(6, int, JemPrice)
    COLUMN(7, int, IsNew)
    COLUMN(8, std::string, StartDt)
    COLUMN(9, std::string, EndDt)
    FIELD(int, SaleCondId)
};

// One condition under which an offer is sold.
class SaleConditionInfo : public Record<SaleConditionInfo> {
    COLUMN(0, int, ShopId)
    COLUMN(1, int, ShopItemId)
    COLUMN(2, int, Seq)
    COLUMN(3, int, OpeGroup)
    COLUMN(4, int, CondType)
    COLUMN(5, int, CondVal1)
    COLUMN(6, int, CondVal2)
    COLUMN(7, int, CondVal3)
};

class GachaInfo : public Record<GachaInfo> {
    // Jem is 5 and charin 6 here, while ShopItemInfo has charin at 5 and jem at 6. Both are int,
    // so swapped numbers would still compile.
    COLUMN(0, int, GachaId)
    COLUMN(1, std::string, Name)
    COLUMN(2, std::string, Caption)
    COLUMN(3, std::string, BoardImgFile)
    COLUMN(4, int, CharaId)
    COLUMN(6, int, CharinPrice)
    COLUMN(5, int, JemPrice)
};

class GachaPrizeInfo : public Record<GachaPrizeInfo> {
    COLUMN(0, int, GachaId)
    COLUMN(1, int, ItemType)
    COLUMN(2, int, ItemId)
    COLUMN(3, int, Num)
    COLUMN(4, int, Rate)
};

// What a draw gave; lives only while it is shown.
class GachaResultData : public Record<GachaResultData> {
    // Without a COLUMN readRecord finds nothing to fill, so whoever creates the result must set
    // each value.
    FIELD(int, ItemType)
    FIELD(int, ItemId)
    FIELD(int, ItemCnt)
    FIELD(int, OverCnt)
};

class CampaignInfo : public Record<CampaignInfo> {
    COLUMN(0, int, CampaignId)
    COLUMN(1, std::string, Name)
    COLUMN(2, std::string, Caption)
    COLUMN(3, int, UseType)
    COLUMN(4, int, AuthType)
    COLUMN(5, std::string, StartDt)
    COLUMN(6, std::string, EndDt)
};
