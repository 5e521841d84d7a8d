/*
 * Takes typed text, filters it, and draws it with a caret inside a clipped window. A tap makes the
 * box the focused receiver, which starts text input on the view; ending it commits whatever the
 * input method left unsettled. Settled text and composition are kept apart, and new characters get
 * into the settled text through take, which applies mode and length limit. Whatever changes the
 * text or layout then calls showText, which rebuilds label, placeholder and caret from that state.
 * The delegate is told last, because its callbacks may change or release the box.
 */
#include "engine/control/edit_box.h"

#include "engine/action/actions.h"
#include "engine/app/director.h"
#include "engine/app/view.h"
#include "engine/base/digits.h"
#include "engine/base/main_thread.h"
#include "engine/base/weak.h"
#include "engine/event/event_dispatcher.h"
#include "engine/event/touch.h"
#include "engine/node/clipping_node.h"
#include "engine/node/label.h"
#include "engine/node/layer.h"

#include <algorithm>

// ---- who is typed to ------------------------------------------------------------------------------

namespace {
// Not owned: a receiver has to give up the focus before it dies, as the EditBox destructor does.
TextInputReceiver* focused = nullptr;
}

TextInputReceiver* TextInputReceiver::getFocused() { return focused; }

// The receiver is stored before the view is looked up, so a box counts as editing even when there
// is no view. The rectangle is used only when a receiver is given.
void TextInputReceiver::focus(TextInputReceiver* receiver, const Rect& designRect) {
    focused = receiver;
    View* view = Director::getInstance()->getView();
    if (!view) return;
    if (!receiver) return view->stopTextInput();
    view->setTextInputArea(designRect);
    view->startTextInput();
}

// ---- characters -----------------------------------------------------------------------------------

namespace {

// UTF-8 marks continuation bytes with the top bits 10, so any other byte starts a character.
bool isFirstByte(char byte) { return (byte & 0xc0) != 0x80; }

int countCharacters(const std::string& text) { return std::count_if(text.begin(), text.end(), isFirstByte); }

// Takes bytes off the end until a first byte has gone: "aé" is 61 C3 A9, so A9 and C3 go and "a"
// stays. Empty text is left as it is.
void dropLastCharacter(std::string& text) {
    while (!text.empty()) {
        const char last = text.back();
        text.pop_back();
        if (isFirstByte(last)) return;
    }
}

// Hands over whole UTF-8 characters of one or more bytes: "aé" gives "a", then the two bytes of
// "é". No piece is empty, which isAccepted relies on when it reads the first byte.
template <class Function>
void forEachCharacter(const std::string& text, Function function) {
    for (size_t from = 0; from < text.size();) {
        size_t to = from + 1;
        while (to < text.size() && !isFirstByte(text[to])) ++to;
        function(text.substr(from, to - from));
        from = to;
    }
}

// What a number may consist of; null where any text is welcome.
const char* findNumberSigns(EditBox::InputMode mode) {
    switch (mode) {
    case EditBox::InputMode::NUMERIC: return "0123456789";
    case EditBox::InputMode::DECIMAL: return "0123456789.-";
    case EditBox::InputMode::PHONE: return "0123456789+*#-";
    default: return nullptr;
    }
}

// A line break depends on multiLine alone, even in the number modes. Other control characters,
// such as tab, are refused in every mode.
bool isAccepted(const std::string& character, EditBox::InputMode mode, bool multiLine) {
    const char first = character.front();
    if (first == '\n') return multiLine;
    // Without the cast, bytes from 0x80 up would be negative where char is signed, and every
    // non-ASCII character would be refused as a control character.
    if (static_cast<unsigned char>(first) < ' ') return false;
    const char* signs = findNumberSigns(mode);
    return !signs || std::string(signs).find(character) != std::string::npos;
}

// Where the next letter would begin, at half its height and counted from the label's anchor.
Vec2 showAndFindEnd(Label* label, const std::string& text) {
    // The probe stands in for the next letter, so the end can be found for empty text and after a
    // trailing line break too. If "|" alone has its centre at x = 3 and in "ab|" at x = 25, the
    // next letter begins at 22.
    const std::string probe = "|";
    label->setString(probe);
    const float halfProbe = label->getLetter(0)->getPosition().x;
    label->setString(text + probe);
    // Counted from zero, the letter after the text has the text's character count as its index.
    const Label::Letter* last = label->getLetter(countCharacters(text));
    const Vec2 end = last ? last->getPosition() - label->getAnchorPointInPoints() - Vec2(halfProbe, 0) : Vec2();
    label->setString(text);
    return end;
}

constexpr float kPadding = 6;
const Color3B kUnsettled(40, 130, 220); // what an input method may still change
const char* const kDefaultFont = "fonts/FOT-NewRodinPro-DB.otf";

} // namespace

