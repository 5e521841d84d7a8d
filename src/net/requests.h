/*
 * Turns each server call into a class whose create takes typed arguments and builds the named
 * parameters. REQUEST passes path and parameters straight to WebApi; REQUEST_ABOUT goes from
 * create through init to a virtual method named after its id. Parameters come last in REQUEST
 * because the commas inside their braces split them into several macro arguments, which
 * __VA_ARGS__ joins again. Calls whose replies need handling of their own are written out as
 * classes. PurchaseNumbers knows a draw by the path of BuyGachaAPI, so the two must change
 * together.
 */
#pragma once

#include "net/web_api.h"

#include <algorithm>

// Everything the game asks the server: a class for each call, with its path and its parameters.
//
//     REQUEST(ClearMissionAPI, "clearmission.qvx", (int missionId, int money), {"missionid", missionId}, ...)
//
// makes ClearMissionAPI::create(missionId, money).
#define REQUEST(Name, path, arguments, ...)                                                                            \
    class Name : public WebApi {                                                                                       \
    public:                                                                                                            \
        static Name* create arguments { return createObject<Name>(path, WebApi::Parameters{__VA_ARGS__}); }            \
    };
// One that sends nothing but an id.
#define REQUEST_ABOUT(Name, path, initWithId, parameter)                                                               \
    class Name : public WebApi {                                                                                       \
    public:                                                                                                            \
        static Name* create(int id) { return createObject<Name>(id); }                                                 \
        bool init(int id) { return initWithId(id); }                                                                   \
        virtual bool initWithId(int id) { return WebApi::init(path, {{parameter, id}}); }                              \
    };

// Used by SyncSetDecoAPI, which takes its lists by pointer. Both are read while create runs, so
// they must not be null there but needn't live until the request is sent. Lists of unequal length
// are cut to the shorter one.
std::string makeLayoutText(const std::vector<int>& decoIds, const std::vector<float>& values);

// ---- login, player, master data, names --------------------------------------------------------------------------

class LoginAPI : public WebApi {
public:
    // Sends no parameters of its own; who the player is comes back in the reply.
    static LoginAPI* create() { return createObject<LoginAPI>("login.qvx"); }
    // All but the lessons given and the caravan's level, experience and time.
    static void storePlayer(const json11::Json& reply);

protected:
    // False when the reply names neither a player nor a review server, or when there is no
    // database; nothing is stored then. Otherwise listeners are told of another player or a new
    // story first, and the data is stored after that.
    bool responseReceived(const json11::Json& reply) override;

private:
    // True when a known player's id differs from the one in the reply. Replies from a review
    // server, or leading to one by name, don't count, as the ids there belong to other accounts.
    // It compares with memory, so it must be asked before the reply is stored.
    static bool isOfOtherPlayer(const json11::Json& reply);
};

// Stores information, notices and the login bonus sheet, if the reply has one. InAppBilling also
// sends it after a purchase, to bring the game up to date before the menu is refreshed.
class GetUserInfoAPI : public WebApi {
public:
    static GetUserInfoAPI* create() { return createObject<GetUserInfoAPI>("getuserinfo.qvx"); }

protected:
    bool responseReceived(const json11::Json& reply) override;
};

// Replaces the master data. The request carries the version already stored, and the new version is
// written only when the tables could be made, so data and version stay together.
class GetMasterAPI : public WebApi {
public:
    static GetMasterAPI* create();

protected:
    // False when either the tables or the version couldn't be stored. The listener for changed
    // master data is called in both cases.
    bool responseReceived(const json11::Json& reply) override;
};

// Carries both names until the answer comes. They reach memory and database only then, so a
// refused name doesn't show up in the game.
class SetNameAPI : public WebApi {
public:
    // The heroine's name, and the player's own.
    static SetNameAPI* create(const std::string& name, const std::string& playerName);
    // The name as it was sent, which may differ from the stored one while the answer is awaited.
    virtual std::string getName() const { return name_; }
    virtual std::string getPlayerName() const { return playerName_; }

protected:
    bool responseReceived(const json11::Json& reply) override;

private:
    // Filled by create after the object is made, since the base class only gets them as
    // parameters.
    std::string name_;
    std::string playerName_;
};

// Reports a tutorial step to the server and, for one certain step, tells the tracking service when
// the answer is in.
class SetTutorialStepAPI : public WebApi {
public:
    static SetTutorialStepAPI* create(int stepId);

protected:
    // Returns true for any step and doesn't look into the reply; the step is known from stepId_.
    bool responseReceived(const json11::Json& reply) override;

private:
    // The step given to create, kept beside the parameters so that the answer can be matched to
    // it.
    int stepId_ = 0;
};

// ---- caravan (its reports on visitors are in manager/caravan/caravan_reports.h) -----------------------------------

REQUEST(GetCaravanAPI, "getcaravan.qvx", ())
REQUEST_ABOUT(CollectNewVisitorAPI, "collectnewvisitor.qvx", initWithVisitorId, "visitorid")
REQUEST(GetBalloonListAPI, "getballoonlist.qvx", ())
REQUEST(SelectBalloonAPI, "selectballoon.qvx", (int balloonId, int cancelBalloonId), {"balloonid", balloonId},
        Parameter::unlessZero("cancelballoonid", cancelBalloonId))
