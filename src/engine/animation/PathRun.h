#pragma once

#include "engine/animation/TweenRun.h"
#include "engine/animation/Tweens.h"

namespace Engine {

// Carries something along a line at an even speed. For the files of this folder only.
class PathRun final : public TweenRun {
public:
    PathRun(std::function<Vector2()> read, Action<Vector2> write, Tweens::Course course, float duration);
    void Release() override;

protected:
    void Begin() override;
    void Show(double time, bool isSilent) override;
    void Jump(bool toStart) override { reached = toStart ? 0 : waypoints.size(); }
    bool HasLostItsTarget() const override { return TweenRun::HasLostItsTarget() || write.IsExpired(); }

private:
    void Lay(Vector2 start);
    void AddPiece(Vector2 a, Vector2 b, Vector2 c, Vector2 d);
    void AddPoint(Vector2 point);
    Vector2 At(float distance) const;
    void TellWaypoints(float distance, bool isSilent);

    std::function<Vector2()> read;
    Action<Vector2> write;
    Tweens::Course course;

    std::vector<Vector2> line;
    std::vector<float> distances;  // of the points of the line from its start
    std::vector<float> waypoints;  // the same of the given points
    size_t reached = 0;
};

}  // namespace Engine
