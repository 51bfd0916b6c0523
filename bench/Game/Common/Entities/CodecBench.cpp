/*
 * Compares our own codec with msgpack-cxx on the same three samples: a small record, a large
 * profile and a list of players. The THROUGH_MSGPACK lines teach msgpack-cxx our records, and
 * OwnCodec and MsgpackCxx offer the same three functions, so that the Write and Read templates can
 * take either. Read also checks that a value survives the round trip, and both end in Report,
 * which gives bytes and allocations.
 */
#include "Core/PlayerProto/Reader.h"
#include "Core/PlayerProto/Writer.h"
#include "Game/Common/Entities/Profile/UserProfileEntry.h"
#include "bench/Allocations.h"
#include "bench/Game/Common/Entities/Msgpack.h"

#include <benchmark/benchmark.h>

namespace Game::Common::Entities {

// Most numbers grow with i, so the characters in a list differ, and so may their encoded lengths:
// in MessagePack, Cards of 120 take one byte, 160 two and 280 three.
Inventory::UserCharacterDto Character(int i) {
    return {.Cards = 40 * i,
            .Level = 7,
            .Reputation = 900 + i,
            .Rank = 3,
            .ReceivingTime = Core::DateTime(2024, 1, 2),
            .Skin = 6100 + i,
            .MainWeapon = 2000 + i,
            .RageWeapon = 2100 + i,
            .Perk = 1000 + i,
            .Pedestal = 4000,
            .Grave = 5000,
            .Tiredness = 12,
            .RestTimer = 1'700'000'000};
}

/// A player who has been around for a while.
Profile::UserProfileEntry SampleProfile() {
    // A fixed date instead of the present time, so each run encodes the same bytes.
    const Core::DateTime soon(2025, 3, 4, 10, 20, 30);
    Profile::UserProfileEntry profile;
    profile.Id = 81'234'567;
    profile.Level = 31;
    profile.Name = "Some Player";
    // One of the characters that the next line adds, whose ids run from 6001 to 6015.
    profile.InventorySlot->Character = 6003;
    for (int i = 0; i < 15; ++i) profile.Characters[6001 + i] = Character(i);
    for (int i = 0; i < 4; ++i) profile.GameModeSlots[i] = Modes::UserGameModeSlotEntry{soon};
    for (int i = 0; i < 60; ++i)
        profile.CustomizationItems[4000 + i] = Inventory::CustomizationItemEntry{i, 2};
    // Goes through the members of the enum, so the profile gets longer when a resource type is
    // added, and results from before and after can't be compared directly.
    for (const auto& member : Core::EnumOf<Profile::ResourceType>().Members())
        profile.Resources[static_cast<Profile::ResourceType>(member.Value)] =
            static_cast<int>(member.Value) * 100;
    // The first 70 goals are reached, the last ten are not.
    for (int i = 0; i < 80; ++i) profile.ReachedTrGoals[i] = i < 70;
    for (int i = 0; i < 50; ++i) profile.BpTiers[i] = BattlePass::BattlePassTierEntry{true, i % 2 == 0};
    profile.CompletedScenarios = {1, 2, 3, 4, 5, 6};
    profile.BpPremiums = {11, 12, 14};
    for (int i = 0; i < 20; ++i) profile.BoughtGoods.Insert(100 + i);
    profile.Treasury = Treasury::TreasuryEntry{.Level = 3, .Vudovaz = 1200, .StartRefillingTime = soon};
    profile.DynamicShop->GoodIds = {1201, 1202, 1203, 1204};
    profile.AvatarIds = {8000, 8001, 8002, 8010, 8011};
    profile.NameStyleIds = {8200, 8204};
    profile.CountryCode = "DE";
    return profile;
}

/// A record of eight fields.
Badges::UserBadgesEntry SampleBadges() {
    return {.Flags = Badges::UserBadgesFlags::Champion,
            .TopLeagueCount = 2,
            .MurblePassCount = 14,
            .VipMonthsCount = 5,
            .KillAssistCount = 1200,
            .ChampionCount = 3,
            .SuperLeagueWinnerCount = 1,
            .HighScoresWinnerCount = 300};
}

/// The players of a battle room.
Core::List<Core::Box<Profile::UserProfileBattleEntry>> SamplePlayers() {
    Core::List<Core::Box<Profile::UserProfileBattleEntry>> players;
    for (int i = 0; i < 10; ++i) {
        Profile::UserProfileBattleEntry player;
        // Id, level, name and character differ from player to player, so the list isn't one record
        // ten times over.
        player.Id = 81'234'567 + i;
        player.Level = 20 + i;
        player.Name = "Player number " + std::to_string(i);
        player.CharacterId = 6001 + i;
        player.Character = Character(i);
        player.Badges =
            Badges::UserBadgesEntry{.Flags = Badges::UserBadgesFlags::Champion, .ChampionCount = 3};
        player.NameStyleId = 8200;
        player.NetPlayerId = static_cast<uint8_t>(i);
        player.Boosters.Insert(Profile::BattleBoosterType::VudovazPercentLvl1);
        players.push_back(player);
    }
    return players;
}

} // namespace Game::Common::Entities

using namespace Game::Common::Entities;

// These stand outside our namespace, since they specialize templates of msgpack. Records held by
// others come first: the generated convert is an ordinary function, which needs the
// specializations of its fields as soon as it is compiled.
THROUGH_MSGPACK(Inventory::InventorySlotEntry, Character);
// The names become positions in an array, here 13 of them, and nothing of the names themselves is
// written.
THROUGH_MSGPACK(Inventory::UserCharacterDto, Cards, Level, Reputation, Rank, ReceivingTime, Skin, MainWeapon,
                RageWeapon, Perk, Pedestal, Grave, Tiredness, RestTimer);
THROUGH_MSGPACK(Inventory::CustomizationItemEntry, Cards, Level);
THROUGH_MSGPACK(Modes::UserGameModeSlotEntry, ExpireTime);
THROUGH_MSGPACK(SpecialOffer::UserSpecialOfferSlotEntry, GroupId, GoodId, State, ExpireTime);
THROUGH_MSGPACK(SpecialOffer::UserSpecialOfferEntry, CurrentMainGroup, Slots, Groups, PausedUntil,
                GroupMainExpire);
THROUGH_MSGPACK(BattlePass::BattlePassTierEntry, IsFreeRewardReceived, IsPaidRewardReceived);
THROUGH_MSGPACK(Treasury::TreasuryEntry, Level, Vudovaz, Bp, StartRefillingTime, IsRefillingStarted,
                WasEmptied, BoosterLevel);
THROUGH_MSGPACK(DailyReward::DailyRewardEntry, GoodId, IsAvailable, ExpireTime, ShownCount);
THROUGH_MSGPACK(LoginReward::DailyLoginRewardEntry, TotalLoginDays, ConsecutiveLoginDays, LastRewardTotal,
                LastRewardConsecutive, LastLogin);
THROUGH_MSGPACK(Ads::AdRewardPointEntry, UsedCount);
THROUGH_MSGPACK(Ads::AdRewardsEntry, Points, UpdateTime, CurrentTvShopSlot, MaxTvShopSlot, TvShopSlots,
                FreeNameChangesCount);
THROUGH_MSGPACK(Champ::ProfileChampEntry, LeagueCur, LeagueMax, Mmr, LastBoxId);
THROUGH_MSGPACK(DynamicShop::DynamicShopEntry, ExpireTime, GoodIds, ShownGoodIds);
THROUGH_MSGPACK(ReferralBonuses::ReferralBonusActivationEntry, CreatedAt, IsReceived);
THROUGH_MSGPACK(ReferralBonuses::ReferralBonusEntry, IsOtherCodeActivated, OwnCodeActivations);
THROUGH_MSGPACK(Badges::UserBadgesEntry, Flags, TopLeagueCount, MurblePassCount, VipMonthsCount,
                KillAssistCount, ChampionCount, SuperLeagueWinnerCount, HighScoresWinnerCount);
THROUGH_MSGPACK(Social::FriendGiftsEntry, GiftsReceived, NextPrize);
// A field added to the record must be added here too. The array's header counts the record's own
// fields, but the items come from this list, so a shorter list would leave the array incomplete.
THROUGH_MSGPACK(Profile::UserProfileEntry, Id, Level, Name, CurrentGameMode, LastBpSeasonId, LastFightAt,
                InventorySlot, Characters, GameModeSlots, CustomizationItems, Resources, ResourceExpireTime,
                ReachedTrGoals, SpecialOffer, ChestSequences, CompletedScenarios, IsMetaTutorialSkipped,
                BpTiers, BpPremiums, BpTiersBought, LastShownBpSeasonId, BoughtGoods, Treasury, DailyReward,
                TestGroup, IsTeamMember, PrivacyPolicyVersion, BpFinalRewards, AvailableFeatures, PromoCodes,
                AdRewards, Champ, DynamicShop, ActiveBattleBoosters, Licences, VipDailyReward, AvatarId,
                AvatarIds, NameStyleId, NameStyleIds, CountryCode, ReferralBonus, Badges, DailyLoginReward,
                OnboardGameModeSlots, UniversalCards, FriendGifts);
THROUGH_MSGPACK(Profile::UserProfileBattleEntry, Id, Level, Name, CharacterId, Character, Badges, NameStyleId,
                NetPlayerId, TeamId, Boosters, AvailableFeatures);

namespace Game::Common::Entities {

struct OwnCodec {
    template <class T> static size_t Write(const T& value) {
        // One writer for each T lives on between calls, so it has to be restarted, or the length
        // would take in earlier values.
        static Core::PlayerProto::Writer writer;
        writer.Restart();
        writer.Write(value);
        return writer.Stream().Length();
    }
    // Gives Read its input; this is called before the loop, so its cost isn't measured.
    template <class T> static std::vector<std::byte> Bytes(const T& value) {
        return Core::PlayerProto::Format(value);
    }
    template <class T> static T Read(std::span<const std::byte> bytes) {
        return Core::PlayerProto::Reader(bytes).Read<T>();
    }
};

struct MsgpackCxx {
    template <class T> static size_t Write(const T& value) {
        static msgpack::sbuffer buffer;
        // Sets the size to zero but keeps the memory, so writing the same value again needs no
        // growth of the buffer.
        buffer.clear();
        msgpack::pack(buffer, value);
        return buffer.size();
    }
    template <class T> static std::vector<std::byte> Bytes(const T& value) {
        msgpack::sbuffer buffer;
        msgpack::pack(buffer, value);
        const auto bytes = std::as_bytes(std::span(buffer.data(), buffer.size()));
        // Copied out, because the buffer frees its memory on return.
        return {bytes.begin(), bytes.end()};
    }
    template <class T> static T Read(std::span<const std::byte> bytes) {
        // The unpacked objects live in a handle that dies at the end of this statement, so as<T>()
        // has to build the whole value before then. Malformed input throws.
        return msgpack::unpack(reinterpret_cast<const char*>(bytes.data()), bytes.size())->as<T>();
    }
};

// To be called after the loop, when the iterations are known, with the allocation count from just
// before it. The byte rate uses each codec's own length, so a codec with shorter output shows a
// lower rate at equal time; compare the times.
void Report(benchmark::State& state, size_t length, int64_t before) {
    state.SetBytesProcessed(static_cast<int64_t>(state.iterations() * length));
    state.counters["allocations"] =
        static_cast<double>(allocations - before) / static_cast<double>(state.iterations());
}

template <class Codec, auto Sample> void Write(benchmark::State& state) {
    const auto value = Sample();
    // This first write lets the static buffer grow to its size, so that growth isn't counted among
    // the allocations below.
    size_t length = Codec::Write(value);
    const int64_t before = allocations;
    for (auto _ : state) length = Codec::Write(value);
    Report(state, length, before);
}

template <class Codec, auto Sample> void Read(benchmark::State& state) {
    using T = decltype(Sample());
    const auto bytes = Codec::Bytes(Sample());
    // A codec that loses data could look fast, so the value is compared once before timing, and a
    // mismatch is reported as an error.
    if (!(Codec::template Read<T>(bytes) == Sample())) state.SkipWithError("read something else");
    const int64_t before = allocations;
    // The value is built and destroyed in each round, so the time holds both.
    for (auto _ : state) benchmark::DoNotOptimize(Codec::template Read<T>(bytes));
    Report(state, bytes.size(), before);
}

// Puts both codecs side by side for each direction. The sample is a function passed as a template
// argument, so its name shows up in the benchmark's name.
#define COMPARE(Sample)                                                                                      \
    BENCHMARK(Write<OwnCodec, Sample>);                                                                      \
    BENCHMARK(Write<MsgpackCxx, Sample>);                                                                    \
    BENCHMARK(Read<OwnCodec, Sample>);                                                                       \
    BENCHMARK(Read<MsgpackCxx, Sample>)

COMPARE(SampleBadges);
COMPARE(SampleProfile);
COMPARE(SamplePlayers);

} // namespace Game::Common::Entities
