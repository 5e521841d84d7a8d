/*
 * Keeps two names as they are typed, apart from the stored ones, for a page that shows them. A
 * keyboard carries the field's number as its tag, and editBoxReturn uses that to find the name to
 * change. Nothing here writes to the stored data: the page reads the texts and saves them itself.
 */
#include "option/name_fields.h"

#include "data/records/player.h"
#include "engine/app/director.h"
#include "engine/node/scene.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/placing.h"

namespace {

constexpr int kLongestUserName = 10, kLongestHeroName = 6;

std::string storedUserName() { return UserAccInfoData::getInstance()->getUserName(); }

std::string storedHeroName() {
    const std::string& name = UserData::getInstance()->userName;
    // differFromStored uses the same default, so a hero name that was never stored doesn't count
    // as changed.
    return name.empty() ? "ミレ" : name;
}

} // namespace

// The page is only remembered here, not called. It may still be under construction, as when it
// holds these fields as a member.
NameFields::NameFields(Node* page)
    : page_(page), user_{kLongestUserName, storedUserName(), nullptr}, hero_{kLongestHeroName, storedHeroName(),
                                                                             nullptr} {}

NameFields::~NameFields() {
    Stage::remove(keyboard_); // its text window goes when nobody holds it
}

bool NameFields::differFromStored() const { return user_.text != storedUserName() || hero_.text != storedHeroName(); }

void NameFields::show(Field field, Node* parent, Vec2 lowerLeft) {
    Name& name = nameOf(field);
    // show has to come before a keyboard returns, since editBoxReturn writes to this label without
    // a test for null.
    name.label = placeLabel(parent, name.text, 26, kPaleViolet, Anchor::kBottomLeft, lowerLeft);
}

void NameFields::openKeyboard(Field field) {
    const Name& name = nameOf(field);
    keyboard_ = XKeyboardLayer::create(name.text, name.maxLength, this, false);
    // Its shade covers the header, too, which lies over the page.
    Director::getInstance()->getRunningScene()->addChild(keyboard_, page_->getLocalZOrder(), field);
}

void NameFields::editBoxReturn(XEditBox* box, XKeyboardLayer* keyboard) {
    const auto field = static_cast<Field>(keyboard->getTag());
    Name& name = nameOf(field);
    // Trimmed before it is kept, so that the label, the check and getText all work with the same
    // text.
    name.text = EnviromentUtils::trimmingUserNameSpace(box->getText());
    name.label->setString(name.text);
    // The verdict is ignored: a wrong name stays in its field, and the page has to check again
    // before it saves.
    check(field, true);
}

bool NameFields::check(Field field, bool withSound) {
    const Name& name = nameOf(field);
    // The length is asked for as 1 to 10 for the user and 1 to 6 for the hero.
    const NAME_INPUT_TYPE verdict = EnviromentUtils::checkUserName(name.text, 1, name.maxLength);
    if (verdict == NAME_OK) return true;
    if (withSound) AudioManager::getInstance()->playSe(SE_REFUSED);
    EnviromentUtils::showModalDialogWithMessage(EnviromentUtils::getUserNameFraudErrorMessage(verdict), nullptr,
                                                page_->getLocalZOrder());
    return false;
}
