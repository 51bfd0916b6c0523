/*
 * Declares the cards of the lobby: a player with figure, level and sticker, a sticker to send, and
 * a battle booster. Most values are computed from the models, while the level's text, alpha and
 * scale are kept here, since only the animation changes them. Clicking a sticker or a booster asks
 * the model, and the result is seen when the model changes.
 */
#pragma once

#include "Game/Client/Engine/Tween/TweenManager.h"
#include "Game/Client/Engine/UI/ViewModels/PlayerFigure.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/UserBadgesSubViewModel.h"
#include "Game/Client/UI/Models/Matchmaking/LobbyItems.h"

/// What both lobbies show: the players' cards, stickers, boosters.
namespace Game::Client::Engine::UI::ViewModels::Matchmaking {

using namespace Client::UI::Models::Matchmaking;
using Core::Client::UI::SubViewModel;
using Core::Client::UI::ViewModelBase;

// One player, or an empty place still waiting for one. For a placeholder the model's name is a
// localization key and the view shows its loader group.
class MatchmakingPlayerViewModel : public ViewModelBase<MatchmakingPlayerModel> {
    CLASS(MatchmakingPlayerViewModel, ViewModelBase<MatchmakingPlayerModel>)
    COMPUTED(Name, std::string) { return Model->IsPlaceholder() ? Localize(Model->Name()) : Model->Name(); }
    COMPUTED(NameThemeId, int) { return Model->NameStyleId(); }
    COMPUTED(PlayerItemGroups, std::string) { return Model->IsPlaceholder() ? "Loader" : "PlayerInfo"; }
    COMPUTED(IsCurrent, bool) { return Model->IsCurrent(); }
    COMPUTED(SiblingIndex, int) { return Model->SortIndex(); }
    COMPUTED(PlayerAnimationName, std::string) { return Model->PlayerAnimationName(); }
    PROPERTY(Figure, Core::Ref<PlayerFigure>);
    COMPUTED(PerkSlotIcon, std::string) { return Model->PerkSlotIconName(); }
    COMPUTED(BoosterStates, Core::List<std::string>);
    PROPERTY(UserBadges, SubViewModel<Profile::UserBadgesSubViewModel, &MatchmakingPlayerModel::UserBadges>);

    // Nobody's level is known before the match starts.
    PROPERTY(LevelValue, std::string) = "?";
    // Alpha and scale start where the animation ends, so the "?" is fully visible before it has
    // ever run.
    PROPERTY(LevelAlpha, float) = 1;
    PROPERTY(LevelScale, Kit::Vector3) = {1, 1, 1};

    COMPUTED(StickerShown, bool) { return Model->StickerShown(); }
    COMPUTED(StickerSkinName, std::string) { return Model->StickerSkinName(); }
    COMPUTED(StickerAnimationName, std::string) { return Model->StickerAnimationName(); }

public:
    // Called from outside once the level is known; nothing in this class starts it.
    void PlayLevelAnimation();

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    Core::Coroutines::Coroutine HideSticker();

    Core::Dep<Tween::TweenManager> _tweens = Core::Service;
    Core::Ref<Tween::Tween> _levelAnimation;
    // The running timer of the sticker, kept so that the next sticker can stop it. Null before the
    // first one.
    Core::Ref<Core::Coroutines::CoroutineProcess> _hiding;
};

class MatchmakingStickerViewModel : public ViewModelBase<MatchmakingStickerModel> {
    CLASS(MatchmakingStickerViewModel, ViewModelBase<MatchmakingStickerModel>)
    COMPUTED(StickerIcon, std::string) { return "Stickers-" + Model->Icon(); }
    // Only asks the model; no sticker is put on a player's card from here.
    METHOD(StickerClickHandler) { Model->ShowSticker(); }
};

class MatchmakingBattleBoosterViewModel : public ViewModelBase<MatchmakingBattleBoosterModel> {
    CLASS(MatchmakingBattleBoosterViewModel, ViewModelBase<MatchmakingBattleBoosterModel>)
    COMPUTED(BattleBoosterSprite, std::string) {
        return IsInsuranceBooster() ? "Icons-icon_multiply_insurance_mini" : "Icons-icon_murble";
    }
    COMPUTED(AvailableCountLabel, int) { return Model->AvailableCount(); }
    // With none in stock the count is hidden rather than shown as 0.
    COMPUTED(IsAvailableCountActive, bool) { return Model->AvailableCount() > 0; }
    COMPUTED(PriceLabel, int) { return Model->Price(); }
    COMPUTED(BonusLabel, std::string);
    COMPUTED(IsButtonWaitAnswer, bool) { return Model->Pending(); }
    // Says only that no answer is awaited, the opposite of IsButtonWaitAnswer. It is true with an
    // empty stock too.
    COMPUTED(IsBoosterAvailable, bool) { return !Model->Pending(); }
    COMPUTED(IsBoosterReceived, bool) { return Model->IsActivated(); }
    // Chooses the sprite and both tooltip texts. A type other than VudovazInsurance is treated as
    // the percentage booster, so a third type would need its own branch in each of them.
    COMPUTED(IsInsuranceBooster, bool) {
        return Model->BattleBoosterType() == BattleBoosterType::VudovazInsurance;
    }
    COMPUTED(BoosterStates, std::string);
    COMPUTED(TooltipHeaderLabel, std::string);
    COMPUTED(TooltipMessageLabel, std::string);
    METHOD(ClickHandler);
};

} // namespace Game::Client::Engine::UI::ViewModels::Matchmaking
