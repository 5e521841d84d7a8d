#pragma once

#include "engine/base/value.h"

#include <string>
#include <string_view>

// Property lists: nested dictionaries in XML. Damaged ones give an empty dictionary and a log line.
ValueMap readPropertyList(const std::string& path);
ValueMap parsePropertyList(std::string_view text, const std::string& nameForLog = "");
