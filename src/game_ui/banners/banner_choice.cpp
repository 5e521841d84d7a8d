/*
 * Decides which banners to show: all ordinary ones in their given order, then at most one epilogue
 * banner that can be bought at present. The preferred character is kept in the settings, written
 * by the two functions at the end and read back when an epilogue is chosen.
 */
#include "game_ui/banners/banner_choice.h"

#include "engine/base/clock.h"
#include "manager/state_manager.h"
#include "platform/settings.h"
#include "resource/setting_keys.h"
#include "ui/enviroment_utils.h"

namespace {

constexpr int kNobody = -1;

// Null when it is no longer on sale.
ShopItemInfo* getShopItemInfo(const RecordGroups<ShopItemInfo>& specialOffers, int shopItemId) {
    const auto* offers = findGroup(specialOffers, shopItemId);
    // Only the first offer of a group counts; a missing or empty group gives null.
    return offers && !offers->empty() ? offers->front().get() : nullptr;
}

bool canBeBought(const BannerInfo& epilogue, const RecordGroups<ShopItemInfo>& specialOffers,
                 const RecordMap<ItemInfo>& items) {
    ShopItemInfo* offer = getShopItemInfo(specialOffers, epilogue.getEpilogueShopItemId());
    return EnviromentUtils::checkSpecialShopShowItem(offer, items) == EnviromentUtils::OFFER_OPEN;
}

RefPtr<BannerInfo> chooseEpilogue(const RecordList<BannerInfo>& epilogues) {
    // With nothing stored this reads kNobody, the same value that preferNoEpilogueBanner() writes.
    const int charaId = Settings::get().getInt(SettingKeys::kEpilogueBannerChara, kNobody);
    for (const auto& banner : epilogues) {
        if (banner->getEpilogueCharaId() == charaId) return banner;
    }
    // No banner for the preferred character, so chance decides. The list must not be empty, which
    // chooseBanners() checks before calling.
    return epilogues[Chance::below(epilogues.size())];
}

} // namespace

RecordList<BannerInfo> chooseBanners(const RecordList<BannerInfo>& banners,
                                     const RecordGroups<ShopItemInfo>& specialOffers,
                                     const RecordMap<ItemInfo>& items) {
    RecordList<BannerInfo> shown, epilogues;
    for (const auto& banner : banners) {
        if (!banner->getEpilogueBanner()) shown.push_back(banner);
        else if (canBeBought(*banner, specialOffers, items)) epilogues.push_back(banner);
    }
    // Three ordinary banners and two epilogues on sale give four banners, the epilogue last.
    if (!epilogues.empty()) shown.push_back(chooseEpilogue(epilogues));
    return shown;
}

void preferEpilogueBannerOf(int charaId) { Settings::get().setInt(SettingKeys::kEpilogueBannerChara, charaId); }
void preferNoEpilogueBanner() { preferEpilogueBannerOf(kNobody); }
