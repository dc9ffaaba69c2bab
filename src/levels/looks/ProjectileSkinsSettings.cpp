/*
 * Turns a weapon skin, with a colour where one matters, into the keys, sprites, bone name and
 * offset of its shots, and a pulled object into its glow. Weapon lookups go through IndexOf, which
 * FindData turns into a record; glow lookups go through FindPullEffectsData. A miss is logged
 * there, and the getters built on them fall back to a neutral value. ReimportContent swaps the
 * records for those of a text table, and does so only after the whole table has been split,
 * checked and built.
 */
#include "levels/looks/ProjectileSkinsSettings.h"

#include <charconv>
#include <sstream>

#include "game/IngameData.h"
#include "game/player/PlayerData.h"

namespace Trazzle {

static const Engine::SettingsClass<ProjectileSkinsSettings> settings("ProjectileSkinsSettings");

using Modules::General::CustomDebug;

bool PlayerData::CanBeWorn(WeaponSkinType type) {
    // Without a settings asset to ask, every type passes. With one, some record must list the
    // type, and a refusal leaves FindData's line in the log.
    const auto& looks = IngameData::Settings().projectileSkinsSettings;
    return !looks || looks->FindData(type);
}

Engine::Sprite* ProjectileSkinsSettings::Data::FindProjectileSprite(ShooterColorType colorType) const {
    // The first entry of the colour decides. Its sprite may itself be null, as after an empty cell
    // in an imported table, and that null is returned without a log line.
    for (const ProjectileColorsData& colors : projectilesData) {
        if (colors.key == colorType) return colors.projectileSprite.Get();
    }
    CustomDebug::LogFormat("Cannot find sprite. Color type: {0}", colorType);
    return nullptr;
}

// -1 for one without a record.
int ProjectileSkinsSettings::IndexOf(WeaponSkinType type) const {
    // One record may serve several weapons, so its whole list is searched. If records 2 and 5 both
    // list the type, the search stops at the earlier one and the result is 2.
    const auto found = std::ranges::find_if(
        data, [type](const Data& record) { return std::ranges::find(record.types, type) != record.types.end(); });
    return found == data.end() ? -1 : static_cast<int>(found - data.begin());
}

// The pointer leads into data, whose elements ReimportContent replaces, so it must not be kept
// across an import.
const ProjectileSkinsSettings::Data* ProjectileSkinsSettings::FindData(WeaponSkinType type) const {
    if (const int index = IndexOf(type); index >= 0) return &data[static_cast<size_t>(index)];
    CustomDebug::LogFormat("No data found for type {0} in {1}", type, Name());
    return nullptr;
}

Engine::Sprite* ProjectileSkinsSettings::GetBulletSprite(WeaponSkinType type, ShooterColorType colorType) const {
    const Data* found = FindData(type);
    return found ? found->FindProjectileSprite(colorType) : nullptr;
}

std::string ProjectileSkinsSettings::GetAssetSkin(WeaponSkinType type, ShooterColorType colorType) const {
    const Data* found = FindData(type);
    return found ? found->FindColorSkin(colorType) : std::string();
}

Engine::Vector3 ProjectileSkinsSettings::GetShotVfxPosition(Engine::SkeletonAnimation& skeleton,
                                                            WeaponSkinType type) const {
    return skeleton.BonePosition(Get(type, &Data::vfxBoneName));
}

const ProjectileSkinsSettings::ShapeTypeEffectsData* ProjectileSkinsSettings::FindPullEffectsData(
    const PhysicalLevelObjectData& object) const {
    for (const ShapeTypeEffectsData& effects : pullEffectsData.shapeTypeEffectsData) {
        // Shape and size must both match, and the first such entry wins. The object's type has no
        // part in the choice and is only logged.
        if (effects.objectShapeType == object.shapeType && effects.objectSizeType == object.sizeType) return &effects;
    }
    CustomDebug::LogFormat("Cannot find {0}. For data : {1}, {2}, {3}", "ShapeTypeEffectsData", object.shapeType,
                           object.sizeType, object.type);
    return nullptr;
}

std::string ProjectileSkinsSettings::GetPullStartEffectKey(const PhysicalLevelObjectData& object) const {
    const ShapeTypeEffectsData* effects = FindPullEffectsData(object);
    return effects ? effects->startEffectKey : std::string();
}

std::string ProjectileSkinsSettings::GetPullEffectKey(const PhysicalLevelObjectData& object) const {
    const ShapeTypeEffectsData* effects = FindPullEffectsData(object);
    return effects ? effects->effectKey : std::string();
}

Engine::Vector3 ProjectileSkinsSettings::GetPullEffectScaleKey(const PhysicalLevelObjectData& object) const {
    const ShapeTypeEffectsData* effects = FindPullEffectsData(object);
    // A scale of one on each axis, the same as an entry holds until content sets another.
    return effects ? effects->effectsScale : Engine::Vector3(1, 1, 1);
}

namespace {

// The columns of the table that authors write.
enum Column {
    // Each value is the index of a cell within a line, counted from 0, so a column moved in the
    // table has to move here too.
    TypeName,
    ShotEffect,
    Trail,
    SmashEffect,
    ShotSound,
    TargetSound,
    VfxBone,
    AimRayOffset,
    // AimRayOffset is 7, so the jumps to 11 and 13 pass over cells 8 to 10 and 12, which are not
    // read. From 13 the count runs on to DefaultSkin at 19, which makes ColumnsCount 20.
    BetweenProjectilesSound = 11,
    RedSkin = 13,
    RedSprite,
    BlueSkin,
    BlueSprite,
    GreenSkin,
    GreenSprite,
    DefaultSkin,
    ColumnsCount
};

using Cells = std::vector<std::string>;

// Begins with one cell and opens another at each comma, so even an empty line gives one cell and
// the first index is valid. "A,,7" gives A, an empty cell and 7. Quotes have no special meaning: a
// comma always splits.
Cells ParseRowsToArray(const std::string& line) {
    Cells cells(1);
    for (const char letter : line) {
        if (letter == ',') {
            cells.emplace_back();
        } else if (letter != '\r') {
            cells.back() += letter;
        }
    }
    return cells;
}

std::optional<int> ParseWholeNumber(const std::string& cell) {
    int number = 0;
    const char* end = cell.data() + cell.size();
    const auto [rest, error] = std::from_chars(cell.data(), end, number);
    // from_chars stops at the first character it can't use, so "12a" yields 12 without an error;
    // comparing rest with end refuses it. "-3" passes, while an empty cell, "1.5" and a number too
    // big for int do not.
    return error == std::errc() && rest == end ? std::optional(number) : std::nullopt;
}

// Indexes the cells without checks, so the caller must have made sure that there are at least
// ColumnsCount of them.
ProjectileSkinsSettings::Data ReadRecord(WeaponSkinType type, int aimRayOffset, const Cells& cells) {
    using enum ShooterColorType;
    ProjectileSkinsSettings::Data record;
    record.types = {type};
    record.shotEffectKey = cells[ShotEffect];
    record.trailName = cells[Trail];
    record.effectKeyOnSmash = cells[SmashEffect];
    record.shotSoundEffectName = cells[ShotSound];
    record.levelTargetCollisionSfx = cells[TargetSound];
    record.vfxBoneName = cells[VfxBone];
    record.aimRayOffset = static_cast<float>(aimRayOffset);
    record.projectilesBetweenCollisionSfx = cells[BetweenProjectilesSound];
    const struct {
        ShooterColorType color;
        Column sprite, skin;
    } looks[] = {{None, RedSprite, RedSkin},
                 {Red, RedSprite, RedSkin},
                 {Blue, BlueSprite, BlueSkin},
                 {Green, GreenSprite, GreenSkin},
                 {Default, RedSprite, DefaultSkin}};
    for (const auto& look : looks) {
        const std::string& sprite = cells[look.sprite];
        // The inner braces fill the base part with the colour. An empty cell loads nothing but
        // still adds an entry, so the colour is found later, with a null sprite.
        record.projectilesData.push_back(
            {{look.color}, sprite.empty() ? nullptr : Engine::Assets::Load<Engine::Sprite>(sprite)});
        record.skinsData.push_back({{look.color}, cells[look.skin]});
    }
    return record;
}

}  // namespace

std::vector<ProjectileSkinsSettings::Data> ProjectileSkinsSettings::ParseDataFromString(const std::string& table) {
    std::vector<Data> records;
    std::istringstream lines(table);
    std::string line;
    std::getline(lines, line);  // titles
    // The first blank line ends the table, and whatever follows it is not read. getline removes
    // only the line feed, so in text with Windows line ends a blank line arrives as "\r".
    while (std::getline(lines, line) && !line.empty() && line != "\r") {
        const Cells cells = ParseRowsToArray(line);
        const auto type = Engine::ParseEnum<WeaponSkinType>(cells[TypeName]);
        // The value must spell back to the very text of the cell, so a spelling that ParseEnum
        // accepts but that isn't the exact name is refused too.
        if (!type || Engine::NameOf(*type) != cells[TypeName]) {
            CustomDebug::Log("<color=red>Parse error. Can't find weaponskin type " + cells[TypeName] + " </color>");
            continue;
        }
        // The count is tested first, so the offset cell surely exists when it is read. A line with
        // fewer than 20 cells and one with a bad number end in the same message; cells beyond the
        // 20th are ignored.
        const auto aimRayOffset = cells.size() < ColumnsCount ? std::nullopt : ParseWholeNumber(cells[AimRayOffset]);
        if (aimRayOffset) {
            records.push_back(ReadRecord(*type, *aimRayOffset, cells));
        } else {
            CustomDebug::Log("<color=red>Parse error. The line is no record: " + line + " </color>");
        }
    }
    return records;
}

void ProjectileSkinsSettings::ReimportContent(const std::string& table) {
    std::vector<Data> records = ParseDataFromString(table);
    if (records.empty()) return;
    // The records are replaced, not merged: one readable line is enough to drop every earlier
    // record, including those of weapons that the table doesn't name. The pull effects stay.
    data = std::move(records);
    CustomDebug::Log("<color=green> Reimorted data for " + Name() + " </color>");
}

void ProjectileSkinsSettings::FindIndexType(WeaponSkinType type) const {
    CustomDebug::LogFormat("Index for {0} is {1}", type, IndexOf(type));
}

void ProjectileSkinsSettings::FindMissedTypes() const {
    for (const WeaponSkinType type : Engine::ValuesOf<WeaponSkinType>()) {
        // Asks IndexOf, because FindData would add a log line of its own for each miss.
        if (IndexOf(type) < 0) CustomDebug::LogFormat("{0} not fount!", type);
    }
}

void ProjectileSkinsSettings::ProjectileColorsData::Fields(Engine::FieldVisitor& visit) {
    BaseColorsData::Fields(visit);
    FIELDS(projectileSprite);
}

void ProjectileSkinsSettings::Data::Fields(Engine::FieldVisitor& visit) {
    FIELDS(types, vfxBoneName, shotEffectKey, trailName, effectKeyOnSmash, levelTargetCollisionSfx,
           projectilesBetweenCollisionSfx, soundEffectKeyOnDestroy, shotSoundEffectName, reloadSoundEffectName,
           aimRayOffset, skinsData, projectilesData);
}

void ProjectileSkinsSettings::ShapeTypeEffectsData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(objectShapeType, objectSizeType, startEffectKey, effectKey, effectsScale);
}

void ProjectileSkinsSettings::Fields(Engine::FieldVisitor& visit) { FIELDS(pullEffectsData, data); }

}  // namespace Trazzle
