#include <lz4.h>
#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <map>
#include <nlohmann/json.hpp>

#include "ContentToolTest.h"
#include "engine/audio/LoopSeam.h"

namespace {

namespace fs = std::filesystem;
using Json = nlohmann::json;

class ContentBuildTest : public ContentToolTest {
protected:
    // Its empty edges are 3 pixels wider than what is cut off.
    static std::string Square(int size, const std::string& color) {
        const std::string s = std::to_string(size);
        return "<svg xmlns='http://www.w3.org/2000/svg' width='" + s + "' height='" + s +
               "'><rect x='5' y='4' width='" + std::to_string(size - 11) + "' height='" + std::to_string(size - 9) +
               "' fill='" + color + "'/></svg>";
    }
    Json Read(const std::string& file) { return Json::parse(std::ifstream(root / "built" / file)); }
    // Of the first ear.
    std::vector<float> ReadSound(const std::string& file) {
        SF_INFO info{};
        SNDFILE* sound = sf_open((root / "built" / file).c_str(), SFM_READ, &info);
        if (!sound) return {};
        std::vector<float> samples(static_cast<size_t>(info.frames * info.channels));
        sf_readf_float(sound, samples.data(), info.frames);
        sf_close(sound);
        for (size_t i = 0; i < static_cast<size_t>(info.frames); ++i)
            samples[i] = samples[i * static_cast<size_t>(info.channels)];
        samples.resize(static_cast<size_t>(info.frames));
        return samples;
    }
    std::map<std::string, fs::file_time_type> Times() {
        std::map<std::string, fs::file_time_type> times;
        for (const auto& entry : fs::recursive_directory_iterator(root / "built"))
            times[entry.path()] = entry.last_write_time();
        return times;
    }
};

}  // namespace

TEST_F(ContentBuildTest, PacksPicturesWithoutOverlapAndKeepsTheirSize) {
    for (int i = 0; i < 40; ++i) Write("art/square" + std::to_string(i) + ".svg", Square(20 + i * 7, "red"));
    ASSERT_EQ(Build(), "");
    const Json sprites = Read("art/sprites.json");
    ASSERT_EQ(sprites.size(), 40u);
    struct Area {
        std::string page;
        int x, y, width, height;
    };
    std::vector<Area> areas;
    for (const auto& [path, sprite] : sprites.items()) {
        const Json& a = sprite["area"];
        areas.push_back({sprite["page"], a[0], a[1], a[2], a[3]});
        const int size = sprite["size"][0];
        EXPECT_EQ(areas.back().width, size - 5);
        EXPECT_EQ(sprite["offset"], Json({2, 2}));
    }
    for (size_t i = 0; i < areas.size(); ++i) {
        for (size_t j = 0; j < i; ++j) {
            const Area &a = areas[i], &b = areas[j];
            const bool isApart = a.page != b.page || a.x >= b.x + b.width || b.x >= a.x + a.width ||
                                 a.y >= b.y + b.height || b.y >= a.y + a.height;
            EXPECT_TRUE(isApart) << i << " and " << j;
        }
    }
}

TEST_F(ContentBuildTest, WhatIsSeenTogetherSharesAPage) {
    for (const char* name : {"axe_blue", "axe_red", "bow_blue", "sun"})
        Write(std::string("art/") + name + ".svg", Square(20, "red"));
    Write("art/sprites.json", R"({"*": {"page": "*"}, "sun": {"page": "sky"}})");
    ASSERT_EQ(Build(), "");
    const Json sprites = Read("art/sprites.json");
    const std::pair<const char*, const char*> pages[] = {
        {"axe_blue", "axe0"}, {"axe_red", "axe0"}, {"bow_blue", "bow0"}, {"sun", "sky0"}};
    for (const auto& [picture, page] : pages) EXPECT_EQ(sprites[std::string("art/") + picture]["page"], std::string("art/") + page);
}

TEST_F(ContentBuildTest, APictureKeepsItsColourUpToItsSoftEdge) {
    Write("art/dot.svg",
          "<svg xmlns='http://www.w3.org/2000/svg' width='190' height='170'>"
          "<circle cx='91.3' cy='85.2' r='80' fill='#c86432'/></svg>");
    ASSERT_EQ(Build(), "");
    std::ifstream stream(root / "built/art/page0.pixels", std::ios::binary);
    const std::string page(std::istreambuf_iterator<char>(stream), {});
    struct {
        int32_t width, height, stripRows, ends[2];
    } head{};
    ASSERT_GT(page.size(), sizeof head);
    std::memcpy(&head, page.data(), sizeof head);
    ASSERT_EQ(head.height / head.stripRows, 2);
    ASSERT_EQ(page.size(), sizeof head + static_cast<size_t>(head.ends[1]));
    const int row = head.width * 4;
    std::vector<uint8_t> pixels(static_cast<size_t>(row) * static_cast<size_t>(head.height));
    const auto unpack = [&](int from, int to, int firstRow, int rows) {
        EXPECT_EQ(LZ4_decompress_safe(page.data() + sizeof head + from,
                                      reinterpret_cast<char*>(&pixels[static_cast<size_t>(firstRow * row)]), to - from,
                                      rows * row),
                  rows * row);
    };
    unpack(0, head.ends[0], 0, head.stripRows);
    unpack(head.ends[0], head.ends[1], head.stripRows, head.height - head.stripRows);
    double area = 0;
    for (size_t i = 0; i < pixels.size(); i += 4) {
        const int opacity = pixels[i + 3];
        area += opacity / 255.0;
        const int color[] = {200, 100, 50};
        for (size_t c = 0; c < 3; ++c) ASSERT_NEAR(pixels[i + c], color[c] * opacity / 255.0, 2);
    }
    EXPECT_NEAR(area, 80 * 80 * 3.1416, 30);
}

