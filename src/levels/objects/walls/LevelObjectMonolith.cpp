/*
 * Turns the stored outline of a wall into its collider, drawn shape and corner graphics, and
 * paints it in the colours of the level. SetData keeps the points, but nothing is built from them
 * until StartGame picks the colours and renders. The developer menu's static switches are shared
 * by all walls and override those choices until the reset event. FinishGame stops listening and
 * destroys the corners that the last render left in cornerObjects.
 */
#include "levels/objects/walls/LevelObjectMonolith.h"

#include "game/IngameData.h"
#include "game/MazewickDevContentBase.h"
#include "game/Shortcuts.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "levels/objects/walls/CornerGraphic.h"
#include "levels/objects/walls/MonolithUtility.h"
#include "levels/progress/LevelContext.h"

namespace Trazzle {

using Ua::MazewickDevContentBase;

static const Engine::ComponentClass<LevelObjectMonolith> monolith("LevelObjectMonolith");

void LevelObjectMonolith::SetData(const DataRef& data) {
    LevelObject::SetData(data);
    serializableData = data->Info<SerializableData>();
    if (!shapeController) return;
    shapeController->Outline().SetOpen(serializableData.isOpedEnded);
    // The old outline goes at once; RenderMonolith fills it again from the new points.
    shapeController->Outline().Clear();
}

void LevelObjectMonolith::StartGame(GameMode mode, Trazzle::WeaponType weapon, Engine::Node* levelTransform) {
    LevelObject::StartGame(mode, weapon, levelTransform);
    // A weapon chosen in the developer menu wins over the one passed in.
    currentWeaponType = UaWeaponTypeMonolith != Trazzle::WeaponType::None ? UaWeaponTypeMonolith : weapon;
    const ColorProfile& colors = LevelColors();
    // The profile has to be in place before the repaints below, which write their texture and
    // sprite into it.
    if (shapeController)
        shapeController->SetProfile(IngameData::Settings().monolith->CreateSpriteShape(colors.monolithTurf.Get()));
    RenderMonolith();
    SubscribeOnUaEvents();
    if (!UseColoredFillTexture) RepaintFillTexture(colors.monolithFillColor, colors.monolithFillType);
    if (!UseColoredEdgeTexture) RepaintEdgeTexture(colors.monolithEdgeColor);
}

void LevelObjectMonolith::FinishGame() {
    UnsubscribeFromUaEvents();
    // The list is emptied before the corners are destroyed, so finishing twice destroys none of
    // them twice.
    for (const auto& corner : std::exchange(cornerObjects, {})) {
        if (corner) Content::Management().DestroyCorner(corner.Get());
    }
    LevelObject::FinishGame();
}

void LevelObjectMonolith::StartMoving() {
    if (CanMove() && Rigidbody2D()) Rigidbody2D()->SetConstraints(Engine::BodyConstraints::FreezeRotation);
    LevelObject::StartMoving();
}

const ColorProfile& LevelObjectMonolith::LevelColors() const {
    const LevelContext* context = Context();
    return IngameData::Settings().colorProfilesSettings->GetProfile(context ? context->ColorProfileIndex() : 0);
}

void LevelObjectMonolith::RenderMonolith() {
    if (!shapeController) return;
    // The last argument closes the collider back to the first point, even where isOpedEnded leaves
    // the drawn edge open.
    MonolithRenderUtility::RenderMonolith(serializableData.monolithPointsData, cornerObjects, monolithCollider.Get(),
                                          shapeController->Outline(), Owner(), currentWeaponType, true);
}

void LevelObjectMonolith::RepaintFillTexture(Engine::Color fillColor, MonolithFillType fillType) {
    if (!shapeController) return;
    shapeController->Profile().fill = IngameData::Settings().monolith->GetFillTexture(fillType);
    if (FillSharedMaterial()) FillSharedMaterial()->SetColor("_Color", fillColor);
    shapeController->Refresh();
}

void LevelObjectMonolith::RepaintEdgeTexture(Engine::Color edgeColor) {
    if (!shapeController) return;
    std::vector<Engine::ShapeEdge>& edges = shapeController->Profile().edges;
    // MonolithUtility shifts the drawn outline by the height of this same sprite, so the two
    // belong together.
    if (!edges.empty()) edges.front().sprite = IngameData::Settings().monolith->GetMonolithConturSprite();
    if (EdgeSharedMaterial()) EdgeSharedMaterial()->SetColor("_Color", edgeColor);
    shapeController->Refresh();
}

void LevelObjectMonolith::SubscribeOnUaEvents() {
    listening.To(MazewickDevContentBase::OnShouldResetLevelVisual, this,
                 &LevelObjectMonolith::MazewickDevContent_OnShouldResetLevelVisual);
}

void LevelObjectMonolith::UnsubscribeFromUaEvents() {
    listening.NoMoreTo(MazewickDevContentBase::OnShouldResetLevelVisual);
}

void LevelObjectMonolith::MazewickDevContent_OnShouldResetLevelVisual() {
    // The switches are static: the first wall to hear the event clears them for all, but each wall
    // still has to redraw itself.
    UaWeaponTypeMonolith = Trazzle::WeaponType::None;
    currentWeaponType = WeaponType();
    UseColoredFillTexture = false;
    UseColoredEdgeTexture = false;
    RenderMonolith();
    const ColorProfile& colors = LevelColors();
    RepaintFillTexture(colors.monolithFillColor, colors.monolithFillType);
    RepaintEdgeTexture(colors.monolithEdgeColor);
}

void PointData::Fields(Engine::FieldVisitor& visit) { FIELDS(pointIndex, pointPosition, shapeTangentMode); }

void LevelObjectMonolith::SerializableData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(monolithPointsData, isOpedEnded);
    if (!visit.IsReading()) return;
    std::vector<Engine::Vector2> outline;
    FIELDS(outline);
    // The short form has bare positions, so the place in the list becomes the index: [[-230, -55],
    // [0, 10]] gives indices 0 and 1. GetUniquePoints later drops any whose index
    // monolithPointsData already held.
    for (size_t i = 0; i < outline.size(); ++i) monolithPointsData.push_back({static_cast<int>(i), outline[i]});
}

void LevelObjectMonolith::Fields(Engine::FieldVisitor& visit) {
    LevelObject::Fields(visit);
    FIELDS(shapeController, monolithCollider);
}

}  // namespace Trazzle
