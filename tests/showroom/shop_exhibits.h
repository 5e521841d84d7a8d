#pragma once

class Scene;

namespace ShopExhibits {

// The plain item page, to which no road leads, with the special offers in it.
Scene* createItemPage();

} // namespace ShopExhibits
