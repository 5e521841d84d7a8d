/*
 * Builds a panel on which a letter and five numbers are chosen, and starts the story script they
 * name. Each button carries a tag, and all taps arrive in onBtnClicked, which tells them apart by
 * it. The choice lives in type_ and numbers_, from which getScriptName makes the name for the
 * label, the file check and the new scene. Starting loads the fitting archive first and leaves the
 * panel only if the script is found.
 */
#include "adv/title_debug_layer.h"

#include "adv/adventure_scene.h"
#include "engine/engine.h"
#include "resource/audio_manager.h"
#include "resource/cpk_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/look.h"

namespace {

// Number n, counted from 0, has the tags 2n + 1 for less and 2n + 2 for more.
enum Tag { kFirstArrow = 1, kChangeType = 11, kStart = 20, kSystemMenu = 30, kClose = 40 };
// The last arrow has the tag 10 too, but it is a child of the menu and the ground one of the
// layer, so they don't meet.
constexpr int kGroundTag = 10;

constexpr std::string_view kTypeLetters = "men";
constexpr int kNumberRange = 100;
constexpr Color3B kButtonColor(255, 70, 70);

// The first line that fits names the archive.
constexpr int kAny = -1;
struct Archive {
    int first, second, fourth;
    const char* name;
};
// Order matters, since the numbers 1, 1, 0, 3 fit the first two lines and must get the first. The
// last line fits everything, so the search in loadCpk always finds one; keep it at the end.
constexpr Archive kArchives[] = {
    {1, kAny, 3, "script/adv_scr_01_0003"},       {1, 1, kAny, "script/adv_scr_01_0005"},
    {1, 2, kAny, "script/adv_scr_01_0006"},       {2, kAny, 3, "script/adv_scr_01_0004"},
    {2, 3, kAny, "script/adv_scr_01_0007"},       {2, 4, kAny, "script/adv_scr_01_0008"},
    {kAny, kAny, kAny, "script/adv_scr_01_0001"},
};

} // namespace

bool TitleDebugLayer::init() {
    if (!Layer::init()) return false;
    setContentSize(Size(640, 1136));
    Sprite* ground = EnviromentUtils::createBlankWithSize(getContentSize(), 255);
    ground->setAnchorPoint(Vec2());
    addChild(ground, -1, kGroundTag);
    menu_ = Menu::create();
    menu_->setPosition(0, 0);
    addChild(menu_);

    addLabel("赤字テキストはボタンになっています\n各種ボタンをタップして再生させたい\n"
             "アドベンチャーのキャラ・章・話　を切り替えて下さい",
             25, Vec2(320, 1050));
    for (int i = 0; i < kNumbers; ++i) {
        // The five rows stand at 920, 830, 740, 650 and 560, which leaves the space from 470 down
        // to the other buttons.
        const float y = 920 - 90 * i;
        addButton(kFirstArrow + 2 * i, "◀", 60, Vec2(200, y));
        numberLabels_[i] = addLabel(std::to_string(numbers_[i]), 35, Vec2(320, y));
        addButton(kFirstArrow + 2 * i + 1, "▶", 60, Vec2(440, y));
    }
    addButton(kChangeType, "タイプ変更", 30, Vec2(320, 470));
    fileNameLabel_ = addLabel("adv_" + getScriptName(), 30, Vec2(320, 385));
    addButton(kStart, "アドベンチャー開始", 40, Vec2(320, 280));
    addButton(kSystemMenu, "システムデバッグメニューへ", 30, Vec2(320, 190));
    addButton(kClose, "閉じる", 40, Vec2(320, 100));
    return true;
}

Label* TitleDebugLayer::addLabel(const std::string& text, float size, Vec2 position) {
    Label* label = Label::createWithSystemFont(text, kFontFile, size, Size(), TextHAlignment::CENTER);
    label->setPosition(position);
    addChild(label);
    return label;
}

// The button goes into menu_, which must therefore exist before the first call.
void TitleDebugLayer::addButton(int tag, const std::string& text, float size, Vec2 position) {
    Label* label = Label::createWithSystemFont(text, kFontFile, size);
    label->setColor(kButtonColor);
    MenuItem* button = MenuItemLabel::create(label, [this](Ref* sender) { onBtnClicked(sender); });
    button->setPosition(position);
    menu_->addChild(button, 0, tag);
}

void TitleDebugLayer::onBtnClicked(Ref* sender) {
    const int tag = static_cast<Node*>(sender)->getTag();
    // Tags that belong to no arrow must leave before the arithmetic below: 20 would give the index
    // 9, past the five numbers.
    if (tag == kStart) return startStory();
    if (tag == kClose) return setVisible(false);
    if (tag == kSystemMenu) return;

    // For the arrows, 5 and 6 both give the index 2; the even remainder of 5 means less, the odd
    // one of 6 more.
    if (tag == kChangeType) type_ = (type_ + 1) % kTypeLetters.size();
    else changeNumber((tag - kFirstArrow) / 2, (tag - kFirstArrow) % 2 == 0 ? -1 : 1);
    showMessage("adv_" + getScriptName());
}

void TitleDebugLayer::showMessage(const std::string& text) {
    constexpr float kWidest = 620;
    fileNameLabel_->setString(text);
    // The width is measured after the text is set, and a text is only ever shrunk: 1240 wide gives
    // a scale of 0.5, while 300 stays at 1.
    fileNameLabel_->setScale(std::min(1.f, kWidest / fileNameLabel_->getContentSize().width));
}

void TitleDebugLayer::changeNumber(int index, int change) {
    // Adding the range keeps the remainder from turning negative, so 0 goes down to 99 and 99 up
    // to 0.
    numbers_[index] = (numbers_[index] + change + kNumberRange) % kNumberRange;
    for (int i = index; i < kNumbers; ++i) numberLabels_[i]->setString(formatText("%02d", numbers_[i]));
}

std::string TitleDebugLayer::getScriptName() const {
    // The values set at the start give "m_00_00_00_00_01".
    std::string name(1, kTypeLetters[type_]);
    for (const int number : numbers_) name += formatText("_%02d", number);
    return name;
}

void TitleDebugLayer::startStory() {
    // Must come before the check, which asks for a script that the archive of the chosen numbers
    // may hold.
    loadCpk();
    const std::string path = AdventureScene::stageIdToLuaFileName(getScriptName());
    if (!CpkManager::getInstance()->isFileExist(path)) return showMessage(path + "\nファイルがありあません");
    AudioManager::getInstance()->loadAudioCpk();
    Director::getInstance()->replaceScene(AdventureScene::createWithType(0, SCENE_NONE, 0, getScriptName()));
}

void TitleDebugLayer::loadCpk() const {
    // The index counts from 0, so the fourth number is 3. The third and the fifth have no say in
    // the archive.
    const auto fits = [this](int wanted, int index) { return wanted == kAny || wanted == numbers_[index]; };
    const Archive* archive = std::ranges::find_if(kArchives, [&](const Archive& each) {
        return fits(each.first, 0) && fits(each.second, 1) && fits(each.fourth, 3);
    });
    CpkManager::getInstance()->uncacheAll();
    CpkManager::getInstance()->loadCpk(archive->name);
}
