#pragma once

#include <litehtml/litehtml.h>

#include <string>

namespace HtmlPlaces {

// How far below the page's top the place begins that a link names after its #; 0 when there is none.
float getTopOf(litehtml::document& document, const std::string& fragment);

} // namespace HtmlPlaces
