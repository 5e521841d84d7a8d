/*
 * Builds one demonstration screen entirely in code, from bouncing wagons to a scrolling list and a
 * clipped landscape. createScene wraps the layer in a scene; its init lays a backdrop at depth -1
 * and adds the parts one after another. The parts stand alone, except that the buttons write their
 * answers into the label above them. Where the wagon or landscape picture is missing, a plain node
 * takes its place.
 */
#include "app/showcase_scene.h"

#include "engine/engine.h"

namespace {

const char* const kFont = "fonts/FOT-NewRodinPro-DB.otf";
const Color3B kInk(27, 41, 120);

Label* createText(const std::string& text, float size, Vec2 place) {
    Label* label = Label::createWithTTF(text, kFont, size);
    label->setColor(kInk);
    label->setPosition(place);
    return label;
}

Node* createPanel(Size size, Color4F fill) {
    DrawNode* panel = DrawNode::create();
    panel->drawPolygon({{0, 0}, {size.width, 0}, {size.width, size.height}, {0, size.height}}, fill, 3, Color4F(0.85f, 0.6f, 0.3f));
    // The size is stated to match the drawn outline, so that whoever measures the panel gets the
    // same rectangle.
    panel->setContentSize(size);
    return panel;
}

class Showcase : public Layer {
public:
    static Showcase* create() { return createObject<Showcase>(); }

    bool init() override {
        if (!Layer::init()) return false;
        addChild(ColorLayer::create(Color4B(255, 240, 214, 255)), -1);
        addChild(createText("キャラバンへようこそ", 40, Vec2(320, 1060)));
        addWagons();
        addButtons();
        addTravelList();
        addSpotlight();
        return true;
    }

private:
    // Two wagons that bounce along, one mirrored.
    void addWagons() {
        for (int i = 0; i < 2; ++i) {
            Sprite* wagon = Sprite::create("image/pic/ruvo_tn_0001.png");
            // An empty sprite stands in for a missing picture, so the calls below still have an
            // object to work on.
            if (!wagon) wagon = Sprite::create();
            wagon->setPosition(Vec2(180 + 280 * i, 900));
            wagon->setScale(0.8f);
            wagon->setFlippedX(i == 1);
            // The jump covers no distance, so each round ends where it began and the wagon never
            // drifts.
            wagon->runAction(RepeatForever::create(JumpBy::create(0.8f, Vec2(), 12, 1)));
            addChild(wagon);
        }
    }

    void addButtons() {
        answer_ = createText("どちらへ行きますか？", 26, Vec2(320, 770));
        addChild(answer_);
        const std::pair<const char*, const char*> roads[] = {{"街へ", "街のあかりが見えてきました。"}, {"森へ", "森の風が気持ちいいですね。"}};
        Menu* menu = Menu::create();
        // With the menu at the origin, the items' positions count from the layer's corner: x is
        // 190 for the first, 450 for the second.
        menu->setPosition(Vec2());
        for (int i = 0; i < 2; ++i) {
            Node* normal = createPanel(Size(220, 70), Color4F(1, 0.75f, 0.45f));
            Node* pressed = createPanel(Size(220, 70), Color4F(1, 0.6f, 0.3f));
            // The callback keeps a copy of the pointer, not of the array. It points to a string
            // literal, which outlives this function.
            auto* item = MenuItemSprite::create(normal, pressed, [this, answer = roads[i].second](Ref*) { answer_->setString(answer); });
            item->setName(i == 0 ? "b_town" : "b_wood");
            item->setPosition(Vec2(190 + 260 * i, 690));
            item->addChild(createText(roads[i].first, 28, Vec2(110, 35)), 1);
            menu->addChild(item);
        }
        addChild(menu);
    }

    void addTravelList() {
        constexpr int kRows = 20, kRowHeight = 50;
        Node* rows = Node::create();
        rows->setContentSize(Size(280, kRows * kRowHeight));
        for (int i = 0; i < kRows; ++i) {
            // Heights grow upwards, so the first row gets the highest place: (20 - 0 - 0.5) * 50 =
            // 975, and the last one 25.
            Label* row = createText(formatText("%d日目の旅日記", i + 1), 24, Vec2(10, (kRows - i - 0.5f) * kRowHeight));
            // Anchored at the left edge, so that rows with one and two digits start at the same x.
            row->setAnchorPoint(Vec2(0, 0.5f));
            rows->addChild(row);
        }
        Node* ground = createPanel(Size(290, 420), Color4F(1, 0.98f, 0.92f));
        ground->setPosition(Vec2(25, 200));
        addChild(ground);
        // The view is 10 smaller than the ground each way and set 5 further in, which leaves an
        // even margin.
        ScrollView* list = ScrollView::create(Size(280, 410), rows);
        list->setDirection(ScrollView::Direction::VERTICAL);
        list->setPosition(Vec2(30, 205));
        // 410 - 1000 = -590 pulls the tall content down until its top meets the top of the view,
        // so day 1 shows first.
        list->setContentOffset(Vec2(0, 410 - kRows * kRowHeight));
        addChild(list);
    }

    // A landscape seen through a moving round window, with sparks above it.
    void addSpotlight() {
        Node* landscape = Sprite::create("image/bg/base/bg_home.png");
        if (!landscape) landscape = ColorLayer::create(Color4B(120, 80, 150, 255), 640, 1136);
        landscape->setScale(0.5f);
        DrawNode* window = DrawNode::create();
        window->drawDot(Vec2(), 130, Color4F(1, 1, 1));
        window->runAction(RepeatForever::create(Sequence::create(MoveBy::create(2, Vec2(0, 60)), MoveBy::create(2, Vec2(0, -60)))));
        // The dot is the stencil: its shape decides what is seen of the landscape. Moving the dot
        // alone lets the hole travel while the picture stays.
        ClippingNode* clip = ClippingNode::create(window);
        clip->addChild(landscape);
        clip->setPosition(Vec2(480, 380));
        addChild(clip);
        if (ParticleSystem* sparks = ParticleSystem::create("particle/kirakira.plist")) {
            sparks->setPosition(Vec2(480, 380));
            // Added to the layer and not to the clip, so the sparks are not cut off at the
            // window's edge.
            addChild(sparks);
        }
    }

    Label* answer_ = nullptr;
};

} // namespace

Scene* ShowcaseScene::createScene() {
    return Scene::createWithScreen(Showcase::create(), "ShowcaseScene");
}
