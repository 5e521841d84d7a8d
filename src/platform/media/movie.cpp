/*
 * Plays movies. One thread decodes pictures ahead into a short queue, while the mixer reads the
 * sound from the same reader on its own thread. The media's clock leads: the player takes the time
 * since its start, less its pauses, lets the picture that is due come to the front of the queue
 * and copies it into a texture, which the sprite draws. The end is noticed only when the status is
 * asked for.
 */
#include "platform/media/movie.h"

#include "engine/app/director.h"
#include "engine/base/clock.h"
#include "engine/draw/renderer.h"
#include "platform/media/media_context.h"
#include "platform/media/media_reader.h"
#include "platform/media/mixer.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace mana {

namespace {
// Counts the picture that shows, so up to three wait behind it.
constexpr size_t kDecodedAhead = 4;
// Sound that is longer than the pictures may end, but not keep the movie for ever.
constexpr double kLongestTail = 5;

std::deque<int> scriptedStatuses;
// The player that was started last, while it exists.
Player* latest = nullptr;

// Decodes pictures ahead of the one that shows.
class Pictures {
public:
    // The thread is the last member, so the lock and the queue exist before it runs.
    explicit Pictures(std::shared_ptr<MediaReader> reader) : reader_(std::move(reader)), thread_([this] { run(); }) {}
    ~Pictures() {
        {
            std::lock_guard guard(lock_);
            stopped_ = true;
            changed_.notify_all();
        }
        // Waits for the picture that is just being decoded, if there is one.
        thread_.join();
    }

    // Lets the picture that is due come to the front. In game time it is waited for, so that a run shows
    // the same pictures on any machine; in a window a late one is left out.
    void moveTo(double time) {
        std::unique_lock guard(lock_);
        // The front is the last picture whose time has come: with pictures at 0, 0.04 and 0.08 s
        // and a time of 0.05, the first is dropped and the second stays.
        while (true) {
            while (ahead_.size() > 1 && ahead_[1].time <= time) dropFirst();
            // In stepped time it is only certain which picture is due once a later one is known or
            // the end is reached. Otherwise it never waits for the decoder.
            if (ended_ || ahead_.size() > 1 || !Clock::isStepped()) return;
            changed_.wait(guard);
        }
    }
    // When the last one has had its time; 0 or more only at the end.
    bool areOver(double time, double& since) {
        std::lock_guard guard(lock_);
        if (!ended_ || ahead_.size() > 1) return false;
        // A last picture at 10 s that lasts 0.04 s gives 0.46 at 10.5 s. Without any picture the
        // whole time counts.
        since = time - (ahead_.empty() ? 0 : ahead_.front().time + ahead_.front().duration);
        return since >= 0;
    }
    // The one in front, once.
    template <class Show>
    void showNew(Show show) {
        std::lock_guard guard(lock_);
        if (ahead_.empty() || isFirstShown_) return;
        show(ahead_.front());
        isFirstShown_ = true;
    }

private:
    void dropFirst() {
        // Its memory goes to the next picture to be decoded, which needs no new buffer if the size
        // is the same.
        spare_ = std::move(ahead_.front().pixels);
        ahead_.pop_front();
        isFirstShown_ = false;
        changed_.notify_all();
    }
    void run() {
        std::unique_lock guard(lock_);
        while (!stopped_ && !ended_) {
            MediaReader::Picture picture;
            picture.pixels = std::move(spare_);
            // Decoding takes long, so the lock is free meanwhile for the game to move on and show
            // what is ready.
            guard.unlock();
            const bool read = reader_->readPicture(picture);
            guard.lock();
            if (read) ahead_.push_back(std::move(picture));
            ended_ = !read;
            changed_.notify_all();
            // Sleeps while the queue is full; dropFirst wakes it when there is room.
            changed_.wait(guard, [this] { return stopped_ || ended_ || ahead_.size() < kDecodedAhead; });
        }
    }

    std::shared_ptr<MediaReader> reader_;
    std::mutex lock_;
    std::condition_variable changed_;
    std::deque<MediaReader::Picture> ahead_; // the one that shows, and those after it
    ByteBuffer spare_;
    bool isFirstShown_ = false;
    bool ended_ = false;
    bool stopped_ = false;
    std::thread thread_;
};
} // namespace

struct Player::Impl {
    std::string file;
    float volume = 1;
    Status status = kStopped;
    std::unique_ptr<Pictures> pictures; // null: the file can't be played
    uint32_t sound = 0;
    int64_t startedAt = 0; // micros of the media's time, later by each pause
    int64_t pausedAt = 0;  // 0: not paused
    RefPtr<Texture> texture;

    double time() const {
        if (status == kStopped) return 0;
        // While paused the time stands still at the moment of the pause.
        return (pausedAt ? pausedAt - startedAt : MediaContext::micros() - startedAt) / 1e6;
    }
    bool isOver() const {
        const double now = time();
        if (now <= 0) return false; // its first status is never the last one
        if (!pictures) return true;
        // areOver can only say yes once the pictures before the last are dropped.
        pictures->moveTo(now);
        double since = 0;
        if (!pictures->areOver(now, since)) return false;
        if (since > kLongestTail || !Mixer::get()) return true;
        // Without a device the sound moves on only by this, and its end would otherwise not be
        // noticed. With one it does nothing.
        Mixer::get()->step();
        return Mixer::get()->isOver(sound);
    }
};

