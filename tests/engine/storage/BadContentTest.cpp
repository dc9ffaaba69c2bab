#include <fstream>

#include "EngineTest.h"
#include "engine/animation/Animator.h"
#include "engine/animation/skeleton/SkeletonAnimation.h"
#include "engine/scene/Template.h"
#include "engine/storage/SettingsAsset.h"

using namespace Engine;

namespace {

// Content that came past the build's checks.
class BadContentTest : public EngineTest {
protected:
    BadContentTest() {
        Write("manifest.json", R"({"assets": [
            {"path": "crate", "kind": "template", "file": "crate.json"},
            {"path": "torn", "kind": "template", "file": "torn.json"},
            {"path": "gone", "kind": "sprite", "file": "gone.json"},
            {"path": "worm", "kind": "skeleton", "file": "worm.json"}]})");
        Write("crate.json", R"({"components": [{"type": "Animator", "unscaled": true, "colour": 1}]})");
        Write("torn.json", R"({"components": [)");
        Write("worm.json", R"({"bones": [{"name": "root"}], "animations": {"crawl": {"duration": 1}}})");
        Assets::Close();
        Assets::Open(folder);
    }
    void Write(const char* file, const char* text) const { std::ofstream(folder + "/" + file) << text; }
    static int Complaints() {
        return Log::Count(LogType::Warning) + Log::Count(LogType::Error) + Log::Count(LogType::Exception);
    }
};

}  // namespace

TEST_F(BadContentTest, IsLoggedOnceWhileTheFrameGoesOn) {
    auto& worm = Node::Create("worm").Add<SkeletonAnimation>();
    worm.SetData(Assets::Load<SkeletonData>("worm"));
    worm.Initialize(true);
    auto& animator = Node::Create("animator").Add<Animator>();
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"a missing asset", [] { EXPECT_FALSE(Assets::Load<Template>("nowhere")); }},
        {"an asset of another class", [] { EXPECT_FALSE(Assets::Load<Template>("worm")); }},
        {"an unknown field", [] { EXPECT_TRUE(Instantiate(Assets::Load<Template>("crate")->Root()).Get<Animator>()); }},
        {"a torn file", [] { Assets::Load<Template>("torn"); }},
        {"a missing file", [] { Assets::Load<Sprite>("gone"); }},
        {"a missing animation", [&] { worm.State()->SetAnimation(0, "fly", true); }},
        {"a missing trigger", [&] { animator.SetTrigger("Jump"); }},
    };
    ExpectError("loading gone");
    for (const auto& [what, use] : cases) {
        SCOPED_TRACE(what);
        const int before = Complaints();
        use();
        Frames(1);
        const int after = Complaints();
        EXPECT_GT(after, before);
        for (int i = 0; i < 3; ++i) {
            use();
            Frames(1);
        }
        EXPECT_EQ(Complaints(), after);
    }
}
