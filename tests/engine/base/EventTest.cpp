#include <gtest/gtest.h>

#include "engine/base/Event.h"

using namespace Engine;

namespace {

struct Listener : Tracked {
    explicit Listener(std::string& calls, char name = 'a') : calls(calls), name(name) {}
    void Hear() { calls += name; }
    void HearOther() { calls += '*'; }
    std::string& calls;
    char name;
};

}  // namespace

TEST(Event, RunsHandlersInOrderAndDoubledOnesTwice) {
    std::string calls;
    Listener a(calls, 'a'), b(calls, 'b');
    Event<> event;
    event.Add(&a, &Listener::Hear);
    event.Add(&b, &Listener::Hear);
    event.Add(&a, &Listener::Hear);
    event.Raise();
    EXPECT_EQ(calls, "aba");

    event.Remove(&a, &Listener::Hear);  // takes the latest
    event.Remove(&a, &Listener::HearOther);
    calls.clear();
    event.Raise();
    EXPECT_EQ(calls, "ab");
}

TEST(Event, RaisesTheListAsItStood) {
    std::string calls;
    Listener a(calls, 'a'), b(calls, 'b');
    Event<> event;
    event.Add(&a, [&] {
        event.Remove(&b, &Listener::Hear);
        event.Add(&a, &Listener::Hear);
    });
    event.Add(&b, &Listener::Hear);
    event.Raise();
    EXPECT_EQ(calls, "b");
    event.Raise();
    EXPECT_EQ(calls, "ba");
}

TEST(Event, SkipsHandlersWhoseOwnerIsGone) {
    std::string calls;
    Event<> event;
    auto gone = std::make_unique<Listener>(calls, 'g');
    Listener stays(calls, 's');
    event.Add(&stays, [&] { gone.reset(); });
    event.Add(gone.get(), &Listener::Hear);
    event.Add(&stays, &Listener::Hear);
    event.Raise();
    EXPECT_EQ(calls, "s");
}

TEST(Event, PassesAnErrorToTheRaiserAndEndsTheRaise) {
    std::string calls;
    Listener a(calls);
    Event<> event;
    event.Add([] { throw std::runtime_error("broken"); });
    event.Add(&a, &Listener::Hear);
    EXPECT_THROW(event.Raise(), std::runtime_error);
    EXPECT_EQ(calls, "");
}

TEST(Action, ComparesByTargetAndMethod) {
    std::string calls;
    Listener a(calls), b(calls);
    using A = Action<>;
    EXPECT_EQ(A(&a, &Listener::Hear), A(&a, &Listener::Hear));
    EXPECT_NE(A(&a, &Listener::Hear), A(&b, &Listener::Hear));
    EXPECT_NE(A(&a, &Listener::Hear), A(&a, &Listener::HearOther));
    const A lambda([] {});
    EXPECT_EQ(lambda, A(lambda));
    EXPECT_NE(lambda, A([] {}));
    const auto keyed = [&](int) { return A(&a, [&calls] { calls += 'x'; }); };
    EXPECT_EQ(keyed(1), keyed(2));
}

TEST(Ref, ReadsAsMissingOnceItsObjectIsGone) {
    std::string calls;
    auto object = std::make_unique<Listener>(calls);
    const Ref<Listener> ref = object.get(), same = object.get();
    std::unordered_map<Ref<Listener>, int> map{{ref, 1}};
    ref->Hear();
    object.reset();
    EXPECT_FALSE(ref);
    EXPECT_TRUE(ref == nullptr);
    EXPECT_EQ(ref, same);
    EXPECT_EQ(map.at(ref), 1);
    EXPECT_THROW(ref->Hear(), MissingReference);
}
