#pragma once

#include "chart/picker/change_param_item_list_view.h"
#include "ui/layers/dialog.h"

#include <vector>

// Asks whether the chosen items are to be used, uses them one kind after another, and shows the change. It
// lies on the running scene until the result has been closed.
class ConfirmChangeParamDialog : public BaseLayer {
public:
    struct Plan {
        CHANGE_PARAM param;
        std::vector<ChangeParamItemInfo> items;
        int openingValue;
        int target;
        int limit; // of the chapter
        int lockValue;
        int charaId;
    };

    // `sceneType`: SCENE_CHART or SCENE_MAP.
    static ConfirmChangeParamDialog* create(int sceneType, CHANGE_PARAM param, std::vector<ChangeParamItemInfo> items,
                                            int openingValue, int target, int limit, int lockValue, int charaId) {
        return createObject<ConfirmChangeParamDialog>(
            sceneType, Plan{param, std::move(items), openingValue, target, limit, lockValue, charaId});
    }
    bool init(int sceneType, Plan plan);
    using BaseLayer::init;

    void publishAPI(); // the next request, or the end
    void completeAPI();

private:
    bool isAtLimit(int value) const { return plan_.param == CHANGE_LOVE ? value >= plan_.limit : value <= plan_.limit; }
    int getStoredValue() const;
    void describeChange(Dialog* dialog) const;
    void showFailure();
    void reopenPicker();

    int sceneType_ = 0;
    Plan plan_{};
    size_t nextItem_ = 0;
};
