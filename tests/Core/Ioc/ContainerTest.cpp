/*
 * Exercises the container from binding to destruction, with small demo types as services. Bindings
 * are made first; Create, Resolve and Inject then fill constructor parameters, members and Inject
 * methods from them, and a child container may ask its parent. The types leave traces, such as
 * names, tick counts and a trace string, from which the tests read who was made, in what order and
 * how often.
 */
#include "Core/Ioc/Container.h"
#include "Core/Reflection/Properties.h"
#include "tests/Core/Base/Raised.h"

#include <gtest/gtest.h>

namespace Demo {

using Core::Container;
using Core::Dep;
using Core::Maybe;
using Core::MessageOf;
using Core::Ref;

struct ILog {
    virtual ~ILog() = default;
    std::string Name;
};
struct Clock {
    int Ticks = 0;
};
struct Unbound {};

// Mixes parameters that the container fills, Dep and Maybe, with plain ones that the caller has to
// hand on. The absence of an optional service is noted, not raised.
struct Worker {
    Worker(Dep<ILog> log, Dep<Clock> clock, Maybe<Unbound> unbound, int number, std::string text)
        : Log(log)
        , Time(clock)
        , Absent(!unbound)
        , Number(number)
        , Text(std::move(text)) {}
    Ref<ILog> Log;
    Ref<Clock> Time;
    bool Absent;
    int Number;
    std::string Text;
};

// The three need each other in a ring, so they have to be declared before the first constructor
// names the next.
struct A;
struct B;
struct C;
struct A {
    explicit A(Dep<B>) {}
};
struct B {
    explicit B(Dep<C>) {}
};
struct C {
    explicit C(Dep<A>) {}
};

// Makes a new log for each request and names it after the class that asked, so a test can see what
// the container passed as receiver.
void BindLog(Container& container) {
    container.Bind<ILog>().By([](const Core::Request& request) {
        auto log = Core::Make<ILog>();
        log->Name = request.Receiver;
        return log;
    });
}

TEST(Container, FillsServicesAndHandsExtrasOn) {
    Container container;
    BindLog(container);
    container.Bind<Clock>().ToSelf().Single();
    // The extras fill the parameters that are no services, in their order: 5 becomes the number,
    // "x" the text.
    const auto first = container.Create<Worker>(5, "x");
    const auto second = container.Create<Worker>(5, "x");
    // Clock is bound as Single and shared; the log's factory runs again for each worker.
    EXPECT_EQ(first->Time, second->Time);
    EXPECT_NE(first->Log, second->Log);
    EXPECT_EQ(first->Log->Name, "Demo.Worker");
    EXPECT_TRUE(first->Absent);
    EXPECT_EQ(first->Number, 5);
    EXPECT_EQ(first->Text, "x");
}

// Takes its services through member initialisers, so its constructor names only the number and
// derived classes need not pass services on.
struct Short {
    explicit Short(int number) : Number(number) {}
    int Number;
    Dep<ILog> Log = Core::Service;
    Dep<Clock> Time = Core::Service;
    Maybe<Unbound> Absent = Core::Service;
    Core::Ptr<Clock> Owner = Core::Service;
};
struct Longer : Short {
    using Short::Short;
    Dep<Clock> Own = Core::Service;
};

TEST(Container, FillsMembers) {
    Container container;
    BindLog(container);
    container.Bind<Clock>().ToSelf().Single();
    const auto made = container.Create<Longer>(5);
    // The receiver is the class being made, not the base that declares the member.
    EXPECT_EQ(Ref<ILog>(made->Log)->Name, "Demo.Longer");
    EXPECT_EQ(Ref<Clock>(made->Time), Ref<Clock>(made->Own));
    EXPECT_FALSE(made->Absent);
    EXPECT_EQ(made->Owner, Core::Ptr<Clock>(made->Time));
    EXPECT_EQ(made->Number, 5);
    // Outside a container nobody can answer the member initialisers, so construction fails.
    EXPECT_THROW(Core::Make<Longer>(5), Core::Error) << "nobody makes it";
    // Must be null again after the finished Create as well as after the failed Make.
    EXPECT_EQ(Core::Detail::Asking, nullptr);
}

TEST(Container, ErrorsNameTheChain) {
    Container container;
    container.Bind<A>().ToSelf();
    container.Bind<B>().ToSelf();
    // The chain runs from the first request down to the class whose need isn't met.
    EXPECT_EQ(MessageOf([&] { container.Resolve<A>(); }),
              "Nothing is bound for Demo.C, which Demo.A → Demo.B needs");
    // Binding the missing class closes the ring, so the same request now fails for another reason.
    container.Bind<C>().ToSelf();
    EXPECT_EQ(MessageOf([&] { container.Resolve<A>(); }), "A cycle: Demo.A → Demo.B → Demo.C → Demo.A");

    container.Bind<Clock>().ToSelf();
    // A second binding is no error in itself; only a request for a single Clock fails. ResolveAll
    // below takes both.
    container.Bind<Clock>().ToObject(Core::Make<Clock>());
    BindLog(container);
    EXPECT_EQ(MessageOf([&] { container.Create<Worker>(5, "x"); }),
              "Several bindings for Demo.Clock, which Demo.Worker needs: Demo.Clock and Demo.Clock");
    EXPECT_EQ(container.ResolveAll<Clock>().size(), 2u);
}

class IPart {
public:
    virtual ~IPart() = default;
};
class ISized {
public:
    virtual ~ISized() = default;
    virtual int Size() const = 0;
};
class Wheel : public IPart, public ISized {
    CLASS(Wheel, IPart, ISized)
public:
    // Leaves the size at 1, while the other constructor takes it as an extra, so the size tells
    // which of them was used.
    Wheel() = default;
    explicit Wheel(Dep<Clock>, int size) : _size(size) {}
    int Size() const override { return _size; }

private:
    int _size = 1;
};
MEMBERS(Wheel);

enum class Side { Left, Right };

TEST(Container, BindsByIdAllInterfacesAndClass) {
    Container parent;
    parent.Bind<Clock>().ToSelf().Single();
    parent.BindAllInterfacesTo<Wheel>().Single().Id(Side::Left);
    // Binds nothing itself: what it resolves below comes from the parent.
    Container container(&parent);
    EXPECT_EQ(container.Resolve<ISized>(Side::Left)->Size(), 1);
    // Both interfaces lead to the same single object. They are separate bases, so one has to be
    // cast before the comparison.
    EXPECT_EQ(Core::As<ISized>(container.Resolve<IPart>(Side::Left)), container.Resolve<ISized>(Side::Left));
    // The id is part of what is looked up, so another side finds nothing; the Try form returns
    // empty instead of raising.
    EXPECT_FALSE(container.TryResolve<ISized>(Side::Right));

    const Core::Value size(7);
    // Names the bound class, so that Create can make a separate object of it with 7 as its extra,
    // beside the single one.
    const auto& wheel = *container.BoundClass<IPart>(Side::Left);
    EXPECT_EQ(container.Create<ISized>(wheel, {&size, 1})->Size(), 7);

    // Holding the old object keeps its address in use, so the new one made after Forget can't be
    // mistaken for it.
    const auto kept = container.Resolve<IPart>(Side::Left);
    container.Forget(wheel);
    EXPECT_NE(container.Resolve<IPart>(Side::Left), kept);
}

TEST(Container, MakesInOrderAndDestroysInReverse) {
    // Static because a local class can't use its function's automatic variables. It is cleared
    // since it outlives one run of the test.
    static std::string trace;
    trace.clear();
    struct First {
        ~First() { trace += "~1"; }
    };
    struct Second {
        explicit Second(Dep<First>) { trace += "2"; }
        ~Second() { trace += "~2"; }
    };
    {
        Container container;
        container.Add([](Container& into) {
            // Second is bound before First, yet needs it: the need decides the order, not the
            // binding. Run makes what is bound with AtStart, which gives "1", then "2".
            into.Bind<Second>().ToSelf().AtStart();
            into.Bind<First>().ToSelf().Single().OnCreated([](First&) { trace += "1"; });
        });
        EXPECT_FALSE(container.HasRun());
        container.Run();
        EXPECT_TRUE(container.HasRun());
        EXPECT_EQ(trace, "12");
    }
    // Second goes first, so it could still have used First in its destructor.
    EXPECT_EQ(trace, "12~2~1");
}

class Part : public Core::Injectable {
    CLASS(Part)
public:
    void Inject(Dep<Clock> clock) { clock->Ticks += 1; }
};
class SpecialPart : public Part {
    CLASS(SpecialPart, Part)
public:
    // Multiplies where the base adds, so the result depends on the order of the two.
    void Inject(Dep<Clock> clock, Maybe<Unbound>) { clock->Ticks *= 10; }
};
MEMBERS(Part);
MEMBERS(SpecialPart);

TEST(Container, InjectsComponentsOnceWhenInstallingHasEnded) {
    Container container;
    const auto clock = Core::Make<Clock>();
    SpecialPart early, late;
    // Clock isn't bound yet, so the request has to wait for Run. Asking twice still injects once.
    container.Inject(early);
    container.Inject(early);
    {
        Part gone;
        // This object is destroyed before Run, which must then leave it out.
        container.Inject(gone);
    }
    container.Bind<Clock>().ToObject(clock);
    EXPECT_EQ(clock->Ticks, 0);
    container.Run();
    // Adding first gives (0 + 1) * 10 = 10; the other order would give 1.
    EXPECT_EQ(clock->Ticks, 10) << "the base's Inject comes first";
    container.Inject(early);
    EXPECT_EQ(clock->Ticks, 10);
    // After Run, injection happens at once: (10 + 1) * 10 = 110.
    container.Inject(late);
    EXPECT_EQ(clock->Ticks, 110);
}

} // namespace Demo
