/*
 * Builds two pages that slide over the running screen: a list of days and a set of settings. Both
 * share a base that swaps the page in, moves the header onto it and hides the bottom panel, then
 * undoes all of that on the way back. In the list, a choice travels from a row's button through a
 * callback, handed down by the page and the list, to a label on the page. In the settings, one
 * pointer remembers which field the keyboard is filling, so it must be set before the keyboard
 * opens.
 */
#include "tests/showroom/pages.h"

#include "app/base_scene.h"
#include "app/base_ui_controller.h"
#include "resource/audio_manager.h"
#include "ui/draw_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/input/command_sheet.h"
#include "ui/input/x_control_slider.h"
#include "ui/input/x_keyboard_layer.h"
#include "ui/layers/page_layer.h"
#include "ui/list/base_list_view.h"
#include "ui/look.h"

namespace {

constexpr float kSwapTime = 0.5f;
const Vec2 kMiddle(0.5f, 0.5f), kLeft(0, 0.5f);

// Takes the header along, and the place of the four main buttons.
class Page : public PageLayer {
public:
    // Null as the second argument means that no layer leaves while this one enters. The page then
    // becomes the header's parent, and this push has to be matched by the pop in goBack(). A base
    // scene must be running, since it receives the page.
    void open() {
        BaseScene* screen = BaseScene::getRunningBaseScene();
        EnviromentUtils::transitionLayer(screen, nullptr, this, BaseScene::kPopupZ, true, true, kNoTag, kSwapTime,
                                         [this] {
                                             BaseUIController::getInstance()->pushBaseUITopParentNode(this);
                                             BaseUIController::getInstance()->setBottomPanelVisible(false);
                                         });
    }

protected:
    // Subclasses call this first in their init() and give up when it returns false, in which case
    // not even the back button has been added.
    bool initPage(const std::string& layout) {
        if (!PageLayer::init(layout)) return false;
        addButton("b_modoru_s_set", BUTTON_CLOSE, [this] { goBack(); });
        return true;
    }

private:
    // Mirrors open(): the page is now the one that leaves and nothing enters. The callback
    // captures nothing, so it does not depend on the page still existing when it runs.
    void goBack() {
        EnviromentUtils::transitionLayer(getParent(), this, nullptr, 0, true, false, kNoTag, kSwapTime, [] {
            BaseUIController::getInstance()->popBaseUITopParentNode();
            BaseUIController::getInstance()->setBottomPanelVisible(true);
        });
    }

    HeldSheet sheet_{"image/ui/showroom.plist"};
};

// ---- a list -----------------------------------------------------------------------------------------------

using DayChosen = std::function<void(int day)>;

class DayRow : public ListRow {
public:
    bool init(int day, XScrollView* list, DayChosen chosen) {
        if (!ListRow::init("image/ui/Showroom/Row.xml", list)) return false;
        Node* panel = mainNode_->getCCNode("panel_kari");
        // Odd days get the charin picture and even days the jem, so day 1 shows charin and day 2
        // jem.
        Sprite* icon = Sprite::createWithSpriteFrameName(day % 2 ? "parts_charin.png" : "parts_jem.png");
        icon->setScale(1.f / 3);
        icon->setPosition(62, 67);
        panel->addChild(icon);
        Label* name = DrawManager::getInstance()->createLabel(formatText("%d日目の旅日記", day), 28, kTextColor,
                                                              TextHAlignment::LEFT, kFontFile);
        name->setAnchorPoint(kLeft);
        name->setPosition(110, 67);
        panel->addChild(name);
        // Copies both the day and the callback, because the parameters of init() are gone when the
        // button is pressed.
        addButton("b_get_set", BUTTON_DECIDE, [=] { chosen(day); });
        return true;
    }
    using ListRow::init;
};

class DayList : public BaseListView {
public:
    // The callback and the scroll bar position are stored before the base init, so they are ready
    // whenever the base asks for the rows through createListItems().
    bool init(DayChosen chosen) {
        chosen_ = std::move(chosen);
        scrollBarX_ = 602;
        return BaseListView::init(700, 134);
    }
    using BaseListView::init;
    int getListItemCnt() override { return 20; }

private:
    void createListItems() override {
        // Days count from 1, so the loop includes itemCount_ itself: a count of 20 gives days 1 to
        // 20. Each row receives its own copy of the callback.
        for (int day = 1; day <= itemCount_; ++day) addRow(createObject<DayRow>(day, this, chosen_), 40);
    }

