#pragma once

#include "data/records/item.h"
#include "ui/list/base_list_view.h"

using PresentMap = RecordMap<ReceiveItemData>; // by receive id

// Asks the home for a present by Events::kHomeGetPresent, once the pressed button has been seen to spring back.
constexpr int kAllPresents = 0;
void askForPresent(int receiveId);

// A present: its picture and name, why it came, until when it waits, and the button that takes it.
class PresentBoxListIcon : public ListRow {
public:
    static PresentBoxListIcon* create(ReceiveItemData* present, XScrollView* list) {
        return createObject<PresentBoxListIcon>(present, list);
    }
    virtual bool init(ReceiveItemData* present, XScrollView* list);
    using ListRow::init;
    virtual void onReceiveBtnClicked() { askForPresent(present_->getReceiveId()); }

private:
    void addPicture();
    void addTexts();

    RefPtr<ReceiveItemData> present_;
};

// The presents, newest first. Pulled past an end, or turned on there by the wheel, it asks for more by
// Events::kHomeAddPresentList.
class PresentBoxListView : public BaseListView {
public:
    static constexpr int kViewHeight = 728;

    // The map is only read while the list is made.
    static PresentBoxListView* create(const PresentMap* presents) { return createObject<PresentBoxListView>(presents); }
    virtual bool init(const PresentMap* presents);
    using BaseListView::init;

    virtual int getLastReceiveId() const { return lastReceiveId_; }
    virtual void setLastReceiveId(int receiveId) { lastReceiveId_ = receiveId; }

    int getListItemCnt() override { return presents_ ? static_cast<int>(presents_->size()) : 0; }
    void onTouchEnded(Touch* touch, Event* event) override;
    bool onWheel(Vec2 place, float steps) override;

private:
    bool createScrollView() override;
    void createListItems() override;
    void changeMenuItemEnabled() override {}
    void addSeparator(int rowsAbove);

    const PresentMap* presents_ = nullptr;
    int lastReceiveId_ = 0;
};