// ---- the box --------------------------------------------------------------------------------------

struct EditBox::Impl {
    std::string text;
    std::string composition; // what an input method has not settled yet
    int maxLength = 0;       // 0: no limit
    InputMode mode = InputMode::ANY;
    InputFlag flag = InputFlag::DEFAULT;
    bool multiLine = false;
    EditBoxDelegate* delegate = nullptr;

    NineSliceSprite* background = nullptr; // all of them children of the box
    ClippingNode* window = nullptr;
    ColorLayer* opening = nullptr; // the window's stencil
    Label* label = nullptr;
    Label* placeholder = nullptr;
    ColorLayer* caret = nullptr;
    RefPtr<TouchListener> tapElsewhere;
    Lifeline alive;

    // The text as drawn, composition included. A password becomes one star per character, not per
    // byte, so letter indexes still match the characters in text and composition.
    std::string getShownText() const;
};

std::string EditBox::Impl::getShownText() const {
    const std::string all = text + composition;
    return flag == InputFlag::PASSWORD ? std::string(countCharacters(all), '*') : all;
}

EditBox::EditBox() : impl_(std::make_unique<Impl>()) {}

// Clears the global pointer and the listener, whose callback holds a bare this. The delegate hears
// nothing here, unlike in endEditing.
EditBox::~EditBox() {
    if (isEditing()) focus(nullptr, Rect());
    if (impl_->tapElsewhere) getEventDispatcher()->removeEventListener(impl_->tapElsewhere);
}

bool EditBox::init(Size size, NineSliceSprite* background) {
    if (!Widget::init()) return false;
    Impl& impl = *impl_;
    impl.background = background;
    if (background) {
        background->setAnchorPoint(Vec2());
        addChild(background, -1);
    }
    impl.opening = ColorLayer::create(Color4B(255, 255, 255, 255), size.width, size.height);
    impl.window = ClippingNode::create(impl.opening);
    impl.label = Label::createWithTTF("", kDefaultFont, 24);
    impl.placeholder = Label::createWithTTF("", kDefaultFont, 24);
    impl.caret = ColorLayer::create(Color4B(60, 60, 60, 255), 2, 24);
    // Label, placeholder and caret go into the clipping window, so long text is cut at the box's
    // edges; the background is a child of the box itself.
    for (Node* part :
         {static_cast<Node*>(impl.label), static_cast<Node*>(impl.placeholder), static_cast<Node*>(impl.caret)}) {
        impl.window->addChild(part);
    }
    impl.caret->setVisible(false);
    addChild(impl.window);
    // Comes after the parts exist, since it sizes them and lays out the text for the first time.
    setContentSize(size);

    setTouchEnabled(true);
    addTouchEventListener([this](Ref*, TouchEventType type) {
        if (type == TouchEventType::ENDED) beginEditing();
    });
    return true;
}

void EditBox::setContentSize(Size size) {
    Widget::setContentSize(size);
    // The base class may set a size before init has built the parts; there is nothing to lay out
    // then.
    if (!impl_->window) return;
    if (impl_->background) impl_->background->setContentSize(size);
    impl_->opening->setContentSize(size);
    showText();
}

