#pragma once

#include <litehtml/litehtml.h>

#include <string>

// How pages look before they say anything, and what the layout library doesn't know of their own styles.
namespace HtmlStyles {

extern const char* const kMasterStyle;

// Tells the nearest that the library can do: blocks for flexible boxes, one colour for a gradient. A box that
// scrolls gets room for all it holds.
void translate(litehtml::document& document, int pageWidth);

// To be called when the page is laid out: the library counts a list's items, but knows no number of their own.
void numberItems(litehtml::element& list);

// The library would apply a style for dark screens, too: it knows of paper only.
std::string chooseLight(std::string text);

} // namespace HtmlStyles
