#include <fstream>

#include "LevelPlayTest.h"
#include "engine/render/Graphics.h"
#include "engine/render/Window.h"
#include "engine/text/TextRenderer.h"
#include "engine/ui/Canvas.h"
#include "game/ILevelControllerService.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/flow/LevelCurrencyAnnouncersController.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/base/PerfectsManager.h"
#include "levels/progress/Announcer.h"
#include "levels/targets/bosses/RocketLaunchComponents.h"
#include "screens/tutorials/CaptionPlace.h"

using namespace Trazzle;

namespace {

class CaptionsTest : public LevelPlayTest {
protected:
    CaptionsTest() : LevelPlayTest(1) {}

    static std::vector<LevelTarget*> Figures() {
        std::vector<LevelTarget*> figures;
        for (const auto& object : Level().LevelObjects()) {
            auto* figure = dynamic_cast<LevelTarget*>(object.Get());
            if (figure && figure->Owner().IsActive()) figures.push_back(figure);
        }
        return figures;
    }
    // From the belt to the top of the head.
    static Engine::Rect UpperBody(const LevelTarget& figure) {
        const Engine::Vector2 feet = figure.Owner().Position().XY();
        return {feet.x - 6, feet.y + 10, 12, 20};
    }
    // What the level shows there.
    static Engine::Rect InLevel(const Engine::Node& shown, float scale) {
        const Engine::Canvas* canvas = Engine::Canvas::Of(shown);
        const Engine::Camera* camera = IngameCamera::Instance()->Camera();
        const Engine::Rect area = Engine::RectTransform::Of(shown).LocalRect();
        const auto corner = [&](Engine::Vector2 local) {
            return camera->ScreenToWorld(canvas->WorldToScreen(shown.ToWorld({local.x * scale, local.y * scale, 0})))
                .XY();
        };
        return Engine::Rect::FromMinMax(corner(area.Min()), corner(area.Max()));
    }
    static Engine::Node* Find(const std::string& caption) {
        for (const auto* canvas : Engine::Canvas::All()) {
            if (Engine::Node* found = canvas->Owner().Find("Announcers/" + caption)) return found;
        }
        return nullptr;
    }
    static void SavePicture(const std::string& name) {
        if (const char* folder = std::getenv("TRAZZLE_PICTURES"))
            std::ofstream(Engine::Format("{0}/{1}.png", folder, name)) << Engine::Graphics::Picture().ToPng();
    }
    template <class F>
    static void ForEachLevel(F look) {
        for (int i = 0; i < LevelsContainer::GetEnabledLevelsCount(GameMode::Draw); ++i) {
            const LevelHeader& header = *LevelsContainer::GetHeader(GameMode::Draw, i);
            if (header.levelType == LevelType::Bonus) continue;
            LoadLevel(std::string_view(header.Title()));
            SCOPED_TRACE(header.Title());
            look(header.Title());
        }
    }
};

// In the usual window, a tall phone and a tablet.
class RibbonTest : public CaptionsTest, public testing::WithParamInterface<int> {};
INSTANTIATE_TEST_SUITE_P(Widths, RibbonTest, testing::Values(540, 411, 720));

// The ribbon with which levels of hostages begin is as large as any.
TEST_P(RibbonTest, CoversNobody) {
    Engine::Window::Resize(GetParam(), 960);
    Frames(2);
    Engine::Node* ribbon = Find("HostageLevel");
    ASSERT_TRUE(ribbon);
    constexpr float scale = 0.75f;
    ribbon->SetActive(true);
    ribbon->SetLocalScale({scale, scale, 1});
    ForEachLevel([&](const std::string& title) {
        Ui::CaptionPlace::Settle(*ribbon, scale);
        Frames(1);
        SavePicture(Engine::Format("ribbon_{0}_{1}", GetParam(), title));
        for (const LevelTarget* figure : Figures())
            EXPECT_FALSE(InLevel(*ribbon, 1).Overlaps(UpperBody(*figure))) << figure->Name();
    });
}

// A lesson in a level of hostages, for one.
TEST_F(CaptionsTest, StandBesideEachOther) {
    Engine::Node* first = Find("HostageLevel");
    Engine::Node* second = Find("OutOfInk");
    ASSERT_TRUE(first && second);
    for (Engine::Node* caption : {first, second}) {
        caption->SetActive(true);
        Ui::CaptionPlace::Settle(*caption);
    }
    EXPECT_FALSE(InLevel(*first, 1).Overlaps(InLevel(*second, 1)));
    first->SetActive(false);
    const float height = first->Position().y;
    Ui::CaptionPlace::Settle(*second);
    EXPECT_NEAR(second->Position().y, height, 1) << "the best place is free again";

    // What stays longer comes later, and has the better place.
    const Engine::Node& hint =
        Engine::Instantiate(*Engine::Assets::Load<Engine::Node>("screens/waiting_guide"), second->Parent());
    EXPECT_FALSE(InLevel(hint, 1).Overlaps(InLevel(*second, 1)));
    EXPECT_GT(hint.Position().y, second->Position().y);
}

TEST_F(CaptionsTest, FindTheirPlaceAnewInAnotherWindow) {
    Engine::Node* caption = Find("HostageLevel");
    ASSERT_TRUE(caption);
    caption->SetActive(true);
    int moved = 0;
    for (const char* title : {"draw_004", "draw_020", "draw_021"}) {
        LoadLevel(std::string_view(title));
        Engine::Window::Resize(540, 960);
        Play(0.7);
        Ui::CaptionPlace::Settle(*caption);
        const float before = caption->LocalPosition().y;
        Engine::Window::Resize(411, 960);
        Play(0.7);
        const float after = caption->LocalPosition().y;
        Ui::CaptionPlace::Settle(*caption);
        EXPECT_EQ(caption->LocalPosition().y, after) << title;
        moved += after != before;
    }
    EXPECT_GT(moved, 0);
}

// Such as the one that tells how a lost fight goes on.
TEST_F(CaptionsTest, CoverNoMarkOfARocket) {
    const auto marks = [] { return Engine::Scene::FindAll<RocketMark>(); };
    size_t count = 0;
    for (const Fight& fight : Attempts::All().fights) {
        for (int stage = 0; stage < 3; ++stage) {
            LoadOrderedLevel(fight.level);
            if (stage > 0) Controllers().Stage().ApplyStage(stage);
            WaitFor([&marks] { return !marks().empty(); }, 8);
            Play(1);
            Engine::Node* ribbon = Find("HostageLevel");
            ASSERT_TRUE(ribbon);
            ribbon->SetActive(true);
            Ui::CaptionPlace::Settle(*ribbon);
            for (const RocketMark* mark : marks())
                EXPECT_FALSE(InLevel(*ribbon, 1).Contains(mark->Owner().Position().XY()))
                    << fight.level << " " << stage;
            count += marks().size();
        }
    }
    EXPECT_GT(count, 40);
}

TEST_F(CaptionsTest, MedalsCoverNobody) {
    ForEachLevel([](const std::string& title) {
        if (LevelsContainer::GetHeader(GameMode::Draw, title)->levelType == LevelType::Boss)
            Play(3);  // until he is there
        for (LevelTarget* figure : Figures()) {
            if (LevelTargetTypeExtension::IsEnemy(figure->Type()))
                PerfectsManager::OnPerfectReceived.Raise(PerfectType::Headshot, figure->Owner().Position(), figure);
        }
        Play(0.4);
        SavePicture("medal_" + title);
        for (const auto* medal : Engine::Scene::FindAll<Levels::Announcer>()) {
            const Engine::Vector2 place = medal->Owner().Position().XY();
            const Engine::Rect area(place.x - 7, place.y - 7, 14, 14);
            for (const LevelTarget* figure : Figures())
                EXPECT_FALSE(area.Overlaps(UpperBody(*figure))) << figure->Name();
        }
    });
}

// Also the second time, when the text has faded in its first life.
TEST_F(CaptionsTest, APriceIsSeenAtOnce) {
    LevelCurrencyAnnouncersController prices;
    for (int i = 0; i < 2; ++i) {
        prices.PlayAnnouncer({0, 40, 0}, 5);
        Frames(2);
        const auto texts = Engine::Scene::FindAll<Engine::TextRenderer>();
        EXPECT_TRUE(std::ranges::any_of(texts, [](const auto* text) {
            return text->Text() == "+5" && text->Tint().a == 1 && text->Owner().LocalScale().x > 0.4f;
        })) << i;
        Play(2);
        prices.DestroyAnnouncers();
    }
}

}  // namespace
