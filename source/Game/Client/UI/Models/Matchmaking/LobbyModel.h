/*
 * Declares the base of all lobbies: it handles match start, stickers and boosters, and leaves the
 * seating to the derived class. That class supplies Places, Enter and Leave, and can build its
 * places with AddPlaces and find them with PlaceOf. Most of the computed values pass straight
 * through from the matchmaking context, the others come from the profile and the difficulty
 * calculator. Booster clicks run from SwitchBooster to either OnBoosterSwitched or
 * OnBoosterRefused.
 */
#pragma once

#include "Game/Client/Rooms/RoomIdentity.h"
#include "Game/Client/UI/Models/Matchmaking/LobbyItems.h"
#include "Game/Client/UserProfile/CharDifficultyLevelCalculator.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::UI::Models::Matchmaking {

using Core::Client::UI::ModelCollection;

/// Where the players of a match gather. Each kind of lobby says who stands where.
class LobbyModel : public ModelBase {
    CLASS(LobbyModel, ModelBase)
    COMPUTED(IsMatchStarting, bool) { return Context->IsStartingMatch(); }
    COMPUTED(ElapsedTime, int) { return Context->Time(); } // seconds until the match
    COMPUTED(EstimatedTime, int) { return Context->EstimatedTime(); }
    COMPUTED(LeagueNumber, int) { return Context->LeagueNumber(); } // from 0 on
    COMPUTED(LeagueBonusPercent, int) { return Context->LeagueBonusPercent(); }
    /// How hard this league is for the player's character.
    COMPUTED(DifficultyLevel, UserProfile::CharacterDifficultyLevels);
    COMPUTED(PlayerCharacterTiredness, Common::Helpers::CharacterTirednessData) {
        return _profile->GetCharacterTiredness(Context->CurrentPlayerCharacterId());
    }
    COMPUTED(AvailableFeatures, Common::Definitions::Enums::FeatureCodes) {
        return _profile->AvailableFeatures();
    }
    PROPERTY(IsStickerAvailable, bool) = true;
    PROPERTY(HardCurrency, int) = 0; // gold murbles, as the lobby counts them
    // True from a booster click until its answer, error or end. SetPending changes it together
    // with the flag of each booster.
    PROPERTY(IsPendingActivationOfBattleBooster, bool) = false;

public:
    ModelCollection<MatchmakingStickerModel> Stickers{*this};
    ModelCollection<MatchmakingBattleBoosterModel> BattleBoosters{*this};

    /// Back to the hub, unless the match starts.
    void CancelMatchmaking() { Context->CancelMatchMaking(); }

protected:
    using Player = Core::Ref<const Contexts::MatchmakingPlayerData>;
    using Place = Core::Ref<MatchmakingPlayerModel>;

    // A derived lobby that overrides this has to call it as well, or nothing is followed and
    // neither stickers nor boosters are offered.
    void OnInitialize() override;
    void OnDispose() override;

    // Every search and the start of the match go through this list, so a place left out of it gets
    // no sticker, no booster mark and no starting flag.
    virtual Core::List<Place> Places() const = 0;
    // Called for each newcomer after all the Leave calls of the same change. The player has to be
    // put on a place from Places, or PlaceOf won't find him.
    virtual void Enter(const Player& player) = 0;
    // Called with a player who is in the previous list and not in the new one. Until his place
    // becomes a placeholder again, PlaceOf goes on finding him there.
    virtual void Leave(const Player& player) = 0;

    /// Free places first take who comes.
    void AddPlaces(ModelCollection<MatchmakingPlayerModel>& places, int count) const;
    /// Empty when he has none.
    Place PlaceOf(int64_t playerId) const;

    const Core::Dep<Contexts::IMatchmakingContext> Context = Core::Service;

private:
    Place OwnPlace() const; // empty before he has one
    void OnPlayersChanged(const Contexts::MatchmakingPlayers& before,
                          const Contexts::MatchmakingPlayers& players);
    void OnMatchStarting(bool isStarting);

    // Used for everybody's stickers, the player's own included; the pause applies in
    // ShowOwnSticker alone.
    void ShowSticker(const Place& place, MatchmakingStickerCode code);
    void ShowOwnSticker(MatchmakingStickerCode code);

    void OfferBoosters(Common::Definitions::Enums::GameModeCode gameMode);
    // Asks for the opposite of the booster's present state, which itself stays as it is until the
    // answer.
    void SwitchBooster(MatchmakingBattleBoosterModel& booster);
    void OnBoosterSwitched(MatchmakingBattleBoosterModel& booster, bool isOn);
    void OnBoosterRefused(const MatchmakingBattleBoosterModel& booster, const char* error);
    void SetPending(bool isPending);
    // Only ever sets marks. They are cleared by HideOwnBooster for the player himself, and by
    // PlaceholderState for any place.
    void ShowBoosterOf(const Contexts::MatchmakingBattleBoosterUsedData& used);
    void HideOwnBooster(BattleBoosterType kind);

    // Tells whether this is the Demo slot, where no boosters are offered.
    Core::Dep<Rooms::RoomIdentity> _room = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<UserProfile::CharDifficultyLevelCalculator> _difficulty = Core::Service;
    Core::Dep<UserProfile::CharDifficultySnapshotContainer> _difficultySnapshot = Core::Service;
};

} // namespace Game::Client::UI::Models::Matchmaking
