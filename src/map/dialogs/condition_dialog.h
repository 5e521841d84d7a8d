#pragma once

#include <string>

// What has to be done before a story opens.
void showConditionDialog(const std::string& condition);
