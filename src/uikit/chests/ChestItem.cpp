#include "uikit/chests/ChestItem.h"

#include "core/init/Scheduler.h"
#include "engine/animation/Tweens.h"

namespace Modules::UiKit {

static const Engine::StateBehaviourClass<ChestStateBehaviour> behaviour("ChestStateBehaviour");
static const Engine::ComponentClass<ChestAnimator> animator("ChestAnimator");
static const Engine::ComponentClass<ChestItem> item("ChestItem");

namespace {

constexpr float openingDuration = 1;

}  // namespace

void ChestAnimator::OnEnabled() {
    if (auto* appearance = chestAnimator->FindBehaviour<ChestStateBehaviour>())
        listening.To(appearance->OnAppeared, this, [this] { AppearanceExit(); });
}

void ChestItem::Fields(Engine::FieldVisitor& visit) {
    FIELDS(chestAnimator, prizeIcon, coinsAmount, coinsImage, moth, confetti, button, prizeTransform,
           prizeShowDuration);
}

void ChestItem::Initialize() {
    chestAnimator->Initialize();
    state = ChestItemState::Closed;
    for (const Engine::Graphic* part :
         {static_cast<Engine::Graphic*>(prizeIcon.Get()), static_cast<Engine::Graphic*>(coinsImage.Get()),
          static_cast<Engine::Graphic*>(coinsAmount.Get())})
        part->Owner().SetActive(false);
    if (moth) moth->Owner().SetActive(false);
}

void ChestItem::TurnOffButtonUntilAnimationEvent() {
    button->SetInteractable(false);
    chestAnimator->AppearanceExit = {this, [this] { button->SetInteractable(true); }};
}

void ChestItem::Open(Engine::Sprite* prize, Engine::Action<> onAnimationOpened, int amount) {
    button->SetInteractable(false);
    chestAnimator->Open();
    state = ChestItemState::Opening;
    const auto finish = [this, picture = Engine::Ref(prize ? prize : prizeIcon->Picture()), onAnimationOpened, amount] {
        state = ChestItemState::Opened;
        confetti->Play();
        ShowPrize(picture.Get(), amount);
        onAnimationOpened();
    };
    General::Scheduler::Instance().CallMethodWithDelay(this, {this, finish}, openingDuration, true);
}

void ChestItem::ShowPrize(Engine::Sprite* prize, int amount) {
    Engine::UiImage& picture = amount != 0 ? *coinsImage : moth && moth->Picture() == prize ? *moth : *prizeIcon;
    picture.SetPicture(prize);
    picture.Owner().SetActive(true);
    if (amount != 0) {
        coinsAmount->SetText(std::to_string(amount));
        coinsAmount->Owner().SetActive(true);
    }
    prizeTransform->SetLocalScale({});
    Engine::Tweens::Scale(*prizeTransform, 1, prizeShowDuration).Unscaled();
}

}  // namespace Modules::UiKit
