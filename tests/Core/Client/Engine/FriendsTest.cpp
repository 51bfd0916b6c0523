/*
 * Builds a small friends screen from models, view models and JSON templates and checks that the
 * rows follow the data. Changes start in the models; Follow and the computed properties run again
 * when the reactive values they read change, SortedFriends picks and orders the friends, and
 * bindings write the results into labels. Clicks go the other way, through a view model's method
 * to the model. Several tests change or dispose objects from inside their own callbacks, to check
 * what stays alive and what is let go.
 */
#include "Core/Base/Guard.h"
#include "Core/Client/Engine/UI/UIManager.h"
#include "Core/Client/Engine/UI/ViewBase.h"
#include "Core/Client/Engine/UI/Views/MessageBox/MessageBoxViewModel.h"
#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Core/Rx/RxExtensions.h"
#include "Kit/Scene/ObjectTemplate.h"
#include "Kit/Ui/Button.h"
#include "Kit/Ui/ItemList.h"
#include "Kit/Ui/Label.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/Scene/TestStage.h"

#include <gtest/gtest.h>

namespace Demo {

using namespace Core::Client::UI;
using Core::Client::Engine::UI::Views::MessageBox::MessageBoxViewModel;
using Core::Client::UI::Models::MessageBox::MessageBoxModel;

class FriendModel : public ModelBase {
    CLASS(FriendModel, ModelBase)
    PROPERTY(Name, std::string);
    PROPERTY(Score, int) = 0;
    PROPERTY(IsOnline, bool) = false;

public:
    // Remove is filled in by whoever adds the friend; Meets runs while the row's view model is
    // being initialized, which lets a test step in at that moment.
    std::function<void()> Remove, Meets;
};
MEMBERS(FriendModel);

class SummaryModel : public ModelBase {
    CLASS(SummaryModel, ModelBase)
    PROPERTY(Online, int) = 0;
};
MEMBERS(SummaryModel);

class FriendsModel : public ModelBase {
    CLASS(FriendsModel, ModelBase)
    PROPERTY(SortsByName, bool) = false;
    PROPERTY(Summary, Core::Ref<SummaryModel>);

public:
    ModelCollection<FriendModel> Friends{*this};

