// What the chart puts on the running scene: the banners of missions, and the question about a chance.

#include "manager/chart_manager.h"

#include "data/sql_handler.h"
#include "engine/app/director.h"
#include "engine/base/log.h"
#include "engine/node/scene.h"
#include "manager/caravan/caravan_manager.h"
#include "net/requests.h"
#include "rules/item.h"
#include "ui/layers/dialog.h"
#include "ui/layers/overlays.h"
#include "ui/look.h"
#include "ui/screens.h"

#include <algorithm>
#include <memory>

namespace {

constexpr int kBannerZ = 100;
// Above kBannerZ, so that the question lies over a banner that is still playing.
constexpr int kChanceDialogZ = 1000;

// Gives null when there is no running scene or no dialog could be made, and then onButton never
// runs. Callers that go on to use the dialog have to check for it.
Dialog* showDialog(const std::string& message, DIALOGTYPE type, std::function<void(Dialog::BUTTONTYPE)> onButton) {
    Scene* scene = Director::getInstance()->getRunningScene();
    Dialog* dialog = scene ? Dialog::create(message, type) : nullptr;
    if (!dialog) return nullptr;
    dialog->setModalMode(true);
    dialog->buttonCallback = std::move(onButton);
    scene->addChild(dialog, kChanceDialogZ);
    return dialog;
}

} // namespace

// ---- banners ------------------------------------------------------------------------------------

void ChartManager::playMissionEffect(int type, int missionId, Callback callback) {
    // The mission, the scene and the banner can each be missing. In all these cases the callback
    // is run at once, so that a queue waiting for the end of this banner moves on.
    MissionInfo* mission = findRecord(missions_, missionId);
    Scene* scene = Director::getInstance()->getRunningScene();
    const auto* conditions = getClearInfos(missionId);
    const int condType = conditions ? conditions->front()->getCondType() : 0;
    const auto end = [callback](Ref*) {
        if (callback) callback();
    };
    if (!mission || !scene) return end(nullptr);

    ShadeLayer* shade = ShadeLayer::create(40, true);
    Node* banner = screens().missionEffect(type, mission, condType, shade, end);
    if (!banner) return end(nullptr);
    // The shade joins the scene only once there is a banner, and before it: both have the same z,
    // so the order puts the shade beneath.
    scene->addChild(shade, kBannerZ);
    banner->setAnchorPoint(Anchor::kLeft);
    banner->setPosition(0, -120);
    scene->addChild(banner, kBannerZ);
}

void ChartManager::playMissionStartEffect(int missionId, Callback callback) {
    playMissionEffect(MISSION_STARTS, missionId, std::move(callback));
}

void ChartManager::playMissionClearEffect(int missionId, Callback callback) {
    playMissionEffect(MISSION_CLEARED, missionId, std::move(callback));
}

void ChartManager::beginPlayMissionClearEffect(const std::list<int>& missionIds, Callback callback) {
    // An empty list has nothing to wait for and is answered at once, even while another list
    // plays.
    if (missionIds.empty()) {
        if (callback) callback();
        return;
    }
    banners_.push_back({missionIds, std::move(callback)});
    if (!bannerPlays_) playNextBanner();
}

// Held by the banner that plays. Gone before it ended: the screen has changed, and nobody waits any more.
struct ChartManager::BannerStage {
    explicit BannerStage(ChartManager* chart) : chart(chart) {}
    ~BannerStage() {
        // After a regular end the queue is already in the hands of playNextBanner. Otherwise the
        // waiting lists go without their callbacks, and the flag has to fall, or every later list
        // would wait for a banner that no longer exists.
        if (ended) return;
        chart->banners_.clear();
        chart->bannerPlays_ = false;
    }
    ChartManager* chart;
    bool ended = false;
};

