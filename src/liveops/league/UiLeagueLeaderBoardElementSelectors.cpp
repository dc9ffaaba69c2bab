/*
 * Gives the parts of a row the look that belongs to its kind. FindData searches the configured
 * entries by their key, through one lookup that both selectors share, and OnSelect puts the entry
 * it receives on the image or on all the texts.
 */
#include "liveops/league/UiLeagueLeaderBoardElementSelectors.h"

#include <algorithm>

namespace Trazzle {

namespace {

// The first entry with the key wins, and null means that there is none. The result points into the
// vector, so it holds until that vector changes.
template <class Data>
const Data* Find(const std::vector<Data>& data, LeaderBordItemType key) {
    const auto found = std::ranges::find(data, key, &Data::key);
    return found == data.end() ? nullptr : &*found;
}

}  // namespace

void LeagueElementImageData::Fields(Engine::FieldVisitor& visit) {
    UiElementSelectorData::Fields(visit);
    FIELDS(sprite);
}

void LeagueElementOutlineData::Fields(Engine::FieldVisitor& visit) {
    UiElementSelectorData::Fields(visit);
    FIELDS(face, outline, shouldColorUnderlay);
}

void UiLeagueLeaderBoardElementSelectorImage::OnSelect(LeaderBordItemType, const LeagueElementImageData& look) {
    image->SetPicture(look.sprite.Get());
    // The size follows from the picture, so this comes after the picture is set.
    image->SetNativeSize();
}

const LeagueElementImageData* UiLeagueLeaderBoardElementSelectorImage::FindData(LeaderBordItemType key) const {
    return Find(data, key);
}

void UiLeagueLeaderBoardElementSelectorOutline::OnSelect(LeaderBordItemType, const LeagueElementOutlineData& look) {
    for (const auto& text : texts) {
        text->SetTint(look.face);
        Engine::Material& material = text->OwnMaterial();
        material.SetColor("_OutlineColor", look.outline);
        // Without the flag the underlay keeps the colour it has.
        if (look.shouldColorUnderlay) material.SetColor("_UnderlayColor", look.outline);
    }
}

const LeagueElementOutlineData* UiLeagueLeaderBoardElementSelectorOutline::FindData(LeaderBordItemType key) const {
    return Find(data, key);
}

}  // namespace Trazzle
