/*
 * Gathers what a card shows of one character, so that each screen using it follows the same rules.
 * An owner creates the card and sets Character; the rest is computed from him, with the localizer,
 * the profile and the battle pass supplied as services. Labels come out as finished strings, and
 * the level and rank bars as fractions of at most 1.
 */
#pragma once

#include "Core/Client/ILocalizer.h"
#include "Game/Client/Contexts/Player/ArsenalContext.h"
#include "Game/Client/Contexts/Rewards/IBattlePassContext.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

using Contexts::RxArsenalCharacter;

/// What stands on a character's card, in whatever list. A template reaches it by a Panel.
class CharacterCard final : public Core::Rx::ReactiveObject {
    CLASS(CharacterCard, Core::Rx::ReactiveObject)
    PROPERTY(Character, Core::Ref<RxArsenalCharacter>);
    // Names the default skin from his definition, so it doesn't change with what he puts on.
    COMPUTED(AvatarSprite, std::string);
    COMPUTED(LookSprite, std::string) { return std::to_string(Character()->Worn().Skin); } // what he wears
    COMPUTED(NameLabel, std::string);
    COMPUTED(Rareness, std::string);
    COMPUTED(RarenessLabel, std::string);
    COMPUTED(IsSelected, bool) { return Character()->IsSelected(); }
    // The sprite's name decides, so there is no separate flag to keep in step.
    COMPUTED(IsAttentionMarkerActive, bool) { return !AttentionMarkerSprite().empty(); }
    COMPUTED(AttentionMarkerSprite, std::string);

    // Level and rank count from 0 inside and from 1 on the card: level 0 reads 1. The league level
    // below is shown unchanged.
    COMPUTED(LevelLabel, std::string) { return std::to_string(Character()->Level() + 1); }
    COMPUTED(RankLabel, std::string) { return std::to_string(Character()->Rank() + 1); }
    COMPUTED(RankProgressLabel, std::string);
    COMPUTED(RankProgressValue, float);
    COMPUTED(IsLevelUpAvailable, bool);
    // Not the opposite of IsLevelUpAvailable: at the highest level both are false, and so they are
    // for a locked character with enough cards.
    COMPUTED(AreCardsMissing, bool) {
        return !Character()->IsLevelMaximum() && Character()->Cards() < Character()->RequireCards();
    }
    COMPUTED(LevelProgressBarLabel, std::string);
    COMPUTED(LevelProgressBarFillValue, float);
    COMPUTED(CharLeagueLevel, std::string) { return std::to_string(Character()->LeagueLevel()); }
    COMPUTED(PlayerCharDifficultyLevel, std::string) {
        return ToBindingString(Character()->DifficultyLevel());
    }
    COMPUTED(CharDifficultyProgressLabel, std::string);
    COMPUTED(CharDifficultyProgressValue, float) {
        // The cast keeps the fraction, so 45 percent gives 0.45.
        return static_cast<float>(Character()->LeagueProgressInPercents()) / 100;
    }

    // A character whom nobody can have yet is only announced.
    COMPUTED(IsSoonLabelShowed, bool);
    // IsLevelUpAvailable builds on this, so a locked or announced character can't be offered a
    // level however many cards he has.
    COMPUTED(IsCharacterActive, bool) { return !IsSoonLabelShowed() && !Character()->IsLocked(); }
    COMPUTED(CardDescriptionLabel, std::string);

private:
    /// Never fuller than full.
    static float Share(int part, int whole) {
        // Nothing required counts as full, which also avoids dividing by 0. The casts keep 3 of 4
        // at 0.75 where integers would give 0.
        return whole > 0 ? std::min(static_cast<float>(part) / static_cast<float>(whole), 1.0f) : 1;
    }
    std::string Localize(std::string_view key) const { return _localizer->Localize(key); }

    Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Contexts::IBattlePassContext> _battlePass = Core::Service;
};

/// The picture of a marker; empty without one.
std::string MarkerSprite(UserProfile::AttentionMarkerType marker);

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
