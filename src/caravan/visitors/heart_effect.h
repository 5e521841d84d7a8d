#pragma once

#include "caravan/caravan_ui_layer.h"
#include "data/records/visitor.h"
#include "resource/audio_resource.h"

// The heart of a collected visitor. It flies to the magic and charges it; an empty one stays behind and goes.
class CaravanHeartEffect : public CaravanUILayer {
public:
    // `weakPointVal`: by how many percent the magic likes this visitor better. Not available: the magic
    // takes no hearts from them.
    static CaravanHeartEffect* create(VisitorInfo* visitor, int balloonId, int weakPointVal, bool available) {
        return createObject<CaravanHeartEffect>(visitor, balloonId, weakPointVal, available);
    }
    // The mark beside the heart of a visitor whom the magic likes. It charges nothing and makes no sound.
    static CaravanHeartEffect* create() { return createObject<CaravanHeartEffect>(); }
    virtual bool init(VisitorInfo* visitor, int balloonId, int weakPointVal, bool available);
    bool init() override;

    FIELD(RefPtr<VisitorInfo>, VisitorInfo)
    FIELD(int, WeakPointVal)
    FIELD(bool, Available)
    FIELD(int, BalloonId)
    FIELD(int, BalloonPt)

    bool startsLesson() const; // by its arrival

private:
    bool initWithLook(const char* layer, AUDIO_SE_TYPE sound);
    void workOutPoints();
    void charge();

    AUDIO_SE_TYPE sound_ = SE_NONE;
};
