#pragma once

#include "data/json11.h"

#include <functional>
#include <string>
#include <vector>

class CaravanExtendInfo;
class ItemInfo;
class MissionInfo;
class Node;
class Ref;
class Scene;
class ShopItemInfo;
class TopicCardInfo;
class VisitorInfo;

// How screens open one another without including each other: a function for each that creates it, filled in by
// program/register_screens.cpp. Arguments are those of the screen's `createScene` or `create`.
struct Screens {
    // ---- scenes -----------------------------------------------------------------------------
    std::function<Scene*()> launch;
    std::function<Scene*(bool needLogin)> title;
    std::function<Scene*()> home;
    std::function<Scene*(bool showRegionName, bool focusStory)> map;
    std::function<Scene*()> caravan;
    std::function<Scene*(int layoutMode, int tenantId, int decoId, int positionIndex)> caravanLayout;
    std::function<Scene*(int page, int gachaId, int backScene)> shop;
    std::function<Scene*()> chart;
    std::function<Scene*()> collection;
    std::function<Scene*(int storyId)> collectionAtStory;
    std::function<Scene*(int visitorId)> collectionVisitor; // 0: its list
    std::function<Scene*(int charaId, int endingType, int endingState)> ending;
    std::function<Scene*()> option;
    std::function<Scene*(std::vector<std::string> firstUrls, std::vector<std::string> urls,
                         std::function<void(bool)> onEnd, bool autoEnd)>
        download;
    std::function<Scene*(const std::string& movieFile, bool downloadAfter)> movie;
    // `replay` is the server's answer when the story has been read before, with its comments; else nothing.
    std::function<Scene*(int backScene, int storyId, const std::string& scriptCode, const json11::Json& replay)> story;

    // ---- popups and pages -----------------------------------------------------------------------
    std::function<Node*(const std::string& url, float delay)> help; // a web page
    std::function<Node*(std::function<void()> onNamed)> nameEntry;
    std::function<Node*()> newsList;
    std::function<Node*(const std::string& title, const std::string& updateDate, int id, float delay)> newsEntry;
    std::function<Node*()> restartAfterEnding;
    std::function<Node*()> inquiry;
    std::function<Node*()> modelChange; // takes an account over from another device
    std::function<Node*(std::function<void()> onPurchased)> jemShop;
    std::function<Node*()> charinShop;
    std::function<Node*(ShopItemInfo*, ItemInfo*)> shopDetailCharin;
    std::function<Node*(ShopItemInfo*, ItemInfo*)> shopDetailItem;
    std::function<Node*(ShopItemInfo*, TopicCardInfo*)> shopDetailItemCard;
    std::function<Node*(ShopItemInfo*, TopicCardInfo*)> shopDetailSpecial;
    std::function<Node*(int effectType, std::function<void(Ref*)> onEnd)> lockEffect;
    std::function<Node*(std::function<void()> onClosed)> allMissionsCleared;

    // ---- what one screen has another do ---------------------------------------------------------
    std::function<void()> fetchOpeningMovie;                           // in the background
    std::function<void(int charaId, int endingType)> fetchEndingMovie; // likewise
    std::function<void()> resetMapView;                                // forgets its region, scrolling and zoom

    // ---- pieces that the managers put on stage --------------------------------------------------
    std::function<Node*()> caravanExpGauge;
    std::function<Node*(VisitorInfo*, int balloonId, int weakValue, bool heartAvailable)> heartEffect;
    // type: 0 a mission starts, 1 it is cleared.
    std::function<Node*(int type, MissionInfo*, int condType, Node* shade, std::function<void(Ref*)> onEnd)>
        missionEffect;
};

Screens& screens();
