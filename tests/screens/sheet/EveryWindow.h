#pragma once

#include <cstdlib>
#include <fstream>
#include <functional>
#include <string>

#include "engine/base/Format.h"
#include "engine/render/Graphics.h"
#include "publisher/AD.h"
#include "screens/sheet/Tidiness.h"
#include "services/advertising/editor/AdvertisingEditorCanvas.h"

// Looks at the open screens in windows of all shapes, and in the language that the test is run for. There is a picture
// of each for whoever names a folder for them.
template <class Test>
class EveryWindow : public Test, public testing::WithParamInterface<const char*> {
protected:
    using Test::Test;

    // At what is open now, or at what the act sets going.
    void Look(const std::string& name, const std::function<void()>& act = {}) {
        constexpr std::pair<int, int> windows[] = {{360, 640}, {540, 960}, {768, 1024}, {412, 915}};
        const std::string topic = testing::UnitTest::GetInstance()->current_test_info()->name();
        const std::string title = Engine::Format("{0}_{1:D2}_{2}", topic.substr(0, topic.find('/')), ++looks, name);
        for (const auto& [width, height] : windows) {
            Resize(width, height);
            if (act) act();
            const std::string picture = Engine::Format("{0}_{1}_{2}x{3}", title, GetParam(), width, height);
            if (const char* folder = std::getenv("TRAZZLE_PICTURES"))
                std::ofstream(Engine::Format("{0}/{1}_0.png", folder, picture)) << Engine::Graphics::Picture().ToPng();
            if (act) continue;  // what flies may cover things for a moment
            SCOPED_TRACE(picture);
            for (const std::string& problem : Tidiness::Problems()) ADD_FAILURE() << problem;
            if (Qe::AD::isBannerShowing()) LookWithBanner(picture);
        }
        Resize(540, 960);
    }

private:
    // The game notices within half a second.
    static void Resize(int width, int height) {
        Engine::Graphics::Resize(width, height);
        Test::Frames(7, 0.1);
    }

    // As a phone would show it. This one is made for the window as it is now.
    static void LookWithBanner(const std::string& picture) {
        using namespace Modules::Advertising;
        const auto& ads =
            *Engine::Instantiate(*AdvertisingEditorCanvas::Blueprint().Value()).Get<AdvertisingEditorCanvas>();
        auto* banner = ads.Owner().GetAllBelow<BannerView>(true).front();
        banner->Show(AdvertisingEditorSettings::Instance().customBannerSettings, "banner");
        Test::Frames(2);
        if (const char* folder = std::getenv("TRAZZLE_PICTURES"))
            std::ofstream(Engine::Format("{0}/{1}_banner.png", folder, picture)) << Engine::Graphics::Picture().ToPng();
        for (const std::string& problem : Tidiness::CoveredBelow(BannerView::CoveredFromBelow()))
            ADD_FAILURE() << problem;
        ads.Owner().Destroy();
        Test::Frames(2);
    }

    int looks = 0;
};

#define IN_EVERY_LANGUAGE(test) \
    INSTANTIATE_TEST_SUITE_P(Languages, test, testing::Values("English", "Chinese", "Russian"))
