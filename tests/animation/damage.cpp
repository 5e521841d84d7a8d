/*
 * Feeds damaged input to the readers of documents and atlases. A Form hides one kind of input
 * behind use(), which says whether the bytes could be read and, for documents, also plays what was
 * loaded. One test picks a Form and a whole sample in a subcase, then tries the sample intact, cut
 * at each length, with each byte inverted, and after random damage(). The other test checks that
 * symbols which double at each level stay below a limit of nodes.
 */
#include "animation/atlas/atlas.h"
#include "tests/animation/playhouse.h"

#include <random>

// Whatever happened to a file, reading it ends cleanly, and what can still be read can be played.

namespace {
std::string makeRichDocument() {
    const std::string curve = "<customEase><point x=\"0\" y=\"0\"/><point x=\"0\" y=\"1\"/><point x=\"1\" y=\"0\"/>"
                              "<point x=\"1\" y=\"1\"/></customEase>";
    return makeXmlDocument(
        symbol("s",
               layer("x", 9, picture("red", 0, 9, 50, 50, "<color a=\"0.5\" ra=\"9\"/><blend mode=\"subtract\"/>")) +
                   layer("*e", 9, picture("a@b", 0, 9, 0, 0))) +
        symbol("t", layer("y", 4, instance("s", 0, 4, 0, 0, "", "loop=\"loop\""))) +
        scene(layer("a", 9,
                    instance("t", 0, 2, 0, 0, curve, "tween=\"custom\"") +
                        instance("s", 4, 5, 9, 9, "<scale x=\"-2\" y=\"0\"/>", "tween=\"simple\" ease=\"3\""))));
}

class Form {
public:
    virtual ~Form() = default;
    virtual bool use(const std::string& bytes) = 0; // false: can't be read
};

class Document : public Form {
public:
    explicit Document(std::string name) : name_(std::move(name)) {}
    // The name is the same in each call, so a file that was loaded is unloaded again before the
    // next bytes come under it. A failed load returns before an actor is made.
    bool use(const std::string& bytes) override {
        house_.package.write(name_, bytes);
        if (!getActorManager()->loadFile(name_)) return false;
        const auto actor = getActorManager()->createActor(name_, house_.place, true);
        actor->setLoop(true);
        for (auto& scene : actor->getSceneName()) {
            actor->play(scene);
            house_.run(6);
        }
        getActorManager()->unloadFile(name_);
        return true;
    }

private:
    Playhouse house_;
    std::string name_;
};

class Atlas : public Form {
public:
    bool use(const std::string& bytes) override {
        return PTS::readImageData(reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size(), [](auto, auto, int) {});
    }
};

// One byte changed, some left out or some there twice.
std::string damage(std::string bytes, std::mt19937& chance) {
    // bytes must not be empty, as its size is the divisor here.
    const size_t at = chance() % bytes.size();
    // At least one byte and not past the end: at 95 of 100, min(5, 20) gives a length of 1 to 5.
    const size_t length = 1 + chance() % std::min<size_t>(bytes.size() - at, 20);
    switch (chance() % 4) {
    case 0: return bytes.erase(at, length);
    case 1: return bytes.insert(at, bytes.substr(at, length));
    case 2: bytes[at] = char(chance()); return bytes;
    // % binds before <<, so the shift is 0 to 7 and exactly one bit flips.
    default: bytes[at] ^= char(1 << chance() % 8); return bytes;
    }
}

// `FUZZ_ROUNDS=100000 ./check -R animation` looks longer than an ordinary check does.
int getRounds() {
    const char* rounds = std::getenv("FUZZ_ROUNDS");
    // Text that isn't a number gives 0, which means no random rounds.
    return rounds ? std::atoi(rounds) : 1000;
}
} // namespace

TEST_CASE("documents and atlases that were cut off or altered end in a clean failure") {
    // doctest runs the body again for each subcase, so a run fills form and whole from just one of
    // them.
    std::unique_ptr<Form> form;
    std::string whole;
    SUBCASE("XML documents") {
        form = std::make_unique<Document>("a.xml");
        whole = makeRichDocument();
    }
    SUBCASE("binary documents") {
        form = std::make_unique<Document>("a.bin");
        whole = makeBinaryDocument();
    }
    SUBCASE("atlases") {
        form = std::make_unique<Atlas>();
        const std::string png = makePng(8, 1, 2, 3);
        whole = makeAtlas({makeAtlasEntry(png, "one", {{"a"}, {"b"}}), makeAtlasEntry(png, "two", {{"c"}})});
    }

    CHECK(form->use(whole));
    for (size_t length = 0; length < whole.size(); ++length) {
        CAPTURE(length);
        // Every shorter start has to be refused, the empty one included.
        CHECK_FALSE(form->use(whole.substr(0, length)));
    }
    for (size_t at = 0; at < whole.size(); ++at) {
        std::string altered = whole;
        altered[at] = char(~altered[at]);
        // The result isn't checked: some altered bytes, in a name for instance, can leave the
        // whole readable.
        form->use(altered);
    }
    // A fixed seed gives the same damage in each run, so a failing round can be repeated.
    std::mt19937 chance(1);
    std::string changed = whole;
    for (int round = 0; round < getRounds(); ++round) {
        changed = damage(round % 8 ? changed : whole, chance); // up to eight faults at once
        // damage() can cut out all that is left, but can't take an empty string.
        if (changed.empty()) changed = whole;
        form->use(changed);
    }
}

TEST_CASE("symbols that each place the next twice don't fill the memory") {
    Playhouse house;
    std::string symbols;
    for (int depth = 0; depth < 30; ++depth) {
        // Played out in full, s0 would stand once and s29 2^29 times, over 500 million. s30 is
        // never defined.
        const std::string next = instance("s" + std::to_string(depth + 1), 0, 1, 0, 0);
        symbols += symbol("s" + std::to_string(depth), layer("a", 1, next) + layer("b", 1, next));
    }
    const auto actor = house.play(symbols + scene(layer("top", 1, instance("s0", 0, 1, 0, 0))));
    house.run(2);
    CHECK(actor->getManager()->getNodeCount() < 20000);
}