TEST_F(ContentBuildTest, DoesNothingForUnchangedContentAndForgetsWhatIsGone) {
    Write("art/a.svg", Square(20, "red"));
    Write("things/b.settings.json", "{\"type\": \"B\" /* a comment */}");
    ASSERT_EQ(Build(), "");
    const auto before = Times();
    ASSERT_EQ(Build(), "");
    EXPECT_EQ(Times(), before);
    EXPECT_EQ(Read("manifest.json")["assets"].size(), 3u);

    fs::remove(root / "source/things/b.settings.json");
    ASSERT_EQ(Build(), "");
    EXPECT_FALSE(fs::exists(root / "built/things/b.settings.json"));
    EXPECT_EQ(Read("manifest.json")["assets"].size(), 2u);
}

TEST_F(ContentBuildTest, NamesTheFileThatIsWrong) {
    const std::map<std::string, std::string> broken = {
        {"art/a.svg", "<svg"},
        {"things/a.settings.json", "{\"type\": "},
        {"things/b.settings.json", R"({"type": "B", "size": 1, "size": 2})"},
        {"art/sprites.json", "{\"*\": {\"pivott\": [0, 0]}}"},
        {"things/a.table.json", "{\"rows\": {}}"},
        {"things/b.table.json", R"({"template": {"a": "$a"}, "rows": {"x": {"b": 1}}})"},
        {"things/c.settings.json", R"({"kind": {"numberOf": "things/gone"}})"},
        {"gap.texts.json",
         R"({"language/code": {"English": "en", "Russian": "ru"}, "play": {"English": "PLAY", "German": "SPIELEN"}})"},
        {"place.texts.json",
         R"({"language/code": {"English": "en", "Russian": "ru"}, "a": {"English": "LEVEL {0}", "Russian": "А"}})"},
    };
    for (const auto& [file, text] : broken) {
        fs::remove_all(root / "source");
        Write("art/fine.svg", Square(20, "red"));
        Write(file, text);
        EXPECT_NE(Build().find(file), std::string::npos) << file;
        EXPECT_FALSE(fs::exists(root / "built.stamp"));
    }
}

