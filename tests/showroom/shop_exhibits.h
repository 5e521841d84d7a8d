#pragma once

class Scene;

namespace ShopExhibits {

// The plain item page, which no screen opens, with the special offers in it.
Scene* createItemPage();

} // namespace ShopExhibits
