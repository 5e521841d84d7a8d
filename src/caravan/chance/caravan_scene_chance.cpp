// The LOVE x RUVO chance, in the order in which a player meets it: pieces, choice, game, result.

#include "caravan/caravan_scene.h"

#include "caravan/chance/chance_sequencer.h"
#include "caravan/chance/game_layer.h"
#include "caravan/chance/get_item_dialog_layer.h"
#include "caravan/chance/select_mode_dialog_layer.h"
#include "caravan/common.h"
#include "caravan/visitors/chara_layer.h"
#include "data/sql_handler.h"
#include "game_ui/love_ruvo/change_love_ruvo_result_layer.h"
#include "game_ui/screen_request.h"
#include "manager/chart_manager.h"
#include "net/requests.h"
#include "rules/sub_code.h"
#include "ui/afterimage.h"

#include <cstdlib>

using namespace Caravan;

// Travels by value through the callbacks of each stage, so every layer holds its own copy and
// nothing about the running chance has to be kept in the scene.
struct CaravanScene::RunningChance {
    int charaId = 0;
    std::function<void()> endFunc;
    std::function<void(int)> responseOkFunc;
    CHANGE_PARAM game = CHANGE_LOVE; // once it is chosen
};

namespace {

// Pieces drop only after this lesson, so whatever ends the first chance has it stored.
int stepToStore() { return isLessonGiven(STEP_CHANCE) ? STEP_NONE : STEP_CHANCE; }

} // namespace

void CaravanScene::playPendingChances(std::function<void()> done) {
    auto* chart = ChartManager::getInstance();
    chart->loadLoveRuvoChanceCharaIdList(); // with those whose result the server hasn't taken
    if (!chart->getLoveRuvoChanceCharaIdList().empty()) Afterimage::show(); // the first hides the controls
    chanceSequencer_ = LoveRuvoChanceSequencer::create(this, chart->getLoveRuvoChanceCharaIdList());
    // Set before the start, so that it is in place even if the list is empty and there is nothing
    // to play.
    chanceSequencer_->setEndCallback(std::move(done));
    chanceSequencer_->start();
}

CallFunc* CaravanScene::createMiniGameFunc(int charaId, std::function<void()> endFunc,
                                           std::function<void(int)> responseOkFunc) {
    const RunningChance chance{charaId, std::move(endFunc), std::move(responseOkFunc)};
    return CallFunc::create([this, chance] { showChancePieces(chance); });
}

// ---- pieces and choice ----------------------------------------------------------------------------------------------

void CaravanScene::showChancePieces(const RunningChance& chance) {
    const CharacterData* character = SQLHandler::getCharacterData(chance.charaId);
    // An unknown character counts as one without pieces, and the chance is left below.
    const int pieces = character ? character->getPieceCount() : 0;
    // The server has taken them, and only its answer was lost.
    if (pieces == 0 && chance.responseOkFunc) chance.responseOkFunc(chance.charaId);

    // No pieces, no look for the character or a dialog that can't be made all lead to the same way
    // out, so the player is never held in a chance that can't be shown.
    const bool canShow = pieces > 0 && findChanceLook(chance.charaId);
    auto* dialog = canShow ? LoveRuvoGameGetItemDialogLayer::create(chance.charaId, pieces) : nullptr;
    if (!dialog) {
        caravan()->setTutorialStepFlg(STEP_FIRST_PIECES, true); // the map leads here until it is done
        return leaveChance(chance);
    }
    // The dialog has two ways out: this one ends the chance here, the end callback below goes on
    // to the choice.
    dialog->setOKCallback([this, chance] {
        isChanceOpen_ = false;
        if (chance.endFunc) chance.endFunc();
    });
    dialog->setEndCallback([this, chance] { showChanceChoice(chance); });

    isChanceOpen_ = true;
    pauseCaravan(false);
    setControlsVisible(false);
    iconLayer_->setVisible(false);
    // The tag is needed by tutorialStepC10, which finds the pieces through it to let their
    // animation go on.
    addChild(dialog, kPopupZ, kPieceDialogTag);
    // One lesson is started at most. The page about the pieces leads to the one about the chance
    // by itself, so the second branch serves a player who has seen only the first.
    if (!isLessonGiven(STEP_FIRST_PIECES)) tutorialStepC09(kPiecePage);
    else if (!isLessonGiven(STEP_CHANCE)) tutorialStepC10(kOverPieces, 1.6f);
}

