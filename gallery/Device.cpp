#include "Gallery.h"
#include "engine/device/Vibration.h"

using namespace Engine;

namespace {

// Shakes again and again.
class Shaker final : public Component {
public:
    void OnUpdate() override {
        if ((left -= Clock::DeltaTime()) > 0) return;
        left = 0.4f;
        Vibration::Play(HapticKind::HeavyImpact);
    }

private:
    float left = 0;
};

const GalleryPage vibration(
    "vibration", "What can be shown instead of a vibration",
    [](Node& root) {
        Vibration::SetMarked(true);
        root.Add<Shaker>();
    },
    0.1);

}  // namespace
