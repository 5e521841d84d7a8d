#pragma once

#include "data/records/chara.h"
#include "map/map_ui_layer.h"
#include "resource/sprite_frame_cache_manager.h"

#include <optional>

// The small figure of a story's character, which pops up on the story's place.
class MapCharaLayer : public MapUILayer {
public:
    // Where it belongs when the place is in the middle of the screen.
    static inline const Vec2 kPosition{216, -300};

    static MapCharaLayer* create(CharaViewInfo* view) { return createObject<MapCharaLayer>(view); } // may be null
    bool init(CharaViewInfo* view);
    using MapUILayer::init;

    // Binds the archive of the small figures, and names the sheet that they share.
    static std::string bindFigureSheet();

private:
    Node* createPokkel();
    static Node* createFigure(const CharaViewInfo* view);

    HeldSheet figureSheet_{bindFigureSheet()};
    std::optional<HeldSheet> pokkelSheet_;
    ActorPtr pokkel_;
};
