#pragma once

#include "engine/ui/UiLine.h"
#include "engine/ui/UiText.h"
#include "liveops/aiming/BoltwingMapPoint.h"
#include "liveops/aiming/BoltwingMapTraveller.h"

namespace Trazzle {

// The map of the event of the aiming modes: a way from point to point, one for each level. What it shows follows from
// how far the player is.
class BoltwingMap final : public Engine::Component {
public:
    void Initialize();
    void Deinitialize();

    int CurrentPointIndex() const;
    int PointsLength() const { return static_cast<int>(points.size()); }
    const Engine::RectTransform& GetPointRectTransform(int index) const;
    // From a point that the player has just finished to the next one. The map knows already that it is finished.
    void PlayLevelCompleteAnimation(int completedIndex);

    void Fields(Engine::FieldVisitor& visit) override;

private:
    // How the country looks in which a mode plays.
    struct Country {
        GameMode mode = GameMode::None;
        Engine::Ref<Engine::Sprite> ground;
        Engine::Color shade;  // of what stands before the map

        void Fields(Engine::FieldVisitor& visit) { FIELDS(mode, ground, shade); }
    };
    // Hides what comes later, and slides aside when the player reaches a point.
    struct Cloud {
        Engine::Ref<Engine::RectTransform> place;
        int opensAtPoint = 0;
        Engine::Vector2 aside;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(place, opensAtPoint, aside); }
    };

    MapPointType TypeOf(int level) const;
    void ShowCountry(GameMode mode);
    void DrawWay();
    // Points lie one apart on it.
    void DrawFinishedWay(float length);
    Engine::Vector2 PlaceOnWay(float length) const;
    float StandingPlace(int point) const;
    void PlaceClouds();
    void OpenClouds(int point);
    // A mode may have fewer levels than the map has points.
    void HidePointsWithoutLevel(int levels);

    Engine::Ref<Engine::UiLine> path;
    std::vector<Engine::Ref<Engine::UiLine>> pathLayers;  // run along it
    Engine::Ref<Engine::UiLine> finishedPath;
    std::vector<Engine::Ref<BoltwingMapPoint>> points;
    Engine::Ref<BoltwingMapTraveller> traveller;
    Engine::Ref<Engine::UiText> title;
    Engine::Ref<Engine::UiImage> ground;
    Engine::Ref<Engine::UiImage> foreground;
    std::vector<Country> countries;
    std::vector<Cloud> clouds;
    VectorAnimation cloudAnimation;

    BoltwingProposeController* controller = nullptr;
    std::vector<Engine::Vector2> allPointsPositions;
};

}  // namespace Trazzle
