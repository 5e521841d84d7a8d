/*
 * Ties the flying comments, the small menu beside a tapped one, the report dialog and the writing
 * of comments together. A tap stops the flight and selects a comment; liking, reporting or
 * cancelling clears the selection and lets the comments go on. In a first reading init returns
 * early, so the comment layer, menu and dialog stay null and page turns are ignored. Writing works
 * on a label that is set from outside and does without those parts.
 */
#include "adv/comments/adv_replay_layer.h"

#include "adv/comments/comment_parts.h"
#include "game_ui/screen_request.h"
#include "net/requests.h"
#include "resource/audio_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/placing.h"
#include "ui/run_after.h"

namespace {

constexpr int kLongestComment = 20;
constexpr int kMessageZ = 1000;
constexpr float kMenuLeftOfComment = 150, kMenuRightmostX = 330;
constexpr int kRise = 100; // in front of the story's answers

// Takes the place of a failure message, so that a failed request shows the player nothing.
void keepSilent(const ScreenRequest::Failure&) {}

} // namespace

bool AdvReplayLayer::init() {
    if (!Layer::init()) return false;
    storyId_ = ADVUserData::share()->getStoryId();
    isReplay_ = ADVUserData::share()->isReplayFlg();
    if (!isReplay_) return true;

    // The callback is held by the comments, which are reference counted. It therefore asks whether
    // this layer still lives before it touches it.
    comments_ = AdvCommentLayer::create([this, alive = alive_.watch()](AdvCommentItem* comment) {
        if (alive) selectComment(comment);
    });
    addChild(comments_);
    createCommentMenu();
    reportLayer_ = AdvGalleryReportLayer::create([this, alive = alive_.watch()](int reason) {
        if (alive) closeReportLayer(reason);
    });
    reportLayer_->setPosition(320, 532);
    addChild(reportLayer_);
    scheduleUpdate();
    return true;
}

// Comments fly behind the story's answers. What the player does with one, or writes, lies in front of them.
void AdvReplayLayer::update(float) {
    // The order changes only when the state does, and by a relative step, so the layer returns to
    // whatever order it was given: 5 becomes 105 and then 5 again.
    const bool isBusy = selected_ || getChildByType<XKeyboardLayer>();
    if (std::exchange(isInFront_, isBusy) != isBusy) setLocalZOrder(getLocalZOrder() + (isBusy ? kRise : -kRise));
}

void AdvReplayLayer::createCommentMenu() {
    commentMenu_ = Layer::create();
    commentMenu_->setVisible(false);
    addChild(commentMenu_);
    if (Sprite* panel = placeFrame(commentMenu_, "panel_replay_comment.png", Vec2(0, 5)))
        panel->setAnchorPoint(Anchor::kTopLeft);
    Menu* menu = addMenuAtOrigin(commentMenu_);
    likeButton_ = addFrameButton(menu, "b_good", Vec2(85, -70), [this] { like(); });
    reportButton_ = addFrameButton(menu, "b_report_v", Vec2(210, -70), [this] { openReportLayer(); });
}

void AdvReplayLayer::setPageNumber(int page) {
    if (!isReplay_) return;
    // Turning the page now would clear the selection that the dialog is about. The page is kept
    // for closeReportLayer; if several follow, the last one counts.
    if (reportLayer_->isVisible()) {
        deferredPage_ = page;
        return;
    }
    page_ = page;
    comments_->setPageNumber(page);
    // Only the selection is cleared here, because the comment layer has already resumed its flight
    // if it was stopped.
    deselectComment();
}

// ---- liking and reporting -------------------------------------------------------------------------

void AdvReplayLayer::selectComment(AdvCommentItem* comment) {
    AudioManager::getInstance()->playSe(SE_SELECT);
    comments_->stopComments();
    selected_ = comment;
    // Keeps the menu on the screen: a comment at 400 puts it at 250, one at 100 at 0, and one at
    // 600 at 330.
    commentMenu_->setPosition(std::clamp(comment->getPositionX() - kMenuLeftOfComment, 0.f, kMenuRightmostX),
                              comment->getPositionY());
    commentMenu_->setVisible(true);
    likeButton_->setEnabled(comment->mayBeLiked);
    reportButton_->setEnabled(comment->mayBeReported);
}

