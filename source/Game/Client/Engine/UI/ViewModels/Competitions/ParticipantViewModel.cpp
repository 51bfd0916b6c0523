#include "Game/Client/Engine/UI/ViewModels/Competitions/ParticipantViewModel.h"

#include "Game/Client/Engine/UI/ProfileIcons.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

MEMBERS(RewardViewModel);
MEMBERS(ParticipantViewModel);

RewardViewModel::List RewardViewModel::Of(const RewardItems& rewards) {
    List list = Core::New;
    for (const auto& reward : rewards) {
        list.push_back(Core::Make<RewardViewModel>());
        list.back()->StuffData = reward;
    }
    return list;
}

Core::Ref<const Kit::Sprite> ParticipantViewModel::PlayerAvatarSprite() const {
    return GetPlayerAvatarSprite(Model->AvatarId(), *_resources);
}

Core::Ref<const Kit::Sprite> ParticipantViewModel::CountryFlagSprite() const {
    return GetCountryFlagSprite(Model->CountryCode(), *_resources);
}

std::string ParticipantViewModel::ColorState() const {
    using enum Common::Entities::Champ::UserChampResultStatus;
    if (Model->IsSelf()) return "Lime-State";
    switch (Model->CurrentStatus()) {
    case Winner: return "Yellow-State";
    case Awardee: return "Green-State";
    case Participant: return "Blue-State";
    case Loser: return Model->IsQualified() ? "Blue-State" : "Red-State";
    default: return "Red-State";
    }
}

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
