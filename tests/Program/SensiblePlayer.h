#pragma once

#include "Game/Client/Engine/Stuff/StuffSlot.h"
#include "Game/Client/Engine/UI/ViewModels/AdButton/AdButtonViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/AdTv/AdTvViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalUpgradeViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/DailyReward/DailyRewardViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Quests/QuestItemViewModels.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"
#include "Game/Client/Messaging/IGameServerApi.h"
#include "Kit/Ui/Label.h"
#include "Kit/Ui/ScrollView.h"
#include "tests/Program/LessonHand.h"
#include "tests/Program/Stroller.h"

namespace Code {

namespace Screens = Game::Client::Engine::UI::ViewModels;
using Game::Common::Definitions::Enums::ResourceType;
using Game::Common::Entities::Profile::UserProfileEntry;
using Rooms::RoomTypeCode;

/// Where the service keeps its player: it is there before the stage, and goes after it.
struct ServiceFolder {
    const Core::TempFolder Kept;
};

/// In the hub he does what a sensible player does: he follows the lessons, taps what is marked, sees a video
/// now and then. Whatever a screen has promised is his afterwards, to the murble, and nothing else is.
class SensiblePlayer : protected ServiceFolder, public Stroller {
protected:
    using Reward = Core::Ref<Game::Client::Stuff::StuffData>;

    SensiblePlayer()
        : Stroller(1, 1,
                   {.PlayerFile = Kept.Path / "player.json",
                    .WritesAtOnce = false,
                    .BeginsWithTutorial = true,
                    .Seed = 1}) {
        SeesPopups = true;
    }

    // ---- What he sees

    template <class F> auto Ask(F question) {
        decltype(question(Local->Player.Profile)) answer;
        Local->Do([&] { answer = question(Local->Player.Profile); });
        return answer;
    }
    int Has(ResourceType type) {
        return Ask([&](const UserProfileEntry& user) {
            const auto found = user.Resources.find(type);
            return found != user.Resources.end() ? found->second : 0;
        });
    }
    static bool IsSeen(const std::string& path) {
        const auto object = Find("Canvas/" + path);
        return object && object->IsActiveInScene();
    }
    /// What is below a window isn't: the lesson will find that out.
    static bool IsWithinReach(const Kit::SceneObject& object) {
        const auto hit = Kit::Graphic::TopHit(PlaceOf(object));
        return hit && (&*hit->Object() == &object || hit->Object()->IsBelow(object) ||
                       object.IsBelow(*hit->Object()));
    }
    template <class T> static Core::Ref<T> SourceAbove(const Kit::SceneObject& object) {
        const auto panel = object.GetAbove<Kit::Panel>();
        return panel ? Core::As<T>(panel->Source()) : nullptr;
    }
    /// There is something behind it for him.
    Kit::Handle<Kit::Button> Calls(const Kit::SceneObject& object) const {
        const auto& name = object.Name();
        const auto button = object.Get<Kit::Button>();
        if (button && SourceAbove<Screens::AdButton::AdButtonViewModel>(object))
            return Videos > 0 ? button : Kit::Handle<Kit::Button>();
        if ((name == "Claim" || name == "Accept") && button) return button;
        constexpr std::string_view Marks[] = {"Mark", "New", "News", "Badge", "Waits", "Take"};
        if (std::ranges::find(Marks, name) != std::end(Marks) ||
            (name == "Free" && object.Parent()->Name() == "Marks"))
            return object.GetAbove<Kit::Button>();
        if (!button) return {};
        if (name == "Reward") return button; // for looking at a mode
        if (name == "Upgrade") {
            const auto upgrade = SourceAbove<Screens::Arsenal::ArsenalUpgradeViewModel>(object);
            return upgrade && upgrade->IsUpgradeAvailable() ? button : Kit::Handle<Kit::Button>();
        }
        if (const auto quest =
                name == "Card" ? SourceAbove<Screens::Quests::QuestsItemViewModel>(object) : nullptr)
            return quest->FooterGroupState() == "Yellow-State" ? button : Kit::Handle<Kit::Button>();
        return {};
    }
    /// Some things are only there to be seen.
    void LookAt(const Kit::UiRect& mark) {
        const auto list = mark.Object()->GetAbove<Kit::ScrollView>();
        if (_looks == 0 || !list || !IsInFront(*list->Object())) return;
        --_looks;
        list->Show(mark);
        Frames(2);
        Kit::Drawing::Arrange();
    }
    /// The next thing that calls him and that he hasn't tried since he came.
    Kit::Handle<Kit::Button> Next() {
        Kit::Drawing::Arrange();
        for (const auto& rectangle : Kit::Scene::FindAll<Kit::UiRect>())
            if (rectangle && rectangle->Object()->Name() == "New" && !Calls(*rectangle->Object()))
                LookAt(*rectangle);
        for (const auto& rectangle : Kit::Scene::FindAll<Kit::UiRect>()) {
            const auto button = Calls(*rectangle->Object());
            if (!button || !button->CanInteract()) continue;
            const auto& object = *button->Object();
            if (_tried.contains(&object)) continue;
            if (!IsInFront(object)) {
                const auto list = object.GetAbove<Kit::ScrollView>();
                if (!list || !IsInFront(*list->Object())) continue;
                list->Show(*object.Get<Kit::UiRect>());
                Kit::Drawing::Arrange();
                if (!IsInFront(object)) continue;
            }
            return button;
        }
        return {};
    }
    /// That are still there after he has looked behind all of them.
    static std::vector<std::string> MarksInHub() {
        std::vector<std::string> marks;
        for (const auto& rectangle : Kit::Scene::FindAll<Kit::UiRect>()) {
            const auto& object = *rectangle->Object();
            if ((object.Name() == "Mark" || object.Name() == "New") && object.Path().starts_with(TitleScreen))
                marks.push_back(object.Path());
        }
        return marks;
    }

