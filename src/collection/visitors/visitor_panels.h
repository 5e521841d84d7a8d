#pragma once

#include "data/records/visitor.h"
#include "engine/node/sprite.h"
#include "ui/layers/base_layer.h"

// A panel on a visitor's page. Its layout holds it twice: as it comes in, and as it stays.
class CollectionVisitorPanelSprite : public Sprite {
protected:
    bool initWithLayout(const std::string& layout, Size size, const char* arriving, const char* staying);
    virtual void resetUi(NodeHandle panel) = 0;

private:
    void showPanel(const char* name);

    ActorPtr actor_;
};

// Where the visitor comes from, and the visitor's sex.
class CollectionVisitorAttributeSprite : public CollectionVisitorPanelSprite {
public:
    static CollectionVisitorAttributeSprite* create(VisitorInfo* visitor) {
        return createObject<CollectionVisitorAttributeSprite>(visitor);
    }
    virtual bool init(VisitorInfo* visitor);
    using Sprite::init;

private:
    void resetUi(NodeHandle panel) override;

    RefPtr<VisitorInfo> visitor_;
};

// The fan level, and the way to the next one.
class CollectionVisitorLevelSprite : public CollectionVisitorPanelSprite {
public:
    // The visits at which the present level and the next one begin; -1 for the next at the top.
    static CollectionVisitorLevelSprite* create(VisitorData* fan, int topLevel, int levelVisits, int nextVisits) {
        return createObject<CollectionVisitorLevelSprite>(fan, topLevel, levelVisits, nextVisits);
    }
    virtual bool init(VisitorData* fan, int topLevel, int levelVisits, int nextVisits);
    using Sprite::init;

private:
    void resetUi(NodeHandle panel) override;
    void showLevel(Node* ground) const;
    void showProgress(Node* emptyBar) const;
    void showVisits(Node* ground, bool isGrowing) const;

    RefPtr<VisitorData> fan_;
    int topLevel_ = 0;
    int levelVisits_ = 0;
    int nextVisits_ = 0;
};
