#pragma once

#include "data/record.h"
#include "engine/base/types.h"

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

class ItemInfo;
class Layer;
class Node;
class Scene;
class ShopItemInfo;
class Sprite;

enum NAME_INPUT_TYPE {
    NAME_OK = 0,
    NAME_WRONG_LENGTH = 1,
    NAME_HAS_SPACE = 2,
    NAME_EMPTY = 3,
};

// Small services that every screen uses: texts, numbers, dates, plain pictures, messages and the
// change from one screen to the next.
class EnviromentUtils : public Ref {
public:
    static EnviromentUtils* getInstance();

    // ---- screen and clock -------------------------------------------------------------------------
    static Size getVisibleSize();
    // How far a finger may stray and still counts as resting.
    float getXScrollViewMovementTolerance();
    static int64_t getCurrentTimeMs();
    static int64_t getCurrentTimeSec();

    // ---- UTF-8 ------------------------------------------------------------------------------------
    static int cntByte(unsigned char leadByte); // 0: no character begins with it
    static int countCharNumber(const char* text);
    static int countHalfWidthCharNumber(const char* text);
    static std::string cutUTF8(const std::string& text, size_t mostBytes); // keeps whole characters

    // ---- names --------------------------------------------------------------------------------------
    static NAME_INPUT_TYPE checkUserName(const std::string& name, int minLength, int maxLength);
    static std::string getUserNameFraudErrorMessage(NAME_INPUT_TYPE type);
    static std::string trimmingUserNameSpace(const std::string& name);
    // The whole text, up to a NUL. A text too long to be judged safely doesn't match.
    static bool checkString(const std::string& text, const std::string& pattern);

    // ---- texts and numbers --------------------------------------------------------------------------
    static std::vector<std::string> split(const std::string& text, const std::string& delimiter);
    static std::string replace(const std::string& text, const std::string& from, const std::string& to);
    static std::string format3digitNumber(int number);
    static std::string convertCommaSeparatedNumber(int number);
    static int iCeilDevide(int a, int b);
    static std::string intToEpisodeNumberStr(int number); // full-width up to nine
    static std::string getBelongTypeName(int belongType);
    static std::string urlEncode(const std::string& text);
    static std::string urlDecode(const std::string& text);
    // A date as "2016-03-05 07:09:00" or with slashes; its fields `first` to `last` (1 year ... 6 second)
    // are set between the pieces of the format: "%d月%d日%d:%d", 2, 5 gives "3月5日07:09".
    static std::string convertTimeStringToTimeLabelStr(const std::string& text, int first, int last, bool weekday,
                                                       const std::string& format);

    // ---- offers of the special shop ---------------------------------------------------------------------
    enum OFFER_STATE {
        OFFER_UNKNOWN = 0,
        OFFER_OWNED = 1,
        OFFER_NOT_ON_SALE = 2,
        OFFER_TOO_MANY = 3, // for the possession limit
        OFFER_OPEN = 4,     // may be bought
    };
    // The managers know what the player owns: manager/special_offer.cpp.
    static OFFER_STATE checkSpecialShopShowItem(ShopItemInfo* shopItem, const RecordMap<ItemInfo>& items);

    // ---- plain pictures -------------------------------------------------------------------------------
    static Sprite* createBlankSpriteWithSize(Size size);
    static Sprite* createBlankWithSize(Size size, int opacity); // black
    static Layer* createPopupBackGroundMini(int height);

    // ---- links of banners -------------------------------------------------------------------------------
    enum URL_LINK {
        LINK_SHOP_TOP = 1,
        LINK_SHOP_TENANT = 2,
        LINK_SHOP_DECO = 3,
        LINK_SHOP_ITEM = 4,
        LINK_SHOP_GACHA = 5,
        LINK_INFO_TOP = 6,
        LINK_INFO = 7,
        LINK_WEB = 8,
    };
    class BannerUrlLinkAnalys : public Ref {
    public:
        static BannerUrlLinkAnalys* create(URL_LINK link, int value);
        bool init(URL_LINK link, int value);
        URL_LINK link = LINK_WEB;
        int value = 0;
    };
    // Null for a dead link.
    static BannerUrlLinkAnalys* bannerUrlLinkAnalys(const std::string& text);
    static BannerUrlLinkAnalys* bannerUrlLinkAnalysShop(const std::string& text);
    static BannerUrlLinkAnalys* bannerUrlLinkAnalysInfo(const std::string& text);

    // ---- from screen to screen ----------------------------------------------------------------------------
    static Scene* createTransitionScene(Scene* scene);
    // The running scene goes, through the usual fade.
    static void replaceScene(Scene* scene);
    // Back to the title, to log in anew or not. Nothing happens on the title itself.
    static void returnToTitle(bool needLogin);
    static bool isTitleRunning();
    // Behind a short black; the tag becomes the new layer's.
    static void transitionLayer(Node* parent, Node* oldLayer, Node* newLayer, int zOrder, bool removeOld, bool addNew,
                                int tag, float duration, std::function<void()> callback);

    // ---- messages with one button ---------------------------------------------------------------------------
    static void showModalDialogWithMessage(const std::string& message, std::function<void(int)> callback, int zOrder);
    static void showModalDialogWithMessageTitle(const std::string& title, const std::string& message,
                                                std::function<void(int)> callback, int zOrder);
    // Codes 1 and 3 lead back to the title.
    static void showModalDialogWithErrorMsg(const std::string& message, long errorCode, int zOrder);

private:
    float scrollTolerance_ = -1;
};
