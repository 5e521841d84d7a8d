/*
 * Turns cue names into playing sounds. A parsed sheet gives file, category, loop, volume and
 * fades; `startCue` makes a mixer sound of them that opens its bytes from the bank, and the
 * mixer's id leads back to the playback when a volume changes. One lock guards what the game and
 * the sound thread share, and a playback stays listed until the mixer reports its end to
 * `finishPlayback`. `playFile` goes straight to the mixer, so category volumes, the voice limit
 * and `stopAll` don't reach its sounds.
 */
#include "platform/media/sound.h"

#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/files/files.h"
#include "platform/archive_binder.h"
#include "platform/media/media_reader.h"
#include "platform/media/mixer.h"

#include <rapidjson/document.h>

#include <algorithm>
#include <deque>
#include <map>
#include <mutex>

// The names that can be played, and the bank that holds them.
class CueSheet {
public:
    struct Cue {
        std::string file;
        int category = 0;
        bool loop = false;
        float volume = 1;
        float fadeIn = 0, fadeOut = 0;
    };

    static std::shared_ptr<CueSheet> read(const ByteBuffer& sheet, FileReader bank);
    const Cue* find(const std::string& name) const {
        const auto found = cues_.find(name);
        return found == cues_.end() ? nullptr : &found->second;
    }
    // What plays holds the bank; the sheet may be released meanwhile.
    const FileReader& getBank() const { return bank_; }

private:
    std::map<std::string, Cue> cues_;
    FileReader bank_;
};

// All or nothing: an entry that is no object, or lacks a text for name or file, rejects the whole
// sheet. An optional member that is missing or of the wrong type leaves the default in `Cue`.
std::shared_ptr<CueSheet> CueSheet::read(const ByteBuffer& sheet, FileReader bank) {
    rapidjson::Document json;
    json.Parse(sheet.text().data(), sheet.size());
    if (!bank || !json.IsObject() || !json.HasMember("cues") || !json["cues"].IsArray()) return nullptr;

    auto read = std::make_shared<CueSheet>();
    for (auto& entry : json["cues"].GetArray()) {
        if (!entry.IsObject()) return nullptr;
        // A missing member comes back as a JSON null, so the type checks below fail quietly and
        // need no separate test for presence.
        auto member = [&](const char* name) -> const rapidjson::Value& {
            static const rapidjson::Value none;
            const auto found = entry.FindMember(name);
            return found == entry.MemberEnd() ? none : found->value;
        };
        if (!member("name").IsString() || !member("file").IsString()) return nullptr;
        // A name that occurs twice writes into the same cue: what the later entry leaves out keeps
        // the value of the earlier one.
        Cue& cue = read->cues_[member("name").GetString()];
        cue.file = member("file").GetString();
        if (member("category").IsInt()) cue.category = member("category").GetInt();
        if (member("loop").IsBool()) cue.loop = member("loop").GetBool();
        if (member("volume").IsNumber()) cue.volume = member("volume").GetFloat();
        if (member("fadeIn").IsNumber()) cue.fadeIn = member("fadeIn").GetFloat();
        if (member("fadeOut").IsNumber()) cue.fadeOut = member("fadeOut").GetFloat();
    }
    read->bank_ = std::move(bank);
    return read;
}

namespace {
constexpr size_t kMostVoices = 16;
constexpr size_t kRemembered = 1000;

struct Playback {
    float volume = 1;
    float cueVolume = 1;
    int category = 0;
    bool loop = false;
};

// Touched by the game and the sound thread.
struct Shared {
    std::mutex lock;
    // Weak, so that this list keeps no sheet loaded; only the holders of a `CueSheetPtr` do.
    std::vector<std::weak_ptr<const CueSheet>> sheets; // in order of loading
    std::map<int, float> categories;
    std::map<PlaybackId, Playback> playbacks; // in order of starting
    std::deque<Sound::AskedCue> asked;
    std::function<void(int, PlaybackId)> voiceEvent;

