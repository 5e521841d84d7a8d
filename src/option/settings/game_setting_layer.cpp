/*
 * Lets the player set volumes, text speed and the two names on one page. Sliders act on the
 * AudioManager at once, so the page remembers the volumes to go back to; speed and names wait in
 * members until the save button. Saving stores sound and speed locally and sends the names to the
 * server only if they changed. Leaving by the other button puts the remembered volumes back.
 */
#include "option/settings/game_setting_layer.h"

#include "game_ui/screen_request.h"
#include "net/requests.h"
#include "option/page_change.h"
#include "resource/audio_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/input/x_control_slider.h"
#include "ui/look.h"

namespace {

constexpr Color3B kSliderTitleColor{63, 152, 160};
constexpr float kSliderX = 220;

constexpr const char* kSlowTab = "b_txtspeed1_set";
constexpr const char* kNormalTab = "b_txtspeed2_set";
constexpr const char* kFastTab = "b_txtspeed3_set";

AudioManager* audio() { return AudioManager::getInstance(); }

} // namespace

bool GameSettingLayer::init() {
    if (!PageLayer::init("image/ui/Setting/Setting1.xml")) return false;
    initSoundSetting();
    initMessageSpeed();
    initNameSetting();
    initMenuButton();
    return true;
}

void GameSettingLayer::initSoundSetting() {
    // Has to come first: the sliders below take their starting values from savedVolumes_.
    rememberVolumes();
    addSlider("BGM", 936, savedVolumes_.bgm, std::bind_front(&AudioManager::setBgmVolume, audio()), nullptr);
    addSlider("SE", 866, savedVolumes_.se, std::bind_front(&AudioManager::setSeVolume, audio()),
              [](float) { audio()->playSe(SE_DECIDE); });
    // Letting go plays a sample at the new volume. The voice before it is stopped first, so that
    // repeated tries do not overlap.
    addSlider("VOICE", 796, savedVolumes_.voice, std::bind_front(&AudioManager::setVoiceVolume, audio()), [](float) {
        audio()->stopVoice();
        audio()->playVoice("tit_zelkora");
    });
}

void GameSettingLayer::addSlider(const char* title, float y, float volume, std::function<void(float)> changed,
                                 std::function<void(float)> released) {
    addLabel(title, 22, kSliderTitleColor, Anchor::kMiddle, Vec2(kSliderX - 80, y - 8));
    const auto part = Sprite::createWithSpriteFrameName;
    auto* slider = XControlSlider::create(part("parts_sound_zero.png"), part("parts_sound_full.png"),
                                          part("parts_sound_b.png"), std::move(changed), std::move(released));
    // Without its pictures the slider is left out; the rest of the page still works.
    if (!slider) return;
    slider->setValue(volume);
    slider->setAnchorPoint(Anchor::kLeft);
    slider->setPosition(kSliderX, y);
    content_->addChild(slider);
}

void GameSettingLayer::initMessageSpeed() {
    addButton(kSlowTab, BUTTON_SILENT, [this] { onMSpeedBDClicked(); });
    addButton(kNormalTab, BUTTON_SILENT, [this] { onMSpeedSTClicked(); });
    addButton(kFastTab, BUTTON_SILENT, [this] { onMSpeedFAClicked(); });
    // Calls setMessageSpeed() directly, as chooseMessageSpeed() would play the switch sound while
    // the page opens.
    setMessageSpeed(loadMessageSpeed());
}

void GameSettingLayer::chooseMessageSpeed(MESSAGE_SPEED_TYPE speed) {
    audio()->playSe(SE_SWITCH);
    setMessageSpeed(speed);
}

// Sets all three tabs each time, so just the one matching `speed` is on. The choice is kept in
// speed_ and stored only on saving.
void GameSettingLayer::setMessageSpeed(MESSAGE_SPEED_TYPE speed) {
    const auto showTab = [&](const char* tab, MESSAGE_SPEED_TYPE itsSpeed) {
        mainNode_->getNode(tab)->setVisibleLayerOnly(itsSpeed == speed ? "tab_on" : "tab_off", true);
    };
    showTab(kSlowTab, MESSAGE_SPEED_SLOW);
    showTab(kNormalTab, MESSAGE_SPEED_NORMAL);
    showTab(kFastTab, MESSAGE_SPEED_FAST);
    speed_ = speed;
}

void GameSettingLayer::initNameSetting() {
    addButton("panel_usercode_1", BUTTON_SILENT, [this] { onUserInputClicked(); });
    addButton("panel_usercode_2", BUTTON_SILENT, [this] { onNameInputClicked(); });
    names_.show(NameFields::kUser, content_, Vec2(120, 316));
    names_.show(NameFields::kHero, content_, Vec2(120, 156));
}

void GameSettingLayer::initMenuButton() {
    addButton("b_henkou_set", BUTTON_DECIDE, [this] { onSaveButtonClicked(); });
    addButton("b_modoru_m_set", BUTTON_CANCEL, [this] { onCloseButtonClicked(); });
}

// ---- leaving ----------------------------------------------------------------------------------------------------

void GameSettingLayer::rememberVolumes() {
    savedVolumes_ = {audio()->getBgmVolume(), audio()->getSeVolume(), audio()->getVoiceVolume()};
}

void GameSettingLayer::onSaveButtonClicked() {
    audio()->saveParams();
    storeMessageSpeed(speed_);
    // From here on the saved volumes are the ones to go back to. If the names then fail and the
    // player leaves by the back button, the sound stays as just saved.
    rememberVolumes();
    // Unchanged names close the page without a request. Names that fail the check keep it open,
    // though volumes and speed are already stored by then.
    if (!names_.differFromStored()) closePage(this);
    else if (names_.checkBoth()) saveNames();
}

void GameSettingLayer::saveNames() {
    // The request takes the hero's name first and the user's second, the reverse of their order on
    // the page.
    ScreenRequest(this, SetNameAPI::create(names_.getText(NameFields::kHero), names_.getText(NameFields::kUser)))
        .onReply([this](const json11::Json&) { closePage(this); })
        .showFailureWith([this](const ScreenRequest::Failure&) {
            // The page stays open with the names as typed, so the player can try again.
            audio()->playSe(SE_REFUSED);
            cancelSaveSetting("名前登録に失敗しました。");
        })
        .send();
}

void GameSettingLayer::cancelSaveSetting(const std::string& message) {
    EnviromentUtils::showModalDialogWithMessage(message, nullptr, getLocalZOrder());
}

void GameSettingLayer::onCloseButtonClicked() {
    // Only the volumes need undoing. Opened at 0.5 and dragged to 0.8, the music returns to 0.5;
    // an unsaved speed or name simply goes with the page.
    cancelSetting();
    closePage(this);
}

void GameSettingLayer::cancelSetting() {
    audio()->setBgmVolume(savedVolumes_.bgm);
    audio()->setSeVolume(savedVolumes_.se);
    audio()->setVoiceVolume(savedVolumes_.voice);
}
