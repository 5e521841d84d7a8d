#pragma once

#include "adv/adv_user_data.h"
#include "engine/node/layer.h"

#include <functional>

// A comment that flies from right to left and is gone. The more likes, the larger it is.
class AdvCommentItem : public Layer {
public:
    using OnTap = std::function<void(AdvCommentItem*)>; // never for the player's own

    static AdvCommentItem* create(const CommentInfo& comment, float delay, OnTap onTap) {
        return createObject<AdvCommentItem>(comment, delay, std::move(onTap));
    }
    bool init(const CommentInfo& comment, float delay, OnTap onTap);
    using Layer::init;

    void setAction(float y); // sets out
    void fly();              // on from where it has been stopped
    bool hasSetOut() const { return getPositionX() != startX_; }
    int64_t getCommentId() const { return commentId_; }

    bool mayBeLiked = true;
    bool mayBeReported = true;

private:
    int64_t commentId_ = 0;
    float delay_ = 0;
    float width_ = 0;
    float startX_ = 0;
    float endX_ = 0;
};

// Where the comments of the pages fly. A tap on one stops them all.
class AdvCommentLayer : public Layer {
public:
    static AdvCommentLayer* create(AdvCommentItem::OnTap onTap) {
        return createObject<AdvCommentLayer>(std::move(onTap));
    }
    bool init(AdvCommentItem::OnTap onTap);
    using Layer::init;

    void setPageNumber(int page);
    void addComment(const CommentInfo& comment, float delay);
    void stopComments();
    void resumeComments();

private:
    std::vector<RefPtr<AdvCommentItem>> getItems() const;
    float chooseHeight() const;

    AdvCommentItem::OnTap onTap_;
    bool isStopped_ = false;
};
