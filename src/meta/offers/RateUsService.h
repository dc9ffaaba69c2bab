#pragma once

#include "game/IRateUsService.h"

namespace Trazzle {

// Remembers that the player was asked for a rating. Nobody is in this edition.
class RateUsService final : public IRateUsService {
public:
    bool IsRated() const override { return true; }
    void RateApplication() override;
};

}  // namespace Trazzle
