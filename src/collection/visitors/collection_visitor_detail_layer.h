#pragma once

#include "collection/collection_ui_layer.h"
#include "collection/visitors/fan_table.h"
#include "engine/base/weak.h"

// One visitor's page: figure, fan level and what a visit brings. From here the player looks at the
// bonuses, sends the letter that raises the fan level's cap, and turns to the next visitor.
class CollectionVisitorDetailLayer : public CollectionUILayer {
public:
    // `views` are the looks of the visitor's character, or null; `fan` is null for one who has never come.
    // A page opened from the caravan can't be turned, and closing it leads back there.
    static CollectionVisitorDetailLayer* create(VisitorInfo* visitor, const RecordList<CharaViewInfo>* views,
                                                VisitorData* fan, bool fromCaravan) {
        return createObject<CollectionVisitorDetailLayer>(visitor, views, fan, fromCaravan);
    }
    bool init(VisitorInfo* visitor, const RecordList<CharaViewInfo>* views, VisitorData* fan, bool fromCaravan);
    using BaseLayer::init;

    void onTouchEnded(Touch* touch, Event* event) override;

    void setVisibleHideParts(bool visible); // the paper and the back button, which don't slide with the page
    void setSendLetterButtonEnabled(bool enabled);
    void createSendLetterDialog(); // what the letter has brought; it lies in the scene
    void setTutorialMode(bool on); // nothing but the letter may be chosen
    bool isInTutorialMode() const { return tutorialMode_; }
    bool isInLesson() const { return tutorialMode_ || teachesResult_; }
    bool isCapped() const { return table_.isCapped(*fan_); }
    bool isUpToDate() const; // false: a letter has arrived, or the lesson's has

    void onChangeSubCharaRightBtnClicked() { changeCharaViewSoon(1); }
    void onChangeSubCharaLeftBtnClicked() { changeCharaViewSoon(-1); }
    static void returnToCaravan(); // which has pushed the book

protected:
    virtual void createButton();
    virtual void resetUi();

private:
    static constexpr const char* kLetterButton = "b_letter_set";

    void setVisitorInfo();
    void showFigure();
    void setAttributeInfo();
    void setLevelInfo();
    void addToPaper(Node* node, Vec2 anchor, Vec2 position);

    void onChangeAnimationBtnClicked();
    void changeVisitorAnimation(int motionIndex);
    void changeCharaViewSoon(int direction);
    void changeCharaView(int direction);
    void onChangeCharaLeftBtnClicked();
    void onChangeCharaRightBtnClicked();
    void onFanBonusBtnClicked();
    void onCloseBtnClicked();

    // collection_visitor_detail_letter.cpp
    void onLevelLimitReleaseBtnClicked();
    void confirmLetter();
    void sendLetter();

    FanTable table_;
    RefPtr<VisitorData> fan_;
    RecordList<CharaViewInfo> views_;
    int viewIndex_ = 0;
    bool fromCaravan_ = false;
    bool offersLetter_ = false;
    bool tutorialMode_ = false;
    bool teachesResult_ = false; // the letter under way is the lesson's
    RefPtr<Node> paper_;
    RefPtr<Node> figure_;
    Lifeline alive_;
};
