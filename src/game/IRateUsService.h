#pragma once

namespace Trazzle {

class IRateUsService {
public:
    virtual ~IRateUsService() = default;
    // Always true in this edition, so that nobody is asked to rate the game.
    virtual bool IsRated() const = 0;
    virtual void RateApplication() = 0;
};

}  // namespace Trazzle
