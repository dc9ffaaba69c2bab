#include "liveops/aiming/BoltwingMapTraveller.h"

#include "engine/ui/RectTransform.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "game/types/ShooterColorType.h"
#include "levels/looks/SkelanimUtility.h"

namespace Trazzle {

static const Engine::ComponentClass<BoltwingMapTraveller> component("BoltwingMapTraveller");

void BoltwingMapTraveller::Fields(Engine::FieldVisitor& visit) { FIELDS(figure, arrow, waiting, walking, celebration); }

void BoltwingMapTraveller::Initialize() {
    SkelanimUtility::SetShooterSkin(Player().CurrentSkin(), *figure, ShooterColorType::Default);
    played.clear();
}

void BoltwingMapTraveller::Play(const std::string& animation) {
    arrow->SetActive(animation == waiting);
    if (played == animation) return;
    played = animation;
    SkelanimUtility::SafeSetAnimation(*figure, animation, 0, true);
}

void BoltwingMapTraveller::MoveTo(Engine::Vector2 place) {
    Engine::RectTransform::Of(Owner()).SetAnchoredPosition(place);
}

void BoltwingMapTraveller::StandAt(Engine::Vector2 place) {
    MoveTo(place);
    figure->Owner().SetLocalScale({1, 1, 1});
    Play(waiting);
}

void BoltwingMapTraveller::WalkTo(Engine::Vector2 place) {
    const float step = place.x - Engine::RectTransform::Of(Owner()).AnchoredPosition().x;
    MoveTo(place);
    if (step != 0) figure->Owner().SetLocalScale({step < 0 ? -1.0f : 1.0f, 1, 1});
    Play(walking);
}

}  // namespace Trazzle
