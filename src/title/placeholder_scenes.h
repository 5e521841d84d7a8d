/*
 * Each screen builds its first list in `init`. The show methods may be called again later on the
 * same layer, because a new list takes the place of the old one.
 */
#pragma once

#include "engine/node/layer.h"

class Scene;

// Two plain lists of numbered rows. No screen opens them.

class NoticeScene : public Layer {
public:
    static Scene* createScene();
    static NoticeScene* create() { return createObject<NoticeScene>(); }
    bool init() override;

    void showNewNotices();
    void showOldNotices();
    void selectNewNoticeCallback(Ref* sender) {}
    void selectOldNoticeCallback(Ref* sender) {}
};

class PresentScene : public Layer {
public:
    static Scene* createScene();
    static PresentScene* create() { return createObject<PresentScene>(); }
    bool init() override;

    void showPresentList();
    void getPresentCallback(Ref* sender) {}
    void getPresentList() {}
    void getAllPresent() {}
};
