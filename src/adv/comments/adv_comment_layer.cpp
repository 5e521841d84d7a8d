/*
 * Lets the comments of a story page cross the screen as labels. Turning to a page fetches its
 * comments and staggers their starts; each one gets a height, is added to the layer and sets out,
 * and it removes itself at the end of its way. Where an item stands tells whether it has set out,
 * so stopping and going on need no record of time. The layer's children are taken to be comment
 * items and nothing else.
 */
#include "adv/comments/adv_comment_layer.h"

#include "engine/engine.h"
#include "ui/look.h"

namespace {

constexpr Color4B kOwnColor(150, 225, 200);
constexpr Color4B kOthersColor(255, 255, 255);
constexpr Color4B kShadowColor(40, 22, 48);

constexpr float kScreenWidth = 640;
constexpr float kWay = 700; // and the comment's own width
// The time follows from the distance, so long and short comments fly equally fast: a label 100
// wide covers 800 points in 4 seconds.
constexpr float kSecondsPerPoint = 0.005f;
constexpr int kLowestY = 500, kHeights = 600;
constexpr int kHeightsTried = 12;
constexpr int kFace = 775; // of whoever stands on the page

float fontSizeFor(int likes) {
    if (likes > 50) return 56;
    if (likes >= 10) return 46;
    return likes >= 3 ? 40 : 36;
}

// Seconds between two starts. Ten comments start within 4.5 seconds, five within 10; from twenty
// on the wide spacing applies again.
float spacingFor(size_t commentsOnPage) { return commentsOnPage >= 6 && commentsOnPage <= 19 ? 0.5f : 2.5f; }

} // namespace

// ---- a comment ------------------------------------------------------------------------------------

bool AdvCommentItem::init(const CommentInfo& comment, float delay, OnTap onTap) {
    if (!Layer::init()) return false;
    commentId_ = comment.commentId;
    delay_ = delay;

    Label* label = Label::createWithTTF(comment.comment, kFontFile, fontSizeFor(comment.goodCnt));
    label->setTextColor(comment.isOwner ? kOwnColor : kOthersColor);
    label->enableShadow(kShadowColor, Size(-2, -4), 2);
    MenuItem* item = MenuItemLabel::create(label, [this, onTap = std::move(onTap)](Ref*) { onTap(this); });
    item->setEnabled(!comment.isOwner);
    Menu* menu = Menu::createWithItem(item);
    menu->setPosition(0, 0);
    addChild(menu);

    width_ = label->getContentSize().width;
    // Half a width beyond the right edge: a label 200 wide starts at 740, so that its left end
    // touches 640.
    startX_ = kScreenWidth + width_ / 2;
    setPosition(startX_, 0);
    return true;
}

void AdvCommentItem::setAction(float y) {
    // Counted from the starting place, so this must run before the item moves. With a width of 200
    // it goes from 740 to -160, where the right end is 60 points off the screen.
    endX_ = getPositionX() - kWay - width_;
    setPositionY(y);
    fly();
}

// Stopping first keeps a second call from running two moves at once. An item under way goes on
// without delay and takes time only for the rest of its way; one that was still waiting waits its
// full delay again.
void AdvCommentItem::fly() {
    stopAllActions();
    runAction(Sequence::create(DelayTime::create(hasSetOut() ? 0 : delay_),
                               MoveTo::create((getPositionX() - endX_) * kSecondsPerPoint, Vec2(endX_, getPositionY())),
                               RemoveSelf::create()));
}

// ---- all of them ----------------------------------------------------------------------------------

bool AdvCommentLayer::init(AdvCommentItem::OnTap onTap) {
    onTap_ = std::move(onTap);
    return Layer::init();
}

// A copy that holds references, because removing an item changes the list of children during the
// loop.
std::vector<RefPtr<AdvCommentItem>> AdvCommentLayer::getItems() const {
    std::vector<RefPtr<AdvCommentItem>> items;
    for (Node* child : getChildren()) items.emplace_back(static_cast<AdvCommentItem*>(child));
    return items;
}

void AdvCommentLayer::setPageNumber(int page) {
    if (isStopped_) {
        resumeComments();
    } else {
        // Comments of the previous page that still wait are dropped, while those under way finish
        // their flight. After a stop, all of them go on instead.
        for (AdvCommentItem* item : getItems()) {
            if (!item->hasSetOut()) item->removeFromParent();
        }
    }
    std::vector<CommentInfo> comments;
    ADVUserData::share()->getComentInfos(&comments, page);
    for (size_t i = 0; i < comments.size(); ++i) addComment(comments[i], i * spacingFor(comments.size()));
}

void AdvCommentLayer::addComment(const CommentInfo& comment, float delay) {
    // Chosen before the item becomes a child, so that it is not measured against itself.
    const float y = chooseHeight();
    AdvCommentItem* item = AdvCommentItem::create(comment, delay, onTap_);
    addChild(item);
    item->setAction(y);
}

// Of a few heights the one furthest from all other comments and from the face that the page is about.
float AdvCommentLayer::chooseHeight() const {
    float chosen = kLowestY, mostRoom = -1;
    for (int i = 0; i < kHeightsTried; ++i) {
        const float y = kLowestY + Chance::below(kHeights);
        float room = std::abs(kFace - y);
        for (const Node* other : getChildren()) room = std::min(room, std::abs(other->getPositionY() - y));
        // The first try always wins, since no room is below 0. A height of 900 has 125 points of
        // room to the face, but only 40 if another comment flies at 860.
        if (room <= mostRoom) continue;
        mostRoom = room;
        chosen = y;
    }
    return chosen;
}

void AdvCommentLayer::stopComments() {
    isStopped_ = true;
    for (AdvCommentItem* item : getItems()) item->stopAllActions();
}

void AdvCommentLayer::resumeComments() {
    isStopped_ = false;
    for (AdvCommentItem* item : getItems()) item->fly();
}
