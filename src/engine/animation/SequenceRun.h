#pragma once

#include "engine/animation/TweenRun.h"

namespace Engine {

// Drives its parts along its own time. For the files of this folder only.
class SequenceRun final : public TweenRun {
public:
    SequenceRun() : TweenRun(0) {}

    // Where the part that was added last begins.
    float LastStart() const { return lastStart; }
    void Add(float start, std::shared_ptr<TweenRun> run);

    std::span<const Part> Parts() const override { return parts; }
    void Kill() override;
    void Release() override;

protected:
    void Show(double time, bool isSilent) override;
    void Jump(bool toStart) override { Show(toStart ? -1 : duration, true); }

private:
    void GoForwards(double time, bool isSilent);
    void GoBackwards(double time);

    std::vector<Part> parts;  // by their start
    double shown = -1;
    float lastStart = 0;
};

}  // namespace Engine