    // Player, cue and category each contribute a factor: 0.5 * 0.8 * 0.5 gives 0.2. A category
    // nobody has set counts as 1.
    float gainOf(const Playback& playback) const {
        const auto category = categories.find(playback.category);
        return playback.volume * playback.cueVolume * (category == categories.end() ? 1 : category->second);
    }
};

Shared& shared() {
    static Shared* sounds = new Shared; // the sound thread may outlive the game
    return *sounds;
}

// Takes no lock itself; the caller holds it. When several sheets have the cue, the one loaded
// first wins, and the returned pointer keeps it alive while it is used.
CueSheetPtr findSheet(const std::string& cue) {
    for (auto& held : shared().sheets) {
        const auto sheet = held.lock();
        if (sheet && sheet->find(cue)) return sheet;
    }
    return nullptr;
}

// When all voices are taken the oldest effect gives way; music never does.
void makeRoom() {
    auto& playbacks = shared().playbacks;
    // The mixer is asked because an entry stays in the map until `finishPlayback` has run; one
    // that is already over must not count as a voice.
    const auto sounds = [](auto& entry) { return !Mixer::get()->isOver(entry.first); };
    if (size_t(std::count_if(playbacks.begin(), playbacks.end(), sounds)) < kMostVoices) return;
    for (auto& entry : playbacks) {
        // When all that sounds is looped, nothing is stopped and the new cue starts as one more.
        if (entry.second.loop || !sounds(entry)) continue;
        return Mixer::get()->stop(entry.first);
    }
}

// On the sound thread.
void finishPlayback(PlaybackId id) {
    std::unique_lock guard(shared().lock);
    shared().playbacks.erase(id);
    for (auto& cue : shared().asked) {
        if (cue.id == id) cue.ended = true;
    }
    // Copied and called after unlocking: a callback that uses `Sound` takes the same lock, which a
    // thread can't take twice.
    const auto tell = shared().voiceEvent;
    guard.unlock();
    if (tell) tell(Sound::kVoiceRemoved, id);
}

// The caller holds the lock, from the choice of the sheet to the entry in `playbacks`. An empty
// name is a quiet way to play nothing; an unknown one is logged.
PlaybackId startCue(CueSheetPtr sheet, const std::string& name, float volume) {
    if (!sheet) sheet = findSheet(name);
    const CueSheet::Cue* cue = sheet ? sheet->find(name) : nullptr;
    if (!cue && !name.empty()) logContentError("there is no cue %s", name.c_str());
    if (!cue || !Mixer::get()) return Sound::kNoPlayback;
    makeRoom();

    const Playback playback{volume, cue->volume, cue->category, cue->loop};
    Mixer::Sound sound;
    sound.loop = cue->loop;
    sound.gain = shared().gainOf(playback);
    sound.fadeIn = cue->fadeIn;
    sound.fadeOut = cue->fadeOut;
    sound.ended = finishPlayback;
    // Holds the bank itself, not the sheet, which may be released before the mixer opens the
    // sound. The bytes are read at the first call and shared by all copies of this function, so
    // opening again needs no second read. They have to stay here because the reader gets only a
    // view of them.
    sound.open = [bank = sheet->getBank(), file = cue->file, bytes = std::make_shared<ByteBuffer>()] {
        if (bytes->isNull()) *bytes = bank(file);
        return std::shared_ptr<MediaReader>(MediaReader::open(bytes->text()));
    };
    const PlaybackId id = Mixer::get()->play(std::move(sound));
    // The id is known only now. Should the sound end at once, `finishPlayback` waits for the lock
    // and erases the entry after it was made; otherwise it would stay for ever.
    shared().playbacks[id] = playback;
    return id;
}
} // namespace

bool Sound::loadConfiguration(const ArchiveBinder& archives, const std::string& path) {
    const ByteBuffer file = archives.read(path);
    rapidjson::Document json;
    json.Parse(file.text().data(), file.size());
    if (!json.IsObject() || !json.HasMember("categories") || !json["categories"].IsArray()) return false;
    std::lock_guard guard(shared().lock);
    for (auto& category : json["categories"].GetArray()) {
        if (category.IsObject() && category.HasMember("id") && category["id"].IsInt()) {
            // `emplace` leaves a volume alone that is already there: a category set to 0.3 before
            // the configuration is loaded stays at 0.3.
            shared().categories.emplace(category["id"].GetInt(), 1.f);
        }
    }
    return true;
}

CueSheetPtr Sound::loadCueSheet(const ArchiveBinder& archives, const std::string& sheet, const std::string& bank) {
    // Reading and parsing come before the lock, so a slow load doesn't hold up the end of a sound.
    auto loaded = CueSheet::read(archives.read(sheet), archives.openZip(bank));
    if (!loaded) return nullptr;
    std::lock_guard guard(shared().lock);
    std::erase_if(shared().sheets, [](auto& held) { return held.expired(); });
    shared().sheets.push_back(loaded);
    return loaded;
}

