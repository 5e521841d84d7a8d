#pragma once

#include "animation/play/actor.h"

#include <map>
#include <set>
#include <string>
#include <vector>

namespace FlashMotion {

// Loads documents, makes actors of them and keeps their time.
class ActorManager {
public:
    static ActorManager* getInstance();
    static void destroyInstance(); // before the director's

    bool isLoadFile(const std::string& name) const { return documents_.contains(name); }
    // A name that ends in ".xml" is read in the XML form, every other one in the binary form.
    bool loadFile(const std::string& name);
    bool loadFile(const std::vector<std::string>& names); // stops at the first that fails
    bool loadFile(std::initializer_list<std::string> names) { return loadFile(std::vector(names)); }
    // Loads at once; a second load under the same key, while the first one reports, is ignored.
    using Completion = std::function<void(const std::string& key)>;
    void loadFileAsync(const std::string& name, Completion completion);
    void loadFileAsync(const std::vector<std::string>& names, const std::string& key, Completion completion);
    void unloadFile(const std::string& name); // its actors stop
    void unloadFile(const std::vector<std::string>& names);
    void unloadFile(std::initializer_list<std::string> names) { unloadFile(std::vector(names)); }
    void clear();

    // Null when the document isn't loaded. Fitted: its stage covers the parent.
    ActorPtr createActor(const std::string& documentName, Node* parent, bool fitted);
    // Has no timelines and no nodes, and answers to everything: for screens whose document is missing.
    ActorPtr createEmptyActor(Node* parent);

    // Where fitted actors start: at the parent's bottom left (from the start) or top left corner.
    void changeOrigin(bool bottomLeft) { originBottomLeft_ = bottomLeft; }
    bool getIsOriginBottomLeft() const { return originBottomLeft_; }
    void description() const {}

private:
    struct EffectInfo {
        std::string baseDirectory;
    };

    ActorManager();
    ~ActorManager();
    void update(float dt);
    void dropUnheld(bool (*isDone)(const Actor&));
    ActorPtr enterActor(const std::string& documentName, Node* parent, Node* container);

    static inline ActorManager* instance_ = nullptr;
    std::vector<ActorPtr> actors_; // in the order of their creation
    std::map<std::string, EffectInfo> documents_;
    std::set<std::string> pending_;
    bool originBottomLeft_ = true;
};

inline ActorManager* getActorManager() { return ActorManager::getInstance(); }

// Holds an actor and places it over its parent.
class AdjustNode : public ActorContainer {
public:
    static AdjustNode* create(float x, float y, float width, float height);
};

} // namespace FlashMotion
