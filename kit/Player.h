#pragma once

#include "uikit/content/ContentDatabase.h"
#include "uikit/rewards/RewardsPool.h"

namespace Kit {

// What the player owns. Everything counts from the moment in which it is given; screens show it afterwards.
struct Player {
    static int Level();
    static int Money();
    static void AddMoney(int count);
    // Gives a reward. The pool remembers content, so only money is left to do.
    static void Take(const Modules::UiKit::Reward& reward) { AddMoney(reward.Amount); }
    static std::shared_ptr<Modules::UiKit::Reward> Coins(int amount);
    static int Keys();
    static void AddKeys(int count);

    // What the builder is paid with. There are as many for a level as stars.
    static int Hammers();
    static void AddHammers(int count);

    // Stars fill up the next thing to collect, which is the player's as soon as they are enough.
    static int Stars();
    static void AddStars(int count);
    // Nothing when there is nothing left to collect; then no stars are needed either.
    static Modules::UiKit::IContentItem* NextItem();
    static int NeededStars();

    // What he has chosen to wear from a list; nothing before he has chosen.
    static Modules::UiKit::IContentItem* Worn(const std::string& list);
    static void Wear(const std::string& list, const std::string& id);

    // A level was won: the next one, and what it has earned.
    static void WinLevel(int stars, int coins);
};

}  // namespace Kit
