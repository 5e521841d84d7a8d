#pragma once

#include "caravan/top/fever_layers.h"
#include "caravan/top/pokkel.h"
#include "ui/layers/base_layer.h"

class Label;

// Above the world: the strolling mascot with his remarks, and the fever with its clock.
class CaravanTopUILayer : public BaseLayer {
public:
    static CaravanTopUILayer* create() { return createObject<CaravanTopUILayer>(); }
    bool init() override;
    void update(float dt) override;
    void pause() override;
    void resume() override;

    void startFever(); // the banner; then "caravan_resume"
    void createFeverNow();

    void goHomePokkel(); // at once
    void changePokkelVisible(bool visible) { pokkel_->setVisible(visible); }
    void setPokkelAway(bool away); // whatever else shows or hides him
    void setChatString(const std::string& text, float seconds);

    FIELD(bool, TutorialFlg) // off in the first lessons: nothing moves

private:
    void createMenuItems();
    void removeFeverLayers();
    void watchFeverLesson();
    void stroll(float dt);
    void remark();

    RefPtr<Node> pokkelHolder_; // with his bubble
    RefPtr<CaravanPokkel> pokkel_;
    RefPtr<Sprite> bubble_;
    RefPtr<Label> chat_;
    RefPtr<CaravanFeverLayer> feverBanner_;
    RefPtr<CaravanFeverNowLayer> feverNow_;
    float remarkWait_ = 0; // he stands still
    float chatTime_ = 0;   // the bubble shows
};

// The mascot's speech bubble, hidden. Its tail ends at his post beside it, or below it, where he charges a magic.
enum class BubbleTail { BESIDE, BELOW };
Sprite* createMascotBubble(BubbleTail tail);
