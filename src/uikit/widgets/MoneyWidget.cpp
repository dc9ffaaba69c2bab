#include "uikit/widgets/MoneyWidget.h"

#include <charconv>

#include "engine/base/Random.h"
#include "engine/scene/Template.h"
#include "engine/ui/RectTransform.h"

namespace Modules::UiKit {

using Engine::Tweens;
using Engine::Vector3;

static const Engine::ComponentClass<MoneyWidget> widget("MoneyWidget");
static const Engine::ComponentClass<CoinsFlightController> controller("CoinsFlightController");

namespace {

constexpr float bounceScale = 1.1f;
constexpr float bounceDuration = 0.09f;

Vector3 RandomInSphere(float radius) {
    auto& random = Engine::Random::Shared();
    while (true) {
        const Vector3 point{random.Range(-1.0f, 1.0f), random.Range(-1.0f, 1.0f), random.Range(-1.0f, 1.0f)};
        if (Dot(point, point) <= 1) return point * radius;
    }
}

}  // namespace

void MoneyWidget::Fields(Engine::FieldVisitor& visit) {
    FIELDS(moneyText, bounceRoot, currencyIcon, flightSoundPlayer, visualMoneyBlueprint, visualMoneyCount,
           appearDuration, flightDuration, radiusAppearMoney);
}

void MoneyWidget::OnDestroyed() {
    bounceTween.Kill();
    flightMoneySequence.Kill();
}

int MoneyWidget::MoneyCount() const {
    const std::string& text = moneyText->Text();
    int value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    return error == std::errc() && end == text.data() + text.size() ? value : 0;
}

void MoneyWidget::SetMoneyCount(int value) { moneyText->SetText(std::to_string(value)); }

void MoneyWidget::SetValueWithBounce(int value) {
    SetMoneyCount(value);
    if (bounceTween.IsRunning()) return;
    bounceTween = Tweens::Sequence()
                      .Unscaled()
                      .Append(Tweens::Scale(*bounceRoot, bounceScale, bounceDuration).Ease(Engine::Ease::Linear))
                      .Append(Tweens::Scale(*bounceRoot, 1, bounceDuration).Ease(Engine::Ease::Linear));
}

void MoneyWidget::CreateVisualMoney(const Engine::Node& appearRoot, int count) {
    flightMoneySequence.Kill();
    flightMoneySequence = Tweens::Sequence().Unscaled().CallAt(0, this, [this] { OnFlightStart.Raise(); });
    const int coins = count > 0 ? count : visualMoneyCount;
    for (int i = 0; i < coins; ++i) flightMoneySequence.Insert(0, Fly(appearRoot));
    const auto sound = [this] {
        if (flightSoundPlayer) flightSoundPlayer->Play();
    };
    flightMoneySequence.CallAt(appearDuration, this, sound).OnComplete(this, [this] { OnFlightEnd.Raise(); });
}

Engine::Tween MoneyWidget::Fly(const Engine::Node& appearRoot) {
    Engine::Node& coin = Engine::Instantiate(*visualMoneyBlueprint, &Owner());
    coin.SetActive(true);
    if (auto* image = coin.Get<Engine::UiImage>()) {
        image->SetPicture(currencyIcon->Picture());
        Engine::RectTransform::Of(coin).SetSize(Engine::RectTransform::Of(currencyIcon->Owner()).Size());
    }
    const Vector3 start = appearRoot.Position();
    coin.SetPosition(start);
    coin.SetLocalScale({});
    const auto ease = [](Engine::Tween tween) { return tween.Ease(Engine::Ease::OutQuart); };
    return Tweens::Sequence()
        .Append(ease(Tweens::Scale(coin, 1, appearDuration)))
        .Join(ease(Tweens::Move(coin, start + RandomInSphere(radiusAppearMoney), appearDuration)))
        .Append(ease(Tweens::Move(coin, currencyIcon->Owner().Position(), flightDuration)))
        .OnComplete(&coin, [&coin] { coin.Destroy(); });
}

void CoinsFlightController::Fields(Engine::FieldVisitor& visit) {
    FIELDS(targetRoot, coinBlueprint, flightOutCure, flightOutTime, flightCurve, flightTime, scaleTime,
           flyingCoinsCount, movementRandomSide);
}

void CoinsFlightController::ProcessCoinsAnimation(const Engine::Node& startTransform, Engine::Action<> onFinished) {
    std::vector<Engine::Ref<Engine::Node>> coins;
    Engine::Sequence flight = Tweens::Sequence().Id(this).Unscaled();
    auto& random = Engine::Random::Shared();
    for (int i = 0; i < flyingCoinsCount; ++i) {
        Engine::Node& coin = Engine::Instantiate(*coinBlueprint, targetRoot.Get());
        coin.SetName("Coin" + std::to_string(i));
        coin.SetPosition(startTransform.Position());
        const Vector3 start{coin.LocalPosition().x, coin.LocalPosition().y, 0};
        coin.SetLocalPosition(start);
        coin.SetLocalScale({});
        const Vector3 offset{random.Range(-movementRandomSide, movementRandomSide),
                             random.Range(-movementRandomSide, movementRandomSide), 0};
        flight.Insert(0, Tweens::Scale(coin, 1, scaleTime))
            .Insert(0, Tweens::MoveLocal(coin, start + offset, flightOutTime).Ease(flightOutCure))
            .Insert(flightOutTime, Tweens::MoveLocal(coin, {}, flightTime).Ease(flightCurve));
        coins.push_back(&coin);
    }
    flight.OnComplete([coins, onFinished] {
        for (const auto& coin : coins) {
            if (coin) coin->Destroy();
        }
        onFinished();
    });
}

}  // namespace Modules::UiKit
