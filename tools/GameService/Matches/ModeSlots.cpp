/*
 * Works out which game modes a player sees, which of them are open to him, and when the daily gift
 * for looking in is due. SlotsOf builds the whole list from the settings, the player's trophies
 * and the current day; nothing of it is stored. IsModeOpen and the claim of the gift ask that same
 * list, so what is granted agrees with what is shown. What does last is kept in the player: his
 * chosen mode and the time of his next gift.
 */
#include "tools/GameService/Matches/ModeSlots.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"
#include "tools/GameService/Rewards/Gifts.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using Core::DateTime, Core::TimeSpan;
using Game::Common::Definitions::Enums::GameModeConfigSlot;
using Game::Common::Definitions::Enums::ResourceType;
using Game::Common::Entities::Modes::ClientGmSlotUnlockConditionType;
using Game::Common::Entities::Modes::GameModeSlotScheduleItemDto;

namespace {

constexpr int GiftForLookingIn = 100001; // murbles
constexpr int GiftAmount = 15;

/// What a newcomer has to reach for a mode.
struct Door {
    GameModeCode Mode;
    int Trophies;
    bool HasGift = false;
};
constexpr Door Doors[] = {{GameModeCode::BattleForVudovaz, 0},
                          {GameModeCode::FlagCapture, 20, true},
                          {GameModeCode::CoopHotSpot, 60},
                          {GameModeCode::BattleForVudovazHardcore, 250}};
/// These take turns in one place, for a day each, with a day's rest between them.
constexpr GameModeCode Guests[] = {GameModeCode::CoopLama, GameModeCode::CoopTrain};
// One day open and one of rest. SlotOfGuests takes the next day as the end of either, which holds
// just as long as this is 2.
constexpr int DaysOfGuest = 2;

GameModeSlotDto OpenSlot(GameModeCode mode) {
    // The far end of time stands for no change to come; for the reward it also means that there is
    // none, since a claim needs a time that has passed.
    return {.CurrentGameMode = mode,
            .IsAvailable = true,
            .LockOrUnlockTime = DateTime::MaxValue,
            .RewardExpireTime = DateTime::MaxValue,
            .SwitchTime = DateTime::MaxValue};
}

GameModeSlotDto SlotBehind(const Door& door, const Player& player) {
    auto slot = OpenSlot(door.Mode);
    const auto trophies = player.Profile.Resources.find(ResourceType::TotalReputationMax);
    // A player without an entry for trophies passes just the doors that ask for none. The bound is
    // inclusive: 20 opens FlagCapture, 19 doesn't.
    slot.IsAvailable = door.Trophies == 0 ||
                       (trophies != player.Profile.Resources.end() && trophies->second >= door.Trophies);
    if (!slot.IsAvailable) {
        slot.UnlockCondition = ClientGmSlotUnlockConditionType::Reputation;
        slot.UnlockAmount = door.Trophies;
    } else if (door.HasGift) {
        // Set behind an open door alone, so a locked slot keeps the far end of time and its gift
        // can't be claimed.
        slot.RewardExpireTime = player.NextModeGift;
    }
    return slot;
}

GameModeSlotDto SlotOfGuests(DateTime now) {
    // Whole days since the calendar's beginning, so the turns follow from the date alone and go on
    // unchanged after a restart. On day 10 the turn is 10 / 2 = 5, and 5 % 2 picks CoopTrain, open
    // until day 11 begins. On day 11 the slot is closed and shows turn 6, CoopLama, which opens
    // with day 12.
    const int64_t day = now.Ticks() / TimeSpan::TicksPerDay;
    const auto guest = [&](int64_t turns) {
        return Guests[static_cast<size_t>((day / DaysOfGuest + turns) %
                                          static_cast<int64_t>(std::size(Guests)))];
    };
    const auto begin = [&](int64_t turns) {
        return DateTime((day / DaysOfGuest + turns) * DaysOfGuest * TimeSpan::TicksPerDay);
    };
    const bool isOpen = day % DaysOfGuest == 0;
    const int shown = isOpen ? 0 : 1; // on the day of rest, the one that comes
    auto slot = OpenSlot(guest(shown));
    slot.IsAvailable = isOpen;
    slot.UnlockCondition = ClientGmSlotUnlockConditionType::Timer;
    slot.LockOrUnlockTime = DateTime((day + 1) * TimeSpan::TicksPerDay);
    // While open it switches when the day ends; while closed, at the start of the turn after the
    // one shown: on day 11 that is (5 + 2) * 2, day 14.
    slot.SwitchTime = isOpen ? slot.LockOrUnlockTime : begin(shown + 1); // its card counts down to it
    slot.ShowAllGameModes = isOpen; // behind a closed one, all seem to open with it
    slot.NextModes = Core::New;
    // The two turns after the one shown: on day 10 those of days 12 and 14, on day 11 those of
    // days 14 and 16.
    for (const int turns : {shown + 1, shown + 2})
        slot.NextModes.push_back(
            GameModeSlotScheduleItemDto{.GameMode = guest(turns), .ActivationTime = begin(turns)});
    return slot;
}

/// Those of the matches that he may choose.
std::vector<GameModeCode> ModesOf(const Settings& settings) {
    // The order of the settings is kept and becomes the order of the slots. DevMode is left out
    // unless developer commands are allowed.
    std::vector<GameModeCode> modes;
    for (const auto& match : settings.Matches)
        if (!IsTutorialOrNewbieMode(match.GameMode.Mode) &&
            match.GameMode.Slot == GameModeConfigSlot::Default &&
            (match.GameMode.Mode != GameModeCode::DevMode || settings.AllowsDeveloperCommands))
            modes.push_back(match.GameMode.Mode);
    return modes;
}

} // namespace