TEST_F(ContentBuildTest, MakesATemplateOfEachRowAndLinksToAll) {
    Write("things/all.table.json", R"({
        "template": {"scale": "$scale", "components": [{"type": "Thing", "size": "$size"}], "children": [{"name": "$x"}]},
        "rows": {"big": {"size": [3, 4], "scale": 2}, "small": {"size": 1}}
    })");
    Write("kinds/all.table.json",
          R"({"kind": "settings", "template": {"type": "$is"}, "rows": {"x": {"is": "Wood"}}})");
    Write("list.settings.json", R"({"links": [{"assetGUID": "things/*"}, {"assetGUID": "other"}]})");
    ASSERT_EQ(Build(), "");
    EXPECT_EQ(Read("kinds/x.settings.json"), Json::parse(R"({"type": "Wood"})"));
    EXPECT_EQ(Read("things/big.template.json"),
              Json::parse(R"({"scale": 2, "components": [{"type": "Thing", "size": [3, 4]}]})"));
    EXPECT_EQ(Read("things/small.template.json"), Json::parse(R"({"components": [{"type": "Thing", "size": 1}]})"));
    EXPECT_EQ(Read("list.settings.json")["links"],
              Json::parse(R"([{"assetGUID": "things/big"}, {"assetGUID": "things/small"}, {"assetGUID": "other"}])"));
    EXPECT_EQ(Read("guids.json")["things/big"], "Resources/things/big.template");
}

TEST_F(ContentBuildTest, RowsOfAGroupShareItsValues) {
    Write("things/all.table.json", R"({
        "template": {"size": "$size", "sound": "$sound"},
        "groups": {"wood": {"values": {"sound": "knock", "size": 1}, "rows": {"crate": {"size": 2}, "plank": {}}},
                   "plush": {"rows": {"bear": {"size": 3}}}}
    })");
    ASSERT_EQ(Build(), "");
    EXPECT_EQ(Read("things/crate.template.json"), Json::parse(R"({"size": 2, "sound": "knock"})"));
    EXPECT_EQ(Read("things/plank.template.json"), Json::parse(R"({"size": 1, "sound": "knock"})"));
    EXPECT_EQ(Read("things/bear.template.json"), Json::parse(R"({"size": 3})"));
}

TEST_F(ContentBuildTest, TheNumberOfATemplateStandsInItAlone) {
    Write("things/crate.template.json", R"({"components": [{"type": "Box"}, {"type": "Thing", "index": 7}]})");
    Write(
        "things/all.table.json",
        R"({"template": {"template": "things/crate", "overrides": {":Thing": {"index": "$x"}}}, "rows": {"bag": {"x": 3}}})");
    Write("things/plain.template.json", R"({"components": [{"type": "Box"}]})");
    Write("all.settings.json", R"({"all": [{"each": ["things"], "Index": "$index", "Link": ["$path"], "pool": true}],
                                   "best": {"numberOf": "things/bag"}})");
    ASSERT_EQ(Build(), "");
    EXPECT_EQ(Read("all.settings.json"), Json::parse(R"({"best": 3, "all": [
        {"Index": 3, "Link": ["things/bag"], "pool": true}, {"Index": 7, "Link": ["things/crate"], "pool": true}]})"));

    Write("things/plain.template.json", R"({"components": [{"type": "Thing", "index": 7}]})");
    EXPECT_EQ(Build(), "content: things/plain.template.json: index: things/crate has the number 7 already\n");
}

TEST_F(ContentBuildTest, LoopsOfSoundGoOnWithoutAStep) {
    // No wave of these fits the length by itself, and the note still rings at the end.
    Write("sounds/hum.sound.json", R"({"isLoop": true, "length": 0.7, "room": [0.3, 1], "layers": [
        {"pitch": 123.4, "vibrato": [3.3, 1], "decay": 0},
        {"pitch": 321, "at": 0.5, "attack": 0.05, "decay": 0.6},
        {"wave": "Saw", "pitch": 87.6, "unison": 9, "decay": 0, "low": 300}]})");
    ASSERT_EQ(Build(), "");
    std::vector<short> samples;
    for (const float sample : ReadSound("sounds/hum.loop.ogg"))
        samples.insert(samples.end(), 2, static_cast<short>(std::lrint(sample * 32767)));
    Engine::LoopSeam::Join(samples);
    ASSERT_EQ(samples.size(), 2 * 30870u);
    std::vector<float> hum;
    for (size_t i = 0; i < samples.size(); i += 2) hum.push_back(static_cast<float>(samples[i]) / 32767);
    // How far a sample lies from the line through the two before it: tones as low as these are smooth.
    for (size_t i = 0; i < hum.size(); ++i) {
        const float bend = hum[(i + 2) % hum.size()] - 2 * hum[(i + 1) % hum.size()] + hum[i];
        ASSERT_LT(std::abs(bend), 0.002f) << i;
    }
}

TEST_F(ContentBuildTest, SoundsAreLoudEnoughAndNeverCutOff) {
    Write("sounds/instruments/bell.instrument.json", R"({"partials": [[1, 1, 1], [2.8, 0.5, 0.5]], "decay": 0.6})");
    Write("sounds/quiet.sound.json", R"({"layers": [{"like": "bell", "volume": 0.001, "notes": "c5 e5:2 | g5:3"}]})");
    Write("sounds/harsh.sound.json", R"({"loudness": -6, "layers": [{"wave": "Square", "volume": 50}]})");
    ASSERT_EQ(Build(), "");
    for (const std::string name : {"quiet", "harsh"}) {
        const std::vector<float> sound = ReadSound("sounds/" + name + ".ogg");
        ASSERT_FALSE(sound.empty()) << name;
        const float peak = std::abs(
            *std::max_element(sound.begin(), sound.end(), [](float a, float b) { return std::abs(a) < std::abs(b); }));
        EXPECT_GT(peak, 0.1f) << name;
        EXPECT_LT(peak, 1) << name;
    }
}

TEST_F(ContentBuildTest, NamesTheFieldOfASoundThatIsWrong) {
    const std::map<std::string, std::string> complaints = {
        {R"({"layers": [{"pich": 3}]})", "layers[0]: there is no field \"pich\""},
        {R"({"layers": [{}, {"decay": "long"}]})", "layers[1].decay: "},
        {R"({"layers": [{"attack": -1}]})", "layers[0].attack: -1 is not between"},
        {R"({"layers": [{"like": "lute"}]})", "layers[0].like: there is no instrument \"lute\""},
        {R"({"layers": [{"notes": "c4 h4"}]})", "layers[0].notes: \"h4\" is no note"},
        {R"({"layers": [{"notes": "c4 d4 | e4:3 | c4 d4"}]})", "the bar that ends at step 5 has 3 steps instead of 2"},
        {R"({"layers": [{"notes": "A", "phrases": {"A": "c4 A"}}]})", "a phrase contains itself"},
        {R"({"layers": [{"volume": 0}]})", "nothing can be heard"},
        {R"({"layers": []})", "the sound needs a length"},
    };
    for (const auto& [recipe, complaint] : complaints) {
        Write("sounds/a.sound.json", recipe);
        const std::string told = Build();
        EXPECT_NE(told.find("sounds/a.sound.json: "), std::string::npos) << told;
        EXPECT_NE(told.find(complaint), std::string::npos) << told << " for " << recipe;
    }
}
