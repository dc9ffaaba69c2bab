#pragma once

#include <memory>

#include "core/platform/BuildInfo.h"
#include "engine/base/Curve.h"
#include "engine/base/Event.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/UiImage.h"

namespace Modules::UiKit {

// Covers the start of the game: a black screen with the splash picture.
class LoaderScreen final : public Engine::Component {
public:
    Engine::Event<> OnLoaderHide;

    void Show();
    // Fades away, and tells when it has gone.
    void Hide();

    void Fields(Engine::FieldVisitor& visit) override;
    void OnDestroyed() override;

private:
    General::Utilities::ISplashHelper& SplashHelper();
    void FinishHide();

    Engine::Ref<Engine::RawImage> loaderImage;
    Engine::Ref<Engine::RawImage> backImage;
    float fadeDuration = 0;
    Engine::Curve fadeCurve;
    Engine::Ref<Engine::LayoutElement> loaderLayoutElement;
    Engine::Ref<Engine::LayoutElement> backLayoutElement;
    std::unique_ptr<General::Utilities::ISplashHelper> splashHelper;
    std::unique_ptr<Engine::Texture> splash;
};

}  // namespace Modules::UiKit
