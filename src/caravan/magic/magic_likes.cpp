/*
 * Turns the weak or vital traits of a balloon into Japanese words, either as bare names for a
 * dialog or as the pieces of one sentence for the mascot. Both lists come from namesOf, which lets
 * kindOf decide which three type and value pairs count and drops the pairs that describe cannot
 * name. The two Wording constants carry the differences in tone, so the lookup itself is shared.
 */
#include "caravan/magic/magic_likes.h"

#include "data/sql_handler.h"
#include "manager/state_manager.h"
#include "rules/visitor.h"
#include "ui/enviroment_utils.h"

namespace {

enum Sex { kMale = 1, kFemale = 2 };

struct Wording {
    const char* male;
    const char* female;
    const char* afterHomeland;
    bool namesOnlyCountries; // not those from elsewhere
};
constexpr Wording kDialogWording{"男の子", "女の子", "出身", false};
constexpr Wording kMascotWording{"男の人", "女の人", "の人", true};

std::vector<rules::Trait> traitsOf(const BalloonInfo* info) {
    if (MagicLikes::kindOf(info) == MagicLikes::kWeak) {
        return {{info->getWeakType1(), info->getWeakVal1()},
                {info->getWeakType2(), info->getWeakVal2()},
                {info->getWeakType3(), info->getWeakVal3()}};
    }
    return {{info->getVitalType1(), info->getVitalVal1()},
            {info->getVitalType2(), info->getVitalVal2()},
            {info->getVitalType3(), info->getVitalVal3()}};
}

// Empty for what has no name.
std::string describe(const rules::Trait& trait, const Wording& wording) {
    // Homeland 4 still gets its name in the dialog, but gives the mascot an empty string, which
    // namesOf leaves out.
    constexpr int kCountries = 3;
    // An unused slot ends here, before its value could reach a lookup as an id.
    if (trait.value == 0) return "";
    switch (trait.type) {
    case rules::Trait::kSex: return trait.value == kMale ? wording.male : trait.value == kFemale ? wording.female : "";
    case rules::Trait::kHomeland: {
        const std::string homeland = EnviromentUtils::getBelongTypeName(trait.value);
        if (homeland.empty() || (wording.namesOnlyCountries && trait.value > kCountries)) return "";
        return homeland + wording.afterHomeland;
    }
    case rules::Trait::kTenant: return nameOf(SQLHandler::getTenantInfo(trait.value));
    case rules::Trait::kVisitor: return nameOf(SQLHandler::getVisitorInfo(trait.value));
    default: return "";
    }
}

std::vector<std::string> namesOf(const BalloonInfo* balloon, const Wording& wording) {
    std::vector<std::string> names;
    if (MagicLikes::kindOf(balloon) == MagicLikes::kNone) return names;
    for (const rules::Trait& trait : traitsOf(balloon)) {
        if (std::string name = describe(trait, wording); !name.empty()) names.push_back(std::move(name));
    }
    return names;
}

} // namespace

// The first slot alone decides, and weak goes before vital when both are set. A null balloon
// counts as having no likes.
MagicLikes::Kind MagicLikes::kindOf(const BalloonInfo* balloon) {
    if (!balloon) return kNone;
    return balloon->getWeakType1() != 0 ? kWeak : balloon->getVitalType1() != 0 ? kVital : kNone;
}

std::vector<std::string> MagicLikes::listForDialog(const BalloonInfo* balloon) {
    return namesOf(balloon, kDialogWording);
}

std::vector<std::string> MagicLikes::commentsOfMascot(const BalloonInfo* balloon) {
    if (kindOf(balloon) == kNone) return {};
    std::vector<std::string> comments = namesOf(balloon, kMascotWording);
    // The address tells which name is the last: A and B become "Aと、" and "Bは、". This has to run
    // before the closing phrase is added, or that phrase would be the last element. With no names
    // the loop does nothing, and the closing phrase stands alone.
    for (std::string& name : comments) name += &name == &comments.back() ? "は、" : "と、";
    comments.emplace_back(kindOf(balloon) == kWeak ? "愛情いっぱいもらえるリン" : "愛情チャージできそうリン");
    return comments;
}
