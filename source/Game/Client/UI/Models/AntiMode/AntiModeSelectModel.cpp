/*
 * Builds the list of modes from the slots of the game mode controller, and rebuilds it when they
 * change. Each slot gives an item for its current mode and, if it shows them, one for each mode
 * that comes next. An item then handles selecting its mode and claiming the slot's rewards, while
 * AntiModeInfoModel copies an item's values for a closer look. Times are compared with the
 * server's clock.
 */
#include "Game/Client/UI/Models/AntiMode/AntiModeSelectModel.h"

#include "Core/Rx/Follow.h"

namespace Game::Client::UI::Models::AntiMode {

MEMBERS(AntiModeItemModel);
MEMBERS(AntiModeSelectModel);
MEMBERS(AntiModeInfoModel);

using Core::Rx::Follow;

// ---- One mode

/// The server writes the first moment for a time that it doesn't know.
static std::optional<Core::DateTime> KnownTime(Core::DateTime time) {
    // Both ends are excluded, so the greatest moment counts as unknown too.
    const bool isKnown = Core::DateTime::MinValue < time && time < Core::DateTime::MaxValue;
    return isKnown ? std::optional(time) : std::nullopt;
}

void AntiModeItemModel::InitializeFromData(const GameModeSlotDto& slot,
                                           Core::Ptr<const GameModeSlotScheduleItemDto> scheduled) {
    // Initialize creates the QuestCounter that the last line here fills, so it must come first;
    // the check lets an item be filled again.
    if (!IsInitialized()) Initialize();
    SetMode(scheduled ? scheduled->GameMode : slot.CurrentGameMode);
    SetSlotIndex(slot.Index);
    SetIsGameModeAvailable(slot.IsAvailable);
    SetIsGameModeScheduled(static_cast<bool>(scheduled));
    SetUnlockCondition(slot.UnlockCondition);
    SetUnlockAmount(slot.UnlockAmount);
    // A coming mode of an available slot shows when it becomes active. In a locked slot it shows
    // the slot's own time, like the current mode.
    SetLockOrUnlockTime(
        KnownTime(scheduled && slot.IsAvailable ? scheduled->ActivationTime : slot.LockOrUnlockTime));
    if (!scheduled) SetSwitchTime(KnownTime(slot.SwitchTime));
    // Rewards belong to the slot, so only the item of its current mode offers them, once their
    // time has passed.
    SetHasUnreceivedRewards(!scheduled && IsPast(slot.RewardExpireTime));
    QuestCounter()->InitFromData(Quests::QuestRelation::GameMode, static_cast<int>(Mode()), false);
}

bool AntiModeItemModel::IsPast(Core::DateTime serverTime) const {
    return serverTime < _serverState->TimeSync().GetServerNow();
}

std::optional<Core::Rx::Observable<Contexts::StatusCode>> AntiModeItemModel::TrySelectGameMode() {
    if (!IsGameModeAvailable()) return {};
    return _context->SelectGameMode(Mode());
}

Core::Rx::Observable<Core::Ref<const Contexts::ClaimGmSlotRewardS2C>> AntiModeItemModel::ClaimSlotRewards() {
    using Answer = Core::Ref<const Contexts::ClaimGmSlotRewardS2C>;
    const auto claimed = Core::Rx::RxExtensions::CreateSubject<Answer>();
    // The request is subscribed to here, and the caller gets a subject that passes the answer on.
    // The flag and the controller are updated first, so the caller already finds the new state
    // when the answer arrives.
    _context->ClaimSlotRewards(SlotIndex())
        .Subscribe(
            [this, claimed](const Answer& answer) {
                SetHasUnreceivedRewards(IsPast(answer->UpdatedExpire));
                _gameModes->UpdateSlotRewardExpireTime(SlotIndex(), answer->UpdatedExpire);
                claimed->OnNext(answer);
                claimed->OnCompleted();
            },
            [claimed](std::exception_ptr error) { claimed->OnError(error); })
        .AddTo(CompositeDisposable());
    return Core::Rx::Observable<Answer>(claimed);
}

// ---- The choice

void AntiModeSelectModel::OnInitialize() {
    FollowTreasury(AdButton::TreasuryOfModeSelection);
    Follow([this] { return _gameModes->GameModeSlots(); }, [this](const auto& slots) { ShowSlots(slots); })
        .AddTo(CompositeDisposable());
}

void AntiModeSelectModel::ShowSlots(const GameModes::GameModeSlotList& slots) {
    // A nil list leaves the shown modes as they are, whereas an empty one clears them.
    if (slots.IsNil()) return Log().Warn("Game mode slots are null, cannot update screen");
    GameModes.Clear();
    std::vector<std::pair<const GameModeSlotDto*, Core::Ptr<const GameModeSlotScheduleItemDto>>> items;
    for (const auto& slot : slots) {
        items.emplace_back(&*slot, nullptr);
        // A slot with two next modes gives three items in a row if it shows them all, otherwise
        // one. The pointers to slots are used only within this call, while the list is alive.
        if (slot->ShowAllGameModes)
            for (const auto& next : slot->NextModes) items.emplace_back(&*slot, next.Get());
    }
    GameModes.AddRange(items, [](AntiModeItemModel& item, const auto& data) {
        item.InitializeFromData(*data.first, data.second);
    });
}

void AntiModeSelectModel::SetGameMode(GameModeCode mode) {
    // Not added to CompositeDisposable, as the request has to outlast this model, which is
    // disposed of right after.
    _context->SelectGameMode(mode).Subscribe([](auto) {},
                                             [](std::exception_ptr) {}); // the request tells errors
    SafeDispose();
}

// ---- What one mode is

void AntiModeInfoModel::InitializeFromData(const AntiModeItemModel& item) {
    // These are copies: later changes of the item don't reach this model until it is filled again.
    SetGameModeCode(item.Mode());
    SetIsAvailable(item.IsGameModeAvailable());
    SetIsScheduled(item.IsGameModeScheduled());
    SetUnlockTime(item.LockOrUnlockTime());
    SetUnlockCondition(item.UnlockCondition());
    SetUnlockAmount(item.UnlockAmount());
}

Core::List<int> AntiModeInfoModel::Locations() const {
    const auto modes = _context->AntiGameModes();
    const auto mode = modes.find(GameModeCode());
    return mode != modes.end() ? mode->second.Locations : Core::List<int>();
}

} // namespace Game::Client::UI::Models::AntiMode
