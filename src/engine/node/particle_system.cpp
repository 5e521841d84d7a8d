#include "engine/node/particle_system.h"

#include "engine/app/director.h"
#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/draw/renderer.h"
#include "engine/files/property_list.h"

#include <algorithm>
#include <cmath>
#include <vector>

// The keys of a description. Pairs are the least and the greatest value, drawn anew for each
// particle; a key left out is 0, `scales` and `colors` then stay at 1.
//
//     picture       path of the texture, through the search order
//     duration      seconds until it stops emitting; -1 endless
//     burst, rate   particles at the start; particles a second
//     life          pair, seconds
//     area          width and height of the place where they start, around the system's position
//     angle, speed  pairs: direction (0 to the right, 90 up), points a second
//     gravity       x, y: change of speed a second
//     size          pair, points
//     spin          pair, degrees a second
//     scales        list of factors on the size, spread evenly over the life
//     colors        list of red, green, blue, alpha (0 to 1), spread evenly over the life
//     add           light is added

namespace {

constexpr float kDegree = 3.14159265f / 180;
constexpr size_t kMostParticles = 4000;
constexpr float kEndless = -1;

struct Span {
    float least = 0, greatest = 0;
    float draw() const { return least == greatest ? least : Chance::between(least, greatest); }
};

struct Description {
    float duration = 0, burst = 0, rate = 0;
    Span life, angle, speed, size, spin;
    Vec2 area, gravity;
    std::vector<float> scales;
    std::vector<Color4F> colors;

    Description() = default;
    explicit Description(const ValueMap& map);
};

const Value& entry(const ValueMap& map, const char* key) {
    const auto found = map.find(key);
    return found == map.end() ? Value::kNull : found->second;
}

float numberAt(const Value& list, size_t index) {
    const ValueVector& numbers = list.asVector();
    return index < numbers.size() ? numbers[index].asFloat() : 0;
}

Description::Description(const ValueMap& map) {
    const auto span = [&](const char* key) { return Span{numberAt(entry(map, key), 0), numberAt(entry(map, key), 1)}; };
    const auto pair = [&](const char* key) { return Vec2(numberAt(entry(map, key), 0), numberAt(entry(map, key), 1)); };
    duration = entry(map, "duration").asFloat();
    burst = entry(map, "burst").asFloat();
    rate = entry(map, "rate").asFloat();
    life = span("life");
    angle = span("angle");
    speed = span("speed");
    size = span("size");
    spin = span("spin");
    area = pair("area");
    gravity = pair("gravity");
    for (const Value& scale : entry(map, "scales").asVector()) scales.push_back(scale.asFloat());
    for (const Value& color : entry(map, "colors").asVector()) {
        colors.emplace_back(numberAt(color, 0), numberAt(color, 1), numberAt(color, 2), numberAt(color, 3));
    }
}

// The value at `t` (0 to 1) between the stops of a list that is spread evenly.
template <class T, class Mix>
T along(const std::vector<T>& stops, float t, T otherwise, Mix mix) {
    if (stops.empty()) return otherwise;
    const float place = t * (stops.size() - 1);
    const size_t index = std::min(size_t(place), stops.size() - 1);
    return mix(stops[index], stops[std::min(index + 1, stops.size() - 1)], place - index);
}

float mixNumbers(float a, float b, float t) { return a + (b - a) * t; }
Color4F mixColors(Color4F a, Color4F b, float t) {
    return Color4F(mixNumbers(a.r, b.r, t), mixNumbers(a.g, b.g, t), mixNumbers(a.b, b.b, t), mixNumbers(a.a, b.a, t));
}

struct Particle {
    Vec2 origin; // where the system was when it was born, in the parent's space
    Vec2 place;  // from there
    Vec2 speed;
    float age = 0;
    float life = 0;
    float size = 0;
    float angle = 0;
    float spin = 0;
};

} // namespace

struct ParticleSystem::Impl {
    Description description;
    RefPtr<Texture> texture;
    BlendFunc blend;
    std::vector<Particle> particles;
    float elapsed = 0;
    float due = 0; // particles not yet emitted, with fractions
    bool active = true;
    bool removeWhenSpent = false;

    void emit(Vec2 origin);
    void age(float dt);
};

ParticleSystem::ParticleSystem() : impl_(std::make_unique<Impl>()) { setAnchorPoint(Vec2(0.5f, 0.5f)); }
ParticleSystem::~ParticleSystem() = default;

