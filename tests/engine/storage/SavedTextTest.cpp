#include <gtest/gtest.h>

#include <ctime>

#include "engine/base/Curve.h"
#include "engine/base/Random.h"
#include "engine/storage/JsonReader.h"
#include "engine/storage/JsonWriter.h"
#include "engine/storage/RecordText.h"

using namespace Engine;

namespace {

enum class Skin { Archer = 1, Robin = 12 };
ENUM_NAMES(Skin, Archer, Robin)

struct Gift {
    using ClassBase = Gift;
    virtual ~Gift() = default;
    virtual void Fields(FieldVisitor&) = 0;
};
struct Gems final : Gift {
    float amount = 5;
    void Fields(FieldVisitor& visit) override { FIELDS(amount); }
};
const ClassEntry<Gift, Gems> gems("Gems");

struct ReloadTime {
    int day = 0;
    int hours = 0;
    void Fields(FieldVisitor& visit) { FIELDS(day, hours); }
};

struct Player {
    std::string name = "nobody";
    int level = 1;
    float coins = 100;
    double score = 0;
    int64_t seed = 0;
    Skin skin = Skin::Archer;
    std::vector<int> finished{1};
    OrderedMap<Skin, float> owned;
    OrderedMap<std::string, std::vector<int>> counts;
    std::optional<int> age;
    std::shared_ptr<ReloadTime> reload;
    ReloadTime start{2, 10};
    DateTime seen;

    void Fields(FieldVisitor& visit) {
        FIELDS(name, level, coins, score, seed, skin, finished, owned, counts, age, reload, start, seen);
    }
};

class SavedTextTest : public testing::Test {
protected:
    SavedTextTest() {
        setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
        tzset();
        player.name = "Zoë \"😀\"\n\x01\x7f";
        player.coins = 0.1f;
        player.score = 1.0 / 3;
        player.seed = std::numeric_limits<int64_t>::min();
        player.skin = Skin::Robin;
        player.finished = {3, 1, 2};
        player.owned = {{Skin::Robin, 2.5f}, {Skin::Archer, 1e10f}};
        player.counts = {{"", {}}, {"a", {1}}};
        player.seen = DateTime(2026, 7, 1, 10, 15, 30, DateTimeKind::Local) + TimeSpan::FromSeconds(0.75);
    }

    Player player;
};

TEST_F(SavedTextTest, RecordForm) {
    const std::string text = RecordText::Write(player);
    EXPECT_EQ(text,
              R"({"name":"Zo\u00eb \"\ud83d\ude00\"\n\u0001\u007f","level":1,"coins":0.1,"score":0.3333333333333333,)"
              R"("seed":-9223372036854775808,"skin":12,"finished":[3,1,2],"owned":{12:2.5,1:1E+10},)"
              R"("counts":{"":[],"a":[1]},"start":{"day":2,"hours":10},)"
              R"("seen":{"__type":"DateTime","iso":"2026-07-01T08:15:30Z"}})");
    Player read;
    ASSERT_TRUE(RecordText::Read(text, read));
    EXPECT_EQ(RecordText::Write(read), text);
    EXPECT_EQ(read.name, player.name);
    EXPECT_EQ(read.seen, DateTime(2026, 7, 1, 10, 15, 30));
    EXPECT_EQ(read.seen.Kind(), DateTimeKind::Local);
    EXPECT_EQ(read.owned, player.owned);

    EXPECT_EQ(
        RecordText::Write(Curve({{0, 1, 0, -0.0f}})),
        R"({"__type":"AnimationCurve","keys":[{"__type":"Keyframe","time":0,"value":1,"inTangent":0,"outTangent":-0}]})");
}

TEST_F(SavedTextTest, RecordFormOfPlainValues) {
    EXPECT_EQ(RecordText::Write(std::vector<std::string>{"a", "{}"}), R"(["a","{}"])");
    OrderedMap<int, bool> flags;
    EXPECT_TRUE(RecordText::Read(" { 5 : true , \"-7\":false}", flags));
    EXPECT_EQ(flags, (OrderedMap<int, bool>{{5, true}, {-7, false}}));
    std::string word = "kept";
    EXPECT_TRUE(RecordText::Read("\"\\u0041\"", word));
    EXPECT_EQ(word, "A");
    // "Never" stays what it is, whatever the time zone.
    DateTime never = DateTime(2000, 1, 1);
    EXPECT_TRUE(RecordText::Read(RecordText::Write(DateTime::MinValue()), never));
    EXPECT_EQ(never, DateTime::MinValue());
}

