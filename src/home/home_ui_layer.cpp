#include "home/home_ui_layer.h"

#include "data/records/player.h"
#include "engine/engine.h"
#include "resource/cpk_manager.h"
#include "ui/draw_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/look.h"
#include "ui/screens.h"

bool HomeUILayer::init() {
    if (!BaseLayer::init() || !playLayout("image/ui/Home.xml")) return false;
    addHeroine();
    addRoads();
    return true;
}

void HomeUILayer::addHeroine() {
    if (Sprite* heroine = XSprite::create("image/character/green_silhouette/a0_green.png")) {
        heroine->setPosition(170, 500);
        addChild(heroine, -1);
    }
    Node* balloon = mainNode_->getCCNode("bace_serif_02");
    if (!balloon) return;
    const std::string welcome =
        "おかえりなさい、" + UserAccInfoData::getInstance()->getUserName() + "さん！\n今日はどこまで行こうかな。";
    Label* words = DrawManager::getInstance()->createLabel(welcome, 22, kTextColor, TextHAlignment::CENTER, kFontFile);
    words->setPosition(220, 50);
    balloon->addChild(words);
}

void HomeUILayer::addRoads() {
    for (const char* name : {"badge_new", "badge_number", "banner_set", "b_hajimekara_set"}) {
        mainNode_->setVisible(name, false);
    }
    for (const char* name :
         {"b_present_set", "b_mail_set", "b_setting_set", "b_illust_shinryaku_set", "b_illust_collect_set"}) {
        mainNode_->getNode(name)->setVisibleLayerOnly(ButtonLook::kLocked, true);
    }
    const auto toTheMap = [](Ref*) { EnviromentUtils::replaceScene(screens().map(true, true)); };
    makeButton(mainNode_, "b_tuduki_set", createMenu(), createMenuCallBack(BUTTON_STORY, toTheMap, false), true, true);
}