    Core::Ref<FriendModel> Add(std::string name, int score, bool isOnline) {
        return Friends.AddNew([&](FriendModel& added) {
            added.SetName(std::move(name));
            added.SetScore(score);
            added.SetIsOnline(isOnline);
            // The callback holds a plain reference: a Ref to the model stored in the model itself
            // would keep it alive for good.
            added.Remove = [this, &added] { Remove(added); };
            added.Initialize();
        });
    }
    // The friend passed in has to be one of Friends. The copied Ref keeps it alive after it has
    // left the list, so that it can be disposed last.
    void Remove(FriendModel& gone) {
        auto left = Friends.Items();
        const auto found = std::ranges::find(left, &gone, &Core::Ref<FriendModel>::Get);
        const auto model = *found;
        left.erase(found);
        Friends.SetItems(std::move(left));
        model->SafeDispose();
    }

protected:
    void OnInitialize() override {
        // The summary is made first because the handler below writes into it.
        SetSummary(CreateSubModel<SummaryModel>());
        Core::Rx::Follow(
            [this] {
                int online = 0;
                for (const auto& one : Friends.Items()) online += one->IsOnline();
                return online;
            },
            [this](int online) { Summary()->SetOnline(online); })
            .AddTo(CompositeDisposable());
    }
    void OnDispose() override { Friends.Clear(); }
};
MEMBERS(FriendsModel);

class FriendViewModel : public ViewModelBase<FriendModel> {
    CLASS(FriendViewModel, ViewModelBase<FriendModel>)
    COMPUTED(Name, const std::string&) { return Model->Name(); }
    COMPUTED(Score, int) {
        if (Model->Score() == 13) Core::Fail(Core::ErrorKind::Plain, "unlucky");
        return Model->Score();
    }
    METHOD(RemoveClickHandler) {
        const auto box = _uiManager->ShowView<MessageBoxViewModel>();
        if (!box) return;
        box->SetTitle("REMOVE_FRIEND");
        box->AddButton("YES", [model = Model] {
            if (model) model->Remove();
        });
        box->AddButton("NO", nullptr, true);
    }
    METHOD(RemoveAtOnce) { Model->Remove(); }

public:
    explicit FriendViewModel(Core::Dep<IUIManager> uiManager) : _uiManager(uiManager) {}
    std::function<void()> Question() {
        // Guard covers the captured this: the function may be called after the view model is gone,
        // as ABoxOutlivesItsRow does.
        return Guard([this] { Model->Remove(); });
    }
    int Changes = 0;

protected:
    void OnInitialize() override {
        Core::Rx::Follow([this] { return Model->Score(); }, [this](int) { ++Changes; })
            .AddTo(CompositeDisposable());
        if (Model->Meets) Model->Meets();
    }

private:
    Core::Dep<IUIManager> _uiManager;
};
MEMBERS(FriendViewModel);

class SummaryViewModel : public ViewModelBase<SummaryModel> {
    CLASS(SummaryViewModel, ViewModelBase<SummaryModel>)
    COMPUTED(OnlineLabel, std::string) { return fmt::format("{} online", Model->Online()); }
};
MEMBERS(SummaryViewModel);

class FriendsViewModel : public ViewModelBase<FriendsModel> {
    CLASS(FriendsViewModel, ViewModelBase<FriendsModel>, Screen<"friends">)
public:
    // Friends with a negative score are left out. The sort is stable, so equals keep the order in
    // which they were added, and names are read just when they decide the order.
    Core::List<Core::Ref<FriendModel>> SortedFriends() const {
        auto friends = Model->Friends.Items();
        friends.erase(
            std::remove_if(friends.begin(), friends.end(), [](const auto& one) { return one->Score() < 0; }),
            friends.end());
        if (Model->SortsByName())
            std::ranges::stable_sort(friends, {}, [](const auto& one) { return one->Name(); });
        else
            std::ranges::stable_sort(friends, std::greater(), [](const auto& one) { return one->Score(); });
        return friends;
    }
    // SortedFriends is named as a template argument inside the class body, so it has to be
    // declared above.
    PROPERTY(Friends, ViewModelCollection<FriendViewModel, &Self_::SortedFriends>);
    PROPERTY(Summary, SubViewModel<SummaryViewModel, &FriendsModel::Summary>);
    METHOD(SortByName) { Model->SetSortsByName(true); }
    METHOD(Close) { Model->Dispose(); }
};
MEMBERS(FriendsViewModel);

struct Words : Core::Client::ILocalizer {
    std::string Localize(std::string_view key) const override { return std::string(key); }
};

const char Row[] =
    R"({ "name": "Row", "rect": {}, "parts": [ { "type": "Button", "bind": { "Click": "RemoveAtOnce" } } ], "children": [
    { "name": "Name", "parts": [ { "type": "Label", "bind": { "Text": "Name" } } ] },
    { "name": "Score", "parts": [ { "type": "Label", "bind": { "Text": "Score" } } ] } ] })";
// Labels under Head bind to the summary, because the panel there takes Summary as its source; Rows
// makes its children from the row template.
const char Page[] =
    R"({ "name": "Friends", "rect": {}, "parts": [ { "type": "View", "Layer": "Stack" } ], "children": [
    { "name": "Head", "parts": [ { "type": "Panel", "bind": { "Source": "Summary" } } ], "children": [
        { "name": "Online", "parts": [ { "type": "Label", "bind": { "Text": "OnlineLabel" } } ] } ] },
    { "name": "Close", "parts": [ { "type": "Button", "bind": { "Click": "Close" } } ] },
    { "name": "Rows", "parts": [ { "type": "ItemList", "Template": "row", "bind": { "Items": "Friends" } } ] } ] })";

class FriendsTest : public Kit::TestStage {
protected:
    FriendsTest() {
        Core::Rx::RxExtensions::Initialize(Core::Make<Core::Rx::RxFacade>());
        const auto read = [](std::string_view text, Kit::AssetFinder find) {
            return Kit::ObjectTemplate::FromFile(std::as_bytes(std::span(text)), find);
        };
        row = read(Row, [](auto, auto&) { return nullptr; });
        // The finder hands out row whatever it is asked for, so row has to be read before page.
        page = read(Page, [&](auto, auto&) { return std::shared_ptr<void>(row.Shared()); });
        services.Bind<Core::Client::ILocalizer>().To<Words>().Single();
        services.Bind<Core::ILogger>().By(
            [](const Core::Request& request) { return Core::LogManager::GetLogger(request.Receiver); });
        services.Bind<IUIManager>().To<Core::Client::Engine::UI::UIManager>().Single();
        services.Run();
        model = ModelBase::Create<FriendsModel>(services);
        viewModel = ViewModel::Create<FriendsViewModel>(services, model);
        // The model goes first: its OnInitialize creates the Summary that the view model shows.
        model->Initialize();
        viewModel->Initialize();
        root = page->Root().Copy();
        root->Get<Core::Client::Engine::UI::View>()->Show(viewModel);
        viewModel->SetIsShown(true);
    }
    // Joins name and score of the active rows in their order on screen, such as "Zoe30 Max20 ".
    std::string Rows() const {
        std::string text;
        const auto rows = root->Find("Rows");
        for (int i = 0; i < rows->ChildCount(); ++i)
            if (rows->Child(i)->Active())
                text += rows->Child(i)->Find("Name")->Get<Kit::Label>()->Text() +
                        rows->Child(i)->Find("Score")->Get<Kit::Label>()->Text() + " ";
        return text;
    }
    void Click(int row) { root->Find("Rows")->Child(row)->Get<Kit::Button>()->Click.Invoke(); }

