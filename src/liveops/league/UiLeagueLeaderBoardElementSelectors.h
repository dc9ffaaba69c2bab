/*
 * Holds, for each kind of row, the configured pictures and text colours, and the two selectors
 * that apply them. A selector owns its list of entries; FindData picks one by the key that the
 * entry inherits from its base, and OnSelect applies it to the referenced image or texts.
 */
#pragma once

#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"
#include "liveops/league/LeaderBoardItem.h"
#include "presentation/screens/UiElementSelector.h"

namespace Trazzle {

struct LeagueElementImageData : UiElementSelectorData<LeaderBordItemType> {
    Engine::Ref<Engine::Sprite> sprite;

    void Fields(Engine::FieldVisitor& visit);
};

// A picture that the player's row has in another form than the others.
class UiLeagueLeaderBoardElementSelectorImage final
    : public UiElementSelector<LeagueElementImageData, LeaderBordItemType> {
public:
    void Fields(Engine::FieldVisitor& visit) { FIELDS(image, data); }

protected:
    void OnSelect(LeaderBordItemType key, const LeagueElementImageData& look) override;
    // Null when no entry has this key; otherwise it points into data.
    const LeagueElementImageData* FindData(LeaderBordItemType key) const override;

private:
    Engine::Ref<Engine::UiImage> image;
    std::vector<LeagueElementImageData> data;
};

struct LeagueElementOutlineData : UiElementSelectorData<LeaderBordItemType> {
    Engine::Color face;
    Engine::Color outline;
    // The underlay has no colour of its own here: it takes that of the outline or is left alone.
    bool shouldColorUnderlay = true;

    void Fields(Engine::FieldVisitor& visit);
};

// Texts that the player's row has in other colours than the others.
class UiLeagueLeaderBoardElementSelectorOutline final
    : public UiElementSelector<LeagueElementOutlineData, LeaderBordItemType> {
public:
    void Fields(Engine::FieldVisitor& visit) { FIELDS(texts, data); }

protected:
    void OnSelect(LeaderBordItemType key, const LeagueElementOutlineData& look) override;
    const LeagueElementOutlineData* FindData(LeaderBordItemType key) const override;

private:
    // All of these get the same face and outline from one entry.
    std::vector<Engine::Ref<Engine::UiText>> texts;
    std::vector<LeagueElementOutlineData> data;
};

}  // namespace Trazzle
