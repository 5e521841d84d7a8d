#pragma once

// The settings that one screen writes and another reads.
namespace SettingKeys {

inline constexpr const char* kAgreement = "agreement"; // the terms have been accepted
inline constexpr const char* kTextSpeed = "TextSpeed";
inline constexpr const char* kVisitorNameVisible = "visitor_name_visible";

// These belong to the account, not to the person at this device: they go when another account comes.
inline constexpr const char* kHomeChara = "HomeCharaId";
inline constexpr const char* kHomeCharaLove = "HomeCharaLoveVal";
inline constexpr const char* kEpilogueBannerChara = "EpilogueBannerCharaId";
inline constexpr const char* kSpecialShopWasOpen = "specialshopopen";
inline constexpr const char* kSeenStamps = "SeenStamps";
inline constexpr const char* kOfAccount[] = {kHomeChara, kHomeCharaLove, kEpilogueBannerChara, kSpecialShopWasOpen,
                                             kSeenStamps};

} // namespace SettingKeys
