#pragma once

#include "rules/condition.h"

// Answers the rules' questions from what the managers and the database hold.
const rules::Facts& playerFacts();
