#pragma once

#include "engine/base/ref.h"
#include "engine/draw/texture.h"
#include "engine/node/node.h"

#include <litehtml/litehtml.h>

#include <functional>
#include <set>
#include <string>

// A page laid out at a width, and shown by labels, quads and sprites. What it needs besides its text,
// style sheets and pictures, it asks for by address; what isn't there yet is left out.
// A page beyond the limits (html_limits.h) is empty.
class HtmlPage : litehtml::document_container {
public:
    struct Resources {
        std::function<std::string(const std::string& url)> style;
        std::function<Texture*(const std::string& url)> picture;
    };

    HtmlPage(const std::string& html, const std::string& url, Size view, Resources resources);
    ~HtmlPage();

    // At least as high as the view. A page that is wider is scaled to fit it.
    Node* createNode();
    // Unscaled, and counted from the top left corner, y down. "" where no link is.
    std::string getLinkAt(Vec2 point);
    // How far below the top the place begins that a link names after its #; 0 when there is none.
    float getTopOf(const std::string& fragment) const;
    std::string getText() const;

private:
    using Handle = litehtml::uint_ptr;
    struct Run;
    void layOut(const std::string& html, bool isTooWide);
    void addQuad(const litehtml::position& place, litehtml::web_color color);
    void addPicture(const litehtml::background_paint& paint);
    void finishRun();
    Vec2 toNode(float x, float y) const;
    bool isClipped(const litehtml::position& place) const;

    Handle create_font(const char* face, int size, int weight, litehtml::font_style italic, unsigned decoration,
                       litehtml::font_metrics* metrics) override;
    void delete_font(Handle font) override;
    int text_width(const char* text, Handle font) override;
    void draw_text(Handle, const char* text, Handle font, litehtml::web_color color,
                   const litehtml::position& place) override;
    int pt_to_px(int pt) const override { return pt * 4 / 3; }
    int get_default_font_size() const override { return 24; }
    const char* get_default_font_name() const override { return "sans-serif"; }
    void draw_list_marker(Handle, const litehtml::list_marker& marker) override;
    void load_image(const char*, const char*, bool) override {} // asked for when it is measured or drawn
    void get_image_size(const char* source, const char* base, litehtml::size& size) override;
    void draw_background(Handle, const litehtml::background_paint& paint) override;
    void draw_borders(Handle, const litehtml::borders& borders, const litehtml::position& place, bool) override;
    void set_caption(const char*) override {}
    void set_base_url(const char* url) override;
    void link(const litehtml::document::ptr&, const litehtml::element::ptr&) override {}
    void on_anchor_click(const char* url, const litehtml::element::ptr&) override;
    void set_cursor(const char*) override {}
    void transform_text(std::string&, litehtml::text_transform) override {}
    void import_css(std::string& text, const std::string& url, std::string& base) override;
    void set_clip(const litehtml::position& place, const litehtml::border_radiuses&, bool, bool) override;
    void del_clip() override { clips_.pop_back(); }
    void get_client_rect(litehtml::position& client) const override;
    litehtml::element::ptr create_element(const char*, const litehtml::string_map&,
                                          const litehtml::document::ptr&) override;
    void get_media_features(litehtml::media_features& media) const override;
    void get_language(std::string& language, std::string& culture) const override;
    void split_text(const char* text, const std::function<void(const char*)>& onWord,
                    const std::function<void(const char*)>& onSpace) override;

    std::string url_;
    Size view_;
    float width_; // of the page: more than the view's when it can't be made to fit
    Resources resources_;
    litehtml::context context_;
    litehtml::document::ptr document_;
    std::set<std::string> imported_; // style sheets, each once: they may name one another
    std::string clicked_;

    // While a node is being made.
    Node* node_ = nullptr;
    std::unique_ptr<Run> run_;
    std::vector<litehtml::position> clips_;
};
