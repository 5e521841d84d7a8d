/*
 * Checks where banner links lead and how the row of banners turns. The fixture replaces the shop
 * and news screens with functions that only note their arguments, so a tap or a followed link can
 * be compared as text. Reading empties the notes, so an empty string means that nothing was
 * opened.
 */
#include "game_ui/banners/banner_layer.h"
#include "resource/cpk_manager.h"
#include "tests/ui/player.h"
#include "ui/screens.h"

namespace {

struct Reader : Player {
    Reader() {
        logIn("rich");
        CpkManager::getInstance()->loadCpk("infomation/infomation");
        screens().shop = [this](int page, int gachaId, int backScene) -> Scene* {
            note(formatText("shop %d %d %d", page, gachaId, backScene));
            return nullptr;
        };
        screens().newsList = [this]() -> Node* { return note("news"), nullptr; };
        screens().newsEntry = [this](const std::string&, const std::string&, int id, float) -> Node* {
            return note(formatText("entry %d", id)), nullptr;
        };
    }

    // Banner n links to news entry n.
    BannerLayer* putBanners(const std::vector<std::string>& pictures) {
        RecordList<BannerInfo> banners;
        for (const std::string& picture : pictures) {
            BannerInfo* banner = banners.emplace_back(BannerInfo::create());
            banner->setUrlImgFile(picture);
            // The size is taken after the banner was added, so links count from INFO:1.
            banner->setUrlLinkage(formatText("INFO:%zu", banners.size()));
        }
        return put(BannerLayer::create(&banners));
    }

    std::string tapBanner() {
        tap(Vec2(320, 60));
        return read();
    }
};

const std::string kPicture = "home_banner_0001.png";

} // namespace

TEST_CASE_FIXTURE(Reader, "a banner's link leads where it says") {
    // The numbers after "shop" are page, gacha id and back scene. Only SHOP_GACHA hands on the
    // number behind its colon; the 8 and the 10 of the others are dropped.
    const std::pair<const char*, const char*> cases[] = {
        {"SHOP_TOP", "shop 10 0 10"},
        {"SHOP_TENANT:8", "shop 13 0 10"},
        {"SHOP_DECO:10", "shop 14 0 10"},
        {"SHOP_SPECIAL", "shop 15 0 10"},
        {"SHOP_GACHA:2", "shop 11 2 10"},
        {"INFO_TOP", "news"},
        {"INFO:3", "entry 3"},
        {"SHOP_NOTHING", ""},
    };
    for (const auto& [link, opened] : cases) {
        CAPTURE(link);
        followBannerLink(link, 0);
        CHECK(read() == opened);
    }
}

TEST_CASE_FIXTURE(Reader, "banners turn round both ends, past a missing picture, and can't be tapped on their way") {
    BannerLayer* banners = putBanners({kPicture, "missing.png", kPicture});
    banners->changeBanner(-1, true);
    // Were this second call obeyed, the row would stop at the missing picture and not at banner 3.
    banners->changeBanner(-1, true); // too soon
    CHECK(tapBanner() == "");
    runSeconds(0.6);
    CHECK(tapBanner() == "entry 3");

    // 5.6 seconds cover one automatic turn and its slide. The missing picture keeps its turn, but
    // a tap there opens nothing.
    for (const char* shown : {"entry 1", "", "entry 3"}) {
        runSeconds(5.6);
        CHECK(tapBanner() == shown);
    }
}

TEST_CASE_FIXTURE(Reader, "a slide's end enables banners that a swipe disabled, but not covered ones") {
    BannerLayer* banners = putBanners({kPicture, kPicture});
    banners->changeBanner(1, true);
    banners->setEnabled(false);
    banners->setCovered(true);
    runSeconds(6);
    CHECK(tapBanner() == "");
    // The end of the slide has undone setEnabled(false), so lifting the cover is all that is
    // needed here.
    banners->setCovered(false);
    CHECK(tapBanner() == "entry 2");
}

TEST_CASE_FIXTURE(Reader, "a banner whose news has gone leads nowhere") {
    rows("DELETE FROM information_data WHERE id = 1");
    putBanners({kPicture, kPicture});
    CHECK(tapBanner() == "");
    runSeconds(5.6);
    CHECK(tapBanner() == "entry 2");
}
