#pragma once

namespace Trazzle {

// What the managers of the first scene may ask for. Start-up initializes a whole batch once all of it is there, and
// passes the frame's ticks on as soon as the game has started.

class IInitializable {
public:
    virtual ~IInitializable() = default;
    virtual void Initialize() = 0;
};

class IDeinitializable {
public:
    virtual ~IDeinitializable() = default;
    virtual void Deinitialize() = 0;
};

class IUpdatable {
public:
    virtual ~IUpdatable() = default;
    virtual void CustomUpdate(float deltaTime) = 0;
};

class IFixedUpdatable {
public:
    virtual ~IFixedUpdatable() = default;
    virtual void CustomFixedUpdate(float deltaTime) = 0;
};

class ILateUpdatable {
public:
    virtual ~ILateUpdatable() = default;
    virtual void CustomLateUpdate(float deltaTime) = 0;
};

}  // namespace Trazzle
