/*
 * Turns the link text of a banner into a target and a number. bannerUrlLinkAnalys chooses between
 * web address, shop and info; the latter two look up the part before the colon in their table of
 * forms.
 */
#include "ui/enviroment_utils.h"

#include <cstdlib>
#include <iterator>

using Analysis = EnviromentUtils::BannerUrlLinkAnalys;

namespace {

struct Form {
    const char* name;
    EnviromentUtils::URL_LINK link;
};

// SHOP_SPECIAL and SHOP_ITEM lead to the same target.
constexpr Form kShopForms[] = {
    {"SHOP_TOP", EnviromentUtils::LINK_SHOP_TOP},      {"SHOP_TENANT", EnviromentUtils::LINK_SHOP_TENANT},
    {"SHOP_DECO", EnviromentUtils::LINK_SHOP_DECO},    {"SHOP_ITEM", EnviromentUtils::LINK_SHOP_ITEM},
    {"SHOP_SPECIAL", EnviromentUtils::LINK_SHOP_ITEM}, {"SHOP_GACHA", EnviromentUtils::LINK_SHOP_GACHA},
};
constexpr Form kInfoForms[] = {
    {"INFO_TOP", EnviromentUtils::LINK_INFO_TOP},
    {"INFO", EnviromentUtils::LINK_INFO},
};

// "SHOP_GACHA:12" is the form and its number.
template <size_t n>
Analysis* analyse(const std::string& text, const Form (&forms)[n]) {
    // split gives at least one piece even for an empty text, so pieces[0] exists.
    const auto pieces = EnviromentUtils::split(text, ":");
    for (const Form& form : forms) {
        if (pieces[0] != form.name) continue;
        // A missing number, or one without digits, becomes 0. Pieces after the second are ignored:
        // "SHOP_ITEM:7:9" gives 7.
        return Analysis::create(form.link, pieces.size() > 1 ? std::atoi(pieces[1].c_str()) : 0);
    }
    return nullptr;
}

bool isWebAddress(const std::string& text) { return text.starts_with("http://") || text.starts_with("https://"); }

} // namespace

Analysis* Analysis::create(URL_LINK link, int value) { return createObject<Analysis>(link, value); }

bool Analysis::init(URL_LINK link, int value) {
    this->link = link;
    this->value = value;
    return true;
}

Analysis* EnviromentUtils::bannerUrlLinkAnalys(const std::string& text) {
    // Tested first, because an address may itself contain "SHOP" or "INFO".
    if (isWebAddress(text)) return Analysis::create(LINK_WEB, 0);
    // This merely picks the table. The form must then match exactly, so "MYSHOP" ends as null.
    if (text.find("SHOP") != std::string::npos) return bannerUrlLinkAnalysShop(text);
    if (text.find("INFO") != std::string::npos) return bannerUrlLinkAnalysInfo(text);
    return nullptr;
}

Analysis* EnviromentUtils::bannerUrlLinkAnalysShop(const std::string& text) { return analyse(text, kShopForms); }
Analysis* EnviromentUtils::bannerUrlLinkAnalysInfo(const std::string& text) { return analyse(text, kInfoForms); }
