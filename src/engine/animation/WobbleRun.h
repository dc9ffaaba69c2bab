#pragma once

#include "engine/animation/TweenRun.h"
#include "engine/scene/Node.h"

namespace Engine {

// Swings a node about its place or size, and leaves both as they were. What others change meanwhile stays, so that
// several may overlap. For the files of this folder only.
class WobbleRun final : public TweenRun {
public:
    struct Access {
        Vector3 (Node::*read)() const;
        void (Node::*write)(Vector3);
    };
    // The swings lead from one offset to the next; the last one leads back.
    WobbleRun(Node& node, Access access, std::vector<Vector3> swings, bool isSnapping, float duration)
        : TweenRun(duration), node(&node), access(access), swings(std::move(swings)), isSnapping(isSnapping) {}

    static size_t SwingCount(float seconds, float vibrato);

protected:
    void Begin() override;
    void Show(double time, bool) override;
    bool HasLostItsTarget() const override { return !node; }

private:
    Vector3 Offset(double time) const;

    Ref<Node> node;
    Access access;
    std::vector<Vector3> swings;
    bool isSnapping;
    Vector3 origin;
    Vector3 written;
};

}  // namespace Engine
