#include "BareLevelTest.h"
#include "engine/render/SpriteRenderer.h"
#include "game/GameServices.h"
#include "game/ILevelControllerService.h"
#include "game/IngameData.h"
#include "game/MazewickDevContentBase.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/flow/LevelsManager.h"
#include "levels/objects/base/BossLevelSettings.h"
#include "levels/objects/base/Linker.h"
#include "levels/objects/base/Projectile.h"
#include "levels/objects/hazards/PortalObject.h"
#include "levels/objects/hazards/Spikes.h"
#include "levels/objects/physical/CommonPhysicalObjectsSettings.h"
#include "levels/objects/physical/ConnectionComponents.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/objects/pickups/CoinComponents.h"
#include "levels/objects/pickups/RewardCollectComponent.h"
#include "levels/objects/visual/BackgroundVisualObject.h"
#include "levels/objects/visual/VisualLevelObject.h"
#include "levels/objects/walls/CommonMonolithSettings.h"
#include "levels/objects/walls/LevelObjectMonolith.h"
#include "levels/objects/walls/MonolithUtility.h"
#include "levels/repository/LevelHeader.h"
#include "presentation/input/TouchManager.h"
#include "presentation/sounds/SoundConfig.h"

using namespace Trazzle;
using Engine::Vector2;
using Engine::Vector3;

namespace {

// Objects on a floor at height 0, in a level that has nothing else.
class LevelObjectsTest : public BareLevelTest {
protected:
    static constexpr int background = 3, decal = 4, coin = 6, woodBall = 105;
    using Record = std::shared_ptr<LevelObjectData>;

    void SetUp() override {
        BareLevelTest::SetUp();
        floor = dynamic_cast<LevelObjectMonolith*>(&AddFloor());
    }

    static Record MakeRecord(int index, Vector3 position, std::string info = "") {
        auto record = std::make_shared<LevelObjectData>();
        record->index = index;
        record->position = position;
        record->additionalInfo = std::move(info);
        return record;
    }
    static LevelObject* Add(const Record& record) {
        LevelObject* object = OurLevel().CreateObject(record);
        if (object) OurLevel().StartObject(*object, OurLevel().Owner());
        return object;
    }
    static LevelObject* Add(int index, Vector3 position, std::string info = "") {
        return Add(MakeRecord(index, position, std::move(info)));
    }

