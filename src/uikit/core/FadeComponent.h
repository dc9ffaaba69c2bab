#pragma once

#include "engine/base/Curve.h"
#include "engine/base/Event.h"
#include "engine/ui/UiImage.h"

namespace Modules::UiKit {

// Covers everything with a full-screen image, and uncovers it again. Nothing can be touched meanwhile.
class FadeComponent : public Engine::Component {
public:
    // A fade that is under way jumps to its end first, with its callback.
    virtual void FadeIn(Engine::Action<> callback) { DoFade(1, fadeInCurve, std::move(callback)); }
    virtual void FadeOut(Engine::Action<> callback) { DoFade(0, fadeOutCurve, std::move(callback)); }

    void Fields(Engine::FieldVisitor& visit) override;
    void OnStart() override { image->SetRaycastTarget(false); }

protected:
    virtual void DoFade(float value, const Engine::Curve& curve, Engine::Action<> callback);

private:
    Engine::Ref<Engine::UiImage> image;
    Engine::Curve fadeInCurve;
    Engine::Curve fadeOutCurve;
    float duration = 0;
};

}  // namespace Modules::UiKit
