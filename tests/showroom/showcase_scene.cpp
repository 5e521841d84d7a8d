/*
 * Builds one screen out of pictures, drawn shapes, text, a menu, a scrolling list, a clipped
 * picture and particles, most of them moving by endless actions. The helpers at the top make
 * labels and outlines; the layer adds its parts in init from back to front, since those at the
 * same level are drawn in the order they were added. Optional pictures and particles that fail to
 * load are left out and the rest still appears.
 */
#include "tests/showroom/showcase_scene.h"

#include "engine/engine.h"
#include "ui/look.h"

#include <cmath>

namespace {

const char* const kFont = "fonts/FOT-NewRodinPro-DB.otf";
const Color3B kInk(27, 41, 120);
const Color4F kGold(0.79f, 0.57f, 0.24f), kCream(1, 0.97f, 0.89f);
const Color4F kOrange(0.98f, 0.66f, 0.3f), kPink(0.96f, 0.42f, 0.52f), kShade(0.45f, 0.16f, 0.24f, 0.8f);

Label* createText(const std::string& text, float size, Vec2 place) {
    Label* label = Label::createWithTTF(text, kFont, size);
    label->setPosition(place);
    return label;
}

Label* createCaption(const std::string& text, float size, Vec2 place) {
    Label* caption = createText(text, size, place);
    caption->enableOutline(Color4B(110, 38, 70), 3);
    return caption;
}

// Gives the outline counterclockwise, starting at the right end of the top right corner. Each
// corner is a quarter circle of 17 points, 68 in all, and the straight sides come from joining the
// last point of one corner to the first of the next. The radius must not exceed half the shorter
// side, or the corner centres pass each other and the outline crosses itself.
std::vector<Vec2> roundedCorners(const Rect& rect, float radius) {
    constexpr int kSteps = 16;
    constexpr float kQuarter = 1.5707963f;
    const Vec2 middles[4] = {{rect.maxX() - radius, rect.maxY() - radius},
                             {rect.minX() + radius, rect.maxY() - radius},
                             {rect.minX() + radius, rect.minY() + radius},
                             {rect.maxX() - radius, rect.minY() + radius}};
    std::vector<Vec2> points;
    for (int corner = 0; corner < 4; ++corner) {
        for (int i = 0; i <= kSteps; ++i) {
            // Corner 1 begins at 90 degrees, where corner 0 ended; its step 8 stands at 135
            // degrees, halfway round the top left.
            const float angle = kQuarter * (corner + float(i) / kSteps);
            points.push_back(middles[corner] + Vec2(std::cos(angle), std::sin(angle)) * radius);
        }
    }
    return points;
}

// A face on its thick edge; pressed, it sinks into it.
Node* createButtonFace(Size size, Color4F color, bool pressed) {
    constexpr float kEdge = 6;
    // With a height of 70 the face is 64 high and the radius 32, which makes both ends half
    // circles. Unpressed, the face starts at 6 above the bottom; pressed, it sinks by 5 and starts
    // at 1, so a thin edge still shows.
    const float sunk = pressed ? kEdge - 1 : 0, radius = (size.height - kEdge) / 2;
    DrawNode* face = DrawNode::create();
    face->setContentSize(size);
    face->drawPolygon(roundedCorners(Rect(0, 0, size.width, size.height - kEdge), radius), kShade, 0, Color4F());
    face->drawPolygon(roundedCorners(Rect(0, kEdge - sunk, size.width, size.height - kEdge), radius), color, 0,
                      Color4F());
    // Four less on every side and four less radius keep the same corner centres, so the light line
    // runs at an even distance from the rim.
    face->drawPolygon(roundedCorners(Rect(4, kEdge - sunk + 4, size.width - 8, size.height - kEdge - 8), radius - 4),
                      Color4F(0, 0, 0, 0), 2, Color4F(1, 1, 1, 0.7f));
    return face;
}

class Showcase : public Layer {
public:
    static Showcase* create() { return createObject<Showcase>(); }

    bool init() override {
        if (!Layer::init()) return false;
        addPicture("image/ui/bg_title.png", Vec2(320, 568));
        // The action needs a picture, so a missing one skips the whole block.
        if (Sprite* logo = addPicture("image/ui/img_titlemain_02.png", Vec2(320, 980))) {
            logo->runAction(
                RepeatForever::create(Sequence::create(ScaleTo::create(1.5f, 1.04f), ScaleTo::create(1.5f, 1))));
        }
        addButtons();
        addDiary();
        addWindow();
        if (Sprite* friends = addPicture("image/ui/img_titlemain_01.png", Vec2(320, 150))) {
            friends->setScale(0.55f);
            friends->runAction(
                RepeatForever::create(Sequence::create(JumpBy::create(0.6f, Vec2(), 14, 2), DelayTime::create(1.5f))));
        }
        addSparks();
        return true;
    }

private:
    Sprite* addPicture(const std::string& file, Vec2 place) {
        Sprite* picture = Sprite::create(file);
        // Callers that go on to use the picture must test for null.
        if (!picture) return nullptr;
        picture->setPosition(place);
        addChild(picture);
        return picture;
    }

