/*
 * Opens web pages of the help host in the help screen, one that is meant to be there and one that
 * is not.
 */
#include "resource/hosts.h"
#include "tests/showroom/phone/booth.h"
#include "tests/showroom/phone/booths.h"
#include "ui/screens.h"

namespace {

class PagesBooth : public Booth {
public:
    bool init() override {
        if (!build("ウェブページ", "どのページをひらきますか？")) return false;
        addButton("ヘルプ", [this] { open("/spn/games/zelkora/help/"); });
        addButton("ないページ", [this] { open("/nowhere.html"); });
        return true;
    }

private:
    // The page lies at level 1, above the booth's own content.
    void open(const std::string& path) { addChild(screens().help(hosts().help + path, 0), 1); }
};

} // namespace

Scene* Booths::createPages() { return Booth::createScene<PagesBooth>("PagesBooth"); }
