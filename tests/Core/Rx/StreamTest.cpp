/*
 * Tests subjects, subscriptions, disposable groups and the stream operators by comparing text.
 * Hear subscribes to a stream, writes its items, error or end into Heard, and puts the
 * subscription into Group, which ends it with the fixture. Numbers and Others are the sources that
 * tests push into by hand, while From gives streams that deliver their items and end during the
 * subscription. Many cases act in the middle of a delivery: observers dispose, push again, raise
 * or replace the stream they are listening to.
 */
#include "Core/Rx/Combining.h"
#include "Core/Rx/Grouping.h"
#include "Core/Rx/Merging.h"
#include "Core/Rx/NotImplemented.h"
#include "Core/Rx/Recovering.h"
#include "Core/Rx/RxExtensions.h"
#include "tests/Core/Base/Raised.h"

#include <gtest/gtest.h>

namespace Core::Rx {

// A base class, because bases are built before members: the subjects and the group in StreamTest
// are created by member initializers that already need the facade.
struct InitializedStreams {
    InitializedStreams() { RxExtensions::Initialize(Make<RxFacade>()); }
};

struct StreamTest : InitializedStreams, testing::Test {
    // An item is followed by a space, an error shows as its bare message and the end as "|". So "1
    // 1 2 selector" means three items and then a failure.
    template <class T> void Hear(const Observable<T>& stream) {
        stream
            .Subscribe([this](const T& item) { Heard += Text(item) + " "; },
                       [this](std::exception_ptr error) {
                           Heard += MessageOf([&] { std::rethrow_exception(error); });
                       },
                       [this] { Heard += "|"; })
            .AddTo(Group);
    }
    static std::string Text(int item) { return std::to_string(item); }
    static std::string Text(const std::string& item) { return item; }
    // Items are joined without separators: the vector of 1 and 2 becomes "[12]".
    template <class T> static std::string Text(const std::vector<T>& items) {
        std::string text = "[";
        for (const auto& item : items) text += Text(item);
        return text + "]";
    }
    // The fold has no value for an empty pack, so an empty tuple does not compile.
    template <class... T> static std::string Text(const std::tuple<T...>& items) {
        return std::apply([](const auto&... item) { return "(" + (Text(item) + ...) + ")"; }, items);
    }

