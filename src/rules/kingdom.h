#pragma once

namespace rules {

// The master data's "belong type": where a visitor, a route or a caravan's place belongs.
enum Kingdom { kFlowerKingdom = 1, kSnowKingdom = 2, kSeaKingdom = 3, kElsewhere = 9 };

} // namespace rules
