#pragma once

#include "engine/node/sprite.h"

#include <memory>
#include <string>
#include <vector>

// Movies: any container and codec the decoder knows, whatever the file is called.
namespace mana {

class Player {
public:
    // Neither 0 nor 6 from `start` until the movie has ended.
    enum Status { kStopped = 0, kPreparing = 3, kPlaying = 5, kPlayEnd = 6 };

    Player();
    ~Player();

    void setFile(const std::string& fullPath);
    void setAudioVolume(float volume);
    void start();
    void stop(); // stopped when it returns, also when paused
    void pause(bool paused);
    bool isPaused() const;
    int getStatus() const;

    double getTime() const; // seconds played
    // Shows the picture that is due. Null until there is one.
    Texture* updateTexture();

    // For tests: what the next polls of any player answer, one after another; the last one stays until
    // an empty list takes them away.
    static void scriptStatuses(std::vector<int> statuses);
    // The player started last, while it lives.
    static Player* getLatest();

private:
    struct Impl;
    std::unique_ptr<Impl> impl_;
};

class Sprite : public ::Sprite {
public:
    static Sprite* createWithPlayer();
    bool init() override;

    std::shared_ptr<Player> getPlayer() const { return player_; }
    // Stretches the picture to this rectangle of the sprite's own space.
    void setQuadVertices(const Rect& rect);
    void draw() override;

private:
    std::shared_ptr<Player> player_;
    Rect quad_;
};

} // namespace mana
