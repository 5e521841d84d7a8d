#pragma once

#include "caravan/caravan_ui_layer.h"
#include "caravan/visitors/visitor.h"

// The coin of a visitor who comes out of a tenant. It flies to the header, where the visit is counted: coins,
// experience, the visitor's present; and reported, when the server has something to say about it.
class CharinIcon : public CaravanUILayer {
public:
    static CharinIcon* create(CaravanVisitor* visitor) { return createObject<CharinIcon>(visitor); }
    virtual bool init(CaravanVisitor* visitor);
    using CaravanUILayer::init;

    FIELD(RefPtr<CaravanVisitor>, Visitor)
    FIELD(RefPtr<VisitorInfo>, VisitorInfo)
    FIELD(int, VisitCount)
    FIELD(RefPtr<DropInfo>, DropInfo)
    virtual int getCharinCnt() const { return charinCnt_; }
    virtual int getExp() const { return exp_; }
    virtual bool getVisitorLevelUpFlg() const { return visitorLevelUpFlg_; }

private:
    bool isFirstOfVisit() const { return VisitCount_ == 1; }
    int workOutCharin() const;
    void showCount();
    void pickUp();
    bool countVisit();

    int charinCnt_ = 1; // all that a visitor pays who is collected again
    int exp_ = 0;
    int fanLevel_ = 0;
    bool visitorLevelUpFlg_ = false;
};