    std::string Heard;
    Ref<ICompositeDisposable> Group = RxExtensions::CreateCompositeDisposable();
    Ref<ISubject<int>> Numbers = RxExtensions::CreateSubject<int>();
    Observable<int> Stream{Numbers};
    Ref<ISubject<int>> Others = RxExtensions::CreateSubject<int>();
};

TEST_F(StreamTest, NothingWorksBeforeTheFacade) {
    // Takes away the facade that the fixture has just installed; the next test gets a new one from
    // its own fixture.
    RxExtensions::Initialize(nullptr);
    EXPECT_EQ(MessageOf([] { RxExtensions::CreateSubject<int>(); }), "RxExtensions is not initialized.");
    EXPECT_EQ(MessageOf([&] { Stream.Subscribe([](int) {}); }), "RxExtensions is not initialized.");
    EXPECT_EQ(MessageOf([&] { Window(Stream, 2); }), "RxExtensions is not initialized.");
}

TEST_F(StreamTest, OperatorsThatDoNotExistRaiseAtTheCall) {
    EXPECT_EQ(KindOf([&] { Window(Stream, 2); }), ErrorKind::NotImplemented);
}

TEST_F(StreamTest, ASubjectTellsThoseThatAreAttached) {
    // Optional because the first observer refers to the second subscription before it exists.
    std::optional<Subscription> second;
    Stream.Subscribe([&](int item) {
        Heard += "a" + Text(item);
        if (item == 2) second->Dispose();
    });
    second = Stream.Subscribe([&](int item) { Heard += "b" + Text(item); });
    Numbers->OnNext(1);
    Numbers->OnNext(2);
    EXPECT_EQ(Heard, "a1b1a2") << "a detached observer is not called any more";
    Numbers->OnCompleted();
    // A push after the end is dropped silently, whereas a push after Dispose raises, as checked
    // below.
    Numbers->OnNext(3);
    Hear(Stream);
    EXPECT_EQ(Heard, "a1b1a2|") << "who comes late hears the end";
    Numbers->Dispose();
    EXPECT_EQ(KindOf([&] { Numbers->OnNext(4); }), ErrorKind::Disposed);
    EXPECT_EQ(KindOf([&] { Hear(Stream); }), ErrorKind::Disposed);
}

TEST_F(StreamTest, ADisposedSubjectTellsNobodyElse) {
    std::optional<Subscription> third;
    const auto last = std::shared_ptr<void>(nullptr, [&](void*) { third->Dispose(); });
    // Disposes the subject while it is still delivering 1. The two observers after this one are
    // attached at that moment and must be skipped nevertheless.
    Stream.Subscribe([&, last](int) { Numbers->Dispose(); });
    Stream.Subscribe([&](int) { Heard += "never"; });
    third = Stream.Subscribe([&](int) { Heard += "never"; });
    Numbers->OnNext(1);
    EXPECT_EQ(Heard, "");
}

TEST_F(StreamTest, ErrorsReachWhoPushes) {
    Stream.Subscribe([](int item) {
        if (item == 1) Fail(ErrorKind::Plain, "observer");
    });
    // An observer's exception travels through OnNext to the caller, and the subject still accepts
    // the next push.
    EXPECT_EQ(MessageOf([&] { Numbers->OnNext(1); }), "observer");
    Numbers->OnNext(2);
    const auto error = std::make_exception_ptr(Error(ErrorKind::Plain, "end"));
    EXPECT_EQ(MessageOf([&] { Numbers->OnError(error); }), "end") << "nobody listens for errors";
}

TEST_F(StreamTest, AGroupDisposesAllWhateverOneRaises) {
    int disposed = 0;
    const Ref<IDisposable> single = Make<AnonymousDisposable>([&] { ++disposed; });
    Group->Add(single);
    EXPECT_TRUE(Group->Remove(single));
    EXPECT_EQ(disposed, 1) << "who is removed ends too";
    single->Dispose();
    // Remove has already run the action, so the explicit Dispose adds nothing: the count is still
    // 1 and is then reset to 0.
    EXPECT_EQ(std::exchange(disposed, 0), 1) << "but only once";

    Group->Add([&] { ++disposed; });
    Group->Add([] { Fail(ErrorKind::Plain, "first"); });
    Group->Add([] { Fail(ErrorKind::Plain, "second"); });
    Group->Add([&] { ++disposed; });
    // An exception must not stop the round: the members before and after the two that raise both
    // run, which gives 2, and only then does the first error come out.
    EXPECT_EQ(MessageOf([&] { Group->Dispose(); }), "first");
    EXPECT_EQ(disposed, 2);
    Group->Add([&] { ++disposed; });
    EXPECT_EQ(disposed, 3) << "a disposed group takes nothing";
    Group->Dispose();
    EXPECT_EQ(disposed, 3);

    Group = RxExtensions::CreateCompositeDisposable();
    // The group is captured as a plain pointer, since a Ref held by its own member would keep the
    // group alive past the Reset. The action added during the teardown must still run, which
    // raises the count from 3 to 4.
    Group->Add([&, group = Group.Get()] { group->Add([&] { ++disposed; }); });
    Group.Reset();
    EXPECT_EQ(disposed, 4) << "what a member adds while its group goes";
}

TEST_F(StreamTest, NothingHearsBeyondItsGroup) {
    Hear(Stream);
    // Letting the last reference go is enough to end the subscriptions; no Dispose is called.
    Group.Reset();
    Numbers->OnNext(1);
    EXPECT_EQ(Heard, "");
}

TEST_F(StreamTest, TakeCountsItemsThatItsObserverCauses) {
    Stream.Take(2).Subscribe([&](int item) {
        Heard += Text(item);
        // Pushes the next item before the current call returns. Take has to count an item before
        // passing it on: 1 causes 2, and 3 is refused. Counting afterwards would let the nesting
        // go on without end.
        Numbers->OnNext(item + 1);
    });
    Numbers->OnNext(1);
    EXPECT_EQ(Heard, "12");
}

TEST_F(StreamTest, OperatorsOfOneStream) {
    const auto stream = From<int>({1, 1, 2, 3});
    const auto isOdd = [](int item) { return item % 2 != 0; };
    const auto fails = [](int item) -> int {
        // The comma gives the raising branch the type int, which the conditional operator needs.
        return item < 3 ? item : (Fail(ErrorKind::Plain, "selector"), 0);
    };
    // Nothing runs while the table is built, as each stream starts when Hear subscribes. Where
    // with index sees indices 0 to 3, so "index > 1" keeps 2 and 3. DistinctUntilChanged compares
    // oddness: odd, odd, even, odd drops only the second 1. SkipWhile lets the odd 3 pass because
    // 2 has already ended the skipping. Do stands before Skip and therefore writes all four
    // negated items, though just the 3 gets through. Scan without a seed passes the first item on
    // unchanged.
    const std::pair<const char*, std::pair<Observable<int>, const char*>> cases[] = {
        {"StartWith", {stream.StartWith({8, 9}), "8 9 1 1 2 3 |"}},
        {"Where", {stream.Where(isOdd), "1 1 3 |"}},
        {"Where with index", {stream.Where([](int, int index) { return index > 1; }), "2 3 |"}},
        {"Select", {stream.Select([](int item) { return item * 10; }), "10 10 20 30 |"}},
        {"a selector that raises", {stream.Select(fails), "1 1 2 selector"}},
        {"Skip", {stream.Skip(1), "1 2 3 |"}},
        {"SkipWhile", {stream.SkipWhile(isOdd), "2 3 |"}},
        {"Take", {stream.Take(2), "1 1 |"}},
        {"Take nothing", {stream.Take(0), "|"}},
        {"TakeWhile", {stream.TakeWhile(isOdd), "1 1 |"}},
        {"TakeLast", {stream.TakeLast(2), "2 3 |"}},
        {"Distinct", {stream.Distinct(), "1 2 3 |"}},
        {"DistinctUntilChanged", {stream.DistinctUntilChanged(isOdd), "1 2 3 |"}},
        {"Do",
         {stream.Do([&](int item) { Heard += Text(-item); }, [&] { Heard += "done "; }).Skip(3),
          "-1-1-2-33 done |"}},
        {"DefaultIfEmpty", {stream.IgnoreElements().DefaultIfEmpty(5), "5 |"}},
        {"Scan", {stream.Scan([](int sum, int item) { return sum + item; }), "1 2 4 7 |"}},
        {"Scan with seed", {stream.Scan(10, [](int sum, int item) { return sum + item; }), "11 12 14 17 |"}},
    };
    for (const auto& [name, test] : cases) {
        Heard.clear();
        Hear(test.first);
        EXPECT_EQ(Heard, test.second) << name;
    }
}

TEST_F(StreamTest, OperatorsOfSeveralStreams) {
    const auto other = Observable<int>(Others);
    Hear(CombineLatest(Stream, other));
    Hear(Zip(Stream, other, [](int a, int b) { return a * b; }));
    Hear(WithLatestFrom(Stream, other, [](int a, int b) { return a - b; }));
    Hear(CombineLatest(std::vector{Stream, other}));
    Numbers->OnNext(1);
    // Nothing can be heard yet, as each operator waits for a first item of the other stream. Zip
    // queues 1 and 2, while the others keep only 2.
    Numbers->OnNext(2);
    EXPECT_EQ(Heard, "");
    Others->OnNext(3);
    // CombineLatest joins 2 with 3, and Zip multiplies its oldest pair, 1 * 3. WithLatestFrom just
    // remembers the 3, since only its first stream triggers it.
    EXPECT_EQ(Heard, "(23) 3 [23] ");
    Heard.clear();
    Numbers->OnNext(4);
    // Here WithLatestFrom gives 4 - 3 = 1, and Zip is silent with 2 and 4 queued. The 5 that
    // follows pairs with the 2 and gives 10.
    EXPECT_EQ(Heard, "(43) 1 [43] ");
    Heard.clear();
    Others->OnNext(5);
    EXPECT_EQ(Heard, "(45) 10 [45] ");
    Heard.clear();
    Hear(CombineLatest(From<int>({1}), From<int>({2, 3})));
    // The first stream has already ended when the second starts, but its last item goes on being
    // combined.
    EXPECT_EQ(Heard, "(12) (13) |");
}

TEST_F(StreamTest, ZipEndsWhenNothingIsLeftToPair) {
    const auto other = Observable<int>(Others);
    Hear(Zip(Stream, other, From<int>({7, 8})));
    Numbers->OnNext(1);
    Numbers->OnNext(2);
    Numbers->OnCompleted();
    Others->OnNext(3);
    // Stream has ended but still has a 2 queued, so the end must wait. The 4 uses up that item,
    // and no further pair is possible.
    EXPECT_EQ(Heard, "(137) ");
    Others->OnNext(4);
    EXPECT_EQ(Heard, "(137) (248) |");
}

TEST_F(StreamTest, StreamsOfStreams) {
    const auto streams = Make<Subject<Observable<int>>>();
    const auto all = Observable<Observable<int>>(streams);
    int dropped = 0;
    Hear(Switch(all));
    streams->OnNext(From<int>({0}));
    streams->OnNext(Stream.Finally([&] { ++dropped; }));
    Numbers->OnNext(1);
    // Moving on to Others drops the subscription to Stream, so its Finally runs now and the 2
    // pushed below goes unheard.
    streams->OnNext(Others);
    EXPECT_EQ(dropped, 1) << "the stream before it is let go";
    Numbers->OnNext(2);
    Others->OnNext(3);
    streams->OnCompleted();
    // The outer stream has ended, but Switch ends only when the current inner stream has ended as
    // well.
    EXPECT_EQ(Heard, "0 1 3 ");
    Others->OnCompleted();
    EXPECT_EQ(Heard, "0 1 3 |");

    Heard.clear();
    const auto last = RxExtensions::CreateSubject<int>();
    Hear(Amb(Stream.Finally([&] { ++dropped; }), Observable<int>(last)));
    Hear(Merge(Stream, Observable<int>(last)));
    Hear(Concat(Stream, Observable<int>(last)));
    last->OnNext(1);
    EXPECT_EQ(dropped, 2) << "the stream that was heard first counts";
    // Amb and Merge deliver the 1. Concat is still listening to Stream and misses it for good,
    // joining in for the 2 after Numbers has completed.
    EXPECT_EQ(Heard, "1 1 ");
    Numbers->OnCompleted();
    last->OnNext(2);
    EXPECT_EQ(Heard, "1 1 2 2 2 ");

    Heard.clear();
    const auto twice = [](int item) { return std::vector{item, -item}; };
    Hear(SelectMany(From<int>({1, 2}), twice));
    Hear(SelectMany(From<int>({1, 2}), From<int>({5})));
    // The indices count from zero, the inner one anew for each outer item: 2 has index 1, so its
    // results are 2 * 100 + 1 * 10 + 0 = 210 and then 211.
    Hear(SelectMany(From<int>({1, 2}), twice, [](int item, int index, int, int innerIndex) {
        return item * 100 + index * 10 + innerIndex;
    }));
    EXPECT_EQ(Heard, "1 -1 2 -2 |5 5 |100 101 210 211 |");
}

TEST_F(StreamTest, StreamsInTurn) {
    int subscribed = 0;
    // Each subscription pushes the next number and then fails with it. The counter runs on through
    // the whole test, so the numbers below tell how often the source was started.
    const auto failing = Observable<int>::Start<int>([&](Pipe<int>& pipe) {
        pipe.Next(++subscribed);
        pipe.Error(std::make_exception_ptr(Error(ErrorKind::Plain, "try " + Text(subscribed))));
    });
    // The 3 counts all attempts, including the first, and the last error is passed on.
    Hear(Retry(failing, 3));
    EXPECT_EQ(Heard, "1 2 3 try 3");
    Heard.clear();
    Hear(Catch(std::vector{failing, From<int>({7, 8})}));
    EXPECT_EQ(Heard, "4 7 8 |");
    Heard.clear();
    // The fifth start fails with "try 5", a text of five characters, so the handler's stream
    // delivers 5 as well.
    Hear(Catch<Error>(
        failing, [](const Error& error) { return From<int>({static_cast<int>(error.Message().size())}); }));
    EXPECT_EQ(Heard, "5 5 |");
    Heard.clear();
    Hear(Catch<Error>(failing, [&](const Error&) { return failing; }));
    EXPECT_EQ(Heard, "6 7 try 7") << "the handler is asked once";
    Heard.clear();
    Hear(Catch(std::vector{From<int>({1}), From<int>({7})}));
    EXPECT_EQ(Heard, "1 |") << "only an error leads to the next source";
    Heard.clear();
    Hear(Repeat(From<int>({1, 2})).Take(3));
    // Sources that end at once run 20,000 times in a row here and in the next line. If each round
    // started inside the one before, the nested calls could use up the stack.
    Hear(Repeat(From<int>({1})).Skip(20'000).Take(1));
    Hear(Concat(std::vector(20'000, From<int>({}))));
    EXPECT_EQ(Heard, "1 2 1 |1 ||");
    Heard.clear();
    Hear(Concat(From<int>({1, 2}), From<int>({3})));
    Hear(Buffer(From<int>({1, 2, 3}), 2));
    // With a step of 1 a buffer opens at each item, and the last one is delivered short at the
    // end.
    Hear(Buffer(From<int>({1, 2, 3}), 2, 1));
    EXPECT_EQ(Heard, "1 2 3 |[12] [3] |[12] [23] [3] |");
    Heard.clear();
    // A group is handed over before the item that opened it is delivered; otherwise the
    // subscription made here would miss "1:1" and "0:2". Both groups end with the source, hence
    // two bars.
    GroupBy(From<int>({1, 2, 3}), [](int item) { return item % 2; }).Subscribe([&](const auto& group) {
        group->Subscribe([&, key = group->Key](int item) { Heard += Text(key) + ":" + Text(item) + " "; },
                         [&] { Heard += "|"; });
    });
    EXPECT_EQ(Heard, "1:1 0:2 1:3 ||");
}

TEST_F(StreamTest, AnEndDuringTheSubscriptionLeavesNobodyBehind) {
    const auto items = Make<Subject<int>>();
    // Take is satisfied by the prepended 1 while the subscription is still being set up. The
    // attachment to items must not survive that.
    Hear(Observable<int>(items).StartWith({1}).Take(1));
    EXPECT_EQ(Heard, "1 |");
    EXPECT_FALSE(items->HasObservers());
}

TEST_F(StreamTest, AnObserverMayReplaceWhatIsBeingSubscribed) {
    struct Holder {
        Observable<int> Prices;
    };
    auto holder = std::make_unique<Holder>(Stream.StartWith({1, 2}));
    holder->Prices.Subscribe([&](int item) {
        Heard += Text(item);
        // Destroys the very stream whose Subscribe is still running. The subscription must not
        // depend on it any more: 2 and the later 3 still arrive.
        holder.reset();
    });
    Numbers->OnNext(3);
    EXPECT_EQ(Heard, "123");

    Heard.clear();
    const auto streams = Make<Subject<Observable<int>>>();
    Switch(Observable<Observable<int>>(streams)).Subscribe([&](int item) {
        Heard += Text(item);
        // Replaces the inner stream while that one is still delivering, so its 2 must not come
        // through.
        if (item == 1) streams->OnNext(Others);
    });
    streams->OnNext(From<int>({1, 2}));
    Others->OnNext(3);
    EXPECT_EQ(Heard, "13");
}

TEST_F(StreamTest, FinallyRunsOnceAfterTheEnd) {
    Hear(Stream.Finally([&] { Heard += "finally"; }));
    Numbers->OnCompleted();
    Group->Dispose();
    // The end is heard before the action runs, and the later Dispose does not run it again.
    EXPECT_EQ(Heard, "|finally");

    Observable<int>(Others).Finally([&] { Heard += " again"; }).Subscribe([](int) {});
    const auto error = std::make_exception_ptr(Error(ErrorKind::Plain, "unheard"));
    // Without an error handler the exception goes to whoever pushed it, and the action has to run
    // all the same.
    EXPECT_EQ(MessageOf([&] { Others->OnError(error); }), "unheard");
    EXPECT_EQ(Heard, "|finally again");
}

} // namespace Core::Rx
