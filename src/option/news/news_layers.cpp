/*
 * Shows the news as a list and each entry as a web page under its title and date. Tapping a row
 * swaps the list for the entry's page; that page holds the list by RefPtr and puts it back when it
 * closes. A page opened without a list fades out instead, then marks its entry as read and tells
 * the home screen itself.
 */
#include "option/news/news_layers.h"

#include "data/sql_handler.h"
#include "engine/engine.h"
#include "manager/stage.h"
#include "option/boxed_label.h"
#include "option/news/news_list_view.h"
#include "option/page_change.h"
#include "resource/event_names.h"
#include "resource/hosts.h"
#include "ui/look.h"

namespace {
constexpr int kDetailZ = 100;
}

bool NewsBaseLayer::init(NEWS_LAYER_TYPE type) {
    return PageLayer::init(type == NEWS_LIST ? "image/ui/News/NewsTop.xml" : "image/ui/News/NewsDetail.xml");
}

// ---- the list ---------------------------------------------------------------------------------------------------

NewsTopLayer::~NewsTopLayer() {
    // Sent here rather than on closing, since the list leaves its parent whenever an entry opens
    // and lives on in that entry's page.
    if (hasOpenedNewEntry_) Stage::dispatch(Events::kHomeCloseNews);
}

bool NewsTopLayer::init() {
    if (!NewsBaseLayer::init(NEWS_LIST)) return false;
    NewsListView* list = NewsListView::create(std::bind_front(&NewsTopLayer::showEntry, this));
    list->setPosition(0, 120);
    content_->addChild(list);
    addButton("b_modoru_s_set", BUTTON_CLOSE, [this] { closePage(this); });
    mainNode_->setVisible("panel_totsu_news", false);
    return true;
}

void NewsTopLayer::showEntry(const std::string& title, const std::string& updateDate, int id, bool wasNew) {
    NewsDetailLayer* detail = NewsDetailLayer::create(this, title, updateDate, id, 0);
    if (!detail) return;
    // Once set it stays: opening a new entry and then an old one gives true | false = true.
    hasOpenedNewEntry_ |= wasNew;
    // The detail took its reference to this list in init, so the removal below does not destroy
    // the list. The parent has to be asked before that removal.
    getParent()->addChild(detail, kDetailZ);
    removeFromParent(false); // its updates go on when it comes back
}

// ---- one entry --------------------------------------------------------------------------------------------------

bool NewsDetailLayer::init(NewsTopLayer* list, const std::string& title, const std::string& updateDate, int id,
                           float delay) {
    if (!NewsBaseLayer::init(NEWS_DETAIL)) return false;
    list_ = list;
    updateDate_ = updateDate;
    id_ = id;
    placeWebPage(content_, formatText("%s/infodetail.qvx?infoid=%d", hosts().game.c_str(), id), 740, delay);
    placeBoxedLabel(content_, title, 28, kTextColor, Rect(60, 926, 460, 58))->setLineHeight(30);
    addLabel(updateDate, 22, kPaleViolet, Anchor::kBottomRight, Vec2(590, 876));
    addButton("b_modoru_s_set", BUTTON_CLOSE, [this] { onCloseButtonClicked(); });
    return true;
}

void NewsDetailLayer::onCloseButtonClicked() {
    // The row's tap has already marked the entry as read, and the list sends the event when it
    // goes.
    if (list_) {
        getParent()->addChild(list_);
        return removeFromParent();
    }
    closePage(this);
    // Stored before the event, so that whoever hears it finds the entry read.
    SQLHandler::setReadInfoData(id_, true, updateDate_);
    Stage::dispatch(Events::kHomeCloseNews);
}
