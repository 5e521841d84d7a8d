/*
 * Loads a page, lays it out and shows it in a vertical scroll view. visit asks for the text, and
 * layOut builds an HtmlPage from it, which asks back for styles and pictures; fetch starts a
 * transfer for those not known yet. When the last missing style or the last missing picture has
 * come in, layOut runs again from the kept text. A tap leads through follow to a place on the same
 * page or to loadURL, which remembers the old page for goBack.
 */
#include "platform/web/web_view.h"

#include "engine/control/scroll_view.h"
#include "engine/draw/image.h"
#include "engine/event/event_dispatcher.h"
#include "engine/event/touch.h"
#include "platform/media/still.h"
#include "platform/transfer.h"
#include "platform/web/html_page.h"
#include "rules/byte_order_mark.h"

#include <algorithm>
#include <map>
#include <vector>

namespace {
constexpr size_t kLargestPage = 256 << 10, kLargestResource = 4 << 20;
constexpr size_t kMostResources = 200;
constexpr double kTimeout = 60;
constexpr float kTapSlack = 10;

// What a page names besides its own text.
struct Resource {
    // Set while the bytes are on their way. A failed transfer leaves an entry without bytes, so it
    // isn't asked for again during this visit.
    Transfer::Handle transfer;
    std::string bytes;
    RefPtr<Texture> texture;
};

struct Visit {
    std::string url;
    float top = 0; // how far it was scrolled
};

Transfer::Handle get(const std::string& url, size_t maxSize, Transfer::Done done) {
    Transfer::Request request;
    request.url = url;
    request.maxSize = maxSize;
    request.timeout = kTimeout;
    return Transfer::ask(std::move(request), std::move(done));
}

// "page#a" gives "page" and "a". "page" and "page#" both give an empty second part, which is why
// follow looks for the '#' itself.
std::pair<std::string, std::string> splitFragment(const std::string& url) {
    const size_t hash = url.find('#');
    return hash == std::string::npos ? std::pair(url, "") : std::pair(url.substr(0, hash), url.substr(hash + 1));
}
} // namespace

struct WebView::Impl {
    explicit Impl(WebView* owner) : owner(owner) {}

    void visit(const Visit& visit);
    void layOut();
    void show(std::unique_ptr<HtmlPage> next);
    Resource* fetch(const std::string& url, size_t& missing);
    Texture* fetchPicture(const std::string& url);
    void follow(const std::string& link);
    void tap(Vec2 world);

    // The offset is least at the top of the page and 0 at its end. With a least offset of -600, an
    // offset of -450 is a top of 150, and scrollTo(700) stops at 0.
    float getTop() const { return page ? view->getContentOffset().y - view->minContainerOffset().y : 0; }
    void scrollTo(float top) {
        view->stopAllActions(); // it may be springing back
        view->setContentOffset(Vec2(0, std::min(0.f, view->minContainerOffset().y + std::max(0.f, top))));
    }
    void goTo(const std::string& fragment) { scrollTo(page->getTopOf(fragment) * view->getZoomScale()); }

    WebView* owner;
    Visit asked;
    std::vector<Visit> history;
    Transfer::Handle transfer;
    std::string html, address; // after redirects
    std::map<std::string, Resource> resources;
    size_t missingStyles = 0, missingPictures = 0;
    std::unique_ptr<HtmlPage> page; // null until it can be shown
    float shownTop = 0;             // where the reader was taken; pictures that come in later move the place
    ScrollView* view = nullptr;
};

WebView::WebView() : impl_(std::make_unique<Impl>(this)) {}
WebView::~WebView() = default;

bool WebView::init() {
    // Comes first because setContentSize needs a `view` to be there.
    impl_->show(nullptr);
    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch, Event*) {
        return isVisibleInTree() && Rect(Vec2(), getContentSize()).contains(convertToNodeSpace(touch->getLocation()));
    };
    listener->onTouchEnded = [this](Touch* touch, Event*) {
        if (touch->getLocation().distance(touch->getStartLocation()) < kTapSlack) impl_->tap(touch->getLocation());
    };
    getEventDispatcher()->addEventListenerWithSceneGraphPriority(listener, this);
    return Widget::init();
}

void WebView::setContentSize(Size size) {
    // Compared before the base class takes the new size.
    const bool changed = !(size == getContentSize());
    Widget::setContentSize(size);
    impl_->view->setViewSize(size);
    if (changed && impl_->page) impl_->layOut();
}

void WebView::loadURL(const std::string& url) {
    // A page left at 300 is remembered with that top. goBack hands it to visit directly, so going
    // back adds nothing to the history.
    if (!impl_->asked.url.empty()) impl_->history.push_back({impl_->asked.url, impl_->getTop()});
    impl_->visit({url});
}

const std::string& WebView::getURL() const { return impl_->asked.url; }
bool WebView::isLoading() const { return impl_->transfer || impl_->missingStyles + impl_->missingPictures > 0; }
bool WebView::canGoBack() const { return !impl_->history.empty(); }

