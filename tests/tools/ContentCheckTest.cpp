#include "ContentToolTest.h"

namespace {

class ContentCheckTest : public ContentToolTest {
protected:
    ContentCheckTest() {
        Write("layers.json", R"({"layers": ["Default"], "sortingLayers": ["Default"], "ignored": []})");
        Write("sounds/tap.sound.json", R"({"layers": [{}]})");
        Write("skeletons/worm.skeleton.json",
              R"({"bones": [{"name": "root"}], "animations": {"crawl": {"duration": 1}}})");
        Write("moves/blink.animator.json", R"({"states": [{"name": "Idle", "clip": "blink"}], "clips": {"blink":
            {"tracks": [{"target": "Eye", "field": "active", "keys": [[0, 1], [1, 0]]}]}}})");
    }
};

}  // namespace

TEST_F(ContentCheckTest, AcceptsWhatIsWhole) {
    Write("templates/a.template.json", R"({
        "components": [{"type": "AudioSource", "clip": "sounds/tap"}, {"type": "Animator", "controller": "moves/blink"}],
        "children": [{"name": "Eye", "components": [
            {"type": "SkeletonAnimation", "skeleton": "skeletons/worm", "animation": "crawl"},
            {"type": "BoneFollower", "skeleton": "@Eye", "bone": "root"}]}]})");
    ASSERT_EQ(Build(), "");
    const std::string told = Check();
    EXPECT_EQ(status, 0) << told;
}

TEST_F(ContentCheckTest, NamesFileAndFieldOfWhatIsBroken) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"type": "AudioSource", "clp": null})", "AudioSource: there is no field \"clp\""},
        {R"({"type": "AudioSource", "clip": "sounds/tip"})", "AudioSource.clip: there is no asset sounds/tip"},
        {R"({"type": "AudioSource", "clip": "skeletons/worm"})", "AudioSource.clip: skeletons/worm is no AudioClip"},
        {R"({"type": "AudioSource", "volume": "loud"})", "AudioSource.volume: expected a number"},
        {R"({"type": "AudioSource", "pitch": 0})", "AudioSource: the pitch must be"},
        {R"({"type": "AudioSauce"})", "there is no component \"AudioSauce\""},
        {R"({"type": "SkeletonAnimation", "skeleton": "skeletons/worm", "animation": "fly"})",
         "SkeletonAnimation: the skeleton has no animation \"fly\""},
        {R"({"type": "Animator", "controller": "moves/blink"})", "Animator: blink: there is nothing at \"Eye\""},
        {R"({"type": "Button", "onClick": [{"target": "@:Button", "method": "Fly"}]})",
         "Button: there is no method \"Fly\" to be clicked"},
        {R"({"type": "UiText", "term": "menu/nowhere"})", "UiText: there is no text \"menu/nowhere\""},
    };
    std::string file = "templates/a0";
    for (const auto& [component, complaint] : cases) {
        Write(file + ".template.json", std::string(R"({"components": [)") + component + "]}");
        ++file.back();
    }
    ASSERT_EQ(Build(), "");
    const std::string told = Check();
    EXPECT_NE(status, 0);
    file = "templates/a0";
    for (const auto& [component, complaint] : cases) {
        EXPECT_NE(told.find(file + ": " + complaint), std::string::npos) << component << "\n" << told;
        ++file.back();
    }
}

TEST_F(ContentCheckTest, ChecksOneFolderThatIsThere) {
    Write("templates/a.template.json", R"({"components": [{"type": "AudioSauce"}]})");
    std::filesystem::create_directory(root / "begun");
    const std::string built = (root / "built").string();
    ASSERT_EQ(
        Run("content_build", (root / "source").string() + " " + built + " games/begun=" + (root / "begun").string()),
        "");
    const std::pair<const char*, const char*> cases[] = {
        {"sounds", ""},
        {"games/begun", ""},  // and still empty
        {"templates", "there is no component"},
        {"./templates/", "there is no component"},
        {"template", "There is no folder template in"},
    };
    for (const auto& [folder, complaint] : cases) {
        const std::string told = Run("content_check", built + " " + folder);
        EXPECT_EQ(status == 0, std::string_view(complaint).empty()) << folder << "\n" << told;
        EXPECT_NE(told.find(complaint), std::string::npos) << folder << "\n" << told;
    }
}

// The names of animations, bones and events that settings keep for a skeleton.
TEST_F(ContentCheckTest, NamesWhatASkeletonDoesNotKnow) {
    Write("settings/worm.settings.json", R"({"type": "EnemyAnimationNames", "skeletonData": "skeletons/worm",
        "idleAnimationName": "crawl", "danceAnimations": ["crawl", "twist"], "panicAnimations": [{"main": "hide"}]})");
    Write("templates/worm.template.json", R"({"components": [
        {"type": "SkeletonAnimation", "skeleton": "skeletons/worm"},
        {"type": "LevelTargetLimbPart", "boneName": "root"}, {"type": "LevelTargetLimbPart", "boneName": "leg"}]})");
    ASSERT_EQ(Build(), "");
    const std::string told = Check();
    EXPECT_NE(status, 0);
    for (const char* complaint : {"settings/worm: danceAnimations: skeletons/worm has nothing named \"twist\"",
                                  "settings/worm: main: skeletons/worm has nothing named \"hide\"",
                                  "templates/worm: LevelTargetLimbPart: the skeleton has no bone \"leg\""})
        EXPECT_NE(told.find(complaint), std::string::npos) << complaint << "\n" << told;
    EXPECT_EQ(told.find("\"crawl\""), std::string::npos) << told;
    EXPECT_EQ(told.find("\"root\""), std::string::npos) << told;
}