    // Destruction runs from the last member to the first, so the container goes after the test's
    // references to the models, and the log outlasts them.
    Core::RecordedLog log;
    Core::Ref<Kit::ObjectTemplate> row, page;
    Core::Container services;
    Core::Ref<FriendsModel> model;
    Core::Ref<FriendsViewModel> viewModel;
    Kit::Handle<Kit::SceneObject> root;
};

TEST_F(FriendsTest, SortsAndCounts) {
    model->Add("Zoe", 30, true);
    model->Add("Ann", 10, false);
    model->Add("Max", 20, true);
    EXPECT_EQ(Rows(), "Zoe30 Max20 Ann10 ");
    EXPECT_EQ(root->Find("Head/Online")->Get<Kit::Label>()->Text(), "2 online");
    viewModel->SortByName();
    EXPECT_EQ(Rows(), "Ann10 Max20 Zoe30 ");
    model->Friends.Items()[1]->SetName("Zzz");
    EXPECT_EQ(Rows(), "Max20 Zoe30 Zzz10 ");
    Click(0); // removes itself in its own click
    EXPECT_EQ(Rows(), "Zoe30 Zzz10 ");
    EXPECT_EQ(root->Find("Head/Online")->Get<Kit::Label>()->Text(), "1 online");
    Frame();
    // The last row goes first, so that the number of the other still fits.
    Click(1);
    Click(0);
    EXPECT_EQ(Rows(), "");
    Frame();
    model->Friends.AddRange(std::vector{3, 1, 2},
                            [](FriendModel& added, int score) { added.SetScore(score); });
    // Sorting is still by name and these names are empty, so the equal rows stay as added instead
    // of running 3 2 1.
    EXPECT_EQ(Rows(), "3 1 2 ");
}

TEST_F(FriendsTest, ALongListComesFrameByFrame) {
    root->Find("Rows")->Get<Kit::ItemList>()->AtOnce = 2;
    model->Friends.AddRange(std::vector{6, 5, 4, 3, 2, 1},
                            [](FriendModel& added, int score) { added.SetScore(score); });
    EXPECT_EQ(Rows(), "6 5 ");
    Frame();
    EXPECT_EQ(Rows(), "6 5 4 3 ");
    // Four rows have been made by now, two at once and two in the frame. The removal fills the gap
    // with 2 right away; the last friend waits for the next frame.
    model->Remove(*model->Friends.Items()[0]);
    EXPECT_EQ(Rows(), "5 4 3 2 ") << "what could be seen stays in sight";
    Frame();
    EXPECT_EQ(Rows(), "5 4 3 2 1 ");
}

class CountdownModel : public ModelBase {
    CLASS(CountdownModel, ModelBase)
    PROPERTY(Left, int) = 3;

protected:
    void OnInitialize() override { Run(Count()); }

private:
    // Disposing from inside the coroutine ends it at the next yield; the 99 would show up if it
    // were resumed after that.
    Core::Coroutines::Coroutine Count() {
        while (Left() > 0) {
            co_yield 1.f;
            SetLeft(Left() - 1);
        }
        Dispose();
        co_yield 1.f;
        SetLeft(99);
    }
};
MEMBERS(CountdownModel);

TEST_F(FriendsTest, EndsFromItsOwnFlow) {
    // The fixture binds no coroutine manager, so this model gets a container with one that the
    // test drives by hand.
    Core::Container own;
    own.Bind<Core::Coroutines::ICoroutineManager>()
        .By([](const Core::Request&) {
            return Core::Ref<Core::Coroutines::ICoroutineManager>(
                Core::Make<Core::Coroutines::CoroutineManagerBase>(10, 100, nullptr));
        })
        .Single();
    own.Run();
    auto countdown = ModelBase::Create<CountdownModel>(own);
    countdown->Initialize();
    const auto manager = own.Resolve<Core::Coroutines::ICoroutineManager>();
    // One second per update takes Left from 3 over 2 and 1 to 0, where the model disposes itself.
    // Three more updates must change nothing.
    for (int i = 0; i < 3; ++i) manager->Update(1);
    EXPECT_FALSE(countdown->IsInitialized());
    for (int i = 0; i < 3; ++i) manager->Update(1);
    EXPECT_EQ(countdown->Left(), 0);
    // With the last Ref gone nothing may hold the model, not even its own unfinished coroutine.
    std::weak_ptr<void> life = countdown.Shared();
    countdown = nullptr;
    EXPECT_TRUE(life.expired());
}

