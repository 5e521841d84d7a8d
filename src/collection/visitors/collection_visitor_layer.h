#pragma once

#include "collection/collection_base_layer.h"
#include "collection/visitors/visitor_masters.h"
#include "engine/base/weak.h"
#include "resource/sprite_frame_cache_manager.h"

// Every visitor as a cell; those who have come show their figure and open their page.
class CollectionVisitorListView : public CollectionListView {
public:
    static CollectionVisitorListView* create(const VisitorMasters* masters) {
        return createObject<CollectionVisitorListView>(masters);
    }
    bool init(const VisitorMasters* masters);
    using CollectionListView::init;

    int getListItemCnt() override { return countRowsOfCells(masters_->visitors.size()); }
    void removeNewIcon(int visitorId);
    void update(float dt) override;

private:
    // Each figure has a sheet and a document of its own, so only the cells in sight hold theirs.
    struct Figure {
        RefPtr<Node> holder;
        std::string file;
        bool unique = false;
    };

    void createListItems() override;
    // `fan` is null for one who has never come, `chara` when no pieces are shown.
    Node* createVisitorListIcon(const VisitorInfo* visitor, const VisitorData* fan, const CharacterData* chara,
                                bool isAtTop);
    void showFiguresInSight();
    void onCellTapped(int visitorId);

    const VisitorMasters* masters_ = nullptr;
    std::vector<Figure> figures_;
};

// The first page of the visitor book.
class CollectionVisitorLayer : public CollectionBaseLayer {
public:
    static CollectionVisitorLayer* create(const VisitorMasters* masters) {
        return createObject<CollectionVisitorLayer>(masters);
    }
    bool init(const VisitorMasters* masters);
    using CollectionBaseLayer::init;

    void refresh() override;
    Node* createListView() override { return holdList(CollectionVisitorListView::create(masters_)); }
    void removeNewIcon(int visitorId);

private:
    void onBackBtnClicked();
    void returnToCaravan();

    HeldSheet pieceSheet_{"image/ui/loveruvogame.plist"};
    const VisitorMasters* masters_ = nullptr;
    Lifeline alive_;
};
