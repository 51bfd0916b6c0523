/*
 * Drives the screen where the next mode is picked, along with a card for each mode, a page with
 * more about one mode, and the treasury bars. The card and the page inherit one template that
 * turns a mode and its unlock condition into texts, icons and state names, so both speak of a mode
 * in the same way. Values are computed from the models when read, and taps go back to the models
 * or to services. State names ending in "-State" and sprite names are plain strings, so the
 * spelling here has to match what the view expects.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/UI/ViewModels/AdButton/AdButtonViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/AntiMode/AntiModeItemViewConfig.h"
#include "Game/Client/Engine/UI/ViewModels/AntiMode/ModeTexts.h"
#include "Game/Client/Engine/UI/ViewModels/Quests/QuestCounterSubViewModel.h"
#include "Game/Client/Scoring/IScoringManager.h"
#include "Game/Client/Scoring/IVisualUserProfile.h"
#include "Game/Client/SeenEntities/SeenEntitiesManager.h"
#include "Game/Client/Social/ISocialTeamService.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/AntiMode/AntiModeSelectModel.h"

/// The choice of the next match's mode.
namespace Game::Client::Engine::UI::ViewModels::AntiMode {

using namespace Client::UI::Models::AntiMode;
using Core::Client::UI::Screen;
using Core::Client::UI::SubViewModel;
using Core::Client::UI::ViewModelBase;
using Core::Client::UI::ViewModelCollection;

/// What a card and the page behind it say of a mode.
template <class TModel> class ModeViewModel : public ViewModelBase<TModel> {
    CLASS(ModeViewModel, ViewModelBase<TModel>)
    COMPUTED(LockedGroupState, std::string) {
        return IsLockedBy(ClientGmSlotUnlockConditionType::Reputation) ? "LockedByReputation-State"
                                                                       : "LockedNotByReputation-State";
    }
    // Lower layers of naming hang on this string: art, icon and text keys are built from it, and
    // "default" marks a mode without texts of its own.
    COMPUTED(GameModeType, std::string) { return std::string(GameModes::ToGameModeType(Mode())); }
    COMPUTED(GameModeName, std::string) { return this->Localize(ModeNameKey(Mode())); }
    COMPUTED(GameModeIcon, std::string) { return ModeIcon(Mode()); }
    // A lock by reputation has one text for all modes. Other locks use the mode's own key, such as
    // GAMEMODE_FLAG_LOCKED, and so give an empty string for a mode of type "default".
    COMPUTED(GameModeLocked, std::string) {
        return IsLockedBy(ClientGmSlotUnlockConditionType::Reputation)
                   ? this->Localize("GAMEMODE_LOCKED_BY_REPUTATION")
                   : Text("LOCKED");
    }
    COMPUTED(TrophiesAmountToUnlock, std::string) { return std::to_string(this->Model->UnlockAmount()); }

protected:
    // The card's model and the page's model name this getter differently. The check is made at
    // compile time for each TModel and the other branch is dropped, so a model needs just one of
    // the two names.
    GameModeCode Mode() const {
        if constexpr (requires { this->Model->Mode(); })
            return this->Model->Mode();
        else
            return this->Model->GameModeCode();
    }
    // An empty key is never passed to the localizer: a mode without texts yields an empty string
    // instead.
    std::string Text(std::string_view what) const {
        const auto key = ModeTextKey(Mode(), what);
        return key.empty() ? "" : this->Localize(key);
    }
    // Tells three cases apart. Available and not scheduled is "Available-State". Available but
    // scheduled, or unavailable behind a Timer condition, is "NotAvailable-State", as waiting is
    // enough. Unavailable for another reason is "Locked-State". The || binds before the ?:, so
    // both waiting cases share the first result.
    std::string OpenState(bool isAvailable, bool isScheduled) const {
        if (isAvailable && !isScheduled) return "Available-State";
        return isAvailable || IsLockedBy(ClientGmSlotUnlockConditionType::Timer) ? "NotAvailable-State"
                                                                                 : "Locked-State";
    }
    bool IsLockedBy(ClientGmSlotUnlockConditionType condition) const {
        return this->Model->UnlockCondition() == condition;
    }
};
template <class TModel>
TEMPLATE_MEMBERS(ModeViewModel<TModel>)

/// A mode, to be chosen, opened or waited for.
class AntiModeItemViewModel : public ModeViewModel<AntiModeItemModel> {
    CLASS(AntiModeItemViewModel, ModeViewModel<AntiModeItemModel>)
    COMPUTED(CardStates, std::string) {
        // A reward not yet received changes the card only when the mode is open. A locked or
        // scheduled mode keeps its own state even if rewards are waiting.
        const auto state = OpenState(Model->IsGameModeAvailable(), Model->IsGameModeScheduled());
        return state == "Available-State" && Model->HasUnreceivedRewards() ? "PressToUnlock-State" : state;
    }
    COMPUTED(GameModeDescription, std::string) {
        // A mode of type "default" has no description key, so its name stands in; the name itself
        // falls back to the mode's code.
        return GameModeType() == "default" ? GameModeName() : Text("DESCRIPTION");
    }
    COMPUTED(GameModeArt, std::string) { return "GameModes-art_modes_" + GameModeType(); }
    // Compared with the mode held by the model, so the mark follows the model's choice and not the
    // tap itself.
    COMPUTED(IsCurrent, bool) { return Mode() == Model->CurrentGameMode(); }

    // The counter hides as soon as both numbers are equal: 2/5 is shown, 5/5 is not, and neither
    // is 0/0.
    COMPUTED(IsProgressCounterActive, bool) { return Progress().first != Progress().second; }
    COMPUTED(ProgressCounterLabel, std::string) {
        return fmt::format("{}/{}", Progress().first, Progress().second);
    }
    PROPERTY(QuestCounter, SubViewModel<Quests::QuestCounterSubViewModel, &AntiModeItemModel::QuestCounter>);
    COMPUTED(IsQuestActive, bool) {
        // The counter may be null, so it is tested before its quests are counted. A mode that
        // isn't available shows no quests even if it has some.
        return Model->IsGameModeAvailable() && QuestCounter() && QuestCounter()->RelatedQuestsAmount() > 0;
    }
    COMPUTED(IsAttentionMarkerActive, bool);

    COMPUTED(IsSwitchTimerActive, bool) { return Model->SwitchTime().has_value(); }
    // Without a switch time this is a default DateTime, which means nothing by itself; read it
    // only while IsSwitchTimerActive is true. LockOrUnlockTime goes with its own flag in the same
    // way.
    COMPUTED(SwitchTime, Core::DateTime) { return Model->SwitchTime().value_or(Core::DateTime()); }
    COMPUTED(IsLockOrUnlockTimerActive, bool) { return Model->LockOrUnlockTime().has_value(); }
    COMPUTED(LockOrUnlockTime, Core::DateTime) {
        return Model->LockOrUnlockTime().value_or(Core::DateTime());
    }
    COMPUTED(PressToUnlockRewardLabel, std::string) { return fmt::format("+{}", Model->ClickRewardAmount()); }

    METHOD(AntiGameModeClickHandler);
    METHOD(InfoClickHandler);
    METHOD(PressToUnlockClickHandler);

protected:
    void OnInitialize() override;

private:
    // Asked of the config anew at each call and not kept here. The first number is what the label
    // shows before the slash, the second what it shows after it.
    std::pair<int, int> Progress() const { return _config->CalculateGmProgress(Model->Mode()); }
    /// Why the mode can't be chosen now; null when it can.
    const char* Objection() const;
    // The reason from Objection() is a pointer to characters and isn't owned by the caller.
    void CloseChoice();
    void Refuse();

    Core::Dep<AntiModeItemViewConfig> _config = Core::Service;
    Core::Dep<SeenEntities::SeenEntitiesManager> _seen = Core::Service;
    Core::Dep<Social::ISocialTeamService> _team = Core::Service;
    Core::Dep<Core::Client::UI::IUIManager> _screens = Core::Service;
    Core::Dep<Client::Scoring::IScoringManager> _scoring = Core::Service;
};

/// More about one mode, and the maps on which it is played.
class AntiModeInfoViewModel : public ModeViewModel<AntiModeInfoModel> {
    // Unlike the card, the page gets its texts from several keys of the same mode, for instance
    // GAMEMODE_FLAG_DESCRIPTION_POPUP where the card has GAMEMODE_FLAG_DESCRIPTION. A mode without
    // texts leaves them all empty.
    CLASS(AntiModeInfoViewModel, ModeViewModel<AntiModeInfoModel>,
          Screen<"prefabs_screens_antimodeinfoscreen">)
    COMPUTED(BottomGroupState, std::string) { return OpenState(Model->IsAvailable(), Model->IsScheduled()); }
    COMPUTED(GameModeDescription, std::string) { return Text("DESCRIPTION_POPUP"); }
    COMPUTED(GameModeAdvice, std::string) { return Text("ADVICE"); }
    COMPUTED(GameModeRewardsDescription1, std::string) { return Text("REWARDS_DESCRIPTION_1"); }
    COMPUTED(GameModeRewardsDescription2, std::string) { return Text("REWARDS_DESCRIPTION_2"); }
    COMPUTED(GameModeRewardsDescription3, std::string) { return Text("REWARDS_DESCRIPTION_3"); }
    // A default DateTime stands for a mode without an unlock time.
    COMPUTED(UnlockTime, Core::DateTime) { return Model->UnlockTime().value_or(Core::DateTime()); }

    COMPUTED(UniqueLocationsId, Core::List<int>);
    // Counts from 0, so the page opens on the first map.
    PROPERTY(CurrentMapIndex, int) = 0;
    // Map() may be empty, and then both name and sprite are empty strings. A map with id 7 is
    // looked up as GAMEMODE_MAP_7_NAME and drawn as Minimaps-art_modes_minimap_7.
    COMPUTED(MapName, std::string) {
        return Map() ? Localize(fmt::format("GAMEMODE_MAP_{}_NAME", *Map())) : "";
    }
    COMPUTED(MapSprite, std::string) {
        return Map() ? fmt::format("Minimaps-art_modes_minimap_{}", *Map()) : "";
    }
    // With one map or none there is nothing to leaf to.
    COMPUTED(IsMapPreviewScrollAvailable, bool) { return UniqueLocationsId().size() > 1; }
    // Both arrows share Turn and differ only in the sign of the step.
    METHOD(LeftClickHandler) { Turn(-1); }
    METHOD(RightClickHandler) { Turn(1); }
    METHOD(CloseClickHandler) { Model->SafeDispose(); }

private:
    std::optional<int> Map() const;
    void Turn(int step);
};

/// A bar of the treasury, with what the next refill would bring.
struct TreasuryBar {
    // Refill is in the same unit as Amount, since both are turned into a share of Capacity.
    int Amount = 0, Capacity = 0;
    float Refill = 0;
    // Gives a share for a progress bar: 30 of 120 is 0.25. A capacity of zero gives 0 instead of a
    // division by zero. The result isn't clamped, so 150 of 120 gives 1.25.
    float Part(float amount) const { return Capacity > 0 ? amount / static_cast<float>(Capacity) : 0; }
};

// The screen itself. Its cards mirror the model's list of modes, and each treasury bar takes its
// amount from the model and its capacity and refill from a TreasuryBar.
class AntiModeSelectViewModel : public ViewModelBase<AntiModeSelectModel> {
    CLASS(AntiModeSelectViewModel, ViewModelBase<AntiModeSelectModel>,
          Screen<"prefabs_screens_antimodeselectscreen">)
    PROPERTY(GameModes, ViewModelCollection<AntiModeItemViewModel, &AntiModeSelectModel::GameModes>);
    COMPUTED(ChosenCard, int); // from 0 on
    COMPUTED(IsDevButtonShowed, bool) { return Model->IsDevButtonShowed(); }
    /// What the player owns. It counts up while a mode's gift flies there.
    COMPUTED(CurrencyVudovazCount, int) {
        // Read from the visual profile, not from the model, so it can lag behind the real amount.
        // The treasury's own content is Model->Vudovaz(), shown by CurrentMurbleLabel.
        return _shown->GetResourceValue(Common::Definitions::Enums::ResourceType::Vudovaz);
    }

    // Levels count from 0 in the model and from 1 on the screen, so level 0 reads "1".
    COMPUTED(TreasuryLevelLabel, std::string) { return std::to_string(Model->TreasuryLevel() + 1); }
    COMPUTED(CurrentMurbleLabel, std::string) {
        return AmountText(Model->Vudovaz(), Model->VudovazCapacity());
    }
    COMPUTED(ProgressBarMurbleFillValue, float) {
        return Murbles().Part(static_cast<float>(Model->Vudovaz()));
    }
    // This is the share of the refill alone. The amount already there is not added; it is the
    // separate fill value above.
    COMPUTED(ProgressBarMurbleRefillValue, float) { return Murbles().Part(Murbles().Refill); }
    COMPUTED(CurrentBattlePointLabel, std::string) { return AmountText(Model->Bp(), Model->BpCapacity()); }
    COMPUTED(ProgressBarBattlePointFillValue, float) {
        return Points().Part(static_cast<float>(Model->Bp()));
    }
    COMPUTED(ProgressBarBattlePointRefillValue, float) { return Points().Part(Points().Refill); }
    COMPUTED(IsShopOpen, bool) { return Model->IsShopOpen(); }
    COMPUTED(IsTreasuryAdButtonActive, bool) { return Model->IsTreasuryEmpty(); }
    COMPUTED(IsVipPassOfferVisible, bool) {
        // Each of the three conditions can hide the offer by itself: an active pass, no ad
        // available, or the test that hides it.
        return !Model->IsVipPassActive() && Model->IsAdAvailable() && !Model->IsHideVipAbTestActive();
    }
    PROPERTY(AdButton, SubViewModel<AdButton::AdTreasuryButtonViewModel, &AntiModeSelectModel::AdButton>);
    METHOD(TreasuryClickHandler);
    METHOD(ShopClickHandler);
    METHOD(VipPassClickHandler);
    METHOD(SoonGameModeClickHandler);
    // Sets the mode on the model directly, without passing through a card's click handler.
    METHOD(DevButtonClickHandler) { Model->SetGameMode(GameModeCode::DevMode); }

protected:
    void OnInitialize() override;
    void OnDispose() override {
        _scoring->StopAll(); // what still flies has nowhere to go
        CloseTreasury();
    }

private:
    std::string AmountText(int amount, int capacity) const;
    TreasuryBar Murbles() const;
    TreasuryBar Points() const;
    void OpenShop(Client::UI::Models::Shop::ClientStoreGroupType category);
    void CloseTreasury();
    /// What the treasury has sent him to; it is there again when he comes back.
    void LeaveTreasury(std::function<void()> open);

    // Takes *this while the view model is still being constructed, so it exists before
    // OnInitialize runs.
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::TrophyRoadState};
    Core::Dep<Core::Client::UI::IUIManager> _screens = Core::Service;
    Core::Dep<Client::Scoring::IScoringManager> _scoring = Core::Service;
    Core::Dep<Client::Scoring::IVisualUserProfile> _shown = Core::Service;
    Core::Ref<Client::UI::Models::Treasury::TreasuryModel> _treasury; // its window, opened from here
    bool _returnsToTreasury = false;
};

} // namespace Game::Client::Engine::UI::ViewModels::AntiMode