void CaravanScene::showChanceChoice(const RunningChance& chance) {
    const float scale = place()->getCharaScale();
    // The smaller the characters of this place, the more the world is enlarged: scale 0.5 gives 4,
    // scale 1 gives 2. A scale of 0 or less would break the division and leaves the world at 1.
    worldLayer_->setScale(scale > 0 ? 2 / scale : 1);
    charaLayer_->setVisible(false);

    auto* choice = LoveRuvoGameSelectModeDialogLayer::create(chance.charaId);
    // On failure the chance is already being left, and that also undoes the scale and the hidden
    // visitors.
    if (!addChanceLayer(chance, choice)) return;
    // The lambda changes its own copy, hence mutable. The stages after this one read the chosen
    // game from it.
    choice->setSelectGameCallback([this, chosen = chance](CHANGE_PARAM game) mutable {
        chosen.game = game;
        showChanceStart(chosen);
    });
    choice->setCancelCallback([this, chance] { giveUpChance(chance); });
    if (!isLessonGiven(STEP_CHANCE)) tutorialStepC10(kOverChoice, 0);
}

// ---- the game -------------------------------------------------------------------------------------------------------

void CaravanScene::showChanceStart(const RunningChance& chance) {
    auto* banner = LoveRuvoGameStartLayer::create(chance.game, chance.charaId);
    if (addChanceLayer(chance, banner)) banner->setEndCallback([this, chance] { playChanceGame(chance); });
}

void CaravanScene::playChanceGame(const RunningChance& chance) {
    constexpr int kEveryCharacter = 0, kPlays = 5;
    const auto type = chance.game == CHANGE_LOVE ? LoveRuvoChanceInfo::LOVE : LoveRuvoChanceInfo::RUVO;
    // The list is a member because the game layer is given its address and goes on using it after
    // this method has returned.
    chanceInfoList_.clear();
    SQLHandler::getLoveRuvoChanceMaster(kEveryCharacter, type, &chanceInfoList_);

    auto* game = LoveRuvoGameLayer::create(chance.game, kPlays, chance.charaId, &chanceInfoList_);
    if (!addChanceLayer(chance, game)) return;
    game->setEndCallback([this, chance](int change, int chancePt) { showChanceTimeUp(chance, change, chancePt); });
}

void CaravanScene::showChanceTimeUp(const RunningChance& chance, int change, int chancePt) {
    auto* banner = LoveRuvoGameTimeUpLayer::create(chance.charaId, change);
    if (!addChanceLayer(chance, banner)) return;
    // Kept so that the banner can stay until the result lies over it, or until the chance is left.
    chanceTimeUp_ = banner;
    banner->setEndCallback([this, chance, chancePt](int won) { reportChanceResult(chance, won, chancePt); });
}

// ---- the result -----------------------------------------------------------------------------------------------------

void CaravanScene::reportChanceResult(const RunningChance& chance, int change, int chancePt) {
    const int charaId = chance.charaId;
    const CharacterData* character = SQLHandler::getCharacterData(charaId);
    if (!character || !findChanceLook(charaId)) return leaveChance(chance);

    const ChartManager* chart = ChartManager::getInstance();
    const bool isLove = chance.game == CHANGE_LOVE;
    const int current = isLove ? character->getLovePt() : character->getRuvoPt();
    // Love has an upper limit and ruvo a lower one, so the same change moves the two in opposite
    // directions. If 5 of 10 can still be added to a love of 95 with a limit of 100, the new value
    // is 100 and the result is shown as at its limit.
    const int limit = isLove ? chart->getMaxLovePt(charaId) : chart->getMinRuvoPt(charaId);
    const int added = isLove ? rules::addableLove(current, change, limit) : rules::addableRuvo(current, change, limit);
    const int newValue = current + added;

    // What is sent is the part that fits, not the raw change, so the server gets the same number
    // as the result shows. The value that was not played for gets 0.
    auto* request = LoveRuvoChanceAPI::create(charaId, isLove ? added : 0, isLove ? 0 : added, chancePt, stepToStore());
    sendChance(chance, request, [=, this] {
        Afterimage::show(); // the character is smaller above his result
        showChanceResult(chance, added, newValue, newValue == limit);
    });
}

