#include "presentation/tweens/TweenkitUtility.h"

#include "presentation/utility/CommonUtility.h"

namespace Trazzle {

Engine::Tween TweenkitUtility::DOPath(Engine::Rigidbody& target, std::vector<Engine::Vector2> path2D, float duration,
                                      Engine::PathType pathType, int resolution) {
    return Engine::Tweens::Path(target, {std::move(path2D), pathType, std::max(resolution, 1)}, duration);
}

Engine::Tween TweenkitUtility::DOPath(Engine::Rigidbody& target, const std::vector<Engine::Vector3>& path,
                                      float duration, Engine::PathType pathType, int resolution) {
    return DOPath(target, CommonUtility::ToVector2Array(path), duration, pathType, resolution);
}

}  // namespace Trazzle
