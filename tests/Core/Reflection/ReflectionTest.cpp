/*
 * Checks classes, members and events that are reached by name at run time. ClassInfo finds a class
 * and its members, and Value carries arguments and results whose types are checked on use. A write
 * by name obeys the same rule for changes as the setter. The event tests cover listeners that are
 * added, removed or destroyed while the event is calling them or going away itself.
 */
#include "Core/Base/Guard.h"
#include "Core/Records/Json.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Reflection/Samples.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

namespace Demo {

namespace Annex {
// Shares its short name with Demo::View, so that looking up "View" alone is ambiguous.
class View : public Observed {
    CLASS(View, Observed)
};
MEMBERS(View);
} // namespace Annex

using Core::KindOf;
using Core::Value;

TEST(Reflection, WritesByNameFollowTheRuleForChanges) {
    Shop shop;
    const auto& price = shop.Class().Get("Price");
    price.Set(&shop, Value(80));
    // The same value again raises no second notice.
    price.Set(&shop, Value(80));
    EXPECT_EQ(shop.Notices, std::vector<std::string>{"Price"});
    EXPECT_EQ(shop.Class().Get("Total").Get(&shop).Get<int>(), 240);

    // Value is strict: a float isn't turned into an int. Total can't be written at all, and
    // neither attempt may touch the price.
    EXPECT_EQ(KindOf([&] { price.Set(&shop, Value(7.0f)); }), Core::ErrorKind::InvalidCast);
    EXPECT_EQ(KindOf([&] { shop.Class().Get("Total").Set(&shop, Value(1)); }),
              Core::ErrorKind::InvalidOperation);
    EXPECT_EQ(shop.Price(), 80);
}

TEST(Reflection, MakesAClassByItsShortName) {
    const auto& info = Core::ClassInfo::Named("CornerShop");
    EXPECT_EQ(info.Name(), "Demo.CornerShop");
    const auto object = info.Create();
    const auto json = Core::Json::parse(R"({"Price": 7})");
    // Reads each value straight into the member's address, with the member's type telling FromJson
    // what is stored there. Total follows: 3 * 7 = 21.
    for (const auto& [name, value] : json.items())
        Core::FromJson(*info.Get(name).Member().Type, info.Get(name).Address(object.get()), value);
    EXPECT_EQ(info.Get("Total").Get(object.get()).Get<int>(), 21);
    EXPECT_EQ(KindOf([] { Core::ClassInfo::Named("Shopp"); }), Core::ErrorKind::KeyNotFound);
    EXPECT_EQ(KindOf([] { Core::ClassInfo::Named("View"); }), Core::ErrorKind::InvalidOperation) << "of two";
    EXPECT_EQ(&Core::ClassInfo::Named("Demo.View"), &Core::ClassOf<View>());

    std::string names;
    for (const auto& member : info.Members()) names += std::string(member.Name()) + " ";
    EXPECT_EQ(names, "Price Caption Sold Total Buy Restock Open Neighbour ");
}

TEST(Reflection, CallsMethodsAndEventsByName) {
    Shop shop;
    shop.Class().Get("Buy").Call(&shop);
    shop.Class().Get("Restock").Call(&shop, Value(5));
    EXPECT_EQ(shop.Bought, 1);
    EXPECT_EQ(shop.Stock, 5);
    // The argument's type is checked before the call, so a text for a number ends in InvalidCast.
    EXPECT_EQ(KindOf([&] { shop.Class().Get("Restock").Call(&shop, Value("five")); }),
              Core::ErrorKind::InvalidCast);

    int sold = 0;
    shop.Sold.Add([&](int amount) { sold += amount; });
    shop.Class().Get("Sold").Call(&shop, Value(4));
    EXPECT_EQ(sold, 4);
}

TEST(Reflection, ReferencesConvertToBasesAndInterfaces) {
    const auto shop = Core::Make<CornerShop>();
    const Value value(shop);
    EXPECT_EQ(value.Get<Core::Ref<IPriced>>()->Price(), 50);
    EXPECT_EQ(value.Get<Core::Ref<Observed>>().Get(), shop.Get());
    EXPECT_FALSE(value.Is<Core::Ref<View>>());
    // A Ref converts to a base or an interface, but not to a Ptr.
    EXPECT_FALSE(value.Is<Core::Ptr<Shop>>());
    EXPECT_FALSE(Value(5).Is<Core::MemberKind>());

    CornerShop neighbour;
    neighbour.Class().Get("Neighbour").Set(&neighbour, value);
    EXPECT_EQ(neighbour.Neighbour()->Price(), 50);
}

TEST(Reflection, AClassWithTwoRootsFollowsTheLastOnesRule) {
    View view;
    Observed& observed = view;
    EXPECT_EQ(&observed.Class(), &Core::ClassOf<View>());
    EXPECT_EQ(&static_cast<Tracked&>(view).Class(), &Core::ClassOf<View>());

    view.SetHealth(3);
    EXPECT_EQ(view.Trace, "<Health>Health");
    EXPECT_TRUE(view.Notices.empty());
    view.Trace.clear();
    // Health is 3 already, so nothing is traced. Set wants the address of the whole object, and a
    // root may lie at an offset inside it; Whole gets there from the root.
    view.Class().Get("Health").Set(Core::Whole(observed), Value(3));
    EXPECT_EQ(view.Trace, "");
    view.Class().Get("Health").Set(Core::Whole(observed), Value(4));
    EXPECT_EQ(view.Trace, "<Health>Health") << "by name as by the setter";
    EXPECT_EQ(view.Health(), 4);
    // One entry, from the call to Health() just above; the writes by name before it left none.
    EXPECT_EQ(view.Reads, std::vector{&View::HealthMember_()});
    EXPECT_EQ(Core::ClassOf<View>().Get("Health").Get(Core::Whole(observed)).Get<int>(), 4);
}

TEST(Reflection, ClassTemplatesHaveMembersToo) {
    Slot<std::string> slot;
    slot.SetItem("key");
    EXPECT_EQ(slot.Class().Get("Item").Get(&slot).Get<std::string>(), "key");
    EXPECT_EQ(slot.Notices.size(), 1u);
}

TEST(Event, ListenersMayComeGoAndFailDuringACall) {
    std::vector<std::string> heard, errors;
    const auto handler = Core::SetErrorHandler(
        [&](std::string_view, std::exception_ptr error) { errors.push_back(Core::Describe(error)); });
    auto event = std::make_unique<Core::Event<int>>();
    // Declared ahead because the first listener needs the token of one that is added after it.
    Core::EventBase::Token second = 0;
    event->Add([&](int) {
        heard.push_back("first");
        event->Remove(second);
        event->Add([&] { heard.push_back("late"); });
        Core::Fail(Core::ErrorKind::Plain, "broken listener");
    });
    second = event->Add([&] { heard.push_back("second"); });
    event->Add([&](int value) {
        heard.push_back("third " + std::to_string(value));
        event.reset();
    });
    event->Add([&] { heard.push_back("fourth"); });
    // "second" is removed before its turn and "late" joins too late for this call. The failure
    // goes to the error handler and the rest go on, even after the third listener destroys the
    // event.
    event->Invoke(5);
    EXPECT_EQ(heard, (std::vector<std::string>{"first", "third 5", "fourth"}));
    EXPECT_EQ(errors, std::vector<std::string>{"broken listener"});
    // The handler refers to the local errors, so the former one must be back before this test
    // returns.
    Core::SetErrorHandler(handler);
}

TEST(Event, LetsGoOfWhoListensNoMore) {
    const auto held = std::make_shared<int>();
    Core::Event<int> event;
    const auto token = event.Add([held](int) {});
    event.Invoke(1);
    event.Remove(token);
    // The listener held a second copy of the pointer; a count of 1 shows that Remove destroyed it,
    // even after a call.
    EXPECT_EQ(held.use_count(), 1);
}

/// Removes its listener when it goes.
struct Listening {
    // Calls back into the event, possibly while that event is just destroying the listener that
    // owned this object. Event must still point to it then.
    ~Listening() { Event->Remove(Token); }
    Core::Event<>* Event;
    Core::EventBase::Token Token = 0;
};

TEST(Event, WhoGoesWithItsListenerMayRemoveIt) {
    using Event = std::unique_ptr<Core::Event<>>;
    const std::pair<const char*, std::function<void(Event&, Core::EventBase::Token)>> cases[] = {
        {"Remove", [](Event& event, Core::EventBase::Token token) { event->Remove(token); }},
        {"Clear", [](Event& event, Core::EventBase::Token) { event->Clear(); }},
        {"within a call",
         [](Event& event, Core::EventBase::Token token) {
             event->Add([&, token] { event->Remove(token); });
             event->Invoke();
         }},
        {"with the event", [](Event& event, Core::EventBase::Token) { delete event.release(); }},
    };
    for (const auto& [name, end] : cases) {
        auto event = std::make_unique<Core::Event<>>();
        auto view = std::make_shared<Listening>(event.get());
        const std::weak_ptr<Listening> seen = view;
        // The listener owns view and view points back to the event, so after view.reset() the
        // event alone keeps it alive. Each case drops the listener in another way, and the
        // destructor's Remove then arrives in the middle of it.
        view->Token = event->Add([view] {});
        event->Add([] {});
        // Copied now, as view is gone by the time the case needs it.
        const auto token = view->Token;
        view.reset();
        end(event, token);
        EXPECT_TRUE(seen.expired()) << name;
    }
}

} // namespace Demo
