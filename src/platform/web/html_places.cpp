/*
 * Finds how far down a page the target of a link lies. The element tree is searched in the order
 * of the document, first for the element with the name and from there for the first one that has a
 * position of its own. The page has to be rendered before, as the answer is read from the
 * placements.
 */
#include "platform/web/html_places.h"

#include "platform/web/html_text.h"

namespace {
bool isCalled(const litehtml::element& element, const std::string& name) {
    return name == element.get_attr("id", "") ||
           (std::string(element.get_tagName()) == "a" && name == element.get_attr("name", ""));
}

bool hasPlace(const litehtml::element& element) {
    const litehtml::style_display display = element.get_display();
    // This range of the library's list covers columns, rows and their groups, but not cells: a
    // link to a row leads to its first cell.
    const bool isPartOfTable =
        display >= litehtml::display_table_column && display <= litehtml::display_table_row_group;
    return display != litehtml::display_inline && display != litehtml::display_none && !isPartOfTable &&
           !element.skip();
}

// An anchor among words has no place of its own: the next thing that has one tells it.
const litehtml::element* findPlace(const litehtml::element& element, const std::string& name, bool& isPassed) {
    // Shared by the whole search, so it stays set after the named element is left: for an empty
    // anchor followed by a paragraph, the paragraph is found.
    isPassed = isPassed || isCalled(element, name);
    if (isPassed && hasPlace(element)) return &element;
    for (size_t i = 0; i < element.get_children_count(); ++i) {
        if (auto* place = findPlace(*element.get_child(int(i)), name, isPassed)) return place;
    }
    return nullptr;
}
} // namespace

float HtmlPlaces::getTopOf(litehtml::document& document, const std::string& fragment) {
    if (!document.root() || fragment.empty()) return 0;
    // First as it is written, since an id may itself contain escapes, then unescaped.
    for (const std::string& name : {fragment, HtmlText::unescape(fragment)}) {
        bool isPassed = false;
        if (auto* place = findPlace(*document.root(), name, isPassed)) return place->get_placement().y;
        if (isPassed) return document.height(); // nothing comes after it
    }
    return 0;
}
