#pragma once

#include <functional>

#include "engine/animation/TweenRun.h"

namespace Engine {

template <class T>
T Between(T from, T to, float factor) {
    return LerpUnclamped(from, to, factor);
}
inline int Between(int from, int to, float factor) { return from + RoundToInt(static_cast<float>(to - from) * factor); }
// Along the shorter arc, and beyond its ends.
inline Quaternion Between(Quaternion from, Quaternion to, float factor) {
    Quaternion way = to * from.Inverse();
    if (way.w < 0) way = {-way.x, -way.y, -way.z, -way.w};
    const Vector3 axis(way.x, way.y, way.z);
    const float angle = 2 * std::atan2(axis.Length(), way.w) * RadiansToDegrees;
    return axis.Length() > 0 ? Quaternion::AngleAxis(angle * factor, axis / axis.Length()) * from : from;
}

// One value on its way between two ends. For the files of this folder only.
template <class T>
class ValueRun final : public TweenRun {
public:
    ValueRun(std::function<T()> read, T from, T to, float duration, Action<T> write)
        : TweenRun(duration), read(std::move(read)), write(std::move(write)), from(from), to(to) {}

    void SetEnd(T value) { to = value; }
    void Release() override {
        TweenRun::Release();
        read = nullptr;
        write = nullptr;
    }

protected:
    void Begin() override {
        if (read) Guarded("start value of a tween", [this] { from = read(); });
    }
    void Show(double time, bool) override {
        const float factor = Factor(time);
        const T value = factor == 1 ? to : Between(from, to, factor);  // exact at the end
        // What failed once would fail in every frame. The tween itself goes on, since somebody may wait for its end.
        if (!Guarded("setter of a tween", [&] { write(value); })) write = nullptr;
    }
    bool HasLostItsTarget() const override { return TweenRun::HasLostItsTarget() || write.IsExpired(); }

private:
    std::function<T()> read;
    Action<T> write;
    T from;
    T to;
};

}  // namespace Engine
