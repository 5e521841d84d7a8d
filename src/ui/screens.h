#pragma once

#include <functional>
#include <string>

class ItemInfo;
class Node;
class Scene;
class ShopItemInfo;
class TopicCardInfo;

// The roads between screens. Each screen enters its maker here (see app/register_screens.cpp), and
// whoever leads to it opens it from here, so that nobody includes another screen's insides. A road
// whose maker is empty is shown locked. Arguments are those of the screen's `createScene` or `create`.
struct Screens {
    // ---- scenes -----------------------------------------------------------------------------
    std::function<Scene*()> launch;
    std::function<Scene*(bool needLogin)> title;
    std::function<Scene*()> home;
    std::function<Scene*(bool showRegionName, bool focusStory)> map;
    std::function<Scene*()> caravan;
    std::function<Scene*()> caravanLayout;
    std::function<Scene*(int page, int gachaId, int backScene)> shop;
    std::function<Scene*(int charaId)> chart;
    std::function<Scene*()> collection;
    std::function<Scene*()> collectionVisitor;
    std::function<Scene*()> ending;
    std::function<Scene*()> option;
    std::function<Scene*()> download;
    std::function<Scene*(const std::string& movieFile, bool downloadAfter)> movie;
    std::function<Scene*(int storyId, int backScene)> story;

    // ---- popups -----------------------------------------------------------------------------
    std::function<Node*(std::function<void()> onPurchased)> jemShop;
    std::function<Node*()> charinShop;
    std::function<Node*(ShopItemInfo*, ItemInfo*)> shopDetailCharin;
    std::function<Node*(ShopItemInfo*, ItemInfo*)> shopDetailItem;
    std::function<Node*(ShopItemInfo*, TopicCardInfo*)> shopDetailItemCard;
    std::function<Node*(ShopItemInfo*, TopicCardInfo*)> shopDetailSpecial;
};

Screens& screens();
