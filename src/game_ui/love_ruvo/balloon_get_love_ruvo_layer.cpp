/*
 * Fills the popup for a rise of LOVE or a fall of RUVO with the character's icons, his figure, a
 * dialog and a voice line. The item type picks between the two, itemId_ is the character and
 * itemCnt_ the change. createMenuItems sets the order of the steps and ends with initVoiceFile,
 * which schedules the animation and the voice for a second later. A subclass can replace single
 * steps or bring its own figure in visitorIcon_.
 */
#include "game_ui/love_ruvo/balloon_get_love_ruvo_layer.h"

#include "data/sql_handler.h"
#include "engine/action/actions.h"
#include "manager/chara_views.h"
#include "manager/ruvo_manager.h"
#include "resource/audio_manager.h"
#include "rules/condition.h"
#include "rules/item.h"
#include "ui/look.h"
#include "ui/run_after.h"

namespace {

// In the layouts, by chara id from 1.
constexpr const char* kIconSuffixes[] = {"ichi1", "ni1", "san1", "yon1", "go1", "roku1", "nana1"};
constexpr int kRemarkOnLove = 8, kRemarkOnRuvo = 9; // timing types
constexpr size_t kVoiceSheetLetters = 3;            // a cue's name begins with its sheet's

// Takes the first unique visitor whose record names this character; 0 means none, and
// initVoiceFile then prepares no voice.
int findRemarkId(int charaId) {
    const RuvoManager* visitors = RuvoManager::getInstance();
    for (const auto& [visitorId, appearance] : visitors->getVisitorAppearMap(VISITOR_UNIQUE)) {
        const VisitorInfo* visitor = visitors->getVisitorInfo(visitorId);
        if (visitor && visitor->getCharaId() == charaId) return appearance->getRemarkId();
    }
    return 0;
}

} // namespace

CharaViewInfo* findLatestCharaView(int charaId) {
    const ChartManager* chart = ChartManager::getInstance();
    CharaViewInfo* view = chart->getCharaViewInfo(getLatestViewId(charaId));
    return view ? view : chart->getCharaViewInfo(chart->getEarlytAppearedViewId(charaId));
}

bool BalloonGetLoveRuvoLayer::initWithBalloonItemData(BalloonItemData* reward) {
    // Emptied first, because initVoiceFile returns early when it finds no voice and would leave an
    // earlier file name in place.
    voiceFile_.clear();
    return BalloonGetLayer::initWithBalloonItemData(reward);
}

bool BalloonGetLoveRuvoLayer::isLove() const { return itemType_ == rules::kLove; }
int BalloonGetLoveRuvoLayer::getMissionCondType() const { return isLove() ? rules::kLovePoints : rules::kRuvoPoints; }

std::string BalloonGetLoveRuvoLayer::getXMLFileName() {
    return isLove() ? "image/ui/Caravan/BalloonGetLove.xml" : "image/ui/Caravan/BalloonGetRuvo.xml";
}

void BalloonGetLoveRuvoLayer::createMenuItems() {
    showCharaIcons();
    showFigure();
    createDialog();
    createMissionClearEffect();
    initVoiceFile();
}

// ---- the character ------------------------------------------------------------------------------------

void BalloonGetLoveRuvoLayer::showCharaIcons() {
    const std::string prefix = isLove() ? "loveup_icon_" : "ruvodown_icon_";
    int charaId = 0;
    for (const char* suffix : kIconSuffixes) {
        // Counts from 1 in step with the suffixes: for itemId_ 3 the third pass shows san1, and
        // the other six stay hidden in both layouts.
        const bool his = ++charaId == itemId_;
        arriving()->setVisible(prefix + suffix, his);
        waiting()->setVisible(prefix + suffix, his);
    }
}

void BalloonGetLoveRuvoLayer::showFigure() {
    // A figure already set is reused with the scale it has; otherwise one is made from
    // getFigureView. Without a view the popup goes on with no figure.
    if (!visitorIcon_) {
        const CharaViewInfo* view = getFigureView();
        if (!view) return;
        visitorIcon_ = VisitorIcon::create(view->getDeformImgFile(), true, false);
        visitorIcon_->setScale(1.5f);
    }
    visitorIcon_->setAnchorPoint(Anchor::kMiddle);
    visitorIcon_->setPosition(0, 0);
    visitorIcon_->playAnimation(VisitorIcon::kStand);
    if (Node* place = arriving()->getCCNode("mini_character")) visitorIcon_->moveTo(place);
}

void BalloonGetLoveRuvoLayer::initVoiceFile() {
    // Scheduled before the early returns, so the figure still moves when there is no voice.
    // voiceFile_ is read when the callback runs, after it has been filled below.
    runAfter(this, 1, [this] { createRemarkAndAnimation(); });
    const int remarkId = findRemarkId(itemId_);
    if (remarkId == 0) return;
    const RemarkInfo* remark =
        RuvoManager::getInstance()->getRemarkInfo(remarkId, isLove() ? kRemarkOnLove : kRemarkOnRuvo);
    // The name must be longer than the sheet's part, which substr cuts off for loading: a cue
    // abc01 would load sheet abc.
    if (!remark || remark->getRemarkVoiceFile().size() <= kVoiceSheetLetters) return;
    voiceFile_ = remark->getRemarkVoiceFile();
    AudioManager::getInstance()->loadVoice(voiceFile_.substr(0, kVoiceSheetLetters));
}

void BalloonGetLoveRuvoLayer::createRemarkAndAnimation() {
    if (visitorIcon_) visitorIcon_->playAnimation(isLove() ? "jump" : "amemuti");
    if (!voiceFile_.empty()) AudioManager::getInstance()->playVoice(voiceFile_);
}

// ---- the dialog ---------------------------------------------------------------------------------------

void BalloonGetLoveRuvoLayer::createDialog() {
    // A count of 0 stands for a change stopped by the story's limit; it gets the limit text, and
    // the character's record isn't read.
    const bool isAtLimit = itemCnt_ == 0;
    if (isAtLimit) {
        createDialog(isLove() ? "現在のストーリーの限界値より\nLOVE度は増えません。"
                              : "現在のストーリーの限界値より\nRUVO度は減りません。");
        return;
    }
    CharaInfo* chara = CharaInfo::create();
    SQLHandler::getCharaInfo(itemId_, chara);
    const std::string name = chara->getName();
    // A fall of RUVO is counted below zero.
    createDialog(isLove() ? formatText("%sのLOVE度が\n%d増えました！", name.c_str(), itemCnt_)
                          : formatText("%sのRUVO度が\n%d減りました！", name.c_str(), -itemCnt_));
}

void BalloonGetLoveRuvoLayer::createDialog(const std::string& text) {
    constexpr float kCloseSeconds = 0.5f;
    createDialog(DIALOG_OK, text);
    // Without a dialog there is no button to wait for, so the caravan is resumed from here. With
    // one, the callback may outlive the layer, so alive is tested before this is touched.
    if (!dialog_) return resumeCaravanAfter(kCloseSeconds);
    dialog_->buttonCallback = [this, alive = alive_.watch()](Dialog::BUTTONTYPE) {
        if (alive) resumeCaravanAfter(kCloseSeconds);
    };
}

void BalloonGetLoveRuvoLayer::createMissionClearEffect() {
    announceClearedMissions({getMissionCondType()}, {kOnlyButton});
}

void BalloonGetLoveRuvoLayer::setCloseBtnEnabled(bool enabled) { setDialogButtonEnabled(kOnlyButton, enabled); }