TEST_F(FriendsTest, ABoxOutlivesItsRow) {
    model->Add("Zoe", 30, true);
    const auto box = ModelBase::Create<MessageBoxModel>(services);
    box->Initialize();
    {
        const auto row = viewModel->Friends()[0];
        box->AddButton("YES", row->Question());
    }
    model->Remove(*model->Friends.Items()[0]); // the server says so
    box->Buttons.Items()[0]->Click();
}

TEST_F(FriendsTest, AFilteredRowComesBack) {
    const auto zoe = model->Add("Zoe", 30, true);
    const auto dropped = viewModel->Friends()[0];
    zoe->SetScore(-1);
    EXPECT_EQ(Rows(), "");
    // Taken after the drop, so it doesn't matter whether the change to -1 was still counted.
    const int heard = dropped->Changes;
    zoe->SetScore(-2);
    EXPECT_EQ(dropped->Changes, heard) << "it follows nothing while it is dropped";
    zoe->SetScore(5);
    EXPECT_EQ(Rows(), "Zoe5 ");
}

TEST_F(FriendsTest, AGetterRaises) {
    const auto zoe = model->Add("Zoe", 30, true);
    const auto ann = model->Add("Ann", 10, true);
    ann->SetScore(13);
    zoe->SetScore(14);
    // Ann's score of 13 raises, so her label keeps its last good text, 10, though she is sorted by
    // 13. Max, added later with 13, has no earlier text and his score stays empty.
    EXPECT_EQ(Rows(), "Zoe14 Ann10 ");
    model->Add("Max", 13, true);
    EXPECT_EQ(Rows(), "Zoe14 Ann10 Max ");
    EXPECT_EQ(TakeErrors(), "Friends/Rows/Row/Score: Text: unlucky\nFriends/Rows/Row/Score: Text: unlucky\n");
}

TEST_F(FriendsTest, ARowChangesTheListAsItComes) {
    const auto add = [&](std::string name, int score, std::function<void()> meets) {
        model->Friends.AddNew([&](FriendModel& added) {
            added.SetName(name);
            added.SetScore(score);
            added.Meets = std::move(meets);
            added.Remove = [this, &added] { model->Remove(added); };
            added.Initialize();
        });
    };
    // The list is changed while it is still taking in a new row: first it grows, then it loses an
    // older row, then the newcomer itself, and at last the whole model goes.
    add("Zoe", 30, [&] { model->Add("Ann", 10, true); });
    EXPECT_EQ(Rows(), "Zoe30 Ann10 ");
    add("Max", 20, [&] { model->Friends.Items()[0]->Remove(); });
    EXPECT_EQ(Rows(), "Max20 Ann10 ");
    add("Eva", 5, [&] { model->Friends.Items()[2]->Remove(); });
    EXPECT_EQ(Rows(), "Max20 Ann10 ");
    add("Bob", 5, [&] { model->Dispose(); });
    Frame();
    EXPECT_FALSE(root);
}

class NothingToShowViewModel : public ViewModelBase<SummaryModel> {
    CLASS(NothingToShowViewModel, ViewModelBase<SummaryModel>)
protected:
    void OnInitialize() override { Model->Dispose(); }
};
MEMBERS(NothingToShowViewModel);

// The model ends in the middle of the view model's start, and finishing that start must not leave
// it marked as initialized.
TEST_F(FriendsTest, ClosesAsItOpens) {
    const auto empty = ModelBase::Create<SummaryModel>(services);
    const auto screen = ViewModel::Create<NothingToShowViewModel>(services, empty);
    empty->Initialize();
    screen->Initialize();
    EXPECT_FALSE(screen->IsInitialized());
}

TEST_F(FriendsTest, ClosesInItsOwnClick) {
    model->Add("Zoe", 30, true);
    // Weak pointers watch both objects while the test drops its own references, so one that is
    // kept too long would show once the click and the frame are over.
    std::weak_ptr<void> lifeOfModel = model.Shared(), lifeOfView = viewModel.Shared();
    const auto close = root->Find("Close")->Get<Kit::Button>();
    model = nullptr;
    viewModel = nullptr;
    close->Click.Invoke();
    Frame();
    EXPECT_FALSE(root);
    EXPECT_TRUE(lifeOfView.expired());
    EXPECT_TRUE(lifeOfModel.expired());
}

} // namespace Demo