// Lays everything out anew from text, composition, size and flags. The labels go back to their
// resting place first, because the scrolling below is added to that position and would otherwise
// pile up with each call.
void EditBox::showText() {
    Impl& impl = *impl_;
    const Size size = getContentSize();
    const float width = size.width - 2 * kPadding;
    for (Label* label : {impl.label, impl.placeholder}) {
        // Zero width lets a single line grow freely; several lines wrap at the inner width and
        // hang from the top edge.
        label->setDimensions(impl.multiLine ? width : 0, 0);
        label->setAnchorPoint(impl.multiLine ? Vec2(0, 1) : Vec2(0, 0.5f));
        label->setPosition(kPadding, impl.multiLine ? size.height - kPadding : size.height / 2);
    }
    const Vec2 next = showAndFindEnd(impl.label, impl.getShownText());
    const int settled = countCharacters(impl.text);
    // The composition follows the settled text, so its letters start at that count: with "ab"
    // settled and "cd" composed, letters 2 and 3 are coloured.
    for (int i = settled; i < settled + countCharacters(impl.composition); ++i) {
        if (Label::Letter* letter = impl.label->getLetter(i)) letter->setColor(kUnsettled);
    }
    impl.placeholder->setVisible(impl.text.empty() && impl.composition.empty());

    // The end of the text stays in sight while it grows.
    const float tooWide = impl.multiLine ? 0 : std::max(0.f, impl.label->getContentSize().width - width);
    // In a box 200 wide the inner width is 188; a line of 230 moves left by 42 and ends at 194,
    // the padding away from the edge. In height, a label of 120 in a box of 100 moves up by 32,
    // which puts its lower edge at 6.
    const float tooHigh =
        impl.multiLine ? std::max(0.f, impl.label->getContentSize().height - size.height + 2 * kPadding) : 0;
    // Without focus the label isn't shifted, so the beginning of a long text shows again.
    if (isEditing()) impl.label->setPosition(impl.label->getPosition() + Vec2(-tooWide, tooHigh));

    const float lineHeight = impl.label->getLineHeight();
    impl.caret->setContentSize(Size(2, lineHeight));
    // The end was measured at half the letter's height, so half a line is taken off to get the
    // caret's lower edge.
    impl.caret->setPosition(impl.label->getPosition() + next + Vec2(1, -lineHeight / 2));
}

// Passes the same filter as typing, so the result may be shorter than what was given. The delegate
// isn't told.
void EditBox::setText(const std::string& text) {
    impl_->text.clear();
    impl_->composition.clear();
    take(text);
    showText();
}

const std::string& EditBox::getText() const { return impl_->text; }

void EditBox::setFont(const std::string& font, float size) { replaceLabel(impl_->label, font, size); }

void EditBox::setPlaceholderFont(const std::string& font, float size) { replaceLabel(impl_->placeholder, font, size); }

// Takes the pointer by reference, so the box's own field changes before showText uses it. If the
// font can't be loaded, the old label stays.
void EditBox::replaceLabel(Label*& label, const std::string& font, float size) {
    Label* next = Label::createWithTTF(label->getString(), font, size);
    if (!next) return;
    // Read the colour before removing the old label: the box holds no reference that would keep it
    // alive.
    next->setColor(label->getColor());
    impl_->window->removeChild(label);
    impl_->window->addChild(next);
    label = next;
    showText();
}

void EditBox::setFontColor(Color3B color) { impl_->label->setColor(color); }
void EditBox::setPlaceholderFontColor(Color3B color) { impl_->placeholder->setColor(color); }

void EditBox::setPlaceHolder(const std::string& text) { impl_->placeholder->setString(text); }

// Limit and mode apply to what is taken from now on; text already there is neither cut nor
// filtered again.
void EditBox::setMaxLength(int characters) { impl_->maxLength = characters; }
void EditBox::setInputMode(InputMode mode) { impl_->mode = mode; }
void EditBox::setReturnType(ReturnType) {} // the caption of a phone's return key
void EditBox::setDelegate(EditBoxDelegate* delegate) { impl_->delegate = delegate; }

void EditBox::setInputFlag(InputFlag flag) {
    impl_->flag = flag;
    showText();
}

void EditBox::setMultiLine(bool multiLine) {
    impl_->multiLine = multiLine;
    showText();
}

// ---- typing ---------------------------------------------------------------------------------------

bool EditBox::isEditing() const { return getFocused() == this; }

