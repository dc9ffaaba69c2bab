#pragma once

#include <string>

#include "engine/base/DateTime.h"

namespace Trazzle {

class RealtimeTimer;

// Turns the time left on a timer into something else.
template <class T>
class ITimeConverter {
public:
    virtual ~ITimeConverter() = default;
    virtual T Convert(const RealtimeTimer& timer) const = 0;
};
using ITimeUiTextConverter = ITimeConverter<std::string>;

// "26:03:04"
class UsualUiTimerTimeConverter final : public ITimeUiTextConverter {
public:
    std::string Convert(const RealtimeTimer& timer) const override;
};

// "123:04"
class MinutesUiTimerTimeConverter final : public ITimeUiTextConverter {
public:
    std::string Convert(const RealtimeTimer& timer) const override;
};

// Hours alone, rounded.
class HoursUiTimerTimeController final : public ITimeUiTextConverter {
public:
    std::string Convert(const RealtimeTimer& timer) const override;
};

// Whole days while there are more than so many, then the usual text.
class DaysUiTimerTimeController final : public ITimeUiTextConverter {
public:
    explicit DaysUiTimerTimeController(int maximumDays = 5) : daysForDaysFormat(maximumDays) {}
    std::string Convert(const RealtimeTimer& timer) const override;
    std::string Convert(Engine::TimeSpan left) const;

private:
    int daysForDaysFormat;
};

}  // namespace Trazzle
