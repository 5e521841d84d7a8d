#include "program/steps/errands.h"

#include "program/steps/fingers.h"
#include "program/steps/sight.h"

#include <algorithm>
#include <iterator>

namespace {

// One after the other. A button that doesn't come within its time is passed over: there are no presents, the shop has
// nothing for this purse, or the bought one has no place yet.
constexpr const char* kButtons[] = {"b_home_set",      "b_present_set",  "b_getall_set", "b_ok_set",
                                    "b_tojiru_m_set",  "b_tojiru_m_set", "b_shop_set",   "b_illust_caravan_set",
                                    "b_panel_kau_set", "b_kau_set",      "b_kau_set",    "b_ok_set",
                                    "b_tojiru_l_set",  "b_caravan_set",  "menu",         "b_illust_layout_set",
                                    "b_sechi2_set",    "b_confilm_set",  "b_cancel_set", "b_kau_set"};
constexpr double kPatience = 3;
constexpr int kFramesBetween = 20;

// The list begins with the cheapest; only coins are spent.
const Sight::Button* find(const Sight& sight, const std::string& name) {
    if (name == "b_kau_set" && sight.reads("ジェム")) return nullptr;
    const Sight::Button* highest = nullptr;
    for (const Sight::Button& button : sight.buttons) {
        if (button.name == name && (!highest || button.place.y > highest->place.y)) highest = &button;
    }
    return highest;
}

} // namespace

void Errands::begin(double now) {
    next_ = 0;
    since_ = now;
}

bool Errands::areDone() const { return next_ >= std::size(kButtons); }

void Errands::doNextDeed(const Sight& sight, Fingers& fingers, double now) {
    const Sight::Button* button = find(sight, kButtons[next_]);
    if (!button && now - since_ < kPatience) return;
    if (button) fingers.tap(button->place);
    fingers.rest(kFramesBetween);
    ++next_;
    since_ = now;
}
