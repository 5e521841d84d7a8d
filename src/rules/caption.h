#pragma once

#include <string>
#include <vector>

#include "rules/condition.h"
#include "rules/item.h"

namespace rules {

// The names that captions of conditions are made of.
class Names {
public:
    struct Story {
        int chapterNo = 0;
        int episodeNo = 0;
        int routeId = 0;
    };
    struct Route {
        int charaId = 0;
        int belongType = 0;
    };
    struct Choice {
        int storyId = 0;
        std::vector<Reward> rewards;
    };

    virtual ~Names() = default;
    virtual std::string number(int n) const = 0; // full-width up to 9
    virtual std::string character(int charaViewId) const = 0;
    virtual std::string belongType(int belongType) const = 0;
    virtual std::string tenant(int tenantId) const = 0;
    virtual std::string deco(int decoId) const = 0;
    virtual std::string item(int itemId) const = 0;
    virtual std::string card(int cardId) const = 0;
    virtual std::string visitor(int visitorId) const = 0;
    virtual Story story(int storyId) const = 0;
    virtual Route route(int routeId) const = 0;
    virtual Choice choice(int choiceId) const = 0;
};

// The prologue, a character, the common part or a side of the story.
std::string routeName(int chapterNo, int routeId, const Names& names);
std::string caption(const Condition& condition, const Names& names);

// Groups one below the other with "or" between them, the conditions of a group joined by "and".
std::string saleCaption(const std::vector<Condition>& conditions, const Names& names);

} // namespace rules
