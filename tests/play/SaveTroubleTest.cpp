#include <sys/resource.h>
#include <sys/stat.h>

#include <csignal>

#include "PlayTest.h"
#include "engine/storage/PreferenceStore.h"
#include "engine/text/Localization.h"
#include "screens/popups/SaveTroubleSign.h"

using namespace Engine;

namespace {

// What the sign says; nothing while it is hidden.
std::string Sign() {
    const auto* sign = Scene::FindAll<Trazzle::Ui::SaveTroubleSign>().front();
    const Node* body = sign->Owner().Children().front();
    return body->IsActive() ? body->GetBelow<UiText>()->Text() : std::string();
}

}  // namespace

TEST_F(PlayTest, ThePlayerIsToldWhatCannotBeSaved) {
    ASSERT_TRUE(WaitForLaunch());
    EXPECT_EQ(Sign(), "");
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit usual{};
    getrlimit(RLIMIT_FSIZE, &usual);
    const rlimit none{1, usual.rlim_max};
    setrlimit(RLIMIT_FSIZE, &none);
    PreferenceStore::SetString("a", std::string(100'000, 'a'));
    PreferenceStore::Save();
    setrlimit(RLIMIT_FSIZE, &usual);
    Play(0.5);
    for (const char* language : {"English", "Chinese", "Russian"}) {
        Localization::SetLanguage(language);
        EXPECT_EQ(Sign(), Localization::Text("trouble/not_saved"));
        Film(std::string("trouble_") + language, 1, 0.1);
    }
    Play(7);
    EXPECT_EQ(Sign(), "");
}

// The folder loses its rights, or goes, while the game runs.
TEST_F(PlayTest, GoesOnWhenTheSaveCannotBeLookedAt) {
    ASSERT_TRUE(WaitForLaunch());
    const uid_t user = geteuid();
    chmod(folder.c_str(), 0);
    ASSERT_EQ(seteuid(user == 0 ? 65534 : user), 0);  // nothing is closed to root
    PreferenceStore::SetInt("a", 1);
    PreferenceStore::Save();
    Play(1);
    ASSERT_EQ(seteuid(user), 0);
    chmod(folder.c_str(), 0755);
}
