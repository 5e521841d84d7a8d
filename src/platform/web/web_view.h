#pragma once

#include "engine/control/widget.h"

#include <functional>
#include <memory>
#include <string>

// A web page as part of a layout. One that fails to load leaves it empty.
class WebView : public Widget {
public:
    static WebView* create() { return createObject<WebView>(); }
    bool init() override;
    WebView();
    ~WebView() override;

    void loadURL(const std::string& url);
    const std::string& getURL() const; // of the page asked for last
    bool isLoading() const;
    bool canGoBack() const;
    void goBack();

    std::function<void()> beforeChange; // of what the player sees of it

    std::string getText() const; // what the page says, for tests
    std::string getDescription() const override { return "WebView"; }
    void setContentSize(Size size) override;

private:
    struct Impl;
    std::unique_ptr<Impl> impl_;
};
