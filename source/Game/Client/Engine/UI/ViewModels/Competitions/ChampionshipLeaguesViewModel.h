#pragma once

#include "Game/Client/Engine/UI/ViewModels/Competitions/ParticipantViewModel.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Competitions/ChampionshipLeaguesModel.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

using Client::UI::Models::Competitions::ChampionshipLeaguesModel;
using Client::UI::Models::Competitions::LeagueEntryModel;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelCollection;

/// A step of the ladder.
class LeagueEntryViewModel : public ViewModelBase<LeagueEntryModel> {
    CLASS(LeagueEntryViewModel, ViewModelBase<LeagueEntryModel>)
    COMPUTED(LeagueSprite, std::string) { return fmt::format("icon_league_{}", Model->LeagueId()); }
    COMPUTED(NameLabel, std::string) {
        return Localize(fmt::format("CHAMPIONSHIP_LEAGUE_{}_NAME", Model->LeagueId() + 1));
    }
    COMPUTED(IsSelected, bool) { return Model->IsSelected(); }
    COMPUTED(IsCurrentPlayerLeague, bool) { return Model->IsCurrentLeague(); }
    COMPUTED(IsPassed, bool) { return Model->IsPassed(); }
    COMPUTED(IsRewardReceived, bool) { return Model->IsRewardReceived(); }
    COMPUTED(Reward, Core::Ref<Client::Stuff::StuffData>) { return Model->LeagueReward(); }
    METHOD(ClickHandler) { Model->Select(); }
};

/// All leagues of the season, and what each of them brings.
class ChampionshipLeaguesViewModel : public ViewModelBase<ChampionshipLeaguesModel> {
    CLASS(ChampionshipLeaguesViewModel, ViewModelBase<ChampionshipLeaguesModel>,
          Screen<"prefabs_screens_championshipleaguesscreen">)
    PROPERTY(LeagueEntries, ViewModelCollection<LeagueEntryViewModel, &ChampionshipLeaguesModel::LeagueEntries>);
    COMPUTED(ScrollNormalizedPosition, float) {
        const int last = Model->LeagueCount() - 1;
        return last > 0 ? static_cast<float>(Model->UserLeagueNumber() - 1) / static_cast<float>(last) : 1;
    }
    COMPUTED(LeagueSprite, std::string) { return fmt::format("icon_league_{}", Model->LeagueId()); }
    COMPUTED(LeagueNameLabel, std::string) {
        return Localize(fmt::format("CHAMPIONSHIP_LEAGUE_{}_NAME", Model->LeagueId() + 1));
    }
    COMPUTED(LeagueReward, Core::Ref<Client::Stuff::StuffData>) { return Model->LeagueReward(); }
    COMPUTED(ChampionPlacesLabel, std::string) { return Winners() > 1 ? Places(0, Winners()) : "1"; }
    COMPUTED(TopPlayersRewardsLabel, std::string) { return Places(Winners(), Winners() + Rising()); }
    COMPUTED(ParticipantsRewardsLabel, std::string) {
        return Places(Winners() + Rising(), Model->LeagueParticipantsCount());
    }
    COMPUTED(ChampionRewards, RewardItems) { return Model->ChampionRewards(); }
    COMPUTED(AwardeeRewards, RewardItems) { return Model->AwardeeRewards(); }
    COMPUTED(ParticipantsRewards, RewardItems) { return Model->ParticipantsRewards(); }

protected:
    void OnFocusedChanged(bool isFocused) override {
        if (isFocused) _topControls->SetState(Client::UI::TopControlsState::TrophyRoadState);
    }

private:
    int Winners() const { return Model->LeagueWinnerCount(); }
    int Rising() const { return Model->LeagueAwardeeCount(); }
    static std::string Places(int after, int last) { return fmt::format("{}-{}", after + 1, last); }

    Core::Dep<Client::UI::ITopControlsController> _topControls = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