void AdvReplayLayer::like() {
    if (!selected_) return; // the page has turned under the finger
    AudioManager::getInstance()->playSe(SE_OPEN_PAGE);
    // Set before any answer and not set back on failure, so the button is disabled when the same
    // comment is tapped again. The id must be read before reStart, which clears the selection.
    selected_->mayBeLiked = false;
    sendUnnoticed(SendGoodAPI::create(storyId_, selected_->getCommentId()));
    reStart();
}

void AdvReplayLayer::openReportLayer() {
    if (!selected_) return;
    AudioManager::getInstance()->playSe(SE_OPEN_WINDOW);
    // Neither button is to answer while the dialog is open. The next selectComment sets both anew.
    likeButton_->setEnabled(false);
    reportButton_->setEnabled(false);
    reportLayer_->setOpen(true);
}

void AdvReplayLayer::closeReportLayer(int reason) {
    // The dialog must be closed first: while it is visible, setPageNumber would only defer the
    // page once more.
    reportLayer_->setOpen(false);
    if (selected_ && reason != AdvGalleryReportLayer::kCancelled) {
        selected_->mayBeReported = false;
        sendUnnoticed(NotifyAPI::create(storyId_, selected_->getCommentId(), reason));
    }
    // The exchange empties the deferred page before it is used. A page turn resumes the flight
    // itself, so reStart is needed only without one.
    if (deferredPage_ != 0) setPageNumber(std::exchange(deferredPage_, 0));
    else reStart();
}

void AdvReplayLayer::deselectComment() {
    commentMenu_->setVisible(false);
    selected_ = nullptr;
}

void AdvReplayLayer::reStart() {
    deselectComment();
    comments_->resumeComments();
}

void AdvReplayLayer::sendUnnoticed(WebApi* request) {
    ScreenRequest(this, request).withoutLoadingLayer().showFailureWith(keepSilent).send();
}

// ---- writing --------------------------------------------------------------------------------------

void AdvReplayLayer::createCommentKeyboard() {
    // One keyboard at a time; a second call while it is open is ignored.
    if (!commentLabel_ || getChildByType<XKeyboardLayer>()) return;
    XKeyboardLayer* keyboard = XKeyboardLayer::create(commentLabel_->getString(), kLongestComment, this, false);
    keyboard->setRetuenStatus(true);
    addChild(keyboard);
}

void AdvReplayLayer::editBoxReturn(XEditBox* box, XKeyboardLayer*) { commentLabel_->setString(box->getText()); }

void AdvReplayLayer::sendComment() {
    // Until endPosting has run its course, further taps are dropped, so one text is not posted
    // twice.
    if (!commentLabel_ || isPosting_) return;
    const std::string text = commentLabel_->getString();
    // Trimming serves only this test. A text of mere spaces is refused, but any other is posted
    // with its spaces.
    if (EnviromentUtils::trimmingUserNameSpace(text).empty())
        return EnviromentUtils::showModalDialogWithMessage("文字を入力して下さい。", nullptr, kMessageZ);
    isPosting_ = true;
    ScreenRequest(this, PostCommentAPI::create(storyId_, page_, text))
        .withoutLoadingLayer()
        .onReply([this, text](const json11::Json&) {
            endPosting(text);
            // The player's own comment sets out at once. It needs no id, since own comments cannot
            // be tapped and so are neither liked nor reported.
            if (comments_) comments_->addComment({.pageNo = page_, .comment = text, .isOwner = true}, 0);
        })
        .showFailureWith(keepSilent)
        .onFailure([this, text] { endPosting(text); })
        .send();
}

// The player may be writing the next one already. A hasty second tap may come after the answer: it asks for nothing.
void AdvReplayLayer::endPosting(const std::string& sent) {
    // The label is emptied only if it still holds the text that was sent; whatever has been typed
    // since stays.
    if (commentLabel_->getString() == sent) commentLabel_->setString("");
    runAfter(this, kDoubleTap, [this] { isPosting_ = false; });
}
