#pragma once

#include "collection/collection_ui_layer.h"

// The collection's first page: replays, the album and the visitor book.
class CollectionTopUILayer : public CollectionUILayer {
public:
    static CollectionTopUILayer* create(int maxTutorialStep) {
        return createObject<CollectionTopUILayer>(maxTutorialStep);
    }
    bool init(int maxTutorialStep);
    using BaseLayer::init;

    void setNewIcon();

    // Like the three buttons, but they ask the server for the page's list first.
    void getReplayListAPI();
    void getStillListAPI();
    void getVisitorListAPI();

private:
    void onReplayHallBtnClicked();
    void onStillAlbumBtnClicked();
    void onVisitorBookBtnClicked();
    void showBadge(const char* entry, Vec2 position, bool isNew);
};
