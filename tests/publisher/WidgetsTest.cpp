#include "EngineTest.h"
#include "engine/scene/Template.h"
#include "publisher/AD.h"
#include "publisher/GameCtrl.h"

using namespace Engine;
using Qe::AD;

TEST_F(EngineTest, CrossPromotionComesBackOnlyWhenItWasToBe) {
    Qe::GameCtrl::inst();  // the video is allowed, the icon is not
    Node& block = Instantiate(*Assets::Load<Node>("templates/cross_promotion"));
    const auto shown = [&block] {
        return std::string(block.Find("Icon")->IsActive() ? "icon " : "") +
               (block.Find("Video")->IsActive() ? "video" : "");
    };
    EXPECT_EQ(shown(), "");
    AD::ShowHutui();
    EXPECT_EQ(shown(), "video");
    AD::HideHutui(true);
    EXPECT_EQ(shown(), "");
    AD::RestoreHutui();
    EXPECT_EQ(shown(), "video");
    AD::HideHutui(false);
    AD::RestoreHutui();
    EXPECT_EQ(shown(), "");
}