void WebView::goBack() {
    if (!canGoBack()) return;
    const Visit last = impl_->history.back();
    impl_->history.pop_back();
    impl_->visit(last);
}

std::string WebView::getText() const { return impl_->page ? impl_->page->getText() : ""; }

// ---- pages --------------------------------------------------------------------------------------------

void WebView::Impl::visit(const Visit& visit) {
    if (page) show(nullptr);
    asked = visit;
    resources.clear();
    missingStyles = missingPictures = 0;
    // The fragment isn't sent but kept in `asked` for layOut. If the page fails, `page` stays
    // null, so a new size doesn't lay out the text of the page before.
    transfer = get(splitFragment(visit.url).first, kLargestPage, [this](const Transfer::Reply& reply) {
        transfer = nullptr;
        if (!reply.isOk()) return;
        html = rules::withoutByteOrderMark(reply.body);
        address = reply.url;
        layOut();
    });
}

// Again, whenever something has come in that the page was waiting for. Without its style it isn't shown yet.
void WebView::Impl::layOut() {
    HtmlPage::Resources ready;
    ready.picture = [this](const std::string& url) { return fetchPicture(url); };
    ready.style = [this](const std::string& url) {
        const Resource* style = fetch(url, missingStyles);
        return std::string(style ? rules::withoutByteOrderMark(style->bytes) : "");
    };
    auto next = std::make_unique<HtmlPage>(html, address, owner->getContentSize(), ready);
    // This layout is dropped, but it has started the transfers. Say two styles come in, then five
    // pictures: the page appears after the second style and is laid out again after the fifth
    // picture.
    if (missingStyles > 0) return;

    // Read before show changes the container. A reader who has scrolled keeps the place; one who
    // hasn't is taken once more to where the visit should begin.
    const bool isUnmoved = !page || getTop() == shownTop;
    const float top = getTop();
    show(std::move(next));
    if (!isUnmoved) return scrollTo(top);
    asked.top > 0 ? scrollTo(asked.top) : goTo(splitFragment(asked.url).second);
    // Read back, since scrollTo may have stopped at the end of the page.
    shownTop = getTop();
}

void WebView::Impl::show(std::unique_ptr<HtmlPage> next) {
    if (owner->beforeChange && owner->isRunning() && owner->isVisibleInTree()) owner->beforeChange();
    // True for a new layout of the page on show, which keeps its scroll view. Between two pages
    // visit has put null.
    const bool isSame = page && next;
    page = std::move(next);
    Node* content = page ? page->createNode() : Node::create();
    if (isSame) return view->setContainer(content);
    // Another page begins at rest, however the last one was moving.
    if (view) view->removeFromParent();
    view = ScrollView::create(owner->getContentSize(), content);
    view->setDirection(ScrollView::Direction::VERTICAL);
    owner->addChild(view);
}

// Null until it has come in.
Resource* WebView::Impl::fetch(const std::string& url, size_t& missing) {
    const auto known = resources.find(url);
    if (known != resources.end()) return known->second.transfer ? nullptr : &known->second;
    // Not counted as missing, so the page doesn't wait for an address that is empty or comes after
    // the first 200.
    if (url.empty() || resources.size() == kMostResources) return nullptr;
    ++missing;
    resources[url].transfer = get(url, kLargestResource, [this, url, &missing](const Transfer::Reply& reply) {
        Resource& resource = resources[url];
        resource.transfer = nullptr;
        if (reply.isOk()) resource.bytes = reply.body;
        // A failure counts down too, or the page would wait for good. `missing` is one of the two
        // counters in Impl, so the reference outlives the call to fetch.
        if (--missing == 0) layOut();
    });
    return nullptr;
}

// Decoded when it is first asked for, and tried no second time.
Texture* WebView::Impl::fetchPicture(const std::string& url) {
    Resource* picture = fetch(url, missingPictures);
    if (!picture) return nullptr;
    // The encoded bytes are given up after one try; the texture stays with its resource until
    // visit clears them.
    const std::string bytes = std::exchange(picture->bytes, "");
    Image image;
    if (readStill(bytes, image)) picture->texture = Texture::create(image);
    return picture->texture;
}

void WebView::Impl::tap(Vec2 world) {
    if (!page) return;
    const Vec2 place = view->getContainer()->convertToNodeSpace(world);
    // The touch counts y from the bottom, the page from the top: in a container 1000 high, 900
    // becomes 100.
    follow(page->getLinkAt(Vec2(place.x, view->getContainerSize().height - place.y)));
}

void WebView::Impl::follow(const std::string& link) {
    if (link.empty()) return;
    const auto [target, fragment] = splitFragment(link);
    const bool isPlace = link.find('#') != std::string::npos;
    // Compared with the address after redirects. Such a step loads nothing and adds nothing to the
    // history.
    if (isPlace && target == splitFragment(address).first) return goTo(fragment);
    owner->loadURL(link);
}
