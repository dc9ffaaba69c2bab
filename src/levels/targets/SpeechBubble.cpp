#include "levels/targets/SpeechBubble.h"

#include <cmath>

#include "core/store/CustomDebug.h"
#include "engine/animation/Tweens.h"
#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "levels/looks/IngameCamera.h"

namespace Trazzle {

static const Engine::ComponentClass<SpeechBubble> speechBubble("SpeechBubble");
static const Engine::ComponentClass<SpeechBubbleHelpHandler> helpHandler("SpeechBubbleHelpHandler");
static const Engine::ComponentClass<SpeechBubbleLoserHandler> loserHandler("SpeechBubbleLoserHandler");

void SpeechBubbleRuntimeHandler::Deinitialize() {
    listening.End();
    Engine::Tweens::Complete(this);
}

void SpeechBubbleRuntimeHandler::Show() {
    Owner().SetActive(true);
    listening.End();
    if (auto* hideStateMachine = mainAnimator->FindBehaviour<Engine::HideState>()) {
        hideStateMachine->Initialize(mainAnimator.Get());
        listening.To(hideStateMachine->OnHideEnd, this, &SpeechBubbleRuntimeHandler::HideState_OnHideEnd);
    }
    mainAnimator->Play(Keys::StartAnimation);
    mainAnimator->SetTrigger(Keys::ShowTrigger);
}

void SpeechBubbleRuntimeHandler::Hide(const Engine::Action<>& onHided, bool isImmediately) {
    if (isImmediately) return EndHiding(onHided);
    delayedCallback = onHided;
    mainAnimator->SetTrigger(Keys::HideTrigger);
}

void SpeechBubbleRuntimeHandler::EndHiding(const Engine::Action<>& callback) {
    listening.End();
    Owner().SetActive(false);
    callback();
}

void SpeechBubbleRuntimeHandler::HideState_OnHideEnd() {
    mainAnimator->ResetTrigger(Keys::ShowTrigger);
    mainAnimator->ResetTrigger(Keys::HideTrigger);
    EndHiding(std::exchange(delayedCallback, nullptr));
}

void SpeechBubbleHelpHandler::Show() {
    constexpr float reach = 19;  // to the right of the hostage
    const auto width = static_cast<float>(Engine::Screen::Width());
    const float edge = IngameCamera::SizeOfLevels() * width / static_cast<float>(Engine::Screen::Height());
    const bool isCut = Owner().Parent()->Position().x + reach > edge;
    const Engine::Vector3 place = Owner().LocalPosition();
    Owner().SetLocalPosition({isCut ? -std::abs(place.x) : std::abs(place.x), place.y, place.z});
    Owner().Get<Engine::SpriteRenderer>()->SetFlippedX(isCut);
    SpeechBubbleRuntimeHandler::Show();
}

void SpeechBubbleLoserHandler::SetBubbleOrientation() {
    const auto ingameCamera = IngameCamera::Instance();
    const Engine::Camera* camera = ingameCamera ? ingameCamera->Camera() : nullptr;
    const bool isOnTheLeft = !camera || camera->WorldToView(Owner().Position()).x < 0.5f;
    direction = {isOnTheLeft ? 1.0f : -1.0f, 1};
    Flip(isOnTheLeft ? FlipOrientation::Right : FlipOrientation::Left);
    UpdatePosition();
}

void SpeechBubbleLoserHandler::UpdatePosition() {
    Owner().SetLocalPosition({offset.x * direction.x, offset.y * direction.y, 0});
}

void SpeechBubbleLoserHandler::Fields(Engine::FieldVisitor& visit) {
    SpeechBubbleRuntimeHandler::Fields(visit);
    FIELDS(spriteRenderer, offset);
}

void SpeechBubble::Initialize() {
    for (const auto& handler : handlers) handler->Initialize();
}

void SpeechBubble::Deinitialize() {
    for (const auto& handler : handlers) handler->Deinitialize();
}

void SpeechBubble::ActivateSpeechBubble() {
    for (const auto& handler : handlers) handler->Owner().SetActive(handler == currentHandler);
}

void SpeechBubble::LogMissingHandler() const {
    Modules::General::CustomDebug::LogError("Attempt to use SpeechBubbleContainer not attached to blueprint '" +
                                            Name() + "'");
}

}  // namespace Trazzle