TEST_F(SavedTextTest, ReadersForgiveWhatDoesNotFit) {
    const char* text = R"({"LEVEL":9,"level":"9","coins":7,"skin":{"a":[1]},"unknown":[{"x":null}],"finished":[4,"x"],
                           "age":3,"start":{"hours":4},"seed":1.5,"owned":{"Robin":1,"Nobody":2},"reload":{}})";
    for (const auto& read : {&RecordText::Read<Player>, &JsonReader::Read<Player>}) {
        Player record;
        ASSERT_TRUE(read(text, record));
        EXPECT_EQ(record.level, 1);
        EXPECT_EQ(record.coins, 7);
        EXPECT_EQ(record.skin, Skin::Archer);
        EXPECT_EQ(record.finished, (std::vector{4, 0}));
        EXPECT_EQ(record.age, 3);
        EXPECT_EQ(record.seed, 0);
        EXPECT_EQ(record.start.day, 0);  // replaced as a whole
        EXPECT_EQ(record.start.hours, 4);
        EXPECT_EQ(record.owned, (OrderedMap<Skin, float>{{Skin::Robin, 1}}));
        EXPECT_TRUE(record.reload);

        for (const char* unreadable :
             {"", " ", "{", "[1,2]", "5", "null", "{\"level\":2} x", "{\"level\":2,}", "\"level\""}) {
            record.level = 77;
            EXPECT_FALSE(read(unreadable, record)) << unreadable;
            EXPECT_EQ(record.level, 77) << unreadable;
        }
    }
}

TEST_F(SavedTextTest, OrdinaryJson) {
    struct Look {
        Vector3 place{1, 2.5f, 3};
        Color color{0.25f, 0.5f, 0.75f, 1};
        OrderedMap<Skin, Skin> skins{{Skin::Robin, Skin::Archer}};
        std::vector<std::shared_ptr<Gift>> gifts{std::make_shared<Gems>(), nullptr};
        float endless = std::numeric_limits<float>::infinity();
        void Fields(FieldVisitor& visit) { FIELDS(place, color, skins, gifts, endless); }
    };
    const std::string text = JsonWriter::Write(Look());
    EXPECT_EQ(text, R"({"place":{"x":1,"y":2.5,"z":3},"color":{"a":1,"r":0.25,"g":0.5,"b":0.75},"skins":{"Robin":1},)"
                    R"("gifts":[{"type":"Gems","amount":5},null],"endless":null})");
    Look read;
    read.gifts.clear();
    read.color = Color();
    ASSERT_TRUE(JsonReader::Read(text, read));
    EXPECT_EQ(JsonWriter::Write(read), text);
    ASSERT_TRUE(JsonReader::Read(R"({"skins":{"1":"Robin"},"color":{"r":0,"g":0,"b":0}})", read));
    EXPECT_EQ(read.skins.At(Skin::Archer), Skin::Robin);
    EXPECT_EQ(read.color, Color(0.25f, 0.5f, 0.75f));
    EXPECT_EQ(JsonWriter::Write(ReloadTime{1, 2}, true), "{\n  \"day\": 1,\n  \"hours\": 2\n}");
    EXPECT_EQ(JsonWriter::Write(std::string("Zoë\x80")), "\"Zoë\xef\xbf\xbd\"");
}

TEST_F(SavedTextTest, TheLargestNumbersComeBack) {
    for (const float number :
         {std::numeric_limits<float>::max(), std::numeric_limits<float>::lowest(), 1.17549435e-38f}) {
        float read = 1;
        EXPECT_TRUE(RecordText::Read(RecordText::Write(number), read));
        EXPECT_EQ(read, number);
    }
    uint64_t large = 0;
    EXPECT_TRUE(RecordText::Read(RecordText::Write(std::numeric_limits<uint64_t>::max() - 1), large));
    EXPECT_EQ(large, std::numeric_limits<uint64_t>::max() - 1);
    EXPECT_EQ(JsonWriter::Write(large), "18446744073709551614");
    float kept = 1;
    RecordText::Read("3.5E+38", kept);
    EXPECT_EQ(kept, 1);
}

// Saved texts come from disks and other versions: nothing in them may end the game.
TEST_F(SavedTextTest, SurvivesDamagedTexts) {
    Random random(5);
    const std::string alphabet = "{}[]:,\"\\u0123456789dDeE+-. ntf\xf0\x9f\x98";
    for (const std::string& whole : {RecordText::Write(player), JsonWriter::Write(player)}) {
        for (int round = 0; round < 20000; ++round) {
            std::string text = whole;
            for (int change = random.Range(1, 5); change > 0 && !text.empty(); --change) {
                const auto place = static_cast<size_t>(random.Range(0, static_cast<int>(text.size())));
                const char letter = alphabet[static_cast<size_t>(random.Range(0, static_cast<int>(alphabet.size())))];
                switch (random.Range(0, 4)) {
                    case 0:
                        text[place] = letter;
                        break;
                    case 1:
                        text.insert(place, 1, letter);
                        break;
                    case 2:
                        text.erase(place, static_cast<size_t>(random.Range(1, 9)));
                        break;
                    default:
                        text.resize(place);
                        break;
                }
            }
            Player record;
            const bool isRead = RecordText::Read(text, record);
            JsonReader::Read(text, record);
            if (isRead) RecordText::Write(record);
        }
    }
    std::vector<int> list;
    EXPECT_FALSE(RecordText::Read(std::string(1'000'000, '['), list));
    EXPECT_FALSE(JsonReader::Read(std::string(1'000'000, '['), list));
}

}  // namespace
