#include "levels/objects/physical/PhysicalObjectHighlight.h"

#include "core/store/CustomDebug.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/progress/LevelContext.h"

namespace Trazzle {

void PhysicalObjectHighlightComponent::StartHighlighting() {
    if (outlineSpriteRenderer) {
        Modules::General::CustomDebug::Log("Attempt to start highlighting without finish");
        FinishHighlighting();
    }
    const Engine::SpriteRenderer& shown = *Renderer();
    Engine::Node& node = Engine::Node::Create("OutlineSpriteRenderer", &sourceLevelObject->Owner());
    auto& outline = node.Add<Engine::SpriteRenderer>();
    outlineSpriteRenderer = &outline;
    outline.SetSortingLayer(shown.SortingLayer());
    outline.SetSortingOrder(shown.SortingOrder() + 2);
    outline.SetPicture(shown.Picture());
    outline.SetSharedMaterial(OutlineMaterial());
    outline.OwnMaterial().SetFloat(ShaderProperties::OutlineWidth, OutlineWidth());
    outline.OwnMaterial().SetColor(ShaderProperties::OutlineColor, OutlineColor());
    const auto grow = [this](float threshold) {
        if (outlineSpriteRenderer)
            outlineSpriteRenderer->OwnMaterial().SetFloat(ShaderProperties::ThresholdEnd, threshold);
    };
    OutlineThresholdAnimation().Play({this, grow}, this);
}

void PhysicalObjectHighlightComponent::FinishHighlighting() {
    Engine::Tweens::Kill(this);
    if (outlineSpriteRenderer) outlineSpriteRenderer->Owner().Destroy();
    outlineSpriteRenderer = nullptr;
}

void PhysicalObjectBonusLevelHighlightComponent::Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body,
                                                            PhysicalLevelObject* sourceObject) {
    PhysicalObjectHighlightComponent::Initialize(notifier, body, sourceObject);
    const LevelContext* context = Context();
    const PhysicalLevelObjectData* kind = sourceObject->PhysicalData();
    isComponentEnabled = context && context->IsBonusLevel() && kind && kind->type == PhysicalLevelObjectType::Bonus;
    settings = IngameData::Settings().bonusLevelSettings;
}

void PhysicalObjectBonusLevelHighlightComponent::Enable() {
    if (!isComponentEnabled) return;
    listening.To(BonusLevelBehaviourComponent::OnStateChanged, this,
                 &PhysicalObjectBonusLevelHighlightComponent::BonusLevelBehaviourComponent_OnStateChanged);
}

Engine::SpriteRenderer* PhysicalObjectBonusLevelHighlightComponent::Renderer() const {
    return sourceLevelObject->SpriteRenderer();
}

float PhysicalObjectBonusLevelHighlightComponent::OutlineWidth() const {
    return settings->FindOutlideWidth(*sourceLevelObject->PhysicalData(),
                                      sourceLevelObject->CurrentData()->bonusData.currencyType);
}

void PhysicalObjectBonusLevelHighlightComponent::BonusLevelBehaviourComponent_OnStateChanged(
    PhysicalLevelObject* object, BonusLevelObjectState state) {
    using enum BonusLevelObjectState;
    if (object != sourceLevelObject) return;
    if (state == Stopped) StartHighlighting();
    if (state == Thrown || state == Unstopped) FinishHighlighting();
}

}  // namespace Trazzle
