#include "Core/Client/Engine/UI/UIManager.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultPlayerInfoViewModelRevised.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultsViewModels.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/Skeleton/SkeletonManager.h"
#include "Kit/Base/Time.h"
#include "tests/Game/Client/Engine/Fight/ContentResources.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

using namespace GameViewEvents;
using Client::Rooms::RoomTypeCode;

/// A match that has just ended, without scenes.
class MatchResultsTest : public Client::Contexts::PlayerContextTest {
protected:
    MatchResultsTest() {
        Services.Bind<Tween::TweenManager>().ToSelf().Single();
        Services.Bind<UserProfile::CharDifficultyLevelCalculator>().ToSelf().Single();
        Services.Bind<UserProfile::CharDifficultySnapshotContainer>().ToSelf().Single();
        Services.Bind<Core::Client::Engine::ResourceSystem::IResourceManager>().ToObject(
            Core::Make<ContentResources>());
        Services.Bind<ResourcesSystem::IResourcesLocator>().To<ResourcesSystem::ResourcesLocator>().Single();
        Services.Bind<Client::App::INativeButtonsHandler>().To<Engine::UI::TestButtons>().Single();
        Services.Bind<Skeleton::ISkeletonManager>().To<Skeleton::SkeletonManager>().Single();
        Services.Bind<Core::Client::ILocalizer>().To<Engine::UI::Keys>().Single();
        Enter({"MatchContext"});
    }
    ~MatchResultsTest() override {
        if (Model) Model->SafeDispose();
    }

    void End(std::vector<PlayerMatchResult> results, int slot = 0) {
        const auto match = Rooms->Current->RequestContext<Client::Fight::Contexts::MatchContext>();
        match->EndMatch(std::move(results), Core::New, Core::New,
                        {Common::Definitions::Enums::GameModeCode::BattleForVudovaz,
                         static_cast<Common::Definitions::Enums::GameModeConfigSlot>(slot)},
                        0);
    }
    template <class T> Core::Ref<T> Show() {
        const auto model = Core::Client::UI::ModelBase::Create<typename T::ModelType>(Services);
        Model = model;
        auto viewModel = Core::Client::UI::ViewModel::Create<T>(Services, model);
        model->Initialize();
        viewModel->Initialize();
        viewModel->SetIsShown(true);
        return viewModel;
    }
    /// Tweens go by the frames of the program.
    void Pass(double seconds) {
        constexpr float Frame = 0.05f;
        for (auto frames = std::lround(seconds / Frame); frames > 0; --frames) {
            Kit::Time::Advance(Frame);
            ClientTest::Pass(Frame);
        }
    }
    static PlayerMatchResult Player(std::string name, int place, int change, bool isCurrent = false) {
        return {.Name = std::move(name), .IsCurrent = isCurrent, .Place = place, .ReputationDiff = change};
    }

    Core::Ref<Core::Client::UI::ModelBase> Model;
};

TEST_F(MatchResultsTest, TheSecondHearsTheWinAndSeesWhoHasWon) {
    End({Player("Mirabel", 1, 12), Player("<b>", 2, -3, true)});
    const auto screen = Show<MatchResultsViewModel>();
    EXPECT_TRUE(Events->Last<GameViewEventMatchResultGood>());
    Pass(0.25);
    EXPECT_NEAR(screen->Message()->MessageAlpha(), 0.5, 0.01);
    EXPECT_NEAR(screen->Message()->MessageLabelRotation().Z, 7.03, 0.01);
    EXPECT_EQ(screen->QuickResultState(), "Defeat-State");
    Pass(2.65);
    EXPECT_EQ(screen->MatchResultType(), "MatchQuickResult");
    Pass(0.2);
    EXPECT_EQ(screen->MatchResultType(), "MatchResult");
    EXPECT_EQ(Events->Last<GameViewEventMatchResultMusic>()->Cue.Postfix, "Win");

    const auto& own = *screen->PlayerResultOthers()[0];
    EXPECT_EQ(own.Name(), "<b>");
    EXPECT_EQ(own.PlayerAnimationName(), "2nd");
    EXPECT_FLOAT_EQ(own.Scale().X, 0.8f);
    EXPECT_TRUE(own.ReputationValue().starts_with("-3 "));
}

TEST_F(MatchResultsTest, WithoutARewardTheMessageLeadsToTheHub) {
    constexpr int Demo = 100;
    End({Player("Mirabel", 1, 12, true)}, Demo);
    auto screen = Show<MatchResultsViewModel>();
    Pass(2.9);
    Model->Dispose();
    Pass(1);
    EXPECT_TRUE(Rooms->Joined.empty()) << "the screen was closed";
    screen = Show<MatchResultsViewModel>();
    Pass(3.1);
    EXPECT_EQ(Rooms->Joined, std::vector{RoomTypeCode::Meta});
}

TEST_F(MatchResultsTest, ANewcomersMessageClosesByItself) {
    End({Player("Mirabel", 1, 12, true)});
    const auto screen = Show<QuickMatchResultViewModel>();
    Pass(3.6);
    EXPECT_FLOAT_EQ(screen->Message()->MessageAlpha(), 0);
    EXPECT_TRUE(Model->IsInitialized());
    Pass(0.5);
    EXPECT_FALSE(Model->IsInitialized());
}

TEST_F(MatchResultsTest, EvenScoresAreADrawWhateverThePlaces) {
    auto own = Player("Mirabel", 1, 0, true), other = Player("Quill", 2, 0);
    own.TeamId = 1;
    other.TeamId = 2;
    own.Score = other.Score = 5;
    End({own, other});
    const auto draw = Show<LamaMatchResultsViewModel>();
    EXPECT_EQ(draw->HeaderStates(), "Draw-State");
    EXPECT_TRUE(Events->Last<GameViewEventMatchResultGood>());
    Pass(3.1);
    EXPECT_EQ(Events->Last<GameViewEventMatchResultMusic>()->Cue.Postfix, "Lose");
}

TEST_F(MatchResultsTest, ATapShowsTheEndOfTheCounting) {
    End({Player("Mirabel", 1, 8, true)});
    const auto page = Show<MatchResultPlayerInfoViewModelRevised>();
    Pass(1);
    page->CloseClickHandler();
    EXPECT_TRUE(Rooms->Joined.empty()) << "it counts";
    page->TapHandler();
    EXPECT_FALSE(page->IsPlaying());
    EXPECT_FLOAT_EQ(page->RankPanel()->PanelAlpha(), 1);
    page->CloseClickHandler();
    EXPECT_EQ(Rooms->Joined, std::vector{RoomTypeCode::Meta});
}

} // namespace Game::Client::Engine::Fight::UI::MatchResults
