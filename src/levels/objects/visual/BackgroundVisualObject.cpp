#include "levels/objects/visual/BackgroundVisualObject.h"

#include <cmath>

#include "engine/scene/Template.h"
#include "engine/storage/JsonReader.h"
#include "game/IngameData.h"
#include "game/MazewickDevContentBase.h"
#include "game/Shortcuts.h"
#include "levels/looks/IngameCamera.h"
#include "levels/objects/visual/CommonBackgroundsSettings.h"
#include "levels/order/ColorProfilesSettings.h"
#include "levels/progress/LevelContext.h"

namespace Trazzle {

using Engine::SpriteMode;
using Ua::MazewickDevContentBase;

static const Engine::ComponentClass<BackgroundVisualObject> background("BackgroundVisualObject");
static const Engine::ComponentClass<Objects::Marker> marker("Marker");

namespace {

// For a thing of the sky, which the menu's title and buttons would hide: where it is there, in the world.
class MenuPlace final : public Engine::Component {
public:
    void Settle() {
        const Engine::Node& parent = *Owner().Parent();
        Owner().SetPosition({position.x, position.y, Owner().Position().z});
        Owner().SetLocalScale(Engine::Vector3(1, 1, 1) * (size / parent.WorldScale().y));
    }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(position, size); }

private:
    Engine::Vector2 position;
    float size = 1;
};

const Engine::ComponentClass<MenuPlace> menuPlace("MenuPlace");

}  // namespace

// A window may be much wider than a phone; the picture fits to itself.
constexpr float copiesSideBySide = 3;

static const ColorProfile& Profile() {
    const LevelContext* context = Context();
    return IngameData::Settings().colorProfilesSettings->GetProfile(context ? context->ColorProfileIndex() : 0);
}

void BackgroundVisualObject::SetData(const DataRef& data) {
    LevelObject::SetData(data);
    Owner().SetPosition({});
}

void BackgroundVisualObject::StartGame(GameMode mode, Trazzle::WeaponType weapon, Engine::Node* levelTransform) {
    LevelObject::StartGame(mode, weapon, levelTransform);
    profileBackgroundIndex = Profile().backgroundIndex;
    InitializeSprite(profileBackgroundIndex);
    if (uaData) Show(*uaData);
    listening.To(MazewickDevContentBase::OnShouldResetLevelVisual, this,
                 &BackgroundVisualObject::MazewickDevContent_OnShouldResetLevelVisual);
    listening.To(MazewickDevContentBase::OnSettedPortraitOrientationEnabled, this,
                 &BackgroundVisualObject::RefreshScale);
}

void BackgroundVisualObject::Show(const UaData& look) {
    if (!spriteRenderer) return;
    spriteRenderer->SetMode(look.mode);
    spriteRenderer->SetPicture(look.sprite.Get());
    spriteRenderer->SetTint(look.color);
    spriteRenderer->SetSize(look.size);
    spriteRenderer->Owner().SetLocalPosition({});
    isMirrored = false;
    RefreshScale(IngameCamera::IsPortrait);
    const LevelContext* context = Context();
    // Scenery would be as large as the hero there. The menu's stands far off.
    const bool isSeenFromNearby = context && context->IsSceneMode() && context->SceneMode() != GameMode::MenuScene;
    ShowScenery(isSeenFromNearby ? nullptr : look.scenery.Get());
    if (context && scenery) Travel(*context);
}

// One level after the other plays in the same place.
void BackgroundVisualObject::ShowScenery(const Engine::Node* blueprint) {
    if (std::exchange(shownBlueprint, blueprint) == blueprint) return;
    if (scenery) scenery->Destroy();
    scenery = blueprint ? &Engine::Instantiate(*blueprint, &spriteRenderer->Owner()) : nullptr;
}

void BackgroundVisualObject::InitializeSprite(int backgroundIndex) {
    const CommonBackgroundsSettings& settings = *IngameData::Settings().commonBackgroundsSettings;
    Engine::Sprite* sprite = settings.FindBackgroundSprite(backgroundIndex);
    if (!sprite) return;
    const Engine::Rect bounds = sprite->Bounds();
    Show({SpriteMode::Tiled,
          sprite,
          {},
          {bounds.width * copiesSideBySide, bounds.height},
          settings.FindScenery(backgroundIndex)});
}

// A chapter leads around its landmark: each stage sees it from elsewhere, the last from nearest by and in the evening.
void BackgroundVisualObject::Travel(const LevelContext& context) {
    constexpr float lastLevel = 6, width = 64, growth = 0.3f;
    constexpr float golden = 0.618034f;  // of the width from level to level, so that no two in a row look alike
    const auto level = static_cast<float>(context.LevelLocalIndex());
    const float way = (level - lastLevel + 0.3f * static_cast<float>(context.SublevelIndex())) * golden;
    const float day = std::min(level / lastLevel, 1.0f);
    spriteRenderer->Owner().SetLocalPosition({(way - std::round(way)) * width, 0, 0});
    spriteRenderer->SetTint(Lerp(Engine::Color(), Profile().evening, day * day));
    scenery->SetLocalScale(Engine::Vector3(1, 1, 1) * (1 + growth * day));
    isMirrored = context.LevelLocalIndex() % 2 == 1;
    RefreshScale(IngameCamera::IsPortrait);
    if (context.SceneMode() != GameMode::MenuScene) return;
    for (auto* part : scenery->GetAllBelow<MenuPlace>(true)) part->Settle();
}

void BackgroundVisualObject::ChangeBackgroundColor(Engine::Color color, Engine::Vector2 spriteSize) {
    Show({SpriteMode::Sliced, IngameData::Settings().commonBackgroundsSettings->WhiteSprite(), color, spriteSize, {}});
}

void BackgroundVisualObject::RefreshUaData() {
    if (spriteRenderer)
        uaData = {spriteRenderer->Mode(), spriteRenderer->Picture(), spriteRenderer->Tint(), spriteRenderer->Size(),
                  shownBlueprint};
}

void BackgroundVisualObject::RefreshScale(bool isPortraitOrientation) {
    const float scale = isPortraitOrientation ? 1 : 2;
    if (spriteRenderer) spriteRenderer->Owner().SetLocalScale({isMirrored ? -scale : scale, scale, scale});
}

void BackgroundVisualObject::MazewickDevContent_OnShouldResetLevelVisual() {
    InitializeSprite(profileBackgroundIndex);
    uaData.reset();
}

void BackgroundVisualObject::Fields(Engine::FieldVisitor& visit) {
    LevelObject::Fields(visit);
    FIELDS(spriteRenderer);
}

void Objects::Marker::SetData(const DataRef& data) {
    LevelObject::SetData(data);
    struct {
        MarkerType type = MarkerType::None;
        void Fields(Engine::FieldVisitor& visit) { FIELDS(type); }
    } read;
    Engine::JsonReader::Read(data->additionalInfo, read);
    type = read.type;
}

}  // namespace Trazzle
