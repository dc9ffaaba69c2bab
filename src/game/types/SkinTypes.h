#pragma once

#include "engine/base/Enum.h"

namespace Trazzle {

// Saved records hold these by number: new members go to the end, and none is ever taken out.

// clang-format off
enum class ShooterSkinType {
    None = 0, Scout = 1, Archer = 2, Musketeer = 3, Knight = 4, Gnome = 5, Jester = 6, Wizard = 7, Fairy = 8,
    Pirate = 9, Boltwingman = 10, Sailor = 11, Captain = 12, Cowboy = 13, Cactus = 14, Lamp = 15, Ninja = 16,
    Samurai = 17, Present = 18, Viking = 19, Snowman = 20, King = 21, Pharaoh = 22, Mummy = 23, Granny = 24, Bear = 25,
    Bee = 26, Ghost = 27, Pumpkin = 28, Shark = 29, Robot = 30, Television = 31, Alien = 32, Astronaut = 33, Pilot = 34,
    Racer = 35, Roadworker = 36, Lighthouse = 37, Miner = 38, Noodles = 39, Gardener = 40, RobotCook = 41, Chef = 42,
    Waiter = 43, Teapot = 44, Burger = 45, Popcorn = 46, Scientist = 47, Professor = 48, Bookworm = 49, Composer = 50,
    Flower = 51, DJ = 52, Rocker = 53, Drummer = 54, Frog = 55, Octopus = 56, Rabbit = 57, Elephant = 58, Dino = 59,
    Strongman = 60, Surfer = 61, Skier = 62, Snail = 63, Pineapple = 64, Diver = 65, Fisherman = 66, Postman = 67,
    Firefighter = 68, Detective = 69, Unicorn = 70, Planet = 71, Queen = 72
};
ENUM_NAMES(ShooterSkinType, None, Scout, Archer, Musketeer, Knight, Gnome, Jester, Wizard, Fairy, Pirate, Boltwingman,
           Sailor, Captain, Cowboy, Cactus, Lamp, Ninja, Samurai, Present, Viking, Snowman, King, Pharaoh, Mummy,
           Granny, Bear, Bee, Ghost, Pumpkin, Shark, Robot, Television, Alien, Astronaut, Pilot, Racer, Roadworker,
           Lighthouse, Miner, Noodles, Gardener, RobotCook, Chef, Waiter, Teapot, Burger, Popcorn, Scientist, Professor,
           Bookworm, Composer, Flower, DJ, Rocker, Drummer, Frog, Octopus, Rabbit, Elephant, Dino, Strongman, Surfer,
           Skier, Snail, Pineapple, Diver, Fisherman, Postman, Firefighter, Detective, Unicorn, Planet, Queen)

enum class WeaponSkinType {
    None = 0, BowDefault = 1, LongbowDefault = 2, ShortbowDefault = 3, CrossbowDefault = 4, SpearDefault = 5,
    JavelinDefault = 6, PikeDefault = 7, SwordDefault = 8, RapierDefault = 9, KatanaDefault = 10, SabreDefault = 11,
    DaggerDefault = 12, KunaiDefault = 13, StarDefault = 14, AxeDefault = 15, HatchetDefault = 16, HammerDefault = 17,
    WrenchDefault = 18, ShovelDefault = 19, RakeDefault = 20, BroomDefault = 21, UmbrellaDefault = 22,
    PencilDefault = 23, BrushDefault = 24, RulerDefault = 25, PaperplaneDefault = 26, BaguetteDefault = 27,
    CarrotDefault = 28, BananaDefault = 29, CandyDefault = 30, MarshmallowDefault = 31, IcicleDefault = 32,
    SnowballDefault = 33, FishDefault = 34, SwordfishDefault = 35, SnakeDefault = 36, WoodpeckerDefault = 37,
    GnomeDefault = 38, BoomerangDefault = 39, GravigunDefault = 40, ShotgunDefault = 41, SnipergunDefault = 42,
    PortalgunDefault = 43, FrisbeeDefault = 44, DartDefault = 45, PetardDefault = 46, RocketDefault = 47,
    TorchDefault = 48, CandleDefault = 49, KeyDefault = 50, ForkDefault = 51, SpoonDefault = 52, KnifeDefault = 53,
    PanDefault = 54, RollerDefault = 55, StickDefault = 56, BranchDefault = 57, BoneDefault = 58, FeatherDefault = 59,
    TridentDefault = 60, HarpoonDefault = 61, AnchorDefault = 62, SkiDefault = 63, CueDefault = 64, BatDefault = 65,
    WandDefault = 66, SceptreDefault = 67, FluteDefault = 68
};
ENUM_NAMES(WeaponSkinType, None, BowDefault, LongbowDefault, ShortbowDefault, CrossbowDefault, SpearDefault,
           JavelinDefault, PikeDefault, SwordDefault, RapierDefault, KatanaDefault, SabreDefault, DaggerDefault,
           KunaiDefault, StarDefault, AxeDefault, HatchetDefault, HammerDefault, WrenchDefault, ShovelDefault,
           RakeDefault, BroomDefault, UmbrellaDefault, PencilDefault, BrushDefault, RulerDefault, PaperplaneDefault,
           BaguetteDefault, CarrotDefault, BananaDefault, CandyDefault, MarshmallowDefault, IcicleDefault,
           SnowballDefault, FishDefault, SwordfishDefault, SnakeDefault, WoodpeckerDefault, GnomeDefault,
           BoomerangDefault, GravigunDefault, ShotgunDefault, SnipergunDefault, PortalgunDefault, FrisbeeDefault,
           DartDefault, PetardDefault, RocketDefault, TorchDefault, CandleDefault, KeyDefault, ForkDefault,
           SpoonDefault, KnifeDefault, PanDefault, RollerDefault, StickDefault, BranchDefault, BoneDefault,
           FeatherDefault, TridentDefault, HarpoonDefault, AnchorDefault, SkiDefault, CueDefault, BatDefault,
           WandDefault, SceptreDefault, FluteDefault)
// clang-format on

enum class PetSkinType { None = 0, PartyCat = 1, SmallDragon = 2, ParrotPirate = 3, SphereDron = 4, PixelChicken = 5 };
ENUM_NAMES(PetSkinType, None, PartyCat, SmallDragon, ParrotPirate, SphereDron, PixelChicken)

// The build of a figure.
enum class SkinSkeletonType { None = 0, Thin = 1, Athlete = 2, Fat = 3 };
ENUM_NAMES(SkinSkeletonType, None, Thin, Athlete, Fat)

enum class LevelTargetGenderType { Male = 0, Female = 1 };
ENUM_NAMES(LevelTargetGenderType, Male, Female)

}  // namespace Trazzle
