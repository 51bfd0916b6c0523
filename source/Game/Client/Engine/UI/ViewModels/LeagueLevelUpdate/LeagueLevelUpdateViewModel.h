/*
 * Describes the screen shown when a character's league changes: the figure, the league, its
 * difficulty and its bonus. All but the figure is computed from the model, and closing disposes
 * that model.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/UI/ViewModels/PlayerFigure.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/LeagueLevelUpdate/LeagueLevelUpdateModel.h"

namespace Game::Client::Engine::UI::ViewModels::LeagueLevelUpdate {

using Client::UI::Models::LeagueLevelUpdate::LeagueLevelUpdateModel;

/// Tells the player that his character plays in another league.
class LeagueLevelUpdateViewModel : public Core::Client::UI::ViewModelBase<LeagueLevelUpdateModel> {
    CLASS(LeagueLevelUpdateViewModel, Core::Client::UI::ViewModelBase<LeagueLevelUpdateModel>,
          Core::Client::UI::Screen<"prefabs_screens_powerlevelupdatescreen">)
public:
    // The names are part of the view's state strings, as in "Easy-State", so renaming one breaks
    // the match with the template.
    MEMBER_ENUM(ZombieIcon, int, Easy, Medium, Danger);

    COMPUTED(CharLeagueLevel, std::string);
    COMPUTED(PlayerCharDifficultyLevel, std::string) {
        return ToBindingString(Model->LeagueAndDifficultyInfo().DifficultyLevel);
    }
    // The model's number is already in percent: 25 gives "25%".
    COMPUTED(LeagueBonus, std::string) { return fmt::format("{}%", Model->LeagueBonusPercent()); }
    COMPUTED(ZombieIconStates, std::string); // how strong the enemies of this league are
    COMPUTED(NameLabel, std::string);
    // Null until OnInitialize creates it.
    PROPERTY(Figure, Core::Ref<PlayerFigure>);
    METHOD(CloseCommand) { Model->SafeDispose(); }

protected:
    void OnInitialize() override;

private:
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::None};
};

} // namespace Game::Client::Engine::UI::ViewModels::LeagueLevelUpdate
