/*
 * Checks that a record's fields survive a copy through a tape, and that ordered maps and
 * identifiers keep their rules. The record and the reward classes list their members in Fields,
 * which the tape uses both to record and to play. Rewards are held by base pointer, so their class
 * must be found again when the copy is made.
 */
#include <gtest/gtest.h>

#include "engine/base/FieldCopy.h"

using namespace Engine;

namespace {

enum class Suit { Hearts = 1, Spades = 4 };
ENUM_NAMES(Suit, Hearts, Spades)

struct Reward {
    using ClassBase = Reward;
    virtual ~Reward() = default;
    virtual void Fields(FieldVisitor&) = 0;
};
struct Coins final : Reward {
    float amount = 0;
    void Fields(FieldVisitor& visit) override { FIELDS(amount); }
};
struct Hat final : Reward {
    std::string name;
    void Fields(FieldVisitor& visit) override { FIELDS(name); }
};
// Ties a name to each concrete class, since Reward itself is abstract and cannot be created.
const ClassEntry<Reward, Coins> coins("Coins");
const ClassEntry<Reward, Hat> hat("Hat");

class Target final : public Object {};

// Holds one field of each kind to be copied: base pointers, nested containers, optionals, packed
// bools, an identifier and a reference.
struct Everything {
    std::vector<std::shared_ptr<Reward>> rewards;
    OrderedMap<Suit, std::vector<int>> cards;
    OrderedMap<std::string, std::optional<uint8_t>> ages;
    std::unique_ptr<Vector3> place;
    std::array<bool, 2> switches{};
    std::vector<bool> marks;
    Guid id;
    Ref<Target> target;

    void Fields(FieldVisitor& visit) { FIELDS(rewards, cards, ages, place, switches, marks, id, target); }
};

TEST(FieldsTest, TapeCopiesWholeRecords) {
    Target first, second;
    Everything from;
    auto made = std::make_shared<Hat>();
    made->name = "bowler";
    // The null in the middle must keep its place, or the hat would move to index 1.
    from.rewards = {std::make_shared<Coins>(), nullptr, made};
    from.cards = {{Suit::Spades, {3, 1}}, {Suit::Hearts, {}}};
    from.ages = {{"Ann", 7}, {"Bob", std::nullopt}};
    from.place = std::make_unique<Vector3>(1, 2, 3);
    from.switches = {false, true};
    from.marks = {true, false, true};
    from.id = Guid::New();
    from.target = &first;

    FieldTape tape;
    tape.Record(from);
    Everything to;
    // Old content must be replaced, not added to: a 9 left under Hearts would make the maps
    // differ.
    to.cards = {{Suit::Hearts, {9}}};
    // The function translates references while playing, so the copy points to second where the
    // source points to first.
    tape.Play(to, [&](Object* object) { return object == &first ? &second : object; });

    ASSERT_EQ(to.rewards.size(), 3u);
    EXPECT_TRUE(dynamic_cast<Coins*>(to.rewards[0].get()));
    EXPECT_EQ(to.rewards[1], nullptr);
    EXPECT_EQ(dynamic_cast<Hat&>(*to.rewards[2]).name, "bowler");
    // The hat is a new object with the same name, not a shared one.
    EXPECT_NE(to.rewards[2], from.rewards[2]);
    EXPECT_EQ(to.cards, from.cards);
    EXPECT_EQ(to.ages, from.ages);
    EXPECT_EQ(*to.place, Vector3(1, 2, 3));
    EXPECT_EQ(to.switches, from.switches);
    EXPECT_EQ(to.marks, from.marks);
    EXPECT_EQ(to.id, from.id);
    EXPECT_EQ(to.target, &second);
}

TEST(FieldsTest, MapsKeepTheOrderOfTheirKeys) {
    OrderedMap<std::string, int> map{{"c", 1}, {"a", 2}, {"b", 3}};
    // Writing to an existing key keeps its place. Add refuses the existing b and leaves its 3,
    // while c, removed and set again, moves to the end.
    map["a"] = 20;
    EXPECT_FALSE(map.Add("b", 0));
    EXPECT_TRUE(map.Remove("c"));
    EXPECT_FALSE(map.Remove("c"));
    map["c"] = 4;
    std::string order;
    for (const auto& [key, value] : map) order += key + std::to_string(value) + " ";
    EXPECT_EQ(order, "a20 b3 c4 ");
    EXPECT_EQ(*map.Find("b"), 3);
    EXPECT_EQ(map.GetOr("d", 7), 7);
    EXPECT_THROW(map.At("d"), std::out_of_range);
}

TEST(FieldsTest, IdentifiersAsText) {
    const Guid made = Guid::New();
    // 32 hexadecimal digits and 4 dashes.
    EXPECT_EQ(made.Text().size(), 36u);
    EXPECT_EQ(Guid::Parse(made.Text()), made);
    EXPECT_NE(made, Guid::New());
    EXPECT_EQ(Guid::Parse("0F0e0d0c-0000-4000-8000-00000000000a").Text(), "0f0e0d0c-0000-4000-8000-00000000000a");
    // Nothing, too short, one digit too long, and a letter that is no hexadecimal digit: each
    // reads as the empty identifier.
    for (const char* text :
         {"", "0f0e0d0c", "0f0e0d0c-0000-4000-8000-00000000000a0", "zf0e0d0c-0000-4000-8000-00000000000a"})
        EXPECT_TRUE(Guid::Parse(text).IsEmpty()) << text;
}

}  // namespace
