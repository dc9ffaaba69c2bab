/*
 * Draws the row of level marks and the pictures of the current and the next background. Refresh
 * builds the row from the fixed stages plus one end mark, and derives each mark's state from the
 * finished levels modulo the row's length. ShowBackgrounds then looks up the pictures through the
 * level order and the colour profiles. Only the current mark is animated; its tweens carry this
 * object as their id, by which Refresh and Deinitialize kill them.
 */
#include "screens/menu/UiModeProgress.h"

#include <algorithm>
#include <optional>

#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "game/modes/GameModeExtension.h"
#include "levels/objects/visual/CommonBackgroundsSettings.h"
#include "levels/order/ColorProfilesSettings.h"
#include "levels/order/LevelGraphicService.h"
#include "levels/order/LevelOrderService.h"
#include "levels/progress/LevelContext.h"

namespace Trazzle::Ui {

static const Engine::ComponentClass<UiModeProgress> component("UiModeProgress");

namespace {

// The last mark has none of them.
void ShowPart(const Engine::Node& mark, const char* name, bool isShown) {
    if (Engine::Node* part = mark.Find(name)) part->SetActive(isShown);
}

void ShowPicture(Engine::UiImage& image, Engine::Sprite* sprite) {
    // Without a sprite the image is switched off, and its size is left alone because there is no
    // picture to take it from.
    image.SetEnabled(sprite != nullptr);
    image.SetPicture(sprite);
    if (sprite) image.SetNativeSize();
}

// Nothing when the order is dealt anew before it comes.
std::optional<int> ChapterAfter(const LevelContext& context) {
    const ILevelOrderService& order = GameServices::Instance()->LevelOrderService();
    const int count = order.FindLevelsCount(context.Mode());
    // With 20 levels, index 43 starts at 3; if level 7 ends the chapter, the chapter of level 8 is
    // returned. The bound i + 1 keeps that look ahead inside the order, and an empty order skips
    // both the modulo and the loop.
    for (int i = count > 0 ? context.Index() % count : 0; i + 1 < count; ++i) {
        if (order.FindDataWithoutOverflowCheck(context.Mode(), i)->IsEndOfChapter)
            return order.FindDataWithoutOverflowCheck(context.Mode(), i + 1)->ChapterIndex;
    }
    return std::nullopt;
}

}  // namespace

void UiModeProgress::StateInfo::Fields(Engine::FieldVisitor& visit) { FIELDS(state, color); }

void UiModeProgress::Fields(Engine::FieldVisitor& visit) {
    FIELDS(currentBackgroundIcon, nextBackgroundIcon, surprise, stateInfo, currentColorAnimation, currentScaleAnimation,
           stages, bossStageImage, bonusStageImage);
}

void UiModeProgress::Refresh(GameMode gameMode) {
    // Has to come first: running tweens would go on changing the tint and scale of a mark that is
    // no longer current.
    Engine::Tweens::Kill(this);
    const bool isBossLast = RemoteValues().isBossLevelsEnabled;
    bossStageImage->Owner().SetActive(isBossLast);
    bonusStageImage->Owner().SetActive(!isBossLast);
    // Copied afresh each time; otherwise every refresh would add one more end mark.
    stageImageList = stages;
    stageImageList.push_back(isBossLast ? bossStageImage : bonusStageImage);

    const bool isOpen = GameModeExtension::IsModeOpen(gameMode);
    const int finished = Statistics().GetLevelsFinishedCount(gameMode);
    // With five marks and 12 finished levels this is 2: marks 0 and 1 are completed, 2 is current,
    // 3 and 4 are not opened. At 15 the row starts again. The end mark keeps the divisor above
    // zero.
    const int current = finished % static_cast<int>(stageImageList.size());
    for (int i = 0; i < static_cast<int>(stageImageList.size()); ++i) {
        // In a closed mode no mark is current, so nothing is animated.
        const State state = !isOpen || i > current ? State::NotOpened : i < current ? State::Completed : State::Current;
        ShowMark(*stageImageList[static_cast<size_t>(i)], state);
    }
    ShowBackgrounds();
}

void UiModeProgress::ShowBackgrounds() {
    const LevelContext* context = Context();
    // Without a level context both pictures stay as they were.
    if (!context) return;
    const auto& settings = IngameData::Settings();
    const CommonBackgroundsSettings& backgrounds = *settings.commonBackgroundsSettings;
    const auto pictureOf = [&](int profileIndex) {
        const ColorProfile& profile = settings.colorProfilesSettings->GetProfile(profileIndex);
        return backgrounds.FindUiMainMenuProgressSprite(profile.backgroundIndex);
    };
    ShowPicture(*currentBackgroundIcon, pictureOf(context->ColorProfileIndex()));

    const ILevelGraphicService& graphics = GameServices::Instance()->LevelGraphicService();
    const std::optional<int> next = ChapterAfter(*context);
    // The chapter is read only if there is one; without a profile for it the surprise picture is
    // shown.
    const bool isKnown = next && graphics.IsLevelProfileExists(context->Mode(), *next, context->Index());
    ShowPicture(
        *nextBackgroundIcon,
        isKnown ? pictureOf(graphics.GetLevelProfileIndex(context->Mode(), *next, context->Index())) : surprise.Get());
}

void UiModeProgress::ShowMark(Engine::UiImage& mark, State state) {
    const auto info =
        std::find_if(stateInfo.begin(), stateInfo.end(), [=](const StateInfo& each) { return each.state == state; });
    // A state without an entry in the settings turns black.
    mark.SetTint(info == stateInfo.end() ? Engine::Color(0, 0, 0) : info->color);
    Engine::Node& node = mark.Owner();
    // A killed scale animation may have left the node at any size.
    node.SetLocalScale({1, 1, 1});
    ShowPart(node, "Check", state == State::Completed);
    ShowPart(node, "Way", state == State::Completed);
    ShowPart(node, "Number", state != State::Completed);
    if (state != State::Current) return;
    currentColorAnimation.Play({&mark, &Engine::UiImage::SetTint}, this);
    currentScaleAnimation.Play({&node, &Engine::Node::SetLocalScale}, this);
}

}  // namespace Trazzle::Ui