REQUEST_ABOUT(CancelBalloonAPI, "cancelballoon.qvx", initWithBalloonId, "balloonid")
REQUEST(SetTenantAPI, "settenant.qvx", (int tenantPos, int tenantId), {"tenantpos", tenantPos}, {"tenantid", tenantId})
// "1_5_2500,2_9_10000": place, decoration, ten thousandths of the value.
REQUEST(SyncSetDecoAPI, "syncsetdeco.qvx", (const std::vector<int>* decoIds, const std::vector<float>* values),
        {"setdecoinfo", makeLayoutText(*decoIds, *values)})

// ---- characters and missions --------------------------------------------------------------------------------------

REQUEST(ClearMissionAPI, "clearmission.qvx", (int missionId, int money), {"missionid", missionId}, {"money", money})
REQUEST(GetConquestListAPI, "getconquestlist.qvx", ())
REQUEST(LoveRuvoChanceAPI, "loveruvochance.qvx", (int charaId, int lovePt, int ruvoPt, int chancePt, int stepId),
        {"charaid", charaId}, {"lovept", lovePt}, {"ruvopt", ruvoPt}, {"chancept", chancePt},
        Parameter::unlessZero("stepid", stepId))

// ---- stories ------------------------------------------------------------------------------------------------------

REQUEST(StartPrologueAPI, "startprologue.qvx", (int storyId), {"storyid", storyId})
REQUEST(EndPrologueAPI, "endprologue.qvx", (int storyId), {"storyid", storyId}, {"choicelist", ""})
REQUEST(StartStoryAPI, "startstory.qvx", (int storyId), {"storyid", storyId})
REQUEST(EndStoryAPI, "endstory.qvx", (int storyId, const std::string& choiceList, int stepId), {"storyid", storyId},
        {"choicelist", choiceList}, Parameter::unlessZero("stepid", std::max(stepId, 0)))
REQUEST(ReplayStoryAPI, "replaystory.qvx", (int storyId), {"storyid", storyId})
REQUEST(StartNewGameAPI, "startnewgame.qvx", ())
REQUEST(GetReplayListAPI, "getreplaylist.qvx", ())
REQUEST(PostCommentAPI, "postcomment.qvx", (int storyId, int pageNo, const std::string& comment), {"storyid", storyId},
        {"pageno", pageNo}, {"comment", comment})
REQUEST(SendGoodAPI, "sendgood.qvx", (int storyId, int64_t commentId), {"storyid", storyId}, {"commentid", commentId})
REQUEST(NotifyAPI, "notify.qvx", (int storyId, int64_t commentId, int reason), {"storyid", storyId},
        {"commentid", commentId}, {"reason", reason})

// ---- shop, items, presents ------------------------------------------------------------------------------------------

REQUEST(BuyGachaAPI, "buygacha.qvx", (int gachaId), {"gachaid", gachaId})
REQUEST(BuyItemAPI, "buyitem.qvx", (int shopId, int shopItemId, int itemCnt, int charaId), {"shopid", shopId},
        {"shopitemid", shopItemId}, {"itemcnt", itemCnt}, {"charaid", charaId})
REQUEST(UseItemAPI, "useitem.qvx", (int itemId, int charaId, int itemCnt), {"itemid", itemId}, {"charaid", charaId},
        {"itemcnt", itemCnt})
class GetItemListAPI : public WebApi {
public:
    // A class of its own instead of a REQUEST line, because the macro has no place for a
    // responseReceived.
    static GetItemListAPI* create() { return createObject<GetItemListAPI>("getitemlist.qvx"); }

protected:
    bool responseReceived(const json11::Json& reply) override; // it has all there are
};
// The empty parentheses are needed: the macro puts them behind create, which makes it create(),
// and WebApi then gets an empty parameter list. For the box below, limit is sent whatever its
// value, while lastReceiveId goes through unlessZero, as optional ids do elsewhere in this list.
// EndStoryAPI first raises a negative step to 0, so -1 and 0 are treated alike.
REQUEST(GetCardListAPI, "getcardlist.qvx", ())
REQUEST(GetReceiveBoxAPI, "getreceivebox.qvx", (int limit, int lastReceiveId), {"limit", limit},
        Parameter::unlessZero("lastreceiveid", lastReceiveId))
REQUEST(ReceiveFromBoxAPI, "receivefrombox.qvx", (int type, int receiveId), {"type", type}, {"receiveid", receiveId})

// ---- collection -----------------------------------------------------------------------------------------------------

REQUEST(GetStillListAPI, "getstilllist.qvx", ())
REQUEST(DropStillIsNewAPI, "dropstillisnew.qvx", (int stillId), {"stillid", stillId})
REQUEST(GetVisitorListAPI, "getvisitorlist.qvx", ())
REQUEST_ABOUT(DropVisitorIsNewAPI, "dropvisitorisnew.qvx", initWithVisitorId, "visitorid")
REQUEST_ABOUT(ReleaseVisitorLevelCapAPI, "releasevisitorlevelcap.qvx", initWithVisitorId, "visitorid")

// ---- account and data --------------------------------------------------------------------------------------------

REQUEST(GetDownloadDestAPI, "getdownloaddest.qvx", ()) // for the data version that every request carries
REQUEST(GetMigrationUserInfoAPI, "getmigrationuserinfo.qvx", (const std::string& migrationCode),
        {"migrationcode", migrationCode})
REQUEST(DebugCommandAPI, "debugcommand.qvx", (const std::string& command, const std::string& param),
        {"command", command}, {"param", param})

#undef REQUEST
#undef REQUEST_ABOUT
