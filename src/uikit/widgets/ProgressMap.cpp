#include "uikit/widgets/ProgressMap.h"

#include <algorithm>

#include "core/ioc/Services.h"
#include "core/store/StatisticsManager.h"
#include "engine/scene/Template.h"
#include "engine/ui/CanvasGroup.h"

namespace Modules::UiKit::ProgressMap {

using Engine::Tweens;

static const Engine::ComponentClass<ProgressMapItem> item("ProgressMapItem");
static const Engine::ComponentClass<ProgressMap> map("ProgressMap");
static const Engine::SettingsClass<ProgressMapDataDelegate> settings("ProgressMapDataDelegate");

void ProgressMapItem::Initialize(Engine::Sprite* icon, float delay) {
    if (iconImage) iconImage->SetPicture(icon);
    auto& group = Owner().GetOrAdd<Engine::CanvasGroup>();
    const Engine::Vector3 scale = Owner().LocalScale();
    Owner().SetLocalScale({scale.x, 0.8f, scale.z});
    group.SetAlpha(0);
    Tweens::Sequence()
        .Id(&Owner())
        .Unscaled()
        .Wait(delay)
        .Append(Tweens::ScaleY(Owner(), 1.2f, 0.05f))
        .Join(Tweens::Fade(group, 1, 0.05f))
        .Append(Tweens::ScaleY(Owner(), 1, 0.025f));
}

int ProgressMapDataDelegate::CurrentLevelIndex() const {
    const auto statistics = General::Services::StatisticsManager();
    return statistics ? statistics->CurrentLevelNumber() - 1 : 0;
}

int ProgressMapDataDelegate::GetKindByLevelIndex(int levelIndex) const {
    return levelKindsLoop.empty() ? 0 : levelKindsLoop[static_cast<size_t>(levelIndex) % levelKindsLoop.size()];
}

const ProgressMapData* ProgressMapDataDelegate::GetMapDataByKind(int kind) const {
    return kind >= 0 && static_cast<size_t>(kind) < levelKindsData.size() ? &levelKindsData[static_cast<size_t>(kind)]
                                                                          : nullptr;
}

void ProgressMap::Fields(Engine::FieldVisitor& visit) {
    FIELDS(background, container, visibleItemsCount, itemAppearDelay, dataDelegateAsset, isAutoplayOn);
}

const IProgressMapDelegate* ProgressMap::Delegate() const {
    return dataDelegateAsset ? dataDelegateAsset.Get() : dataDelegate.get();
}

void ProgressMap::OnStart() {
    if (isAutoplayOn && Delegate()) Play();
}

void ProgressMap::Play() {
    Tweens::Complete(&Owner());
    for (ProgressMapItem* old : container->GetAllBelow<ProgressMapItem>(true)) old->Owner().Destroy();
    Engine::Node& strip = background->Owner();
    const Engine::Color colour = background->Tint();
    strip.SetLocalScale({2, 2, 1});
    background->SetTint(colour.WithAlpha(0));
    Tweens::Sequence()
        .Id(&Owner())
        .Unscaled()
        .Append(Tweens::Scale(strip, 1, 0.156f))
        .Join(Tweens::Tint(*background, colour, 0.156f))
        .Append(Tweens::Scale(strip, 0.9f, 0.052f))
        .Append(Tweens::Scale(strip, 1, 0.13f))
        .OnComplete(this, &ProgressMap::OnAnimationComplete);
}

void ProgressMap::OnAnimationComplete() {
    const IProgressMapDelegate* source = Delegate();
    if (!source || visibleItemsCount < 1) return;
    const int current = source->CurrentLevelIndex();
    const int first = std::max(current - current % visibleItemsCount, source->StartLevelIndex());
    for (int i = 0; i < visibleItemsCount; ++i) AddItem(*source, first + i, itemAppearDelay * static_cast<float>(i));
}

void ProgressMap::AddItem(const IProgressMapDelegate& source, int levelIndex, float delay) {
    const ProgressMapData* data = source.GetMapDataByKind(source.GetKindByLevelIndex(levelIndex));
    if (!data) return;
    const int current = source.CurrentLevelIndex();
    const auto& blueprint = levelIndex == current  ? data->CurrentState
                            : levelIndex > current ? data->IncompleteState
                                                   : data->CompleteState;
    if (!blueprint) return;
    const Engine::Node& made = Engine::Instantiate(*blueprint, container.Get());
    if (auto* marker = made.GetBelow<ProgressMapItem>()) marker->Initialize(data->StateIcon.Get(), delay);
}

}  // namespace Modules::UiKit::ProgressMap
