/*
 * Builds the answer buttons of a story and the menu that holds them. A button made from a choice
 * id takes its ground, face and gift mark from the choice's record and its reward, while one made
 * of three given pictures has a fixed face. Both put their extra pictures on as children at fixed
 * places.
 */
#include "adv/stage/choice_menu.h"

#include "adv/adv_sprite_manager.h"
#include "data/sql_handler.h"
#include "engine/engine.h"
#include "rules/item.h"

namespace {

const std::map<int, const char*> kFaceOfView = {
    {1, "panel_b1.png"}, {2, "panel_b2.png"}, {3, "panel_c1.png"}, {4, "panel_c2.png"}, {11, "panel_c2moja.png"},
};
constexpr int kNoReward = 0;

// An id below 1 and one without a record both count as no reward, which means the plain ground and
// no gift mark.
int rewardTypeOf(int rewardId) {
    const RewardInfo* reward = rewardId > 0 ? SQLHandler::getRewardInfo(rewardId) : nullptr;
    return reward ? reward->getItemType() : kNoReward;
}

const char* groundFor(int rewardType) {
    if (rewardType == rules::kLove) return "panel_normal_p.png";
    if (rewardType == rules::kRuvo) return "panel_normal_v.png";
    return "panel_normal_w.png";
}

} // namespace

CCMyMenu* CCMyMenu::createWithArray(ObjectArray* items) {
    CCMyMenu* menu = createObject<CCMyMenu>();
    for (int i = 0; auto* item = dynamic_cast<MenuItem*>(items->at(i)); ++i) menu->addChild(item, i);
    return menu;
}

CCMyMenu* CCMyMenu::createWithItem(MenuItem* item) {
    ObjectArray* items = ObjectArray::create();
    items->append(item);
    return createWithArray(items);
}

CCMyMenuImage* CCMyMenuImage::create(const std::string& normal, const std::string& selected,
                                     const std::string& disabled) {
    auto* item = createObject<CCMyMenuImage>(createSpriteFromFrameOrFile(normal), createSpriteFromFrameOrFile(selected),
                                             createSpriteFromFrameOrFile(disabled), nullptr);
    // The lowest key comes first in a map, so this is `panel_b1.png`; without its frame in the
    // cache the normal picture is used again.
    const char* face = kFaceOfView.begin()->second;
    item->addPicture(Director::getInstance()->getFrameCache()->getSpriteFrameByName(face) ? face : normal,
                     Vec2(281, 57.5f));
    item->addGiftMark();
    return item;
}

CCMyMenuImage* CCMyMenuImage::createSelect(int choiceId) {
    const json11::Json choice = SQLHandler::getChoiceInfo(choiceId);
    // json11 reads an absent field as 0, so an empty record ends here too.
    if (choice["choicesId"].int_value() == 0) return nullptr;
    const int rewardType = rewardTypeOf(choice["rewardId"].int_value());

    auto* item =
        createObject<CCMyMenuImage>(createSpriteFromFrameOrFile(groundFor(rewardType)), nullptr, nullptr, nullptr);
    item->setName(formatText("choice_%d", choiceId));
    // An unlisted view id leaves the button without a face.
    if (const auto face = kFaceOfView.find(choice["charaViewId"].int_value()); face != kFaceOfView.end())
        item->addPicture(face->second, Vec2(281, 64));
    // The ground already tells LOVE and RUVO apart, so only other rewards need the mark.
    if (rewardType != kNoReward && rewardType != rules::kLove && rewardType != rules::kRuvo) item->addGiftMark();
    return item;
}

void CCMyMenuImage::addPicture(const std::string& image, Vec2 position) {
    Sprite* picture = createSpriteFromFrameOrFile(image);
    if (!picture) return;
    picture->setPosition(position);
    addChild(picture);
}

void CCMyMenuImage::addGiftMark() {
    addPicture("parts_adv_itemget.png", Vec2(500, 115));
    addPicture("icon_gift_b.png", Vec2(500, 60));
}
