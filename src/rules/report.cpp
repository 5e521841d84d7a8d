/*
 * Joins the values of a fixed list of parameters in a fixed order; others leave no trace in the
 * text.
 */
#include "rules/report.h"

namespace rules {

std::string reportIdentity(const std::map<std::string, std::string>& parameters) {
    std::string identity;
    for (const char* name :
         {"lastcalcdt", "visitorinfo", "recollectcoincnt", "balloonid", "balloonpt", "balloonvisitorinfo",
          "lottovisitor", "dropid", "itemtype", "itemid", "itemcnt", "exitflg"}) {
        if (parameters.contains(name)) identity += parameters.at(name);
        // A missing parameter keeps its separator, so later values stay in their place.
        identity += ';';
    }
    return identity;
}

} // namespace rules
