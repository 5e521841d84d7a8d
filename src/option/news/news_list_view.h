/*
 * Declares the list of news rows, which gives its owner the tapped entry through a callback and
 * knows nothing of the page that opens.
 */
#pragma once

#include "data/records/news.h"
#include "ui/list/base_list_view.h"

#include <functional>
#include <string>

// All news, the important ones first. An entry counts as read when its row is tapped.
class NewsListView : public BaseListView {
public:
    using Selected = std::function<void(const std::string& title, const std::string& updateDate, int id, bool wasNew)>;

    static NewsListView* create(Selected selected) { return createObject<NewsListView>(std::move(selected)); }
    bool init(Selected selected);
    using BaseListView::init;

    int getListItemCnt() override { return static_cast<int>(entries_.size()); }

private:
    void createListItems() override;
    void changeMenuItemEnabled() override {}
    void addEntry(InformationInfo* entry, float bottom);
    void onEntryClicked(InformationInfo* entry, Node* newMark);

    Selected selected_;
    // The rows' callbacks keep plain pointers to these records, so the list must not be refilled
    // while rows stand.
    RecordList<InformationInfo> entries_;
};
