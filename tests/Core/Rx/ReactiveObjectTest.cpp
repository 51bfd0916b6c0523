/*
 * Tests how property changes of a ReactiveObject reach their listeners: a setter tells the
 * PropertyChanged handlers first, then the streams made by When, WhenAny and WhenAll. Listeners
 * append to Heard, so one string shows both what was heard and in which order. Several tests
 * dispose a stream, or destroy the Player itself, in the middle of a delivery.
 */
#include "Core/Rx/ReactiveObject.h"
#include "Core/Rx/RxExtensions.h"
#include "tests/Core/Base/Raised.h"

#include <gtest/gtest.h>

namespace Demo {

using namespace Core::Rx;

class INamed {
public:
    virtual ~INamed() = default;
    virtual const std::string& Name() const = 0;
};

class Player : public ReactiveObject, public INamed {
    CLASS(Player, ReactiveObject, INamed)
    PROPERTY(Level, int) = 1;
    PROPERTY(Name, std::string) = "a";
    PROPERTY(Speed, float) = 0;

public:
    COMPUTED(Power, int) {
        ++PowerReads;
        return Level() * 10;
    }
    // Raises the level first and announces Power by hand afterwards. A listener that reads Power
    // during Announce must find the new level: the first call on a new Player gives 2 * 10 = 20.
    void Train() {
        PutLevel(Level() + 1);
        Announce(PowerMember_());
    }
    // Counts evaluations of Power, which shows whether a stream still reads it even when nothing
    // is heard. It is mutable so that a const getter can count.
    mutable int PowerReads = 0;
};
MEMBERS(Player);

struct ReactiveObjectTest : testing::Test {
    // Hero is a member and is built before this body runs, so making a Player must not need the
    // facade.
    ReactiveObjectTest() { RxExtensions::Initialize(Core::Make<RxFacade>()); }
    Core::Ref<Player> Hero = Core::Make<Player>();
    std::string Heard;
};

TEST_F(ReactiveObjectTest, TellsHandlersThenStreamsOfRealChanges) {
    When<&Player::Level>(Hero).Subscribe([&](int level) { Heard += "stream" + std::to_string(level) + " "; });
    const auto handler =
        Hero->PropertyChanged([&](const Core::Member& member) { Heard += std::string(member.Name) + " "; });
    EXPECT_TRUE(Hero->SetLevel(2));
    EXPECT_FALSE(Hero->SetLevel(2));
    EXPECT_EQ(Heard, "Level stream2 ");
    // NaN is unequal to itself under ==, yet the second set must count as no change, or a property
    // holding NaN would report at every set.
    Hero->SetSpeed(std::nanf(""));
    EXPECT_FALSE(Hero->SetSpeed(std::nanf("")));
    handler.Dispose();
    Hero->SetLevel(3);
    EXPECT_EQ(Heard, "Level stream2 Speed stream3 ");
}

TEST_F(ReactiveObjectTest, WatchesInterfacesAndComputedMembers) {
    const Core::Ref<INamed> named = Hero;
    When<&INamed::Name>(named).Subscribe([&](const std::string& name) { Heard += name; });
    const auto power = When<&Player::Power>(Hero);
    power.Subscribe([&](int value) { Heard += std::to_string(value); });
    Hero->SetName("b");
    Hero->Train();
    EXPECT_EQ(Heard, "b20");

    power.Dispose();
    power.Dispose();
    Hero->PowerReads = 0;
    Hero->Train();
    EXPECT_EQ(Hero->PowerReads, 0) << "nobody reads the property of a disposed stream";

    const auto group = RxExtensions::CreateCompositeDisposable();
    When<&Player::Power>(Hero).Subscribe([](int) {}).AddTo(group);
    group->Dispose();
    Hero->SetLevel(7);
    Hero->PowerReads = 0;
    Hero->SetLevel(8);
    Hero->Train();
    EXPECT_EQ(Hero->PowerReads, 0) << "nor of one that nobody hears any more";
    const auto again = When<&Player::Power>(Hero);
    // The same stream takes a new observer after the earlier one has left. Setting 9 must stay
    // unheard, and it makes the next SetLevel a real change; levels 1 and 2 give 10 and 20.
    for (int i = 0; i < 2; ++i) {
        const auto hearing = again.Subscribe([&](int value) { Heard += " " + std::to_string(value); });
        Hero->SetLevel(i + 1);
        hearing.Dispose();
        Hero->SetLevel(9);
    }
    EXPECT_EQ(Heard, "b20 10 20");
}

TEST_F(ReactiveObjectTest, WhenAnyStartsFromTheValuesAtTheCall) {
    WhenAny<&Player::Level, &Player::Name>(Hero).Subscribe(
        [&](int level, const std::string& name) { Heard += std::to_string(level) + name + " "; });
    EXPECT_EQ(Heard, "");
    Hero->SetLevel(2);
    Hero->SetName("b");
    Hero->SetLevel(2);
    EXPECT_EQ(Heard, "2a 2b ");
}

TEST_F(ReactiveObjectTest, WhenAllPairsChanges) {
    WhenAll<&Player::Level, &Player::Name>(Hero, [](int level, const std::string& name) {
        return std::to_string(level) + name;
    }).Subscribe([&](const std::string& text) { Heard += text + " "; });
    // The first new level goes with the first new name and the second with the second, so 3 waits
    // until "c" arrives.
    Hero->SetLevel(2);
    Hero->SetLevel(3);
    Hero->SetName("b");
    Hero->SetName("c");
    EXPECT_EQ(Heard, "2b 3c ");
}

TEST_F(ReactiveObjectTest, AStreamThatEndsDuringADeliveryTakesNobodyElseAlong) {
    auto first = std::make_unique<PropertyStream<int>>(When<&Player::Level>(Hero));
    first->Subscribe([&](int level) {
        Heard += "a" + std::to_string(level);
        // Ends the stream from inside its own callback. The two streams after it must still get 3,
        // and only they get 4.
        if (level == 3) first->Dispose();
    });
    for (const char* name : {"b", "c"})
        When<&Player::Level>(Hero).Subscribe([&, name](int level) { Heard += name + std::to_string(level); });
    Hero->SetLevel(3);
    Hero->SetLevel(4);
    EXPECT_EQ(Heard, "a3b3c3b4c4");
}

TEST_F(ReactiveObjectTest, WhoHearsAnObjectMayDestroyIt) {
    const auto destroy = [&] {
        Heard += "x";
        Hero.Reset();
    };
    for (const bool byHandler : {true, false}) {
        Hero = Core::Make<Player>();
        Heard.clear();
        if (byHandler) Hero->PropertyChanged([&](const Core::Member&) { destroy(); });
        When<&Player::Level>(Hero).Subscribe([&](int level) {
            if (level == 2)
                Hero->SetLevel(3); // the object goes in the inner one of two deliveries
            else
                destroy();
        });
        When<&Player::Level>(Hero).Subscribe([&](int) { Heard += "never"; });
        Hero->PropertyChanged([&](const Core::Member&) { Heard += "h"; });
        // With the destroying handler, "x" is all: neither the second handler nor a stream may run
        // afterwards. Without it, the handler writes "h" for 2, the first stream sets 3, the
        // handler writes "h" again, and the stream then destroys the Player. Both the inner and
        // the outer delivery must stop there, which gives "hhx".
        Hero->SetLevel(2);
        EXPECT_EQ(Heard, byHandler ? "x" : "hhx");
    }
}

TEST_F(ReactiveObjectTest, AStreamOutlivesItsObject) {
    const auto levels = When<&Player::Level>(Hero);
    levels.Subscribe([](int) {}, [&] { Heard += "end"; });
    Hero.Reset();
    // The stream has no object left to read from, so asking for the value raises instead of
    // touching freed memory.
    EXPECT_EQ(Core::KindOf([&] { levels.GetCurrentValue(); }), Core::ErrorKind::Disposed);
    levels.Dispose();
    EXPECT_EQ(Heard, "end");
}

} // namespace Demo
