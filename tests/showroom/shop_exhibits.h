#pragma once

class Scene;

namespace ShopExhibits {

// The plain item page, to which no road leads, with the special offers in it.
Scene* createItemPage();
// `shop PAGE [GACHA [BACK_SCENE]]` enters the shop as another screen would.
void addScriptSteps();

} // namespace ShopExhibits
