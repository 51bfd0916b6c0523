/*
 * Offers the arsenal as a map of reactive characters, with requests to select, upgrade or try one.
 * A character stores just his id and the profile controller; his values are computed from the
 * player's record and the definitions when they are read. So a purchase or an upgrade shows as
 * soon as the profile has it, without an update of the map. The context owns the map and fills it
 * on initialization.
 */
#pragma once

#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Client/PlayerDescriptor.h"
#include "Game/Client/UserProfile/CharDifficultyLevelCalculator.h"
#include "Game/Client/UserProfile/TriedCharacter.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Client/UserProfile/WornItems.h"
#include "Game/Common/Protocol/InventoryMessages.h"

namespace Game::Client::Contexts {

using Common::Protocol::UpdateInventoryStatus;
using UserProfile::CharacterDifficultyLevels;
using UserProfile::CharacterLeagueAndDifficultyInfo;

/// A character of the game, as the player has him. One that he doesn't own has level and cards 0.
class RxArsenalCharacter : public Core::Rx::ReactiveObject {
    CLASS(RxArsenalCharacter, Core::Rx::ReactiveObject)
    COMPUTED(IsLocked, bool) { return !Owned(); }
    // Ownership is tested too, so an id that is selected but has no record doesn't count as
    // selected.
    COMPUTED(IsSelected, bool) { return Owned() && _profile->SelectedItems().Character == _id; }
    COMPUTED(Cards, int) { return Owned() ? Owned()->Cards : 0; }
    COMPUTED(Level, int) { return Owned() ? Owned()->Level : 0; }
    COMPUTED(Rank, int) { return Owned() ? Owned()->Rank : 0; }
    COMPUTED(Reputation, int) { return Owned() ? Owned()->Reputation : 0; }
    // A default DateTime when he isn't owned, so check IsLocked before showing it.
    COMPUTED(ReceivingTime, Core::DateTime) { return Owned() ? Owned()->ReceivingTime : Core::DateTime(); }
    /// These are 0 for a default item.
    COMPUTED(PerkId, int) { return Owned() ? Owned()->Perk : 0; }
    COMPUTED(WeaponId, int) { return Owned() ? Owned()->MainWeapon : 0; }
    COMPUTED(RageWeaponId, int) { return Owned() ? Owned()->RageWeapon : 0; }
    // League values are calculated anew on each read from level and rank, and for a character that
    // isn't owned they are those of a default info.
    COMPUTED(LeagueLevel, int) { return League().LeagueLevel; }
    COMPUTED(LeagueProgressInPercents, int) { return League().LeagueProgressInPercents; }
    COMPUTED(MaxLeagueLevel, int);
    COMPUTED(DifficultyLevel, CharacterDifficultyLevels) { return League().DifficultyLevel; }
    COMPUTED(PlayerDescriptor, Client::PlayerDescriptor);

    // What the next rank and the next level ask for; at the end of the road, what the last ones did.
    COMPUTED(RequireReputation, int);
    // True once the rank has reached the number of rank steps; RequireReputation then repeats the
    // last step, so ask this before showing it as a goal.
    COMPUTED(IsRankMaximum, bool);
    COMPUTED(RequireCards, int);
    COMPUTED(RequireVudovaz, int);
    COMPUTED(MaxLevel, int);
    // The same holds for levels: at the maximum RequireCards and RequireVudovaz repeat the last
    // cost. A character that isn't owned counts as level 0 here.
    COMPUTED(IsLevelMaximum, bool) { return Level() >= MaxLevel(); }

public:
    RxArsenalCharacter(Core::Dep<UserProfile::UserProfileController> profile, int id)
        : _profile(std::move(profile))
        , _id(id) {}

    int Id() const { return _id; }
    int StuffId() const; // as a reward or a good
    // Looked up by id, which must belong to a defined character; the context makes these objects
    // from the definitions themselves.
    const Common::Definitions::Models::Inventory::CharacterDef& CharacterDef() const;
    const Core::List<Core::Box<Common::Definitions::Models::Inventory::CharacterRankDef>>& RankDefs() const;
    Core::Ptr<const Common::Definitions::Models::Attributes::AttributeValueTextRepresentationDef>
    TextRepresentationDef() const;
    /// His own choice, or what he came with.
    UserProfile::WornItems Worn() const;

private:
    // Null for a character the player doesn't own. The computed values rely on this test to fall
    // back to 0 or a default, so a new one needs it too.
    Core::Ptr<const Common::Entities::Inventory::UserCharacterDto> Owned() const {
        return _profile->Characters().Get(_id);
    }
    CharacterLeagueAndDifficultyInfo League() const;

    Core::Dep<UserProfile::UserProfileController> _profile;
    // Fixed for life, as the map of characters is keyed by it.
    const int _id;
};

using ArsenalCharacters = std::map<int, Core::Ref<RxArsenalCharacter>>; // by id

// What the arsenal screen may do. The two requests that return a stream tell their outcome there,
// while TryCharacter gives the caller no answer.
class IArsenalContext {
public:
    virtual ~IArsenalContext() = default;

    /// All of the game. They follow the player.
    virtual const ArsenalCharacters& Characters() const = 0;
    virtual Core::Rx::Observable<UpdateInventoryStatus> SelectCharacter(int characterId) = 0;
    // Passes on the status from the server's reply, so a refusal arrives as an item and not as an
    // error.
    virtual Core::Rx::Observable<UpdateInventoryStatus> UpgradeCharacter(int characterId) = 0;
    virtual void TryCharacter(int characterId) = 0;
};

class ArsenalContext final : public ContextBase, public IArsenalContext {
    CLASS(ArsenalContext, ContextBase, IArsenalContext)
public:
    const ArsenalCharacters& Characters() const override { return _characters; }
    Core::Rx::Observable<UpdateInventoryStatus> SelectCharacter(int characterId) override;
    Core::Rx::Observable<UpdateInventoryStatus> UpgradeCharacter(int characterId) override;
    void TryCharacter(int characterId) override;

protected:
    void OnInitialize() override;

private:
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    // May be absent, and TryCharacter then just logs the outcome.
    Core::Maybe<UserProfile::TriedCharacter> _tried = Core::Service;
    // Filled by OnInitialize and empty before it. Holders of a Ref keep their character alive even
    // if the map is built anew.
    ArsenalCharacters _characters;
};

} // namespace Game::Client::Contexts