Player::Player() : impl_(std::make_unique<Impl>()) {}

Player::~Player() {
    stop();
    if (latest == this) latest = nullptr;
}

void Player::setFile(const std::string& fullPath) { impl_->file = fullPath; }

void Player::setAudioVolume(float volume) {
    impl_->volume = volume;
    if (Mixer::get()) Mixer::get()->setGain(impl_->sound, volume);
}

void Player::start() {
    stop();
    latest = this;
    impl_->status = kPreparing;
    impl_->startedAt = MediaContext::micros();
    impl_->texture = nullptr;
    const std::shared_ptr<MediaReader> reader = MediaReader::open(impl_->file);
    // The status stays as it is, and with no pictures the next question after some time has passed
    // gives the end.
    if (!reader) return;
    impl_->pictures = std::make_unique<Pictures>(reader);
    if (!Mixer::get()) return;
    Mixer::Sound sound;
    // Both threads share one reader, one for each kind of content. As the sound doesn't loop, it
    // is opened once.
    sound.open = [reader] { return reader; };
    sound.gain = impl_->volume;
    impl_->sound = Mixer::get()->play(std::move(sound));
}

void Player::stop() {
    if (Mixer::get()) Mixer::get()->stop(impl_->sound);
    impl_->sound = 0;
    // Ends the decoding thread and waits for it. The texture is kept, so the last picture can
    // still be drawn until the next start.
    impl_->pictures = nullptr;
    impl_->pausedAt = 0;
    impl_->status = kStopped;
}

void Player::pause(bool paused) {
    // A second pause in a row must not move the moment of the first.
    if (impl_->status == kStopped || paused == isPaused()) return;
    const int64_t now = MediaContext::micros();
    // Started at 10 s, paused at 14 and resumed at 20, the start moves to 16, so the time goes on
    // from 4 s.
    if (!paused) impl_->startedAt += now - impl_->pausedAt;
    impl_->pausedAt = paused ? now : 0;
    if (Mixer::get()) Mixer::get()->setPaused(impl_->sound, paused);
}

bool Player::isPaused() const { return impl_->pausedAt != 0; }

int Player::getStatus() const {
    if (!scriptedStatuses.empty()) {
        const int status = scriptedStatuses.front();
        // The last one stays and answers from then on; the list counts for all players.
        if (scriptedStatuses.size() > 1) scriptedStatuses.pop_front();
        return status;
    }
    if (impl_->status == kStopped || impl_->status == kPlayEnd) return impl_->status;
    // Right after the start, while no time has passed, it is still preparing. Once the end is
    // reached, only start or stop changes it.
    if (impl_->time() > 0) impl_->status = impl_->isOver() ? kPlayEnd : kPlaying;
    return impl_->status;
}

double Player::getTime() const { return impl_->time(); }

Texture* Player::updateTexture() {
    if (!impl_->pictures) return impl_->texture;
    impl_->pictures->moveTo(impl_->time());
    impl_->pictures->showNew([this](const MediaReader::Picture& picture) {
        RefPtr<Texture>& texture = impl_->texture;
        // A picture of the same size is written into the texture at hand; only another size needs
        // a new one.
        if (texture && texture->getPixelsWide() == picture.width && texture->getPixelsHigh() == picture.height) {
            texture->update(picture.pixels.data(), 0, 0, picture.width, picture.height);
        } else {
            texture = Texture::create(picture.pixels.data(), picture.width, picture.height);
        }
    });
    return impl_->texture;
}

void Player::scriptStatuses(std::vector<int> statuses) { scriptedStatuses.assign(statuses.begin(), statuses.end()); }

Player* Player::getLatest() { return latest; }

Sprite* Sprite::createWithPlayer() { return createObject<Sprite>(); }

bool Sprite::init() {
    player_ = std::make_shared<Player>();
    return ::Sprite::init();
}

void Sprite::setQuadVertices(const Rect& rect) { quad_ = rect; }

void Sprite::draw() {
    Renderer* renderer = Director::getInstance()->getRenderer();
    // Without drawing no picture is copied into the texture either.
    if (!renderer->isDrawing()) return;
    Texture* texture = player_->updateTexture();
    if (!texture) return;
    // An empty rectangle means the picture's own size.
    const Rect quad = quad_ == Rect() ? Rect(Vec2(), texture->getContentSize()) : quad_;
    const Color4B color = premultiply(getDisplayedColor(), getDisplayedOpacity());
    // The pixels begin with the top row, so the lower edge takes texture row 1 and the upper edge
    // 0.
    renderer->drawQuad({{quad.minX(), quad.minY(), 0, 1, color},
                        {quad.maxX(), quad.minY(), 1, 1, color},
                        {quad.minX(), quad.maxY(), 0, 0, color},
                        {quad.maxX(), quad.maxY(), 1, 0, color}},
                       texture, getBlendFunc());
}

} // namespace mana
