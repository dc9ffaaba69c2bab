#pragma once

#include "game/IRateUsService.h"

namespace Trazzle {

class RateUsService final : public IRateUsService {
public:
    bool IsRated() const override { return true; }
    void RateApplication() override;
};

}  // namespace Trazzle