    // ---- What he is promised

    /// By the button that he presses. What the hub shows comes later.
    static std::vector<Reward> PromisedBy(const Kit::SceneObject& button) {
        if (button.Path().starts_with(TitleScreen)) return {};
        if (const auto tv = SourceAbove<Screens::AdTv::AdTvViewModel>(button)) {
            const auto steps = tv->Rewards();
            const auto index = static_cast<size_t>(tv->CurrentRewardIndex());
            return {index < steps.size() ? steps[index]->RewardData : tv->MainReward()->RewardData};
        }
        auto slot = button.GetBelow<Engine::Stuff::StuffSlot>();
        if (const auto panel = button.GetAbove<Kit::Panel>(); !slot && panel)
            slot = panel->Object()->GetBelow<Engine::Stuff::StuffSlot>();
        return slot && slot->Stuff() ? std::vector{slot->Stuff()} : std::vector<Reward>();
    }
    /// The cross of the calendar takes all that is due.
    static std::vector<Reward> DueToday() {
        std::vector<Reward> due;
        const auto calendar = Find("Canvas/Pages/DailyReward");
        if (!calendar) return due;
        for (const auto& panel : calendar->GetAllBelow<Kit::Panel>())
            if (const auto day = Core::As<Screens::DailyReward::DailyRewardItemViewModel>(panel->Source());
                day && day->RewardStates() == "Available-State" &&
                std::ranges::find(due, day->Reward()) == due.end())
                due.push_back(day->Reward());
        return due;
    }
    /// The window of rewards, when it opens, says what is his now.
    void SeeRewards() {
        Core::Ref<Screens::Rewards::RewardSeriesViewModel> window; // one may lie above another
        for (const auto& view : Kit::Scene::FindAll<Core::Client::Engine::UI::View>())
            if (const auto shown = Core::As<Screens::Rewards::RewardSeriesViewModel>(view->Source());
                shown && shown->IsFocused())
                window = shown;
        if (!window) return;
        if (window != _window) {
            CheckPromises();
            _window = window;
            const auto all = window->SumAllRewards();
            _given.assign(all.begin(), all.end());
            if (_given.empty()) _given.push_back(window->Reward());
            for (const auto& reward : _given) Gain(reward->ResourceType, reward->Amount);
            _due = std::exchange(_promised, {});
        }
        if (window->Reward()) _given.push_back(window->Reward()); // a chest isn't in the sum
    }
    /// What the last window had to bring.
    void CheckPromises() {
        const auto isChest = [](const auto& reward) { // several open one after the other
            return !reward->ChestSkinName.empty();
        };
        for (const auto& promised : std::exchange(_due, {}))
            EXPECT_TRUE(std::ranges::any_of(_given,
                                            [&](const auto& reward) {
                                                return reward->StuffId == promised->StuffId &&
                                                       (reward->Amount >= promised->Amount ||
                                                        isChest(reward));
                                            }))
                << promised->StuffId << ", " << promised->Amount;
    }
    void Gain(ResourceType type, int amount) {
        Local->Do([&] { Purse[type] += amount; });
    }
    /// All that he has got and paid since the first day.
    void CountPurse() {
        Local->Do([&] {
            for (const auto type :
                 {ResourceType::Vudovaz, ResourceType::ZidaDurudud, ResourceType::DiverOdodadu}) {
                const int has = Local->Player.Profile.Resources[type];
                EXPECT_EQ(has, Purse[type])
                    << Core::Format("{0}", type) << " after " << testing::PrintToString(Way);
                EXPECT_GE(has, 0);
                Purse[type] = has; // so that it is told once
            }
        });
    }