    LevelObjectMonolith* floor = nullptr;
};

TEST_F(LevelObjectsTest, AWallStopsThingsAndKnowsItsEdges) {
    const auto crate = Drop(woodBox, {0, 20, 0});
    Play(1.5);
    EXPECT_NEAR(crate->Owner().Position().y, 6, 0.2);
    EXPECT_EQ(floor->MonolithCollider()->Points().size(), 5u);
    // The top runs to the right, a contour's height below the real edge.
    const auto [left, right] = MonolithUtility::GetLeftAndRightNearPoint(*floor, {10, 30});
    EXPECT_LT(left.x, right.x);
    EXPECT_NEAR(left.y, -1.4, 0.01);
}

TEST_F(LevelObjectsTest, AnArrowBreaksWoodAndPushesMetal) {
    const Thing wood = AddThing(woodBox, {-30, 6, 0});
    auto* onTop = Add(metalBox, {-30, 18, 0});
    const Engine::Ref<LevelObject> metal = Add(metalBox, {30, 6, 0});
    int broken = 0;
    wood->OnDestroy.Add([&](PhysicalLevelObject*) { ++broken; });
    Shoot({{-60, 6}, {-20, 6}});
    Shoot({{-10, 8}, {60, 8}});
    Play(1.5);
    EXPECT_EQ(broken, 1);
    EXPECT_FALSE(IsInLevel(wood));
    EXPECT_NEAR(onTop->Owner().Position().y, 6, 0.3) << "it has lost its hold";
    ASSERT_TRUE(IsInLevel(metal.Get()));
    EXPECT_GT(metal->Owner().Position().x, 33);
}

TEST_F(LevelObjectsTest, OnlyOneHardBlowBreaksACrate) {
    const auto low = Drop(woodBox, {-40, 20, 0});
    const auto high = Drop(woodBox, {40, 105, 0});
    Play(3);
    EXPECT_TRUE(IsInLevel(low.Get()));
    EXPECT_FALSE(IsInLevel(high.Get()));
}

TEST_F(LevelObjectsTest, OutsideTheLevelThingsAreTakenAwayQuietly) {
    const auto ball = Drop(woodBall, {150, 0, 0});
    bool wasOutOfZone = false;
    ball->OnPreDestroy.Add([&](PhysicalLevelObject* object) { wasOutOfZone = object->IsOutOfZone(); });
    Play(0.2);
    EXPECT_TRUE(wasOutOfZone);
    EXPECT_FALSE(IsInLevel(ball.Get()));
}

TEST_F(LevelObjectsTest, OneJointPointLetsItSwingAndTwoHoldItStill) {
    const Record swinging = MakeRecord(woodBox, {-30, 50, 0});
    swinging->jointsPoints = {{5, 5, 0}};
    const Record still = MakeRecord(woodBox, {30, 50, 0});
    still->jointsPoints = {{5, 5, 0}, {-5, 5, 0}};
    LevelObject* a = Add(swinging);
    LevelObject* b = Add(still);
    a->Rigidbody2D()->SetVelocity({1, 0});
    Play(0.5);
    EXPECT_NEAR((a->Owner().Position().XY() - Vector2(-25, 55)).Length(), std::sqrt(50.0f), 0.3);
    EXPECT_GT(std::abs(a->Rigidbody2D()->Rotation()), 5);
    EXPECT_EQ(b->Owner().Position(), Vector3(30, 50, 0));
    EXPECT_EQ(b->Owner().ChildCount(), 2u) << "a bolt at each point";
    b->ReturnToInitialState();
    Frames(1);
    EXPECT_EQ(b->Owner().ChildCount(), 2u);
}

TEST_F(LevelObjectsTest, GlueHoldsUntilAProjectileTouches) {
    LevelData data;
    constexpr int nothing = -1;
    data.levelObjectsData = {MakeRecord(nothing, {}), MakeRecord(metalBox, {0, 60, 0}),
                             MakeRecord(woodBox, {12, 60, 0}), MakeRecord(woodBox, {60, 60, 0})};
    data.levelObjectsData[1]->jointsPoints = {{5, 5, 0}, {-5, 5, 0}};
    data.linkerData.links = {{2, {1, 3}}, {1, {7}}, {1, {0}}};  // the last two name nothing and are left out
    LevelObject* held = nullptr;
    Linker::LevelObjects objects;
    for (const Record& record : data.levelObjectsData) {
        if (LevelObject* object = OurLevel().CreateObject(record)) objects.push_back(object);
    }
    held = objects[1];
    Linker::ClearSavedLinks();
    Linker::SetLinks(objects, data);
    for (LevelObject* object : objects) OurLevel().StartObject(*object, OurLevel().Owner());
    held->Rigidbody2D()->SetVelocity({0, -1});
    Play(0.5);
    EXPECT_NEAR(held->Owner().Position().y, 60, 1);

    // Made anew, and in another order, they are linked again by their records, as the link has them.
    std::vector<const LevelObject*> linked;
    held->OnLinksSet.Add([&](const Linker::LevelObjects& others) { linked.assign(others.begin(), others.end()); });
    std::ranges::reverse(objects);
    Linker::SetLinks(objects, data);
    EXPECT_EQ(linked, (std::vector<const LevelObject*>{objects[2], objects[0]}));
    Linker::ClearSavedLinks();
}

TEST_F(LevelObjectsTest, SpikesBreakWithTheirCarrierAndStopItsSuccessor) {
    Engine::Node& node = Engine::Node::Create("spikes");
    node.SetPosition({0, 20, 0});
    auto& body = node.Add<Engine::Rigidbody>();
    body.SetType(Engine::BodyType::Kinematic);
    auto& collider = node.Add<Engine::BoxCollider>();
    collider.SetSize({10, 10});
    auto& spikes = node.Add<Spikes>();
    int broken = 0;
    spikes.OnDestroy.Add([&](PhysicalLevelObject*) { ++broken; });
    const auto connection =
        std::make_shared<ConnectedObjectComponent>(std::vector{Engine::Ref<Engine::Collider>(&collider)});
    connection->Initialize(nullptr, &body, &spikes);
    connection->Enable();

    const auto carrier = Drop(woodBox, {0, 50, 0});
    carrier->Rigidbody2D()->SetType(Engine::BodyType::Kinematic);
    spikes.OnShouldConnectObject.Raise(carrier.Get());
    carrier->DestroyObject();
    EXPECT_EQ(broken, 1);
    connection->StopListening();
    connection->Disable();
    const auto next = Drop(woodBox, {0, 45, 0});
    Play(1.5);
    EXPECT_NEAR(next->Owner().Position().y, 31, 0.5) << "it rests on them";
}

TEST_F(LevelObjectsTest, ACoinIsCollectedOnceAndNotByThings) {
    auto* object =
        dynamic_cast<CurrencyLevelObject*>(Add(coin, {0, 40, 0}, R"({"CurrencyType": 2, "CurrencyCount": 5})"));
    const Engine::Ref<CurrencyLevelObject> gem(object);
    std::vector<float> collected;
    CoinCollectComponent::OnShouldCollectCoin.Add(
        [&](CurrencyLevelObject* one, ICoinCollector*) { collected.push_back(one->CurrencyCount()); });
    EXPECT_EQ(gem->CurrencyType(), CurrencyType::Premium);
    Drop(woodBox, {0, 60, 0});
    Play(1);
    EXPECT_TRUE(collected.empty());
    Shoot({{-50, 40}, {50, 40}});
    Shoot({{50, 41}, {-50, 41}});
    Play(1);
    EXPECT_EQ(collected, std::vector{5.0f});
    EXPECT_FALSE(IsInLevel(gem.Get()));
}

TEST_F(LevelObjectsTest, AProjectileTakesTheRewardOnce) {
    const Record record = MakeRecord(metalBox, {0, 40, 0});
    record->bonusData.currencyType = CurrencyType::Premium;
    record->bonusData.currencyAmount = 3;
    auto* object = dynamic_cast<PhysicalLevelObject*>(Add(record));
    const auto reward = std::make_shared<RewardCollectComponent>();
    reward->Initialize(object->Get<CollisionNotifier>(), object->Rigidbody2D(), object);
    reward->Enable();
    const PlayerCurrencyData& purse = Currencies();
    const float before = purse.GetEarnedCurrency(CurrencyType::Premium);
    std::vector<float> dropped;
    RewardCollectComponent::OnRewardDropped.Add(
        [&](PhysicalLevelObject*, CurrencyType, float amount) { dropped.push_back(amount); });
    Shoot({{-50, 40}, {50, 40}});
    Shoot({{50, 42}, {-50, 42}});
    Play(1);
    EXPECT_EQ(dropped, std::vector{3.0f});
    EXPECT_EQ(purse.GetEarnedCurrency(CurrencyType::Premium), before + 3);
    reward->StopListening();
    reward->Disable();
    EXPECT_FALSE(object->MainCollider2D()->IsTrigger());
}

TEST_F(LevelObjectsTest, APortalTakesWhatMovesIntoItAndThenLeavesItAlone) {
    auto* crate = dynamic_cast<PhysicalLevelObject*>(Add(woodBox, {-40, 40, 0}));
    auto& entrance = Engine::Node::Create("entrance").Add<PortalObject>();  // its face looks up
    auto& exit = Engine::Node::Create("exit").Add<PortalObject>();
    exit.Owner().SetPosition({40, 60, 0});
    exit.Owner().SetEuler({0, 0, 90});  // to the left
    crate->Rigidbody2D()->SetVelocity({0, 30});
    Frames(3);
    EXPECT_FALSE(crate->TryTeleport(entrance, exit)) << "it comes out";
    crate->Rigidbody2D()->SetVelocity({0, -60});
    Frames(3);
    EXPECT_TRUE(crate->TryTeleport(entrance, exit));
    EXPECT_LT(crate->Rigidbody2D()->Velocity().x, -40);
    EXPECT_NEAR(crate->Rigidbody2D()->Velocity().y, 0, 1);
    EXPECT_NEAR(crate->Owner().Position().x, 31, 0.5);
    EXPECT_FALSE(crate->AllowToTeleport());
    Play(0.5);
    EXPECT_TRUE(crate->AllowToTeleport());
}

TEST_F(LevelObjectsTest, TheLastVolumeBelowTheImpulseCounts) {
    const CommonPhysicalObjectsSettings& settings = *IngameData::Settings().physicalObject;
    PhysicalLevelObjectData kind;
    kind.type = PhysicalLevelObjectType::Wood;
    EXPECT_EQ(settings.GetImpulsSoundVolume(800, kind), 0.3f);
    EXPECT_EQ(settings.GetImpulsSoundVolume(801, kind), 0.6f);
    EXPECT_EQ(settings.GetImpulsSoundVolume(5000, kind), 1);
    kind.type = PhysicalLevelObjectType::Bonus;
    EXPECT_EQ(settings.GetImpulsSoundVolume(5000, kind), 1);
}

TEST_F(LevelObjectsTest, EachMaterialLandsWithItsOwnSound) {
    using Material = PhysicalLevelObjectType;
    using enum PhysicalLevelObjectShapeType;
    const CommonPhysicalObjectsSettings& settings = *IngameData::Settings().physicalObject;
    constexpr struct {
        Material material;
        PhysicalLevelObjectShapeType shape;
        const char* sound;
    } cases[] = {{Material::Wood, Box, "hit_wood"},      {Material::Wood, Sphere, "hit_wood"},
                 {Material::Metal, Plank, "hit_steel"},  {Material::Metal, Barrel, "hit_steel"},
                 {Material::Metal, Sphere, "hit_steel"}, {Material::Monolit, Box, "hit_stone"},
                 {Material::Dynamite, Box, "hit_wood"},  {Material::Dynamite, Sphere, "hit_steel"}};
    for (const auto& [material, shape, sound] : cases) {
        PhysicalLevelObjectData kind;
        kind.type = material;
        kind.shapeType = shape;
        const auto* config = Engine::Assets::Load<Modules::Sound::SoundConfig>("templates/sounds/ingame/" +
                                                                               settings.GetImpulsSoundKey(kind));
        EXPECT_TRUE(config && config->Clip()->Name().starts_with(sound))
            << Engine::NameOf(material) << ' ' << Engine::NameOf(shape);
    }
}

TEST_F(LevelObjectsTest, InABossLevelObjectsComeFromAboveAndFallAway) {
    const Engine::Ref<LevelObject> crate = Add(woodBox, {0, 6, 0});
    StageLevelObjectData stage;
    stage.position = {20, 6, 0};
    crate->PrepareForAppear(stage);
    EXPECT_TRUE(crate->IsPrepareForCome());
    EXPECT_GT(crate->Owner().Position().y, 100);
    Play(0.5);
    EXPECT_GT(crate->Owner().Position().y, 100) << "it waits";
    crate->ComeObject(stage, false);
    ASSERT_TRUE(WaitFor([&] { return !crate->IsPrepareForCome(); }, 8));
    EXPECT_EQ(crate->Owner().Position(), stage.position);
    crate->FinishStageChange(0);
    crate->FreeFallObject(true);
    Play(1);
    EXPECT_LT(crate->Owner().Position().y, 5) << "through the floor";
}

TEST_F(LevelObjectsTest, ABossLevelGoesFromStageToStageAndBackToTheLast) {
    const auto settings = std::make_shared<BossLevelSettings>();
    settings->delayBetweenStages = 0.5f;
    settings->objectFreeFallGravityScale = 10;
    const_cast<IngameData::SettingsGroup&>(IngameData::Settings()).bossLevelSettings = settings.get();
    LevelHeader header;
    header.stagesCount = 2;
    LevelData data;
    const auto add = [&](float x, int createdStage, bool falls) {
        const Record record = MakeRecord(woodBox, {x, 6, 0});
        record->createdStageIndex = createdStage;
        record->stageData.resize(2);
        for (StageLevelObjectData& stage : record->stageData) stage.position = record->position;
        record->stageData[1].isFreeFall = falls;
        data.levelObjectsData.push_back(record);
        Add(record);
    };
    add(-30, 0, false);
    add(0, 0, true);
    add(30, 1, false);
    const auto find = [&](size_t place) -> LevelObject* {
        for (const auto& object : OurLevel().LevelObjects()) {
            if (object->EqualData(data.levelObjectsData[place].get())) return object.Get();
        }
        return nullptr;
    };
    LevelStageController& stages = GameServices::Instance()->LevelControllerService().Stage();
    stages.SetupLevelHeader(header);
    stages.SetupLevelObjects(OurLevel().LevelObjects());
    stages.SetupLevelData(data);
    stages.ApplyStage(0);
    Play(0.3);
    EXPECT_EQ(OurLevel().CurrentState(), LevelState::Playing);
    EXPECT_FALSE(TouchManager::Instance()->IsEnabled());
    EXPECT_GT(find(2)->Owner().Position().y, 100) << "its stage is yet to come";
    Play(0.5);
    EXPECT_TRUE(TouchManager::Instance()->IsEnabled());

    stages.ApplyStage(1);
    EXPECT_EQ(OurLevel().CurrentState(), LevelState::StageChanging);
    Play(4);
    EXPECT_EQ(OurLevel().CurrentState(), LevelState::Playing);
    EXPECT_NEAR(find(2)->Owner().Position().y, 6, 0.3);
    EXPECT_FALSE(find(1)) << "it has left the level through the floor";

    dynamic_cast<PhysicalLevelObject*>(find(0))->DestroyObject();
    EXPECT_FALSE(find(0));
    stages.ReturnToStage(1);
    ASSERT_TRUE(find(0)) << "made anew";
    EXPECT_FALSE(find(1));
    Play(1);
    EXPECT_NEAR(find(0)->Owner().Position().y, 6, 0.3);
    EXPECT_NEAR(find(2)->Owner().Position().y, 6, 0.3);
}

TEST_F(LevelObjectsTest, TheDeveloperMenuChangesTheLookUntilItIsReset) {
    using Ua::MazewickDevContentBase;
    const auto* onGround = Add(decal, {})->Get<Engine::SpriteRenderer>();
    const auto* other = Add(decal, {}, R"({"spriteIndex": 2, "sortingOrder": 7})")->Get<Engine::SpriteRenderer>();
    EXPECT_FALSE(onGround->IsEnabled() || other->IsEnabled());
    EXPECT_EQ(other->SortingOrder(), 7);
    VisualLevelObject::ShouldShowMonolithDecalsUa = true;
    MazewickDevContentBase::OnDecalsShowChanged.Raise();
    EXPECT_TRUE(onGround->IsEnabled());
    EXPECT_FALSE(other->IsEnabled());

    auto* sky = dynamic_cast<BackgroundVisualObject*>(Add(background, {50, 50, 0}));
    auto& picture = *sky->Owner().GetBelow<Engine::SpriteRenderer>();
    const Engine::Sprite* usual = picture.Picture();
    EXPECT_EQ(sky->Owner().Position(), Vector3());
    sky->ChangeBackgroundColor(Engine::Color::Hex(0x123456), {500, 500});
    sky->RefreshUaData();
    OurLevel().StartObject(*sky, OurLevel().Owner());
    EXPECT_EQ(picture.Tint(), Engine::Color::Hex(0x123456)) << "it stays for the next level";
    const auto next = [] { return Add(background, {})->Owner().GetBelow<Engine::SpriteRenderer>(); };
    EXPECT_EQ(next()->Tint(), Engine::Color::Hex(0x123456)) << "also when that takes another one from the pool";
    sky->InitializeSprite(3);
    sky->RefreshUaData();
    EXPECT_EQ(next()->Picture(), picture.Picture());
    EXPECT_EQ(next()->Owner().ChildCount(), 1u) << "with its scenery";

    const Engine::Color walls = floor->FillSharedMaterial()->GetColor("_Color");
    floor->RepaintFillTexture({1, 0, 0, 1}, MonolithFillType::Squares);
    LevelObjectMonolith::UseColoredFillTexture = true;
    MazewickDevContentBase::OnShouldResetLevelVisual.Raise();
    EXPECT_EQ(picture.Picture(), usual);
    EXPECT_EQ(picture.Tint(), Engine::Color());
    EXPECT_FALSE(LevelObjectMonolith::UseColoredFillTexture);
    EXPECT_EQ(floor->FillSharedMaterial()->GetColor("_Color"), walls);
}

}  // namespace
