#pragma once

#include "adv/comments/adv_comment_layer.h"
#include "adv/comments/adv_gallery_report_layer.h"
#include "engine/base/weak.h"
#include "engine/node/label.h"
#include "ui/input/x_keyboard_layer.h"

class WebApi;

// The readers' comments over a story that is read again: they fly page by page, and can be liked, reported and
// written. Empty in a first reading. No request of its own interrupts the story, not even by failing.
class AdvReplayLayer : public Layer, public XKeyboardDelegate {
public:
    static AdvReplayLayer* create() { return createObject<AdvReplayLayer>(); }
    bool init() override;
    void update(float dt) override;

    void setPageNumber(int page);

    // The script's label in which the player's comment stands while it is being written.
    void setCommentLabel(Label* label) { commentLabel_ = label; }
    Label* getCommentLabel() const { return commentLabel_; }
    void createCommentKeyboard();
    void editBoxReturn(XEditBox* box, XKeyboardLayer* layer) override;
    void sendComment();

private:
    void createCommentMenu();
    void selectComment(AdvCommentItem* comment);
    void like();
    void openReportLayer();
    void closeReportLayer(int reason);
    void deselectComment();
    void reStart();
    void sendUnnoticed(WebApi* request);
    void endPosting(const std::string& sent);

    int storyId_ = 0;
    bool isReplay_ = false;
    int page_ = 0;
    int deferredPage_ = 0; // turned to while the report dialog is open; 0: none
    bool isPosting_ = false, isInFront_ = false;
    RefPtr<AdvCommentItem> selected_;
    RefPtr<Label> commentLabel_;
    RefPtr<AdvCommentLayer> comments_;
    RefPtr<Node> commentMenu_;
    RefPtr<MenuItem> likeButton_, reportButton_;
    RefPtr<AdvGalleryReportLayer> reportLayer_;
    Lifeline alive_;
};