    // ---- What he does

    /// It may open a window, which he would close by the way.
    void WaitForAnswer() {
        const auto server = Program->Services().Resolve<Game::Client::Messaging::IGameServerApi>();
        if (!server->RequestBlocked()) return;
        PlayUntil([&] { return !server->RequestBlocked(); });
        Frames(2);
    }

    void Press(const Kit::SceneObject& button) {
        if (const auto upgrade = SourceAbove<Screens::Arsenal::ArsenalUpgradeViewModel>(button))
            Gain(ResourceType::Vudovaz, -upgrade->Price());
        else if (const auto label = button.GetBelow<Kit::Label>();
                 button.Name() == "Reward" && label && label->Text().starts_with('+'))
            Gain(ResourceType::Vudovaz, std::stoi(label->Text())); // they fly at once
        else
            _promised = PromisedBy(button);
        if (SourceAbove<Screens::AdButton::AdButtonViewModel>(button))
            --Videos;
        else
            _tried.insert(&button);
        TapOn(button);
        Kit::Drawing::Arrange(); // a lesson goes by what is on the screen
    }
    /// Until he stands in the hub and nothing calls him any more, or a lesson has led him into the next
    /// match.
    void LookAround() {
        // So many looks without anything new. A lesson waits until all that he has won has flown to its
        // place.
        const int Calm = Ask([](const auto& user) { return user.CompletedScenarios.size(); }) < 5 ? 8 : 2;
        _tried.clear();
        _looks = 60;
        Way.clear();
        for (int calm = -Calm; calm < 2; ++calm) {
            if (Way.size() > 250) {
                FAIL() << "he doesn't find back to the hub: "
                       << testing::PrintToString(std::vector(Way.end() - 20, Way.end()));
            }
            Frames(4);
            WaitForAnswer();
            if (Program->ShowsMessage()) {
                if (IsSeen("Messages/Video/Close"))
                    Tap("Canvas/Messages/Video/Close");
                else if (!IsSeen("Messages/Video"))
                    GoBack();
                calm = std::min(calm, 0);
                continue;
            }
            if (!ShowsRoom(RoomTypeCode::Meta)) return;
            if (const auto pointed = PointedBy(Find("Canvas/Tutorial/MetaTutorial"))) {
                Way.push_back("hand: " + pointed->Path());
                Kit::Drawing::Arrange();
                if (IsWithinReach(*pointed)) Press(*pointed);
            } else if (Front() == "Canvas/Stack/RewardSeries") {
                Way.push_back("rewards");
                SeeRewards();
                Tap("Canvas/Stack/RewardSeries");
            } else if (calm < 0) {
                continue;
            } else if (const auto next = Next()) {
                Way.push_back(next->Object()->Path());
                Press(*next->Object());
            } else if (Front() == TitleScreen) {
                continue;
            } else {
                Way.push_back("back from " + Front());
                _promised = DueToday();
                GoBack();
            }
            calm = std::min(calm, 0);
        }
        CheckPromises();
        CountPurse();
    }

    int Videos = 0;                    // that he still sees
    std::vector<std::string> Way;      // since he came to the hub
    std::map<ResourceType, int> Purse; // by all that he was told; on the service's thread

private:
    std::vector<Reward> _promised;    // by what he presses
    std::vector<Reward> _due, _given; // by the window that he sees
    Core::Ref<Screens::Rewards::RewardSeriesViewModel> _window;
    std::set<const void*> _tried;
    int _looks = 0;
};

} // namespace Code