    void addButtons() {
        answer_ = createCaption("どちらへ行きますか？", 28, Vec2(320, 808));
        addChild(answer_);
        const struct {
            const char *name, *caption, *answer;
            Color4F color;
        } roads[] = {{"b_town", "街へ", "街のあかりが見えてきました。", kOrange},
                     {"b_wood", "森へ", "森の風が気持ちいいですね。", kPink}};
        Menu* menu = Menu::create();
        // With the menu at the origin, item positions are those of the layer.
        menu->setPosition(Vec2());
        // The centres are 190 and 450, evenly placed around the middle at 320. Buttons 230 wide
        // then leave a gap of 30.
        float x = 190;
        for (auto& road : roads) {
            const Size size(230, 70);
            auto* item = MenuItemSprite::create(createButtonFace(size, road.color, false),
                                                createButtonFace(size, road.color, true),
                                                [this, answer = road.answer](Ref*) { answer_->setString(answer); });
            item->setName(road.name);
            item->setPosition(Vec2(x, 735));
            item->addChild(createCaption(road.caption, 30, Vec2(115, 37)), 1);
            menu->addChild(item);
            x += 260;
        }
        addChild(menu);
    }

    // A list that scrolls.
    void addDiary() {
        constexpr int kDays = 20;
        constexpr float kRowHeight = 50;
        const Size view(270, 340);
        DrawNode* paper = DrawNode::create();
        paper->drawPolygon(roundedCorners(Rect(25, 315, 290, 360), 18), kCream, 5, kGold);
        addChild(paper);

        Node* rows = Node::create();
        rows->setContentSize(Size(view.width, kDays * kRowHeight));
        for (int i = 0; i < kDays; ++i) {
            // Rows are placed from the top down while y grows upwards: of 1000 in height, day 1
            // stands at 975 and day 20 at 25.
            Label* row = createText(formatText("%d日目の旅日記", i + 1), 24, Vec2(10, (kDays - i - 0.5f) * kRowHeight));
            row->setAnchorPoint(Anchor::kLeft);
            row->setColor(kInk);
            rows->addChild(row);
        }
        ScrollView* list = ScrollView::create(view, rows);
        list->setDirection(ScrollView::Direction::VERTICAL);
        list->setPosition(Vec2(35, 325));
        // The content is moved by 340 - 1000 = -660, which brings its top to the top of the view.
        // With an offset of 0 the list would open at the last days.
        list->setContentOffset(Vec2(0, view.height - kDays * kRowHeight));
        addChild(list);
    }

    // The land passes by behind a round window.
    void addWindow() {
        const Vec2 middle(475, 495);
        constexpr float kRadius = 130;
        DrawNode* pane = DrawNode::create();
        pane->drawDot(middle, kRadius, kCream);
        // The pane is only the stencil: the land shows where the dot covers it.
        ClippingNode* window = ClippingNode::create(pane);
        addChild(window);
        DrawNode* frame = DrawNode::create();
        const Rect round(middle - Vec2(kRadius, kRadius), Size(2 * kRadius, 2 * kRadius));
        // The radius is half the side of the square, so all four corner centres fall together and
        // the outline becomes a circle.
        frame->drawPolygon(roundedCorners(round, kRadius), Color4F(0, 0, 0, 0), 9, kGold);
        addChild(frame);
        Sprite* land = Sprite::create("image/bg/base/bg_home.png");
        // The frame is already in place, so a missing picture leaves an empty window.
        if (!land) return;
        land->setScale(0.75f);
        // Starts 90 to the right, glides to 90 on the left and comes back, so the round trip takes
        // 12 seconds and ends where it began.
        land->setPosition(middle + Vec2(90, 60));
        land->runAction(
            RepeatForever::create(Sequence::create(MoveBy::create(6, Vec2(-180, 0)), MoveBy::create(6, Vec2(180, 0)))));
        window->addChild(land);
    }

    void addSparks() {
        ParticleSystem* sparks = ParticleSystem::create("particle/kirakira.plist");
        if (!sparks) return;
        sparks->setPosition(Vec2(320, 980));
        addChild(sparks);
    }

    Label* answer_ = nullptr;
};

} // namespace

Scene* ShowcaseScene::createScene() { return Scene::createWithScreen(Showcase::create(), "ShowcaseScene"); }
