/*
 * Declares the scrolling body of the inquiry form, which is both a list and the receiver of what
 * its keyboards return. Answers stay in its labels until saveInputData is called, so whoever
 * closes or confirms the form has to call that first.
 */
#pragma once

#include "option/inquiry/inquiry_layer.h"
#include "ui/input/x_keyboard_layer.h"
#include "ui/list/base_list_view.h"

#include <map>
#include <string>
#include <vector>

class Label;

// The form's eight questions, one below the other: four are answered from a sheet, four are typed.
class InquiryListView : public BaseListView, public XKeyboardDelegate {
public:
    static InquiryListView* create() { return createObject<InquiryListView>(); }
    bool init() override;
    using BaseListView::init;

    int getListItemCnt() override { return 8; }
    void saveInputData(); // into InquiryInfoData

    using XKeyboardDelegate::editBoxReturn;
    void editBoxReturn(XEditBox* box, XKeyboardLayer* keyboard) override;

private:
    using SLECT_TYPE = InquiryLayer::SLECT_TYPE;

    void createListItems() override;
    // Does nothing here: the panels aren't switched on or off by the list.
    void changeMenuItemEnabled() override {}

    // They place things from the line, which goes down with every question.
    void addModelName();
    void addChoice(SLECT_TYPE type, const char* name, const char* title, bool isRequired, const std::string& answer);
    void addPreviousNumber();
    void addDetails();
    void addMailAddress();
    void addTitle(const char* title, bool isRequired, float y);
    void addPanel(const char* name, const char* frame, Vec2 anchor, Vec2 position, std::function<void()> tapped);
    Label* addText(const std::string& text, float size, Vec2 anchor, Vec2 position);
    Label* addTypedAnswer(const std::string& answer, Vec2 lowerLeft, float height);

    void onSelectItem(SLECT_TYPE type);
    // at() throws for a type that addChoice hasn't registered.
    void setInquirySeetInfo(const std::string& text, SLECT_TYPE type) { chosen_.at(type)->setString(text); }
    void openKeyboard(Label* answer, int maxLength, bool multiLine);

    // The height from which the current question is placed; it falls below zero further down the
    // form.
    float line_ = 0;
    std::map<SLECT_TYPE, RefPtr<Label>> chosen_;
    RefPtr<Label> modelName_, preinqid_, inqText_, mailAddress_;
    // The answer that the last opened keyboard writes to; null until one has been opened.
    RefPtr<Label> typedInto_;
};