void EditBox::beginEditing() {
    if (isEditing()) return;
    // Another box is ended properly, so it commits its composition, stops its caret and tells its
    // delegate. A focused receiver of another kind is simply replaced.
    if (auto* other = dynamic_cast<EditBox*>(getFocused())) other->endEditing();
    focus(this, Rect(convertToWorldSpace(Vec2()), getContentSize()));

    Impl& impl = *impl_;
    impl.caret->setVisible(true);
    impl.caret->runAction(RepeatForever::create(
        Sequence::create(DelayTime::create(0.5f), Hide::create(), DelayTime::create(0.5f), Show::create())));
    impl.tapElsewhere = TouchListener::create();
    impl.tapElsewhere->onTouchBegan = [this](Touch* touch, Event*) {
        // Compared in the box's own coordinates, so its position and scale don't matter. Returning
        // false leaves the touch to whatever was hit.
        if (!Rect(Vec2(), getContentSize()).contains(convertToNodeSpace(touch->getLocation()))) endEditing();
        return false;
    };
    getEventDispatcher()->addEventListenerWithFixedPriority(impl.tapElsewhere, -1);
    showText();
    if (impl.delegate) impl.delegate->editBoxEditingDidBegin(this);
}

// Does nothing for a box without focus, so a delegate that calls it again from a callback can't
// start a second round.
void EditBox::endEditing() {
    if (!isEditing()) return;
    const RefPtr<EditBox> held = this;
    // Given up before the text is laid out again, so showText no longer scrolls to the end.
    focus(nullptr, Rect());
    Impl& impl = *impl_;
    impl.caret->stopAllActions();
    impl.caret->setVisible(false);
    getEventDispatcher()->removeEventListener(std::exchange(impl.tapElsewhere, nullptr));
    // The composition is moved out first because insertText clears that field before it reads its
    // argument. If any of it is accepted, the delegate hears of the change before it hears of the
    // end.
    insertText(std::exchange(impl.composition, ""));
    if (impl.delegate) impl.delegate->editBoxEditingDidEnd(this);
}

// Character by character, as many as are welcome. False when none was.
bool EditBox::take(const std::string& text) {
    const size_t before = impl_->text.size();
    int count = countCharacters(impl_->text);
    forEachCharacter(findNumberSigns(impl_->mode) ? withPlainDigits(text) : text, [&](const std::string& character) {
        // Refused characters use up no room: with NUMERIC and a limit of 3, "1a2b3c4" becomes
        // "123".
        if (impl_->maxLength > 0 && count >= impl_->maxLength) return;
        if (!isAccepted(character, impl_->mode, impl_->multiLine)) return;
        impl_->text += character;
        ++count;
    });
    return impl_->text.size() != before;
}

void EditBox::tellChange() {
    showText();
    const RefPtr<EditBox> held = this;
    // A copy, so the delegate may call setText while it still reads the argument; the reference
    // above keeps the box alive meanwhile.
    const std::string text = impl_->text;
    if (impl_->delegate) impl_->delegate->editBoxTextChanged(this, text);
}

void EditBox::insertText(const std::string& text) {
    impl_->composition.clear();
    // Even when nothing is accepted the label must be redrawn, since the composition has gone.
    take(text) ? tellChange() : showText();
}

void EditBox::setComposition(const std::string& text) {
    impl_->composition = text;
    showText();
}

void EditBox::deleteBackward() {
    if (impl_->text.empty()) return;
    dropLastCharacter(impl_->text);
    tellChange();
}

// In a multi-line box the return key is just another character. Otherwise editing ends first, so
// the delegate gets editBoxReturn after editBoxEditingDidEnd.
void EditBox::confirm() {
    if (impl_->multiLine) return insertText("\n");
    const RefPtr<EditBox> held = this;
    endEditing();
    if (impl_->delegate) impl_->delegate->editBoxReturn(this);
}

void EditBox::cancel() { endEditing(); }

// Pages move their boxes from one layout node to another: only a box that stays away stops listening.
void EditBox::onExit() {
    Widget::onExit();
    if (!isEditing()) return;
    // Whether the box is back in a running tree is asked inside the task, not here. The watched
    // lifeline keeps the task from touching a box that has died by then.
    MainThread::run([this, alive = impl_->alive.watch()] {
        if (alive && !isRunning()) endEditing();
    });
}
