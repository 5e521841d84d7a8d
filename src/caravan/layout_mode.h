#pragma once

// What the layout editor is doing; also what it is opened with.
enum LAYOUT_MODE {
    LAYOUT_SLOT = 0, // a tenant's slot was opened from the caravan
    LAYOUT_PLACE_TENANT = 1,
    LAYOUT_PLACE_DECO = 2,
    LAYOUT_TENANT_LIST = 3,
    LAYOUT_DECO_LIST = 4,
};

inline constexpr int kNoTenant = -1;
inline constexpr int kNoDeco = 0;
inline constexpr int kNoPosition = -1;
