#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/ResourcesSystem/IResourcesLocator.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/UserBadgesSubViewModel.h"
#include "Game/Client/UI/Models/Competitions/ParticipantModel.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

using Client::UI::Models::Competitions::ParticipantModel;
using Client::UI::Models::Competitions::RewardItems;
using Core::Client::UI::SubViewModel;
using Core::Client::UI::ViewModelBase;

/// One of several rewards: { "type": "StuffSlot", "bind": { "Stuff": "StuffData" } }
class RewardViewModel : public Core::Rx::ReactiveObject {
    CLASS(RewardViewModel, Core::Rx::ReactiveObject)
    FIELD(StuffData, Core::Ref<Client::Stuff::StuffData>);

public:
    using List = Core::List<Core::Ref<RewardViewModel>>;
    static List Of(const RewardItems& rewards);
};

/// A row of a competition's table.
class ParticipantViewModel : public ViewModelBase<ParticipantModel> {
    CLASS(ParticipantViewModel, ViewModelBase<ParticipantModel>)
    COMPUTED(Name, std::string) { return Model->Name(); }
    COMPUTED(NameThemeId, int) { return Model->NameStyleId(); }
    COMPUTED(PlayerAvatarSprite, Core::Ref<const Kit::Sprite>);
    COMPUTED(CountryFlagSprite, Core::Ref<const Kit::Sprite>);
    PROPERTY(UserBadges, SubViewModel<Profile::UserBadgesSubViewModel, &ParticipantModel::UserBadges>);
    COMPUTED(PlaceLabel, int) { return Model->Place(); }
    COMPUTED(VudovazLabel, int) { return Model->Score(); }
    COMPUTED(ContestIconType, std::string) { return Core::NameOf(Model->ContestType()); }
    COMPUTED(ColorState, std::string); // "Lime-State" for the player himself, else by what he may win
    COMPUTED(Rewards, RewardViewModel::List) { return RewardViewModel::Of(Model->Rewards()); }
    METHOD(OpenProfileClickHandler);

private:
    Core::Dep<ResourcesSystem::IResourcesLocator> _resources = Core::Service;
    Core::Dep<Core::Client::UI::IUIManager> _screens = Core::Service;
};

/// A row of a league's table that tells apart who has qualified. Every other one is a little lighter.
class RankedParticipantViewModel : public ParticipantViewModel {
    CLASS(RankedParticipantViewModel, ParticipantViewModel)
    COMPUTED(PlaceLabel, std::string) { return Model->IsQualified() ? std::to_string(Model->Place()) : "-"; }
    COMPUTED(BackgroundSprite, std::string); // boards of the championship's atlas
    COMPUTED(ResourcesBackgroundColor, Kit::Color);

protected:
    virtual bool CountsAsQualified() const { return Model->IsQualified(); }
};

/// One that climbs, or is passed.
class ParticipantPlaceViewModel : public RankedParticipantViewModel {
    CLASS(ParticipantPlaceViewModel, RankedParticipantViewModel)
    PROPERTY(IsPlaceChangedEffectActive, bool) = false;
};

/// One of the final table.
class ParticipantResultsViewModel : public RankedParticipantViewModel {
    CLASS(ParticipantResultsViewModel, RankedParticipantViewModel)

protected:
    bool CountsAsQualified() const override;
};

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
