#pragma once

#include "animation/play/actor.h"
#include "engine/node/sprite.h"
#include "resource/sprite_frame_cache_manager.h"

#include <functional>
#include <optional>
#include <string>

// The small moving figure of a visitor or a character, 200 x 225, wherever it is shown outside the
// caravan's street. A figure whose files are missing is empty, never null.
class VisitorIcon : public Sprite {
public:
    enum Motion { kStand, kWalk, kWalk2, kWalk3 }; // the last one only for unique figures

    // `file` lies in "image/caravan/minichara/": the figure's own document, or the sheet (".plist") of a
    // visitor who wears the shared skeleton. Unique: one of the characters. It begins standing.
    static VisitorIcon* create(const std::string& file, bool unique, bool paused) {
        return createObject<VisitorIcon>(file, unique, paused);
    }
    // The file of a visitor who is none of the characters.
    static std::string getVisitorFile(int visitorId);
    // The whole paths of what a figure loads; both empty when `file` is too short for a figure's.
    struct Files {
        std::string sheet;
        std::string document;
    };
    static Files getFiles(const std::string& file, bool unique);

    VisitorIcon();
    ~VisitorIcon() override;
    virtual bool init(const std::string& file, bool unique, bool paused);
    using Sprite::init;

    // Any scene of the document, such as "jump", from its start.
    void playAnimation(const std::string& motion);
    void playAnimation(const std::string& motion, std::function<void(Ref*)> onEnd);
    // Resumes and loops. An index outside the figure's motions plays the present one again.
    void playAnimation(int index);
    int playRandomAnimation(); // loops; gives the index
    // Steps through the figure's motions, round both ends, without playing.
    std::string getMotionName(int delta);

    void showShadow(bool show); // until the next motion
    void pauseAnimation();
    void resumeAnimation();
    bool isUnique() const { return unique_; }
    FlashMotion::Actor* getActor() const { return actor_.get(); } // never null

private:
    void loadFigure(const std::string& file);
    void loopCurrentMotion();
    void dress();
    void dressEyes();
    void wear(Node* bone, const char* part) const;

    std::optional<HeldSheet> shadowSheet_, sheet_;
    FlashMotion::ActorPtr actor_;
    bool skinned_ = false;
    int visitorNumber_ = 0;
    bool unique_ = false;
    int motionIndex_ = 0;
    int motionCount_ = 0;
};
