#pragma once

// `shop PAGE [GACHA [BACK_SCENE]]` enters the shop as another screen would.
void addShopStep();
