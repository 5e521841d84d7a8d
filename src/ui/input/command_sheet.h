#pragma once

#include "engine/control/menu_item.h"
#include "engine/node/layer.h"

#include <string>

// A row of a command sheet.
class CommandBase : public Layer {};

class CommandTextItem : public CommandBase {
public:
    static CommandTextItem* create(const std::string& text, MenuItem::Callback callback) {
        return createObject<CommandTextItem>(text, std::move(callback));
    }
    bool init(const std::string& text, MenuItem::Callback callback);
    using CommandBase::init;
};

class CommandCancel : public CommandBase {
public:
    static CommandCancel* create(MenuItem::Callback callback) {
        return createObject<CommandCancel>(std::move(callback));
    }
    bool init(MenuItem::Callback callback);
    using CommandBase::init;
};

// Slides up from below with one row for each choice; a tap beside them closes it. Add the rows from
// the top down, then open it. What a row does includes closing the sheet.
class CommandSheet : public Layer {
public:
    static CommandSheet* create() { return createObject<CommandSheet>(); }
    bool init() override;

    void addItem(CommandBase* row);
    void open();
    void close();

private:
    RefPtr<ColorLayer> dim_;
    RefPtr<Node> panel_;
};