    DayChosen chosen_;
};

class ListPage : public Page {
public:
    bool init() override {
        if (!initPage("image/ui/Showroom/List.xml")) return false;
        Label* choice = addLabel("どの日を読みますか？", 28, kTextColor, kMiddle, Vec2(320, 925));
        // The lambda copies the label pointer, not the label. This relies on the label and the
        // list being parts of the same page.
        auto* list =
            createObject<DayList>([=](int day) { choice->setString(formatText("「%d日目」をえらびました", day)); });
        list->setPosition(0, 185);
        content_->addChild(list);
        return true;
    }
};

// ---- settings -----------------------------------------------------------------------------------------------

class SettingsPage : public Page, public XKeyboardDelegate {
public:
    bool init() override {
        if (!initPage("image/ui/Showroom/Settings.xml")) return false;
        name_ = addField("なまえ", "ミレ", 820);
        remark_ = addField("ひとこと", "よろしく", 760);
        goal_ = addField("行き先", "未定", 700);
        addButton("b_line_set", BUTTON_OPEN, [this] { type(name_, 6, false); });
        addButton("b_lines_set", BUTTON_OPEN, [this] { type(remark_, 150, true); });
        addButton("b_sheet_set", BUTTON_OPEN, [this] { chooseGoal(); });
        addSlider();
        return true;
    }

    // The keyboard does not say which field it was opened for, so the text goes to the one that
    // type() stored. The full text is set first and then shortened to a width of 330; with fields
    // starting at x 230, it ends by x 560.
    void editBoxReturn(XEditBox* box, XKeyboardLayer*) override {
        typedInto_->setString(box->getText());
        DrawManager::getInstance()->abridgeLabelInWidth(typedInto_, 330, "…");
    }

private:
    Label* addField(const std::string& name, const std::string& value, float y) {
        addLabel(name, 26, kViolet, kLeft, Vec2(80, y));
        return addLabel(value, 28, kTextColor, kLeft, Vec2(230, y));
    }

    // The target is stored before the keyboard exists, because editBoxReturn() writes through it.
    // The keyboard starts empty rather than with the field's present text.
    void type(Label* field, int maxLength, bool multiLine) {
        typedInto_ = field;
        auto* keyboard = XKeyboardLayer::create("", maxLength, this, multiLine);
        keyboard->setRetuenStatus(true);
        Director::getInstance()->getRunningScene()->addChild(keyboard);
    }

    void chooseGoal() {
        CommandSheet* sheet = CommandSheet::create();
        for (int land = 1; land <= 3; ++land) {
            const std::string name = EnviromentUtils::getBelongTypeName(land);
            // Each item copies its own `name`, since the variable lasts for only one turn of the
            // loop. Choosing a land sets the goal and closes the sheet, while the cancel item
            // closes it and leaves the goal as it was.
            sheet->addItem(CommandTextItem::create(name, [this, sheet, name](Ref*) {
                goal_->setString(name + "へ");
                sheet->close();
            }));
        }
        sheet->addItem(CommandCancel::create([sheet](Ref*) { sheet->close(); }));
        sheet->open();
    }

    void addSlider() {
        Label* shown = addField("音量", "", 385);
        // Applies the volume and updates the text but saves nothing; saving is left to the
        // slider's last callback. A volume of 0.35 is shown as 35. The full-width percent sign is
        // ordinary text to the formatter and needs no doubling.
        const auto changed = [shown](float volume) {
            AudioManager::getInstance()->setBgmVolume(volume);
            shown->setString(formatText("%.0f％", volume * 100));
        };
        const auto part = [](const char* name) { return Sprite::createWithSpriteFrameName(name); };
        auto* slider = XControlSlider::create(part("parts_sound_zero.png"), part("parts_sound_full.png"),
                                              part("parts_sound_b.png"), changed,
                                              [](float) { AudioManager::getInstance()->saveParams(); });
        slider->setValue(AudioManager::getInstance()->getBgmVolume());
        slider->setPosition(320, 320);
        content_->addChild(slider);
    }

    HeldSheet sliderSheet_{"image/ui/setting.plist"};
    // typedInto_ is empty until type() runs and then shares the label of name_ or remark_. goal_
    // is filled by the command sheet instead.
    RefPtr<Label> name_, remark_, goal_, typedInto_;
};

} // namespace

void ShowroomPages::openList() { createObject<ListPage>()->open(); }
void ShowroomPages::openSettings() { createObject<SettingsPage>()->open(); }