// Plays one id and is called again when that banner ends. A list {7, 9} plays 7, then 9; the third
// call finds it empty, runs its callback and goes on to the next list.
void ChartManager::playNextBanner() {
    bannerPlays_ = false;
    while (!banners_.empty() && banners_.front().missionIds.empty()) {
        // The callback is moved out and its list removed before it runs, because it may add a new
        // list or start a banner itself.
        const Callback done = std::move(banners_.front().callback);
        banners_.pop_front();
        if (done) done();
        if (bannerPlays_) return; // whoever was told has started the next one
    }
    if (banners_.empty()) return;
    bannerPlays_ = true;
    const int missionId = banners_.front().missionIds.front();
    // Removed before it plays: a banner that can't be shown ends at once and calls playNextBanner
    // again from inside, which would otherwise meet the same id forever.
    banners_.front().missionIds.pop_front();
    // The stage is shared because the callback gets copied on its way to the banner; it goes when
    // the last copy goes.
    playMissionClearEffect(missionId, [this, stage = std::make_shared<BannerStage>(this)] {
        // Must come first. playNextBanner may already start another banner, and the destructor of
        // this stage would then wipe the queue and flag of its successor.
        stage->ended = true;
        playNextBanner();
    });
}

// ---- LOVE x RUVO chance -------------------------------------------------------------------------

// Of those who were met in this journey: a late report may bring pieces of an earlier one.
void ChartManager::loadLoveRuvoChanceCharaIdList() {
    RecordMap<CharacterData> characters;
    SQLHandler::getCharacterData(&characters);
    chances_.clear();
    for (const auto& [charaId, character] : characters) {
        // The count must match exactly; a character with more or fewer pieces is not listed.
        if (character->getPieceCount() == rules::kPiecesForChance && getAppearedViewId(charaId, false) >= 0)
            chances_.push_back(charaId);
    }
}

// Changes only the list in memory, not the pieces in the character's record.
void ChartManager::finishLoveRuvoChance(int charaId) { chances_.remove(charaId); }

void ChartManager::startLoveRuvoChance(Node*) { askAboutChance(); }

ChartManager::Callback ChartManager::createNoCancelCallback() {
    // Asks about whoever is first in the list when the callback runs, not when it was made.
    return [this] { askAboutChance(); };
}

// Asks about one character at a time. The next one's turn comes after a refusal, when the closing
// notice calls this again; an empty list ends the chain.
void ChartManager::askAboutChance() {
    if (chances_.empty()) return;
    const int charaId = chances_.front();
    const CharaViewInfo* view = getCharaViewInfo(getEarlytAppearedViewId(charaId));
    const std::string question =
        formatText("<color=F73170>%s</color>の<color=F73170>LOVExRUVOチャンス中</color>です。\n再開しますか？\n"
                   "<color=8552BA>※キャンセルするとカケラはなくなりますが\nLOVE度、RUVO度は変わりません。</color>",
                   view ? view->getNickname().c_str() : "");
    Dialog* dialog = showDialog(question, DIALOG_OK_CANCEL, [this, charaId](Dialog::BUTTONTYPE button) {
        // Accepting leaves the character in chances_.
        if (button == Dialog::YES_OK) CaravanManager::getInstance()->transitCaravanScene();
        else declineChance(charaId);
    });
    // Cancel works only if the caravan's tutorial check for STEP_CHANCE gives true; otherwise the
    // player can only resume.
    if (dialog) dialog->setCancelButtonEnabled(CaravanManager::getInstance()->getIsTutorialStep(STEP_CHANCE));
}

// The handler holds a reference to the loading layer, so the layer is still there to be removed
// when the answer comes.
void ChartManager::declineChance(int charaId) {
    const RefPtr<LoadingLayer> loading = LoadingLayer::show();
    auto* request = LoveRuvoChanceAPI::create(charaId, 0, 0, 0, 0);
    request->setJsonResponseHandler([this, charaId, loading](json11::Json) {
        // Must happen before the notice is closed, or the same character would be asked about
        // again.
        finishLoveRuvoChance(charaId);
        loading->removeFromParent();
        showDialog("LOVE・RUVOチャンスを終了しました", DIALOG_OK, [this](Dialog::BUTTONTYPE) { askAboutChance(); });
    });
    request->send();
}
