#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/ITitleScreenContext.h"
#include "Game/Client/Contexts/Player/ArsenalContext.h"
#include "Game/Client/UserProfile/CharDifficultyLevelCalculator.h"

namespace Game::Client::UI::Models::LeagueLevelUpdate {

/// In which league a character plays, and what that pays.
class LeagueLevelUpdateModel : public Core::Client::UI::ModelBase {
    CLASS(LeagueLevelUpdateModel, Core::Client::UI::ModelBase)
    PROPERTY(PlayerDescriptor, Client::PlayerDescriptor);
    PROPERTY(LeagueAndDifficultyInfo, UserProfile::CharacterLeagueAndDifficultyInfo);
    COMPUTED(LeagueBonusPercent, int);

public:
    /// None is the one with whom the player plays.
    void SetCharacter(const Core::Ref<Contexts::RxArsenalCharacter>& character);

private:
    Core::Dep<UserProfile::CharDifficultyLevelCalculator> _difficulty = Core::Service;
    Core::Dep<Contexts::ITitleScreenContext> _titleScreen = Core::Service;
};

} // namespace Game::Client::UI::Models::LeagueLevelUpdate
