/*
 * Tests the rules by which listeners follow values, signals and collections of entities. Listen
 * stores a declaration and creates a Listener, whose Rules then runs it. The callbacks add lines
 * to the shared list heard, and Heard takes them out and leaves it empty, so each expectation
 * covers only what came since the one before. Exact sequences are compared, so order and missing
 * repeats matter as much as content. The last test instead checks thousands of random changes
 * against values computed afresh.
 */
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace World {
namespace {

class Effect final : public Entity {
    CLASS(Effect, Entity)
    PROPERTY(Timer, Sub<FightTickTimer>) = {};
    PROPERTY(Power, int) = 0;
    PROPERTY(Next, Link<Effect>) = {};
    PROPERTY(Hit, Signal<int>) = {};
    PROPERTY(Items, Sub<MList<int>>) = {};

public:
    /// An error for weak ones.
    int Reach() const {
        // Lets a rule run into a value that can't be computed. Power 4 fails, power 5 gives 50.
        if (Power() < 5) Core::Fail(Core::ErrorKind::InvalidOperation, "It is too weak");
        return Power() * 10;
    }
};
MEMBERS(Effect);

std::vector<std::string> heard;

/// Declares what a test gives it.
class Listener final : public Entity, public IListener {
    CLASS(Listener, Entity, IListener)
public:
    void Rules(ListenerContext& context) override { Declare(context); }
    // Shared by all listeners and read while one is being created, so a later Listen may replace
    // it without touching the rules already declared.
    static inline std::function<void(ListenerContext&)> Declare;
};
MEMBERS(Listener);

class Rules : public testing::Test {
protected:
    Server Match;
    Container& Entities = Match.Core.Container;

    Listener& Listen(std::function<void(ListenerContext&)> declare) {
        // Cleared before the creation, since binding may already report present values and those
        // belong to the test.
        heard.clear();
        Listener::Declare = std::move(declare);
        return Entities.Create<Listener>();
    }
    std::vector<std::string> Heard() { return std::exchange(heard, {}); }
    void TickUntil(int gameTick) {
        while (Match.Clock.GameTick() < gameTick) Match.Tick();
    }
};

TEST_F(Rules, ATimerEndsForItsListeners) {
    TickUntil(10);
    auto& effect = Entities.Create<Effect>();
    // Started in tick 10 for three ticks, it is reported as finished in tick 14, the first tick
    // after the full time has passed.
    effect.Timer()->Start(3 * TickMs);
    auto& listener = Listen([&](ListenerContext& context) {
        context.For(effect)
            .On([](const Effect& of) { return of.Timer()->IsFinished(); })
            .BindToValue([&](bool isFinished) {
                if (isFinished) heard.push_back("end " + std::to_string(Match.Clock.GameTick()));
            });
    });
    TickUntil(12);
    Match.Clock.OnPauseChanged(true);
    // Paused ticks don't move the game tick, so they bring the timer no nearer to its end.
    for (int i = 0; i < 5; ++i) Match.Tick();
    Match.Clock.OnPauseChanged(false);
    TickUntil(13);
    EXPECT_TRUE(Heard().empty());
    TickUntil(20);
    EXPECT_EQ(Heard(), std::vector<std::string>{"end 14"});

    auto& second = Entities.Create<FightTickTimer>();
    second.Start(TickMs);
    auto& first = *effect.Timer();
    // The rule reads the timer through the property, so it must move to the new one. Started in
    // tick 20 for one tick, that one ends in 22.
    effect.SetTimer(second);
    TickUntil(22);
    EXPECT_EQ(Heard(), std::vector<std::string>{"end 22"});
    first.Start(TickMs);
    TickUntil(25);
    EXPECT_TRUE(Heard().empty()) << "nobody looks at the first timer any more";

    // The timer would end well before tick 30, but its listener is gone by then.
    second.Start(TickMs);
    Entities.Destroy(listener);
    TickUntil(30);
    EXPECT_TRUE(Heard().empty());
}

TEST_F(Rules, APathMayBeCutAnywhere) {
    auto& a = Entities.Create<Effect>();
    auto& b = Entities.Create<Effect>();
    b.SetPower(5);
    Listen([&](ListenerContext& context) {
        context.For(a).On([](const Effect& of) { return of.Next()->Power(); }).BindToValue([](int power) {
            heard.push_back(std::to_string(power));
        });
    });
    // Before this the path has no end and gives 0. Then come 5 from the new link and 6 from the
    // change. Setting 6 again tells nothing, and destroying b cuts the path back to 0.
    a.SetNext(b);
    b.SetPower(6);
    b.SetPower(6);
    Entities.Destroy(b);
    EXPECT_EQ(Heard(), (std::vector<std::string>{"0", "5", "6", "0"}));
}

TEST_F(Rules, TypesAreWatchedWithThoseToCome) {
    auto& present = Entities.Create<Effect>([](Effect& effect) { effect.SetPower(1); });
    Listen([](ListenerContext& context) {
        context.For<Effect>()
            .On([](const Effect& of) { return of.Power(); })
            .BindToValueFrom([](Effect& of, int power) {
                heard.push_back(std::to_string(of.Node.Id) + ":" + std::to_string(power));
            });
    });
    // Enters with power 0. An entity that comes after the binding with the default value is not
    // reported until the value changes.
    auto& later = Entities.Create<Effect>();
    later.SetPower(2);
    present.SetPower(3);
    const auto line = [](const Effect& effect, int power) {
        return std::to_string(effect.Node.Id) + ":" + std::to_string(power);
    };
    EXPECT_EQ(Heard(), (std::vector<std::string>{line(present, 1), line(later, 2), line(present, 3)}));
}

TEST_F(Rules, SignalsAndCollectionsTellTheirListeners) {
    auto& effect = Entities.Create<Effect>();
    effect.Items()->Add(7);
    Listen([&](ListenerContext& context) {
        context.For(effect).On([](const Effect& of) { return of.Hit(); }).Called([](int strength) {
            heard.push_back("hit " + std::to_string(strength));
        });
        context.For(effect)
            .On([](const Effect& of) { return of.Items(); })
            .BindCollection([](const auto& event) {
                // An event that neither adds nor removes is written as 0 and carries no item here.
                // Clearing {7, 8} gives "-8", "-7" and then "0": removals from the back, then the
                // closing event.
                heard.push_back((event.Change == CollectionChange::Added     ? "+"
                                 : event.Change == CollectionChange::Removed ? "-"
                                                                             : "0") +
                                (event.Item ? std::to_string(*event.Item) : ""));
            });
    });
    effect.Hit().Call(5);
    effect.Items()->Add(8);
    effect.Items()->Clear();
    EXPECT_EQ(Heard(), (std::vector<std::string>{"+7", "hit 5", "+8", "-8", "-7", "0"}));
}

TEST_F(Rules, AListenerMayEndItselfAndOthers) {
    auto& effect = Entities.Create<Effect>();
    auto& first = Listen([&](ListenerContext& context) {
        context.For(effect)
            .On([](const Effect& of) { return of.Power(); })
            .If([](int power) { return power > 1; })
            .RunOldNew([&, self = &context.Listener](int before, int now) {
                heard.push_back(std::to_string(before) + " to " + std::to_string(now));
                Entities.Destroy(effect);
                Entities.Destroy(*self);
            });
    });
    Listen([&](ListenerContext& context) {
        context.For(effect).On([](const Effect& of) { return of.Power(); }).RunOldNew([](int, int now) {
            heard.push_back("second " + std::to_string(now));
        });
    });
    effect.SetPower(1);
    // Power 1 didn't pass the condition of the first listener, 2 does. It destroys the effect
    // before the second listener's turn, so "second 2" is never heard, and the change to 3 reaches
    // nobody.
    effect.SetPower(2);
    effect.SetPower(3);
    Match.Tick();
    EXPECT_EQ(Heard(), (std::vector<std::string>{"second 1", "1 to 2"}));
    EXPECT_FALSE(first.Node.IsValid());
}

TEST_F(Rules, AValueThatCantBeComputedYetIsTheDefault) {
    auto& effect = Entities.Create<Effect>();
    const auto note = [](int reach) { heard.push_back(std::to_string(reach)); };
    Listen([&](ListenerContext& context) {
        context.For(effect).On([](const Effect& of) { return of.Next()->Reach(); }).BindToValue(note);
        context.For<Effect>()
            .On([](const Effect& of) { return of.Reach(); })
            .BindToValueFrom([&](Effect&, int reach) { note(reach); });
    });
    // One 0 comes from the missing link, the other from the effect's own Reach, which fails at
    // power 0. A failure while binding counts as the default and doesn't reach the caller.
    EXPECT_EQ(Heard(), (std::vector<std::string>{"0", "0"}));
    // The rule on the type reports 50 at the creation, the rule on the path reports 50 once the
    // link is set.
    auto& strong = Entities.Create<Effect>([](Effect& made) { made.SetPower(5); });
    effect.SetNext(strong);
    EXPECT_EQ(Heard(), (std::vector<std::string>{"50", "50"}));

    auto& weak = Entities.Create<Effect>();
    // Unlike at the binding, a failure caused by a later change reaches whoever made it. The link
    // is set all the same, and the failed reading still noted that it depends on the power of
    // weak, so power 6 brings 60 from both rules.
    EXPECT_ANY_THROW(effect.SetNext(weak));
    weak.SetPower(6);
    EXPECT_EQ(Heard(), (std::vector<std::string>{"60", "60"})) << "it knows what to wait for";
}

class Chronicle final : public Entity, public IListener, public ILazySingleton {
    CLASS(Chronicle, Entity, IListener, ILazySingleton)
public:
    void Rules(ListenerContext& context) override;
};
MEMBERS(Chronicle);

class Deed final : public Entity {
    CLASS(Deed, Entity)
    PROPERTY(Chronicle, Singleton<World::Chronicle>) = {};
    PROPERTY(Glory, int) = 0;
};
MEMBERS(Deed);

// Defined down here because the rule needs the complete Deed.
void Chronicle::Rules(ListenerContext& context) {
    context.For<Deed>()
        .On([](const Deed& deed) { return deed.Glory(); })
        .BindToValueFrom([](Deed&, int glory) { heard.push_back(std::to_string(glory)); });
}

TEST_F(Rules, AListenerHearsOfTheEntityThatAskedForIt) {
    heard.clear();
    // Nothing creates a Chronicle explicitly. The singleton property of Deed brings it about, and
    // its rule must still report the very deed that caused it, once.
    Entities.Create<Deed>([](Deed& first) { first.SetGlory(3); });
    EXPECT_EQ(Heard(), std::vector<std::string>{"3"});
}

TEST_F(Rules, AFailingListenerLeavesTheOthersUpToDate) {
    auto& effect = Entities.Create<Effect>();
    Listen([&](ListenerContext& context) {
        context.For(effect).On([](const Effect& of) { return of.Next(); }).RunOldNew([](auto, auto) {
            Core::Fail(Core::ErrorKind::InvalidOperation, "The listener fails");
        });
        context.For(effect).On([](const Effect& of) { return of.Next()->Hit(); }).Called([](int strength) {
            heard.push_back("hit " + std::to_string(strength));
        });
    });
    auto& next = Entities.Create<Effect>();
    // The first rule fails on this change and the caller gets the error, yet the second rule must
    // already listen to the signal of the new entity.
    EXPECT_ANY_THROW(effect.SetNext(next));
    next.Hit().Call(5);
    EXPECT_EQ(Heard(), std::vector<std::string>{"hit 5"});
}

TEST_F(Rules, AnOwnerMayFreeAnEntityThatHasEnded) {
    auto& effect = Entities.Create<Effect>();
    // Activated instead of created by the container, so the test owns the memory and can free it
    // at a moment of its choice.
    auto own = std::make_unique<Effect>();
    Entities.Activate(*own, [&](Entity&) { own->SetNext(effect); });
    Listen([&](ListenerContext& context) {
        context.For(*own).On([](const Effect& of) { return of.Next()->Power(); }).RunOldNew([](int, int) {
            heard.push_back("power");
        });
    });
    Match.Core.Domain.ForEachAlive<Effect>([&](Effect&) {
        // Ended first, then freed, in the middle of the walk over the living. The callback runs
        // again for other effects, when own is already empty.
        if (own) Entities.Destroy(*own);
        own.reset();
    });
    effect.SetPower(1);
    EXPECT_TRUE(Heard().empty());
}

/// Reads more or less of the match, by what it finds.
int WorthOf(const Effect& effect) {
    int worth = effect.Power();
    for (const int item : *effect.Items()) worth += item;
    // What is read depends on the values. Power 2 with item 2 gives 4 and goes on to the linked
    // effects, power 1 with item 2 gives 3 and stops. A rule must therefore renew what it watches
    // with each reading.
    return worth > 3 ? worth + effect.Next()->Next()->Power() : worth;
}

TEST_F(Rules, KnowThePresentValueWhateverChanges) {
    std::mt19937 engine(1);
    const auto below = [&](size_t end) { return static_cast<int>(engine() % end); };
    std::map<const Effect*, int> told;
    Listen([&](ListenerContext& context) {
        context.For<Effect>()
            .On([](const Effect& effect) { return WorthOf(effect); })
            .BindToValueFrom([&](Effect& effect, int worth) { told[&effect] = worth; });
    });
    for (int i = 0; i < 3000; ++i) {
        const auto all = Match.Core.Domain.All<Effect>();
        // About one step in a hundred creates an effect and about as many destroy one, so the
        // match stays small. Below three, one is always added.
        if (all.size() < 3 || below(100) == 0) {
            Entities.Create<Effect>();
            continue;
        }
        auto& effect = *all[below(all.size())];
        switch (below(5)) {
        case 0: effect.SetPower(below(5)); break;
        case 1: effect.SetNext(below(4) ? all[below(all.size())] : nullptr); break;
        case 2: effect.Items()->Add(below(3)); break;
        case 3: effect.Items()->Clear(); break;
        case 4:
            if (below(20) == 0) Entities.Destroy(effect);
        }
        // Each change is followed by a comparison for all effects, not just the changed one, since
        // others may read it through their links. An effect that was never reported gets 0 from
        // the map, the default.
        for (const auto each : Match.Core.Domain.All<Effect>())
            ASSERT_EQ(told[each.Get()], GetSafe(*each, WorthOf)) << "after change " << i;
    }
}

} // namespace
} // namespace World
