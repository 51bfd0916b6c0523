/*
 * Declares the ladder of leagues and the details of one league. The entries are bound to the
 * model's own entries, and a click on one only tells its model to select itself; the screen reads
 * its league from its own model. The labels of places are built from two counts, the winners and
 * those who come after them, so that the ranges follow on from each other without a gap.
 */
#pragma once

#include "Game/Client/Engine/UI/ViewModels/Competitions/LeagueTexts.h"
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
    COMPUTED(LeagueSprite, std::string) { return LeagueIcon(Model->LeagueId()); }
    COMPUTED(NameLabel, std::string) { return Localize(LeagueName(Model->LeagueId())); }
    COMPUTED(IsSelected, bool) { return Model->IsSelected(); }
    COMPUTED(IsCurrentPlayerLeague, bool) { return Model->IsCurrentLeague(); }
    COMPUTED(IsPassed, bool) { return Model->IsPassed(); }
    COMPUTED(IsLeagueFireproof, bool) { return Model->IsLeagueFireproof(); }
    COMPUTED(IsSuperLeague, bool) { return Model->IsSuperLeague(); }
    COMPUTED(IsUiPoleActive, bool) { return Model->LeagueId() > 0; } // it leads down to the league below
    COMPUTED(DurationLabel, std::string);
    COMPUTED(BackgroundSprite, std::string); // a board of the championship's atlas: it tells the look
    COMPUTED(NameLabelColor, Kit::Color);
    COMPUTED(IsRewardReceived, bool) { return Model->IsRewardReceived(); }
    COMPUTED(Reward, Core::Ref<Client::Stuff::StuffData>) { return Model->LeagueReward(); }
    METHOD(ClickHandler) { Model->Select(); }

private:
    Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;
};

/// All leagues of the season, and what each of them brings.
class ChampionshipLeaguesViewModel : public ViewModelBase<ChampionshipLeaguesModel> {
    CLASS(ChampionshipLeaguesViewModel, ViewModelBase<ChampionshipLeaguesModel>,
          Screen<"prefabs_screens_championshipleaguesscreen">)
    PROPERTY(LeagueEntries,
             ViewModelCollection<LeagueEntryViewModel, &ChampionshipLeaguesModel::LeagueEntries>);
    // Of ten leagues, number 1 gives 0, number 4 gives 3 / 9 = 0.33 and number 10 gives 1. A
    // single league gives 1, which avoids dividing by zero.
    COMPUTED(ScrollNormalizedPosition, float) {
        const int last = Model->LeagueCount() - 1;
        return last > 0 ? static_cast<float>(Model->UserLeagueNumber() - 1) / static_cast<float>(last) : 1;
    }
    COMPUTED(LeagueSprite, std::string) { return LeagueIcon(Model->LeagueId()); }
    COMPUTED(LeagueNameLabel, std::string) { return Localize(LeagueName(Model->LeagueId())); }
    // Ids begin at 0 and the label at 1, so id 0 reads as 1.
    COMPUTED(LeagueLabel, std::string) {
        return Core::Format(Localize("CHAMPIONSHIP_LEAGUE_NUMBER"), Model->LeagueId() + 1);
    }
    COMPUTED(LeagueMainRewardPlaceLabel, std::string) {
        return RewardPlaces(*_localizer, Winners(), Rising());
    }
    COMPUTED(LeagueReward, Core::Ref<Client::Stuff::StuffData>) { return Model->LeagueReward(); }
    COMPUTED(IsRewardReceived, bool) { return Model->IsRewardReceived(); }
    COMPUTED(IsLeagueFireproof, bool) { return Model->IsLeagueFireproof(); }
    COMPUTED(IsLeagueFrozen, bool) { return Model->IsLeagueFrozen(); }
    COMPUTED(LeagueRewardStates, std::string) {
        return Model->IsSuperLeague() ? "SuperReward-State" : "RegularReward-State";
    }
    COMPUTED(ActiveBadge, std::string);
    COMPUTED(RewardsTableStates, std::string);
    // Three winners give 1-3; a single one gives 1 and not 1-1.
    COMPUTED(ChampionPlacesLabel, std::string) { return Winners() > 1 ? Places(0, Winners()) : "1"; }
    // With nobody rising, the label below would read 4-3 after three winners, so it has a meaning
    // only while this is true.
    COMPUTED(HasTopPlayers, bool) { return Rising() > 0; }
    // With 3 winners and 7 rising this is Places(3, 10), which reads 4-10.
    COMPUTED(TopPlayersRewardsLabel, std::string) { return Places(Winners(), Winners() + Rising()); }
    // Starts where the range above ends: with 50 participants, 3 + 7 = 10 places are gone and it
    // reads 11-50.
    COMPUTED(ParticipantsRewardsLabel, std::string) {
        return Places(Winners() + Rising(), Model->LeagueParticipantsCount());
    }
    COMPUTED(ChampionRewards, RewardItems) { return Model->ChampionRewards(); }
    COMPUTED(AwardeeRewards, RewardItems) { return Model->AwardeeRewards(); }
    COMPUTED(ParticipantsRewards, RewardItems) { return Model->ParticipantsRewards(); }
    COMPUTED(OutsidersRewards, RewardItems) { return Model->OutsidersRewards(); }
    METHOD(ShopClickHandler);

private:
    int Winners() const { return Model->LeagueWinnerCount(); }
    int Rising() const { return Model->LeagueAwardeeCount(); }
    // Takes the number of places before the range, not its first place, so two ranges join when
    // the end of one is passed as the start of the next.
    static std::string Places(int after, int last) { return fmt::format("{}-{}", after + 1, last); }

    Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::TrophyRoadState};
};

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
