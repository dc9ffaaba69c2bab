#include "screens/level/RewardFlight.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/scene/Template.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle::Ui {

using Engine::Tweens;
using Engine::Vector3;

static const Engine::ComponentClass<RewardFlight> component("RewardFlight");

void RewardFlight::Fields(Engine::FieldVisitor& visit) {
    FIELDS(source, count, radius, delay, delayBetween, flightDuration);
}

void RewardFlight::Play(Engine::UiImage& icon, Engine::UiText& amount, const char* sound) {
    for (int i = 0; i < count; ++i) Launch(icon, i, sound);
    Count(amount);
}

// The number in "+1.25K" grows and keeps its form.
void RewardFlight::Count(Engine::UiText& amount) {
    const std::string whole = amount.Text();
    const size_t begin = whole.find_first_of("0123456789");
    if (begin == std::string::npos) return;
    const size_t end = std::min(whole.find_first_not_of("0123456789.", begin), whole.size());
    const std::string number = whole.substr(begin, end - begin);
    const size_t point = number.find('.');
    const int decimals = point == std::string::npos ? 0 : static_cast<int>(number.size() - point - 1);
    const auto write = [&amount, whole, begin, end, decimals](float value) {
        char shown[32];
        std::snprintf(shown, sizeof shown, "%.*f", decimals, static_cast<double>(value));
        amount.SetText(whole.substr(0, begin) + shown + whole.substr(end));
    };
    write(0);
    Tweens::Value(0.0f, std::stof(number), delayBetween * static_cast<float>(count) + 0.05f, {&amount, write})
        .Delay(TimeOfArrival())
        .Unscaled()
        .Id(this)
        .OnComplete(&amount, [&amount, whole] { amount.SetText(whole); });
}

void RewardFlight::Launch(Engine::UiImage& icon, int index, const char* sound) {
    Engine::Node& flying = Engine::Instantiate(icon.Owner(), &Owner());
    flying.SetActive(false);
    const float angle = Engine::Random::Shared().Range(0.0f, 2 * Engine::Pi);
    const Vector3 burst(std::cos(angle) * radius, std::sin(angle) * radius, 0);
    const auto fly = [this, &flying, target = Engine::Ref<Engine::UiImage>(&icon), burst](float share) {
        if (!target) return;
        const Vector3 from = source->Position();
        const Vector3 over = Owner().ToWorld(Owner().ToLocal(from) + burst);
        const float left = 1 - share;
        flying.SetPosition(from * (left * left) + over * (2 * left * share) +
                           target->Owner().Position() * (share * share));
    };
    Tweens::Value(0.0f, 1.0f, flightDuration, {&flying, fly})
        .Delay(delay + delayBetween * static_cast<float>(index))
        .Ease(Engine::Ease::InQuad)
        .Unscaled()
        .Id(this)
        .OnStart(&flying, [&flying] { flying.SetActive(true); })
        .OnComplete(&flying, [this, &flying, sound] {
            if (Owner().IsActive()) SoundManager::Instance()->PlaySound(sound);
            flying.Destroy();
        });
}

void RewardFlight::OnDisabled() { Finish(); }

}  // namespace Trazzle::Ui
