/*
 * Supplies what a shareable picture of the match result shows, taken almost wholly from the share
 * submodel. The background alone follows a property of this class, CurrentStyle, which picks the
 * sprite's name. The figure is created in OnInitialize, and the resource locator serves the avatar
 * and the flag.
 */
#pragma once

#include "Game/Client/Engine/ResourcesSystem/IResourcesLocator.h"
#include "Game/Client/Engine/UI/ViewModels/PlayerFigure.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/UserBadgesSubViewModel.h"
#include "Game/Client/Fight/UI/MatchResults/MatchResultShareSubModel.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

using Client::Fight::UI::MatchResults::MatchResultShareSubModel;
using Core::Client::UI::SubViewModel;
using Core::Client::UI::ViewModelBase;
using Engine::UI::ViewModels::PlayerFigure;

/// The picture that the player shows others, of a size that suits them all.
class MatchResultShareSubViewModel final : public ViewModelBase<MatchResultShareSubModel> {
    CLASS(MatchResultShareSubViewModel, ViewModelBase<MatchResultShareSubModel>)
    COMPUTED(ResolutionWidth, int) { return 763; }
    COMPUTED(ResolutionHeight, int) { return 1003; }
    // CurrentStyle is meant to stay below this. A third style needs a change here and in
    // BackgroundSprite.
    COMPUTED(TotalStyles, int) { return 2; }
    PROPERTY(CurrentStyle, int) = 0; // of the background
    COMPUTED(BackgroundSprite, std::string) {
        // Any value but 1 falls back to style 0, so 2 or -1 still gives the name that ends in 0.
        return fmt::format("Share-background_sharing_style_{}", CurrentStyle() == 1 ? 1 : 0);
    }
    COMPUTED(PromoCode, std::string) { return Model->PromoCode; }
    COMPUTED(NameLabel, std::string) { return Model->Own.Name; }
    COMPUTED(NameThemeId, int) { return Model->NameStyleId; }
    COMPUTED(ProfileIdLabel, std::string) { return std::to_string(Model->Own.UserId); }
    COMPUTED(LevelLabel, int) { return Model->Own.Level; }
    COMPUTED(Avatar, Core::Ref<const Kit::Sprite>);
    COMPUTED(CountryFlag, Core::Ref<const Kit::Sprite>);
    PROPERTY(UserBadges, SubViewModel<Engine::UI::ViewModels::Profile::UserBadgesSubViewModel,
                                      &MatchResultShareSubModel::UserBadges>);
    // Has no figure until OnInitialize has set one.
    PROPERTY(Figure, Core::Ref<PlayerFigure>);

protected:
    void OnInitialize() override;

private:
    Core::Dep<ResourcesSystem::IResourcesLocator> _resources = Core::Service;
};

} // namespace Game::Client::Engine::Fight::UI::MatchResults
