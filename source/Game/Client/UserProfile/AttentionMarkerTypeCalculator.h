#pragma once

#include "Core/Io/ILocalPlayerPrefs.h"
#include "Game/Client/SeenEntities/SeenEntitiesManager.h"
#include "Game/Client/UserProfile/AttentionMarkerType.h"

namespace Game::Client::UserProfile {

class UserProfileController;

/// Finds what is new among the player's things or can be improved. Of several markers the strongest counts.
class AttentionMarkerTypeCalculator {
public:
    /// The preference that holds whose things are known.
    static constexpr const char* PlayerKey = "NewEntitiesInfoId";

    AttentionMarkerTypeCalculator(const UserProfileController& profile);

    AttentionMarkerType GetMarkerForAllCharacters() const;
    /// The character and all that he can wear. None when the player doesn't own him.
    AttentionMarkerType GetMarkerForCharacter(int characterId) const;
    /// His skins, graves and pedestals alone.
    AttentionMarkerType GetMarkerForCharacterCustomizeOnly(int characterId) const;
    /// Of a character, an item or an avatar.
    AttentionMarkerType GetMarkerForId(int id) const;

    /// All that a player has when he first plays on this device counts as seen, and the default items always
    /// do.
    void ValidateNewAttentionMarkersForProfileData() const;

private:
    AttentionMarkerType OfCharacter(int characterId) const;
    AttentionMarkerType OfItem(int itemId) const;

    const UserProfileController& _profile;
    Core::Dep<SeenEntities::SeenEntitiesManager> _seen = Core::Service;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
};

} // namespace Game::Client::UserProfile
