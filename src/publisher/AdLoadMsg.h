#pragma once

#include "engine/ui/UiImage.h"

namespace Qe {

// Keeps a place of a screen free for the publisher's native message. It is closed with the screen.
class AdLoadMsg final : public Engine::Component {
public:
    void ShowAd() { ShowAd(nullptr); }
    void ShowAd(const Engine::Object* objFrom);
    void CloseAd();

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(adRect); }
    void OnCreated() override;
    void OnDisabled() override { CloseAd(); }

private:
    Engine::Ref<Engine::RectTransform> adRect;
    bool isOpened = false;
};

}  // namespace Qe
