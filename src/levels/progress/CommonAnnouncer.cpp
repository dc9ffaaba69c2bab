#include "levels/progress/CommonAnnouncer.h"

#include "game/player/CurrencyType.h"

namespace Trazzle {

static const Engine::ComponentClass<CommonAnnouncer> commonAnnouncer("CommonAnnouncer");
static const Engine::ComponentClass<MonopolyCurrencyAnnouncer> monopolyAnnouncer("MonopolyCurrencyAnnouncer");
static const Engine::SettingsClass<CurrencyAnnouncerSettings> settings("CurrencyAnnouncerSettings");

void CommonAnnouncer::PlayLocal(Engine::Vector3 beginPosition, Engine::Vector3 offset) {
    Engine::Tweens::Complete(this);
    Owner().SetLocalPosition(beginPosition);
    data.moveAnimation.SetupBeginValue(beginPosition);
    data.moveAnimation.SetupEndValue(beginPosition + offset);
    data.moveAnimation.Play({&Owner(), &Engine::Node::SetLocalPosition}, this);
    canvasGroup->SetAlpha(data.alphaAnimation ? 0.0f : 1.0f);
    if (data.alphaAnimation) data.alphaAnimation->Play({canvasGroup.Get(), &Engine::CanvasGroup::SetAlpha}, this);
    if (data.scaleAnimation) data.scaleAnimation->Play({&Owner(), &Engine::Node::SetLocalScale}, this);
}

void MonopolyCurrencyAnnouncer::Fields(Engine::FieldVisitor& visit) {
    CommonAnnouncer::Fields(visit);
    FIELDS(iconImage, text);
}

void MonopolyCurrencyAnnouncer::SetupValues(Engine::Sprite* sprite, const std::string& targetText) {
    iconImage->SetPicture(sprite);
    iconImage->SetNativeSize();
    text->SetText(targetText);
}

void CurrencyAnnouncerSettings::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetData::Fields(visit);
    FIELDS(announcerOffsetMove, announcerMoveAnimation, announcerAlphaAnimation, announcerScaleAnimation);
}

}  // namespace Trazzle
