/*
 * Fills a panel with a character's figure, birthday, food and caption, and closes itself together
 * with the scene's shade. The figure is made before the page, since resetUi() puts it into the
 * panel, and close() takes it out again before the fade.
 */
#include "chart/pages/chart_profile_layer.h"

#include "app/base_scene.h"
#include "ui/enviroment_utils.h"
#include "ui/placing.h"

namespace {

constexpr float kTextSize = 26;

// Writes one label for each line, going down by 40: three lines stand at 510, 470 and 430. The two
// lists differ in their x.
void listFood(Node* panel, const std::string& lines, float x) {
    float y = 510;
    for (const std::string& line : EnviromentUtils::split(lines, "\n")) {
        placeLabel(panel, line, kTextSize, kTextColor, Anchor::kTopLeft, Vec2(x, y));
        y -= 40;
    }
}

} // namespace

bool ChartProfileLayer::init(CharaInfo* chara, CharaViewInfo* view, bool withFadeIn) {
    // Checked here already, because the figure's file is read from the view before initPage()
    // tests it.
    if (!view) return false;
    figure_ = VisitorIcon::create(view->getDeformImgFile(), true, false);
    figure_->setAnchorPoint(Anchor::kMiddle);
    figure_->setPosition(170, 820);
    figure_->setScale(1.5f);
    return initPage(CHART_UI_PROFILE, chara, view, withFadeIn);
}

void ChartProfileLayer::resetUi() {
    const NodeHandle heading = mainNode_->getNode("chara_set2");
    showName(heading);
    showArrows(heading);

    Node* panel = mainNode_->getCCNode("puw_ll");
    moveInto(panel, figure_);
    placeLabel(panel, getFullName(), 22, kViolet, Anchor::kTop, Vec2(430, 820));
    placeLabel(panel, "誕生日 " + chara_->getBirthday(), kTextSize, Color3B(92, 49, 141), Anchor::kTopLeft,
               Vec2(335, 765));
    listFood(panel, chara_->getLikeFood(), 46);
    listFood(panel, chara_->getDislikeFood(), 360);
    placeLabel(panel, chara_->getCaption(), kTextSize, kTextColor, Anchor::kTopLeft, Vec2(39, 298));
}

void ChartProfileLayer::createButton() {
    addButton("b_tojiru_m_set", BUTTON_CLOSE, [this] { close(); });
    createArrowButtons(mainNode_->getNode("chara_set2"));
}

void ChartProfileLayer::close() {
    moveInto(nullptr, figure_);
    fadeOut([this] {
        // The parent has to be looked up before removeFromParent(). If it isn't a BaseScene, the
        // shade and modal state are left alone, and the layer still goes.
        if (auto* scene = dynamic_cast<BaseScene*>(getParent())) {
            scene->removeShadeLayer();
            scene->setModalLayer(false);
        }
        removeFromParent();
    });
}
