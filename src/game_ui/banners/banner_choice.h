#pragma once

#include "data/records.h"

// Which banners the home and the shop show: all but those of epilogues, and then one epilogue that can be bought.
RecordList<BannerInfo> chooseBanners(const RecordList<BannerInfo>& banners,
                                     const RecordGroups<ShopItemInfo>& specialOffers, const RecordMap<ItemInfo>& items);

// After his ending a character's epilogue is the one that is shown; else chance decides.
void preferEpilogueBannerOf(int charaId);
void preferNoEpilogueBanner();
