#pragma once

#include "Core/Client/Engine/UI/ViewBase.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/Matchmaking/LobbyItemViewModels.h"
#include "Game/Client/UI/Models/Matchmaking/MatchmakingModel.h"

namespace Game::Client::Engine::UI::ViewModels::Matchmaking {

using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelCollection;

/// How the lobby shows that the match starts.
struct AnimationParameters {
    float LevelAnimationLength = 0;  // seconds for the levels of all cards
    float HeaderAnimationLength = 0; // twice the seconds in which the header rises
    float HeaderPositionDelta = 0;
    float Pause = 0; // seconds, three times
};

ENUM(LeagueBonusType, int, Unavailable, Default, Medium, Max);

/// What the two lobbies have in common: all but who stands where.
class LobbyViewModel : public ViewModelBase<LobbyModel>, public App::IBackButton {
    CLASS(LobbyViewModel, ViewModelBase<LobbyModel>)
    COMPUTED(LeagueLevel, std::string) { return std::to_string(Model->LeagueNumber() + 1); }
    COMPUTED(PlayerCharDifficultyLevel, std::string) { return ToBindingString(Model->DifficultyLevel()); }
    COMPUTED(HardCurrencyLabel, int) { return Model->HardCurrency(); }
    COMPUTED(IsBattleBoostersAvailable, bool);
    /// Some modes have none.
    COMPUTED(OffersBoosters, bool) {
        return IsBattleBoostersAvailable() && !Model->BattleBoosters.Items().empty();
    }
    COMPUTED(ZombiePowerBonus, std::string);
    COMPUTED(IsLeagueBonusActive, bool) { return Model->LeagueBonusPercent() > 0; }

    // How tired the own character is.
    COMPUTED(IsPlayerCharacterTired, bool) { return Model->PlayerCharacterTiredness().IsTired(); }
    COMPUTED(PlayerCharacterMaxEnergyCount, int) { return Model->PlayerCharacterTiredness().MaxEnergy(); }
    COMPUTED(PlayerCharacterEnergyProgressBarFillAmount, float) {
        return Model->PlayerCharacterTiredness().Energy();
    }
    /// The same in the bar's steps.
    COMPUTED(PlayerCharacterEnergyCount, int) { return Model->PlayerCharacterTiredness().EnergySteps(); }

    COMPUTED(StickersInteractive, bool) { return Model->IsStickerAvailable(); }
    COMPUTED(StickersPanelAlpha, float) { return Model->IsStickerAvailable() ? 1.0f : 0.5f; }
    PROPERTY(HeaderPosition, Kit::Vector2);
    PROPERTY(PlayZombiePowerHeaderEffect, bool) = false;

    PROPERTY(Stickers, ViewModelCollection<MatchmakingStickerViewModel, &LobbyModel::Stickers>);
    PROPERTY(BattleBoosters,
             ViewModelCollection<MatchmakingBattleBoosterViewModel, &LobbyModel::BattleBoosters>);

public:
    /// The back button does nothing here: the match comes within seconds.
    void CloseClickHandler() override {}
    void InitAnimation(AnimationParameters parameters) { _animationParameters = parameters; }

    /// Each lobby has a model of its own.
    template <class Self>
        requires(!std::is_abstract_v<Self>)
    static constexpr auto MarkOf_ = ViewModelBase<typename Self::ModelType>::template MarkOf_<Self>;

protected:
    void OnInitialize() override;
    void OnDispose() override;

    LeagueBonusType LeagueBonus() const;
    /// In the order in which their levels are told.
    virtual std::vector<Core::Ref<MatchmakingPlayerViewModel>> Cards() const = 0;

private:
    Core::Coroutines::Coroutine ShowStart();
    Core::Coroutines::Coroutine ShowLevels();

    Core::Dep<Tween::TweenManager> _tweens = Core::Service;
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
    AnimationParameters _animationParameters;
    Core::Ref<Tween::Tween> _headerAnimation;
};

/// Where the players of a match gather.
class MatchmakingViewModel final : public LobbyViewModel {
    CLASS(MatchmakingViewModel, LobbyViewModel, Screen<"prefabs_screens_matchmakingscreen">)
public:
    /// As they stand on the screen.
    std::vector<Core::Ref<MatchmakingPlayerModel>> SortedPlayers() const;

    PROPERTY(Players, ViewModelCollection<MatchmakingPlayerViewModel, &Self_::SortedPlayers>);
    COMPUTED(LeagueBonusStates, std::string) { return Core::Format("{0}-State", LeagueBonus()); }

public:
    using ModelType = MatchmakingModel;
    using LobbyViewModel::LobbyViewModel;

private:
    std::vector<Core::Ref<MatchmakingPlayerViewModel>> Cards() const override {
        return {Players().begin(), Players().end()};
    }
};

/// The same for two teams.
class CoopMatchmakingViewModel final : public LobbyViewModel {
    CLASS(CoopMatchmakingViewModel, LobbyViewModel, Screen<"prefabs_screens_coopmatchmakingscreen">)
    PROPERTY(Team, ViewModelCollection<MatchmakingPlayerViewModel, &CoopMatchmakingModel::Team>);
    PROPERTY(EnemyTeam, ViewModelCollection<MatchmakingPlayerViewModel, &CoopMatchmakingModel::EnemyTeam>);
    COMPUTED(LeagueBonusStates, std::string) { return Core::NameOf(LeagueBonus()); }

public:
    using ModelType = CoopMatchmakingModel;
    using LobbyViewModel::LobbyViewModel;

private:
    std::vector<Core::Ref<MatchmakingPlayerViewModel>> Cards() const override;
};

/// Times and ways of the start are the template's.
class MatchmakingView : public Core::Client::Engine::UI::ViewBase<LobbyViewModel> {
    CLASS(MatchmakingView, Core::Client::Engine::UI::ViewBase<LobbyViewModel>)
    FIELD(LevelAnimationLength, float) = 1;
    FIELD(HeaderAnimationLength, float) = 1;
    FIELD(HeaderPositionDelta, float) = 150;
    FIELD(Pause, float) = 0.3f;

protected:
    void OnInitialize() override {
        ViewModel().InitAnimation({LevelAnimationLength, HeaderAnimationLength, HeaderPositionDelta, Pause});
    }
};

} // namespace Game::Client::Engine::UI::ViewModels::Matchmaking