void CaravanScene::showChanceResult(const RunningChance& chance, int change, int newValue, bool atLimit) {
    constexpr int kNoLock = -1;
    const bool isLesson = !isLessonGiven(STEP_CHANCE_RESULT);
    // Set only after the server has answered, and after the request has asked stepToStore, which
    // depends on this flag.
    caravan()->setTutorialStepFlg(STEP_CHANCE, true);

    playSe(SE_CHANCE_RESULT);
    auto* result = ChangeLoveRuvoResultLayer::create(chance.game, std::abs(change), newValue,
                                                     findChanceLook(chance.charaId), nullptr, atLimit, kNoLock, true);
    if (!addChanceLayer(chance, result)) return;
    // The banner goes only when the result is already there. The member becomes null in the same
    // step, so the end of the chance doesn't remove it a second time.
    Stage::remove(std::exchange(chanceTimeUp_, nullptr));
    result->setOnOkCallBack(createMiniGameEndFunc(chance.endFunc));
    if (!isLesson) return;
    // The result can't be closed until the last page of tutorialStepC11 allows it.
    result->setCloseBtnEnabled(false);
    tutorialStepC11(0);
}

void CaravanScene::giveUpChance(const RunningChance& chance) {
    // Giving up is reported as well, with no change and no points, so that the first chance is
    // stored in this case too.
    sendChance(chance, LoveRuvoChanceAPI::create(chance.charaId, 0, 0, 0, stepToStore()), [this, chance] {
        caravan()->setTutorialStepFlg(STEP_CHANCE, true);
        Dialog* notice = Dialog::create("LOVExRUVOチャンスを終了しました", DIALOG_OK);
        if (!notice) return leaveChance(chance);
        // The button may be pressed after the scene has gone, so the watch is asked before the
        // scene is touched.
        notice->buttonCallback = [this, chance, alive = alive_.watch()](Dialog::BUTTONTYPE) {
            if (alive) leaveChance(chance);
        };
        showChanceDialog(notice);
    });
}

// When it is given up the pieces stay, and the chance comes again.
void CaravanScene::sendChance(const RunningChance& chance, WebApi* request, std::function<void()> then) {
    ScreenRequest(this, request)
        .waitBelowMiddle() // the character's face is there
        .store([chance](const json11::Json&) {
            if (chance.responseOkFunc) chance.responseOkFunc(chance.charaId);
        })
        .onReply([then = std::move(then)](const json11::Json&) { then(); })
        .repeatWhenLost([this, chance](const ScreenRequest::Failure& failure) {
            // On failure `then` is not run: no result is shown and the flag of the lesson stays as
            // it was.
            if (SubCode::leadsToTitle(failure.subCode)) EnviromentUtils::returnToTitle(true);
            else leaveChance(chance);
        })
        .send();
}

// ---- back to the street ---------------------------------------------------------------------------------------------

bool CaravanScene::addChanceLayer(const RunningChance& chance, Node* layer) {
    // Callers must stop when this returns false, because the way back to the street has then
    // already begun.
    if (layer) addChild(layer, kPopupZ);
    else leaveChance(chance);
    return layer != nullptr;
}

// Runs as an action of the scene, so the clearing up doesn't happen inside the layer's callback
// that asked for it.
void CaravanScene::leaveChance(const RunningChance& chance) { runAction(createMiniGameEndFunc(chance.endFunc)); }

CallFunc* CaravanScene::createMiniGameEndFunc(std::function<void()> endFunc) {
    return CallFunc::create([this, endFunc = std::move(endFunc)] {
        Afterimage::show();
        isChanceOpen_ = false;
        Stage::remove(std::exchange(chanceTimeUp_, nullptr));
        playBgm(caravan()->getFever() ? BGM_FEVER : BGM_MAIN);
        worldLayer_->setScale(1);
        worldLayer_->setAnchorPoint(Anchor::kMiddle);
        charaLayer_->setVisible(true);
        setControlsVisible(true);
        // Comes last because it may start the next chance, which hides the controls and marks
        // itself as open. Called earlier, it would have those settings undone by the lines above.
        if (endFunc) endFunc();
    });
}
