#pragma once

#include "animation/animation.h"
#include "data/records/story.h"
#include "engine/node/particle_system.h"
#include "engine/node/sprite.h"

// A story on the chart: its character, whether it is open or read, its lock and its price.
class MapIcon : public Sprite {
public:
    enum LockType { LOCK_NONE = 0, LOCK_LOVE = 1, LOCK_RUVO = 2, LOCK_KEY = 3 };

    // preEvent: the stories before it have been read.
    static MapIcon* create(StoryInfo* story, ScenarioInfo* scenario, bool open, bool read, LockType lockType,
                           bool preEvent) {
        return createObject<MapIcon>(story, scenario, open, read, lockType, preEvent);
    }
    virtual bool init(StoryInfo* story, ScenarioInfo* scenario, bool open, bool read, LockType lockType, bool preEvent);
    using Sprite::init;

    virtual StoryInfo* getStoryInfo() const { return story_; }
    virtual ScenarioInfo* getScenarioInfo() const { return scenario_; }
    virtual bool getOpenFlg() const { return open_; }
    virtual LockType getLockType() const { return lockType_; }
    virtual bool getReadFlg() const { return read_; }
    virtual bool getPreEventFlg() const { return preEvent_; }

    void tap();
    void unlock();
    // Those that don't remove themselves stay, and hide while the icon fades.
    void addParicle(ParticleSystem* particles, bool autoRemove);
    void updateDisplayedOpacity(uint8_t parentOpacity) override;

private:
    const char* getIconName() const;
    void showLockBadge();
    void setCharin(FlashMotion::NodeHandle node, int charin);

    FlashMotion::ActorPtr actor_;
    std::string tapMotion_, waitMotion_;
    std::vector<RefPtr<ParticleSystem>> particles_;
    RefPtr<StoryInfo> story_;
    RefPtr<ScenarioInfo> scenario_;
    bool open_ = false;
    LockType lockType_ = LOCK_NONE;
    bool read_ = false;
    bool preEvent_ = false;
};