RefreshGmSlotsS2C SlotsOf(const Service& service, const Player& player) {
    RefreshGmSlotsS2C reply;
    reply.GameModeSlots = Core::New;
    reply.ClickReward = StuffRewardDescription{.StuffId = GiftForLookingIn, .Amount = GiftAmount};
    const auto add = [&](GameModeSlotDto slot) {
        // The index is the place in the list, and the client names it when he claims a gift; a
        // slot added in another order changes its number.
        slot.Index = static_cast<int>(reply.GameModeSlots.size());
        reply.GameModeSlots.push_back(std::move(slot));
    };
    if (service.Settings.BeginsWithTutorial) {
        for (const auto& door : Doors) add(SlotBehind(door, player));
        add(SlotOfGuests(Core::PreciseDateTime::Now()));
    } else {
        for (const auto mode : ModesOf(service.Settings)) add(OpenSlot(mode));
    }
    return reply;
}

bool IsModeOpen(const Service& service, const Player& player, GameModeCode mode) {
    // With developer commands a mode counts as open even when no slot shows it.
    if (service.Settings.AllowsDeveloperCommands) return true;
    return std::ranges::any_of(SlotsOf(service, player).GameModeSlots, [&](const auto& slot) {
        return slot->CurrentGameMode == mode && slot->IsAvailable;
    });
}

void AddModeAnswers(Service& service) {
    service.On<RefreshGmSlotsC2S>([&service](Connection& client, const auto&) {
        // Done before the slots are built, so the reply goes with the mode he has now. Just the
        // modes that take turns are checked; one behind a door is left as chosen.
        const auto chosen = client.Player->Profile.CurrentGameMode;
        if (std::ranges::find(Guests, chosen) != std::end(Guests) &&
            !IsModeOpen(service, *client.Player, chosen)) // it has left since he chose it
            service.ChangePlayer(*client.Player, [](Player& player) {
                player.Profile.CurrentGameMode = GameModeCode::BattleForVudovaz;
            });
        return SlotsOf(service, *client.Player);
    });
    service.On<ChangeGameModeC2S>([&service](Connection& client, const ChangeGameModeC2S& request) {
        service.ChangePlayer(*client.Player,
                             [&](Player& player) { player.Profile.CurrentGameMode = request.GameMode; });
        ChangeGameModeS2C reply;
        reply.Status = StatusCode::Ok;
        return reply;
    });
    service.On<ClaimGmSlotRewardC2S>([&service](Connection& client, const ClaimGmSlotRewardC2S& request) {
        ClaimGmSlotRewardS2C reply;
        const auto slots = SlotsOf(service, *client.Player).GameModeSlots;
        const auto slot =
            std::ranges::find(slots, request.SlotIndex, [](const auto& known) { return known->Index; });
        // Taken once, so that the check and the next gift's day rest on the same moment, even
        // around midnight.
        const auto now = Core::PreciseDateTime::Now();
        // An unknown index, a slot without a gift and a gift not yet due all get the reply with
        // its status untouched.
        if (slot == slots.end() || (*slot)->RewardExpireTime > now) return reply;
        service.ChangePlayer(
            *client.Player,
            [&](Player& player) {
                reply.Rewards = Give(player, GiftForLookingIn, GiftAmount);
                // The next gift is due when the following day begins, not 24 hours later: claimed
                // at 23:00, it is there again after one hour. Setting it together with the giving
                // keeps a second claim on the same day from passing the check above.
                player.NextModeGift =
                    DateTime((now.Ticks() / TimeSpan::TicksPerDay + 1) * TimeSpan::TicksPerDay);
            },
            Game::Common::Entities::Profile::UserProfileChangeType::GameModeSlot);
        reply.Status = StatusCode::Ok;
        reply.UpdatedExpire = client.Player->NextModeGift;
        return reply;
    });
}

} // namespace Tools::GameService
