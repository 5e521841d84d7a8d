#include "platform/web/html_limits.h"

#include <gumbo.h>

#include <algorithm>
#include <cstdlib>

namespace {
constexpr int kMostTags = 10'000;
constexpr int kDeepest = 64;
constexpr int kWidestSpan = 100;
constexpr int kMostPasses = 5'000'000; // all boxes together
constexpr int kFloatCost = 20;         // each one is held against all before it

bool spansTooFar(const GumboElement& cell, const char* name) {
    const GumboAttribute* span = gumbo_get_attribute(&cell.attributes, name);
    return span && std::strtoul(span->value, nullptr, 10) > kWidestSpan;
}

// Counted in the parser's own tree: which tags close which can't be told from the text.
bool isModest(const GumboNode& node, int depth) {
    if (node.type != GUMBO_NODE_ELEMENT && node.type != GUMBO_NODE_TEMPLATE) return true;
    const GumboElement& element = node.v.element;
    if (depth > kDeepest || spansTooFar(element, "colspan") || spansTooFar(element, "rowspan")) return false;
    return std::all_of(element.children.data, element.children.data + element.children.length,
                       [=](void* child) { return isModest(*static_cast<GumboNode*>(child), depth + 1); });
}

// How often the library goes through all that is inside, to find the element's width.
int passesOf(const litehtml::element& element) {
    const litehtml::style_display display = element.get_display();
    if (display == litehtml::display_table_cell) return 3;
    const bool shrinksToFit = display == litehtml::display_inline_block ||
                              element.get_float() != litehtml::float_none ||
                              element.get_element_position() >= litehtml::element_position_absolute;
    return shrinksToFit ? 2 : 1;
}

// What is left of `left` passes after it and all that it holds.
int spendPasses(const litehtml::element& element, int passes, int left) {
    if (element.get_children_count() > 0) passes *= passesOf(element);
    left -= element.get_float() == litehtml::float_none ? passes : passes * kFloatCost;
    for (size_t i = 0; left > 0 && i < element.get_children_count(); ++i)
        left = spendPasses(*element.get_child(int(i)), passes, left);
    return left;
}
} // namespace

bool HtmlLimits::canBeRead(const std::string& html) {
    if (std::count(html.begin(), html.end(), '<') > kMostTags) return false;
    GumboOptions options = kGumboDefaultOptions;
    options.max_errors = 0;
    GumboOutput* parsed = gumbo_parse_with_options(&options, html.data(), html.size());
    const bool modest = isModest(*parsed->root, 1);
    gumbo_destroy_output(&options, parsed);
    return modest;
}

bool HtmlLimits::canBeLaidOut(litehtml::document& document) {
    return document.root() && spendPasses(*document.root(), 1, kMostPasses) > 0;
}
