/*
 * Checks how events call their handlers and how actions, weak references and listenings behave
 * around them. Handlers append a letter to one shared string, so its final text shows who ran, how
 * often and in which order. The string is declared before the hearers that refer to it and so
 * outlives them.
 */
#include <gtest/gtest.h>

#include "engine/base/Listening.h"

using namespace Engine;

namespace {

struct Hearer : Tracked {
    explicit Hearer(std::string& calls, char name = 'a') : calls(calls), name(name) {}
    void Hear() { calls += name; }
    void HearOther() { calls += '*'; }
    std::string& calls;
    char name;
};

}  // namespace

TEST(Event, RunsHandlersInOrderAndDoubledOnesTwice) {
    std::string calls;
    Hearer a(calls, 'a'), b(calls, 'b');
    Event<> event;
    event.Add(&a, &Hearer::Hear);
    event.Add(&b, &Hearer::Hear);
    event.Add(&a, &Hearer::Hear);
    event.Raise();
    EXPECT_EQ(calls, "aba");

    // Leaves a, b. Taking the earliest entry instead would leave b, a and give "ba".
    event.Remove(&a, &Hearer::Hear);  // takes the latest
    // This method was never added, and removing it changes nothing.
    event.Remove(&a, &Hearer::HearOther);
    calls.clear();
    event.Raise();
    EXPECT_EQ(calls, "ab");
}

TEST(Event, RaisesTheListAsItStood) {
    std::string calls;
    Hearer a(calls, 'a'), b(calls, 'b');
    Event<> event;
    // The first raise still reaches b, though b is removed before its turn, and the newly added a
    // waits: "b". The second raise runs the lambda and that one a, while the a added during it
    // waits again: "ba".
    event.Add(&a, [&] {
        event.Remove(&b, &Hearer::Hear);
        event.Add(&a, &Hearer::Hear);
    });
    event.Add(&b, &Hearer::Hear);
    event.Raise();
    EXPECT_EQ(calls, "b");
    event.Raise();
    EXPECT_EQ(calls, "ba");
}

TEST(Event, SkipsHandlersWhoseOwnerIsGone) {
    std::string calls;
    Event<> event;
    auto gone = std::make_unique<Hearer>(calls, 'g');
    Hearer stays(calls, 's');
    // Destroys the owner of the next handler in the middle of the raise. That entry is passed
    // over, and the one behind it still runs.
    event.Add(&stays, [&] { gone.reset(); });
    event.Add(gone.get(), &Hearer::Hear);
    event.Add(&stays, &Hearer::Hear);
    event.Raise();
    EXPECT_EQ(calls, "s");
}

TEST(Event, PassesAnErrorToTheRaiserAndEndsTheRaise) {
    std::string calls;
    Hearer a(calls);
    Event<> event;
    event.Add([] { throw std::runtime_error("broken"); });
    event.Add(&a, &Hearer::Hear);
    EXPECT_THROW(event.Raise(), std::runtime_error);
    EXPECT_EQ(calls, "");
}

TEST(Action, ComparesByTargetAndMethod) {
    std::string calls;
    Hearer a(calls), b(calls);
    using A = Action<>;
    EXPECT_EQ(A(&a, &Hearer::Hear), A(&a, &Hearer::Hear));
    EXPECT_NE(A(&a, &Hearer::Hear), A(&b, &Hearer::Hear));
    EXPECT_NE(A(&a, &Hearer::Hear), A(&a, &Hearer::HearOther));
    const A lambda([] {});
    EXPECT_EQ(lambda, A(lambda));
    // Each lambda expression has a type of its own, so two that look alike are still unequal.
    EXPECT_NE(lambda, A([] {}));
}

TEST(Action, ComparesWhatALambdaCaptures) {
    std::string calls;
    Hearer a(calls), b(calls);
    // Every action made here comes from the same lambda expression, so only the target and the
    // captured values can make two of them differ.
    const auto say = [&calls](Hearer& target, char what, bool isTwice = false) {
        return Action<>(&target, [&calls, what, isTwice] { calls.append(isTwice ? 2 : 1, what); });
    };
    EXPECT_EQ(say(a, 'x'), say(a, 'x'));
    EXPECT_NE(say(a, 'x'), say(a, 'y'));
    EXPECT_NE(say(a, 'x'), say(a, 'x', true));
    EXPECT_NE(say(a, 'x'), say(b, 'x'));

    Event<> event;
    for (char what : {'x', 'y', 'z'}) event.Add(say(a, what));
    // An equal action built anew is enough to find the stored one, so the caller need not keep the
    // original.
    event.Remove(say(a, 'x'));
    event.Raise();
    EXPECT_EQ(calls, "yz");
}

TEST(Action, WithCapturesThatCannotBeComparedEqualsItsCopiesOnly) {
    std::string calls;
    Hearer a(calls);
    // Captures a std::string, unlike the plain values above, so two actions made from the same
    // text count as different.
    const auto say = [&](const std::string& what) { return Action<>(&a, [&calls, what] { calls += what; }); };
    const Action<> x = say("x");
    EXPECT_EQ(x, Action<>(x));
    EXPECT_NE(x, say("x"));
    // What a lambda changes in itself is shared by its copies.
    const Action<> count(&a, [&calls, n = 0]() mutable { calls += std::to_string(++n); });
    const Action<> copy = count;
    count();
    copy();
    EXPECT_EQ(calls, "12");
}

TEST(Action, MayDropItselfWhileItRuns) {
    std::string calls;
    Hearer a(calls);
    Action<> action;
    action = Action<>(&a, [&action, &calls] {
        // Clears the action whose lambda is running. The next line still uses a captured
        // reference, so the captures must live until the call returns.
        action = nullptr;
        calls += 'x';
    });
    action();
    EXPECT_FALSE(action);
    EXPECT_EQ(calls, "x");
}

TEST(Ref, ReadsAsMissingOnceItsObjectIsGone) {
    std::string calls;
    auto object = std::make_unique<Hearer>(calls);
    const Ref<Hearer> ref = object.get(), same = object.get();
    // The key's hash and equality must not change when the object goes, or the lookup below would
    // miss its entry.
    std::unordered_map<Ref<Hearer>, int> map{{ref, 1}};
    ref->Hear();
    object.reset();
    EXPECT_FALSE(ref);
    EXPECT_TRUE(ref == nullptr);
    EXPECT_EQ(ref, same);
    EXPECT_EQ(map.at(ref), 1);
    EXPECT_THROW(ref->Hear(), MissingReference);
}

TEST(Listening, EndsWithoutNamingAnythingAgain) {
    std::string calls;
    Hearer a(calls, 'a'), b(calls, 'b');
    Event<> event, other;
    auto shortLived = std::make_unique<Event<>>();
    Listening listening;
    for (int i = 0; i < 2; i++) listening.To(event, &a, &Hearer::Hear);  // twice asked for, once heard
    listening.To(other, &a, &Hearer::HearOther);
    listening.To(*shortLived, &a, &Hearer::Hear);
    event.Add(&b, &Hearer::Hear);
    event.Raise();
    other.Raise();
    EXPECT_EQ(calls, "ab*");

    // The event dies before the listening does, so End must cope with an event that no longer
    // exists.
    shortLived.reset();
    listening.NoMoreTo(other);
    other.Raise();
    // Ends only what went through the listening. The handler b was added to the event directly and
    // still answers.
    listening.End();
    event.Raise();
    EXPECT_EQ(calls, "ab*b");
}
