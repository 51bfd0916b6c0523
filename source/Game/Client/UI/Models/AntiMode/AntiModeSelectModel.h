#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/Matchmaking/IAntiModeContext.h"
#include "Game/Client/GameModes/GameModeController.h"
#include "Game/Client/Helpers/PrivateUserProfileData.h"
#include "Game/Client/UI/Models/Quests/QuestCounterSubModel.h"
#include "Game/Client/UI/Models/Treasury/TreasuryModel.h"

/// The choice of the next match's mode.
namespace Game::Client::UI::Models::AntiMode {

using Common::Entities::Modes::ClientGmSlotUnlockConditionType;
using Common::Entities::Modes::GameModeSlotDto;
using Common::Entities::Modes::GameModeSlotScheduleItemDto;
using Core::Client::UI::ModelBase;
using GameModes::GameModeCode;

/// The mode that a place of the screen holds, or one that it will hold.
class AntiModeItemModel : public ModelBase {
    CLASS(AntiModeItemModel, ModelBase)
    PROPERTY(Mode, GameModeCode) = GameModeCode::Undefined;
    COMPUTED(CurrentGameMode, GameModeCode) { return _gameModes->CurrentGameMode(); }
    PROPERTY(SlotIndex, int) = 0;
    PROPERTY(IsGameModeAvailable, bool) = false;
    PROPERTY(IsGameModeScheduled, bool) = false;
    // By the server's time; none when it isn't known.
    PROPERTY(SwitchTime, std::optional<Core::DateTime>);
    PROPERTY(LockOrUnlockTime, std::optional<Core::DateTime>);
    PROPERTY(HasUnreceivedRewards, bool) = false;
    PROPERTY(UnlockCondition, ClientGmSlotUnlockConditionType) = ClientGmSlotUnlockConditionType::None;
    PROPERTY(UnlockAmount, int) = 0; // of what the condition counts
    COMPUTED(ClickRewardAmount, int) {
        return _gameModes->ClickReward() ? _gameModes->ClickReward()->Amount : 0;
    }
    PROPERTY(QuestCounter, Core::Ref<Quests::QuestCounterSubModel>);

public:
    /// `scheduled` is one of the modes that come next there.
    void InitializeFromData(const GameModeSlotDto& slot,
                            Core::Ptr<const GameModeSlotScheduleItemDto> scheduled = {});
    /// Nothing is asked while it isn't available.
    std::optional<Core::Rx::Observable<Contexts::StatusCode>> TrySelectGameMode();
    Core::Rx::Observable<Core::Ref<const Contexts::ClaimGmSlotRewardS2C>> ClaimSlotRewards();

protected:
    void OnInitialize() override { SetQuestCounter(CreateSubModel<Quests::QuestCounterSubModel>()); }

private:
    bool IsPast(Core::DateTime serverTime) const;

    Core::Dep<GameModes::GameModeController> _gameModes = Core::Service;
    Core::Dep<Contexts::IAntiModeContext> _context = Core::Service;
    Core::Dep<GameServer::GameServerState> _serverState = Core::Service;
};

class AntiModeSelectModel : public Treasury::TreasuryModel {
    CLASS(AntiModeSelectModel, Treasury::TreasuryModel)
    COMPUTED(IsDevButtonShowed, bool) { return _user->IsDeveloper(); }
    COMPUTED(IsShopOpen, bool) {
        return _profile->HasFeatures(Common::Definitions::Enums::FeatureCodes::Shop);
    }
    EVENT(Refreshed)

public:
    /// Those of all places, each followed by what comes there if the place shows it.
    Core::Client::UI::ModelCollection<AntiModeItemModel> GameModes{*this};

    /// Closes the screen without waiting for the server.
    void SetGameMode(GameModeCode mode);

protected:
    void OnInitialize() override;
    void OnRefresh() override { Refreshed.Invoke(); }
    void OnDispose() override { GameModes.Clear(); }

private:
    void ShowSlots(const GameModes::GameModeSlotList& slots);

    Core::Dep<Helpers::PrivateUserProfileData> _user = Core::Service;
    Core::Dep<GameModes::GameModeController> _gameModes = Core::Service;
    Core::Dep<Contexts::IAntiModeContext> _context = Core::Service;
};

/// Tells more of one mode.
class AntiModeInfoModel : public ModelBase {
    CLASS(AntiModeInfoModel, ModelBase)
    PROPERTY(GameModeCode, AntiMode::GameModeCode) = AntiMode::GameModeCode::Undefined;
    COMPUTED(Locations, Core::List<int>); // where it is played; none for an unknown mode
    PROPERTY(IsAvailable, bool) = false;
    PROPERTY(IsScheduled, bool) = false;
    PROPERTY(UnlockTime, std::optional<Core::DateTime>);
    PROPERTY(UnlockCondition, ClientGmSlotUnlockConditionType) = ClientGmSlotUnlockConditionType::None;
    PROPERTY(UnlockAmount, int) = 0;

public:
    void InitializeFromData(const AntiModeItemModel& item);

private:
    Core::Dep<Contexts::IAntiModeContext> _context = Core::Service;
};

} // namespace Game::Client::UI::Models::AntiMode
