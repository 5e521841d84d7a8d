#pragma once

#include "engine/node/node.h"

class Texture;

// Fades as one picture, by its own opacity and with what it hangs in: of parts that overlap, only the
// one in front is seen.
class FadingNode : public Node {
public:
    static FadingNode* create() { return createObject<FadingNode>(); }

    void updateDisplayedOpacity(uint8_t parentOpacity) override;
    void visit() override;

private:
    void drawPicture(Texture* picture) const;

    uint8_t pictureOpacity_ = 255; // its parts are always drawn in full
};