void Sound::setCategoryVolume(int category, float volume) {
    std::lock_guard guard(shared().lock);
    shared().categories[category] = std::clamp(volume, 0.f, 1.f);
    for (auto& [id, playback] : shared().playbacks) {
        // The gain is worked out anew from its factors, so turning a category to 0 and back to 1
        // restores each playback's own loudness.
        if (playback.category == category) Mixer::get()->setGain(id, shared().gainOf(playback));
    }
}

float Sound::getCategoryVolume(int category) {
    std::lock_guard guard(shared().lock);
    const auto found = shared().categories.find(category);
    return found == shared().categories.end() ? 1 : found->second;
}

void Sound::stop(PlaybackId id) {
    if (Mixer::get()) Mixer::get()->stop(id);
}
void Sound::pause(PlaybackId id) {
    if (Mixer::get()) Mixer::get()->setPaused(id, true);
}
void Sound::resume(PlaybackId id) {
    if (Mixer::get()) Mixer::get()->setPaused(id, false);
}
Sound::PlaybackStatus Sound::getStatus(PlaybackId id) {
    // An id the mixer counts as over and a missing mixer look the same to the caller.
    return Mixer::get() && !Mixer::get()->isOver(id) ? kPlaying : kRemoved;
}

void Sound::setVoiceEventCallback(std::function<void(int event, PlaybackId id)> callback) {
    std::lock_guard guard(shared().lock);
    shared().voiceEvent = std::move(callback);
}

void Sound::step() {
    if (Mixer::get()) Mixer::get()->step();
}

int Sound::playFile(const std::string& path, bool loop, float pitch, float pan, float gain) {
    const std::string file = Files::get().fullPath(path);
    if (!Mixer::get() || !Files::get().exists(file)) return 0;
    Mixer::Sound sound;
    sound.open = [file] { return std::shared_ptr<MediaReader>(MediaReader::open(file)); };
    sound.loop = loop;
    sound.pitch = pitch;
    sound.pan = pan;
    sound.gain = gain;
    return int(Mixer::get()->play(std::move(sound)));
}

std::vector<Sound::AskedCue> Sound::getAskedCues() {
    std::lock_guard guard(shared().lock);
    return {shared().asked.begin(), shared().asked.end()};
}

bool Sound::countAskedCue(const std::string& name, int64_t since) {
    std::lock_guard guard(shared().lock);
    for (auto& cue : shared().asked) {
        // Each request satisfies one call: a cue started twice gives true twice, then false.
        // Requests that got no playback are passed over.
        if (cue.name != name || cue.id == kNoPlayback || cue.counted || cue.askedAt < since) continue;
        return cue.counted = true;
    }
    return false;
}

void Sound::forgetAskedCues() {
    std::lock_guard guard(shared().lock);
    shared().asked.clear();
}

void SoundPlayer::setCue(const CueSheetPtr& sheet, const std::string& name) {
    sheet_ = sheet;
    cue_ = name;
}

PlaybackId SoundPlayer::start() {
    std::lock_guard guard(shared().lock); // the end of a sound waits until its number is known here
    const PlaybackId id = startCue(sheet_, cue_, volume_);
    // Keeps the last 1000 requests; the oldest makes room. Failed starts are remembered too, with
    // `kNoPlayback` as their id.
    if (shared().asked.size() == kRemembered) shared().asked.pop_front();
    shared().asked.push_back({cue_, id, Clock::micros()});
    return id;
}

void SoundPlayer::update(PlaybackId id) {
    std::lock_guard guard(shared().lock);
    const auto found = shared().playbacks.find(id);
    // The playback may have ended on the sound thread meanwhile; then there is nothing to change.
    if (found == shared().playbacks.end()) return;
    found->second.volume = volume_;
    Mixer::get()->setGain(id, shared().gainOf(found->second));
}

void SoundPlayer::stopAll() {
    std::lock_guard guard(shared().lock);
    // Stops the cues of every `SoundPlayer`, not just this one's. The entries stay in the map
    // until `finishPlayback` removes them, which has to wait for this lock.
    for (auto& [id, playback] : shared().playbacks) Mixer::get()->stop(id);
}
