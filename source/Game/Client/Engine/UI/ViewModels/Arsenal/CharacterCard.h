#pragma once

#include "Core/Client/ILocalizer.h"
#include "Game/Client/Contexts/ArsenalContext.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

using Contexts::RxArsenalCharacter;

/// What stands on a character's card, in whatever list. A template reaches it by a Panel.
class CharacterCard final : public Core::Rx::ReactiveObject {
    CLASS(CharacterCard, Core::Rx::ReactiveObject)
    PROPERTY(Character, Core::Ref<RxArsenalCharacter>);
    COMPUTED(AvatarSprite, std::string);
    COMPUTED(NameLabel, std::string);
    COMPUTED(Rareness, std::string);
    COMPUTED(RarenessLabel, std::string);
    COMPUTED(IsSelected, bool) { return Character()->IsSelected(); }

    COMPUTED(LevelLabel, std::string) { return std::to_string(Character()->Level() + 1); }
    COMPUTED(RankLabel, std::string) { return std::to_string(Character()->Rank() + 1); }
    COMPUTED(IsLevelUpAvailable, bool);
    COMPUTED(LevelProgressBarLabel, std::string);
    COMPUTED(LevelProgressBarFillValue, float);
    COMPUTED(CharLeagueLevel, std::string) { return std::to_string(Character()->LeagueLevel()); }
    COMPUTED(PlayerCharDifficultyLevel, std::string) {
        return ToBindingString(Character()->DifficultyLevel());
    }

    // A character whom nobody can have yet is only announced.
    COMPUTED(CardStates, std::string) { return Character()->IsLocked() ? "Lock-State" : "Unlock-State"; }
    COMPUTED(IsSoonLabelShowed, bool);
    COMPUTED(IsCharacterActive, bool) { return !IsSoonLabelShowed() && !Character()->IsLocked(); }
    COMPUTED(CardDescriptionLabel, std::string);

private:
    std::string Localize(std::string_view key) const { return _localizer->Localize(key); }

    Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