ParticleSystem* ParticleSystem::create(const std::string& file) { return create(readPropertyList(file)); }
ParticleSystem* ParticleSystem::create(const ValueMap& description) {
    return createObject<ParticleSystem>(description);
}

bool ParticleSystem::init(const ValueMap& description) {
    if (description.empty()) return false;
    impl_->description = Description(description);
    if (entry(description, "add").asBool()) impl_->blend = BlendFunc::kAdd;
    impl_->texture = Director::getInstance()->getTextureCache()->addImage(entry(description, "picture").asString());
    resetSystem();
    return true;
}

void ParticleSystem::setBlendFunc(BlendFunc blend) { impl_->blend = blend; }
BlendFunc ParticleSystem::getBlendFunc() const { return impl_->blend; }

// ---- a system's life --------------------------------------------------------------------------

void ParticleSystem::resetSystem() {
    impl_->particles.clear();
    impl_->elapsed = 0;
    impl_->due = impl_->description.burst;
    impl_->active = true;
}

void ParticleSystem::setAutoRemoveOnFinish(bool remove) { impl_->removeWhenSpent = remove; }
void ParticleSystem::stopSystem() { impl_->active = false; }
bool ParticleSystem::isActive() const { return impl_->active; }
bool ParticleSystem::isSpent() const { return !impl_->active && impl_->particles.empty(); }

void ParticleSystem::onEnter() {
    Node::onEnter();
    scheduleUpdate();
}

void ParticleSystem::Impl::emit(Vec2 origin) {
    const Description& d = description;
    for (; due >= 1 && particles.size() < kMostParticles; --due) {
        Particle particle;
        particle.origin = origin;
        particle.place = Vec2(d.area.x * (Chance::between(0, 1) - 0.5f), d.area.y * (Chance::between(0, 1) - 0.5f));
        const float direction = d.angle.draw() * kDegree, speed = d.speed.draw();
        particle.speed = Vec2(std::cos(direction), std::sin(direction)) * speed;
        particle.life = d.life.draw();
        particle.size = d.size.draw();
        particle.spin = d.spin.draw();
        particles.push_back(particle);
    }
    due = std::min(due, 1.f);
}

void ParticleSystem::Impl::age(float dt) {
    for (Particle& particle : particles) {
        particle.age += dt;
        particle.speed += description.gravity * dt;
        particle.place += particle.speed * dt;
        particle.angle += particle.spin * dt;
    }
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.life; });
}

void ParticleSystem::update(float dt) {
    Impl& impl = *impl_;
    impl.age(dt);
    if (impl.active) {
        impl.due += impl.description.rate * dt;
        impl.emit(getNodeToParentTransform().apply(getAnchorPointInPoints()));
        impl.elapsed += dt;
        if (impl.description.duration != kEndless && impl.elapsed >= impl.description.duration) stopSystem();
    }
    if (isSpent() && impl.removeWhenSpent) removeFromParent();
}

// ---- drawing ----------------------------------------------------------------------------------

void ParticleSystem::draw() {
    Renderer* renderer = Director::getInstance()->getRenderer();
    if (!renderer->isDrawing()) return;
    const Transform toSystem = getNodeToParentTransform().inverse();
    const Color3B node = getDisplayedColor();
    for (const Particle& particle : impl_->particles) {
        const float t = particle.life > 0 ? particle.age / particle.life : 1;
        const float scale = along(impl_->description.scales, t, 1.f, mixNumbers);
        const Color4F now = along(impl_->description.colors, t, Color4F(1, 1, 1, 1), mixColors);
        const Color4B color =
            premultiply(Color3B(uint8_t(now.r * node.r), uint8_t(now.g * node.g), uint8_t(now.b * node.b)),
                        uint8_t(now.a * getDisplayedOpacity()));
        const Vec2 middle = toSystem.apply(particle.origin) + particle.place;
        const float half = particle.size * scale / 2, turn = -particle.angle * kDegree;
        const Vec2 right = Vec2(std::cos(turn), std::sin(turn)) * half, up(-right.y, right.x);
        const auto corner = [=](Vec2 place, float u, float v) { return Vertex{place.x, place.y, u, v, color}; };
        const Vertex corners[4] = {corner(middle - right - up, 0, 1), corner(middle + right - up, 1, 1),
                                   corner(middle - right + up, 0, 0), corner(middle + right + up, 1, 0)};
        renderer->drawQuad(corners, impl_->texture, impl_->blend, getProgramState());
    }
}
