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
    None = 0, BowDefault = 1, RainbowDefault = 2, MoonDefault = 3, CrossbowDefault = 4, HarpDefault = 5,
    HangerDefault = 6, PikeDefault = 7, SwordDefault = 8, FishboneDefault = 9, CroissantDefault = 10,
    MoustacheDefault = 11, MelonDefault = 12, HandlebarDefault = 13, StarDefault = 14, AxeDefault = 15,
    TrumpetDefault = 16, SodaDefault = 17, ToasterDefault = 18, AccordionDefault = 19, DryerDefault = 20,
    BroomDefault = 21, UmbrellaDefault = 22, PencilDefault = 23, BrushDefault = 24, StrawDefault = 25,
    PaperplaneDefault = 26, BaguetteDefault = 27, CarrotDefault = 28, BananaDefault = 29, CandyDefault = 30,
    ChickenDefault = 31, IcicleDefault = 32, SnowballDefault = 33, SlipperDefault = 34, CornDefault = 35,
    SnakeDefault = 36, WoodpeckerDefault = 37, GnomeDefault = 38, BoomerangDefault = 39, GravigunDefault = 40,
    ShotgunDefault = 41, SnipergunDefault = 42, PortalgunDefault = 43, SaucerDefault = 44, DartDefault = 45,
    SockDefault = 46, RocketDefault = 47, ChiliDefault = 48, ForkDefault = 49, SpoonDefault = 50, AnchorDefault = 51,
    SkiDefault = 52, TelescopeDefault = 53, HeronDefault = 54, CueDefault = 55, FluteDefault = 56, PepperDefault = 57,
    TubaDefault = 58, ConfettiDefault = 59, WateringcanDefault = 60, MagnetDefault = 61, VacuumDefault = 62,
    PlungerDefault = 63, RodDefault = 64, DonutDefault = 65, BubblesDefault = 66, RollerDefault = 67, KeyDefault = 68
};
ENUM_NAMES(WeaponSkinType, None, BowDefault, RainbowDefault, MoonDefault, CrossbowDefault, HarpDefault, HangerDefault,
           PikeDefault, SwordDefault, FishboneDefault, CroissantDefault, MoustacheDefault, MelonDefault,
           HandlebarDefault, StarDefault, AxeDefault, TrumpetDefault, SodaDefault, ToasterDefault, AccordionDefault,
           DryerDefault, BroomDefault, UmbrellaDefault, PencilDefault, BrushDefault, StrawDefault, PaperplaneDefault,
           BaguetteDefault, CarrotDefault, BananaDefault, CandyDefault, ChickenDefault, IcicleDefault, SnowballDefault,
           SlipperDefault, CornDefault, SnakeDefault, WoodpeckerDefault, GnomeDefault, BoomerangDefault,
           GravigunDefault, ShotgunDefault, SnipergunDefault, PortalgunDefault, SaucerDefault, DartDefault,
           SockDefault, RocketDefault, ChiliDefault, ForkDefault, SpoonDefault, AnchorDefault, SkiDefault,
           TelescopeDefault, HeronDefault, CueDefault, FluteDefault, PepperDefault, TubaDefault, ConfettiDefault,
           WateringcanDefault, MagnetDefault, VacuumDefault, PlungerDefault, RodDefault, DonutDefault, BubblesDefault,
           RollerDefault, KeyDefault)
// clang-format on

enum class PetSkinType { None = 0, PartyCat = 1, SmallDragon = 2, ParrotPirate = 3, SphereDron = 4, PixelChicken = 5 };
ENUM_NAMES(PetSkinType, None, PartyCat, SmallDragon, ParrotPirate, SphereDron, PixelChicken)

// The build of a figure.
enum class SkinSkeletonType { None = 0, Thin = 1, Athlete = 2, Fat = 3 };
ENUM_NAMES(SkinSkeletonType, None, Thin, Athlete, Fat)

enum class LevelTargetGenderType { Male = 0, Female = 1 };
ENUM_NAMES(LevelTargetGenderType, Male, Female)

}  // namespace Trazzle
