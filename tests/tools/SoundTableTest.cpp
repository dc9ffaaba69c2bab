#include <gmock/gmock.h>

#include <cmath>
#include <numbers>

#include "ContentToolTest.h"
#include "content/sound/Loudness.h"

namespace {

struct Part {
    double seconds;
    double decibels;
};

// The same tone in both ears, at one volume after the other.
Content::Sound MakeTone(double frequency, const std::vector<Part>& parts, double start = 0) {
    Content::Sound sound;
    for (const Part& part : parts) {
        const double volume = std::pow(10, part.decibels / 20);
        for (int i = 0; i < part.seconds * Content::sampleRate; ++i)
            sound.left.push_back(static_cast<float>(
                volume * std::sin(start + 2 * std::numbers::pi * frequency * i / Content::sampleRate)));
    }
    sound.right = sound.left;
    return sound;
}

class SoundTableTest : public ContentToolTest {};

}  // namespace

// The tones by which broadcasters test their meters.
TEST(LoudnessTest, AgreesWithTheCommonMeasure) {
    const std::vector<std::pair<std::vector<Part>, double>> cases = {
        {{{20, -23}}, -23},
        {{{20, -33}}, -33},
        {{{10, -36}, {60, -23}, {10, -36}}, -23},
        {{{10, -72}, {10, -36}, {60, -23}, {10, -36}, {10, -72}}, -23},
        {{{20, -26}, {20.1, -20}, {20, -26}}, -23},
    };
    for (const auto& [parts, loudness] : cases)
        EXPECT_NEAR(Content::MeasureLoudness(MakeTone(1000, parts)).whole, loudness, 0.1);
    EXPECT_NEAR(Content::MeasureLoudness(MakeTone(1000, {{5, -40}, {0.5, -20}, {5, -40}})).loudest, -20, 0.1);
}

TEST(LoudnessTest, FindsThePeakBetweenSamples) {
    const Content::Sound tone = MakeTone(Content::sampleRate / 4.0, {{1, -6}}, std::numbers::pi / 4);
    EXPECT_NEAR(20 * std::log10(std::ranges::max(tone.left)), -9, 0.1);
    EXPECT_NEAR(20 * std::log10(Content::FindPeak(tone)), -6, 0.2);
}

TEST_F(SoundTableTest, TheSoundsOfTheGameHaveNoFault) {
    const std::string table =
        Run("sound_table", "'" TRAZZLE_SOURCE "/content' '" + std::string(std::getenv("TRAZZLE_CONTENT")) + "'");
    EXPECT_EQ(status, 0) << table;
    EXPECT_THAT(table, testing::HasSubstr("sounds/music/menu"));
}

TEST_F(SoundTableTest, WhatWouldSpoilTheMusicIsRefused) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"loudness": -10, "layers": [{"hold": 0.2}]})", "it is too loud beside others of its kind"},
        {R"({"loudness": -40, "layers": [{"hold": 0.2}]})", "nobody hears it"},
        {R"({"isLoop": true, "loudness": -25, "step": 0.5, "chords": "C G", "layers": [{"notes": "e4:2 c4:2 | c5:2 g4:2"}]})",
         "a wrong note: c5 over G in bar 2 of layer 1"},
        {R"({"isLoop": true, "loudness": -25, "step": 0.5, "chords": "C H", "layers": [{"notes": "e4:2 c4:2 | c5:2 g4:2"}]})",
         "\"H\" is no chord"},
        {R"({"isLoop": true, "loudness": -25, "step": 0.4, "chords": "C", "layers": [{"notes": "e4:2 c4:2"}]})",
         "it is no whole number of rounds through its chords: 1.6 seconds, a round has 2"},
    };
    for (const auto& [recipe, complaint] : cases) {
        Write("sounds/ui/a.sound.json", recipe);
        EXPECT_THAT(Run("content_build", (root / "source").string() + " " + (root / "built").string()),
                    testing::HasSubstr(complaint));
        EXPECT_NE(status, 0);
    }
}
