/*
 * Checks the records that server and client exchange: their written form, their text forms and the
 * small rules they carry, such as mended ids, the end of a contest or the rewards of a place. Most
 * tests make a record by hand, call one method and compare. Where the written form matters, the
 * record goes through PlayerProto and is compared as bytes or hex text, or read back and compared
 * with the original.
 */
#include "Core/Base/Hex.h"
#include "Core/PlayerProto/Reader.h"
#include "Core/PlayerProto/Writer.h"
#include "Game/Common/Entities/Account/AccountEntry.h"
#include "Game/Common/Entities/Champ/ClientChampSeasonInfo.h"
#include "Game/Common/Entities/HighScores/HighScoresContestInfo.h"
#include "Game/Common/Entities/MatchResult/PlayerMatchResultDto.h"
#include "Game/Common/Entities/Profile/UserProfileEntry.h"
#include "Game/Common/Entities/Quest/QuestClientInfo.h"
#include "Game/Common/Entities/Room/RoomDescriptor.h"
#include "Game/Common/Entities/Social/TeamInfo.h"

#include <gtest/gtest.h>

namespace Game::Common::Entities {

using Definitions::Enums::GameModeCode, Definitions::Enums::GameModeConfigSlot;

// As hex text, a mismatch shows at which byte two written forms part.
template <class T> std::string Written(const T& value) {
    return Core::ToHexString(Core::PlayerProto::Format(value));
}

TEST(UserProfileEntry, StartsWithSevenMembersAbsent) {
    const Profile::UserProfileEntry profile;
    const auto bytes = Core::PlayerProto::Format(profile);
    // Only the first 22 bytes are pinned, which are 44 hex digits; the rest is covered by the
    // count and by reading everything back.
    EXPECT_EQ(Core::ToHexString(std::span(bytes).first(22)), "dc002f0000a9554e444546494e454400ff0091008080");

    Core::PlayerProto::Reader reader(bytes);
    EXPECT_EQ(reader.ReadCollectionHeader().Count, 47);
    int absent = 0;
    for (int i = 0; i < 47; ++i) {
        // TestIsNull steps over a null that it finds, so Skip is called only for the other values.
        // Calling both would lose a value and spoil the count.
        if (reader.TestIsNull())
            ++absent;
        else
            reader.Skip();
    }
    EXPECT_EQ(absent, 7);
    // The reader above is used up by now, so a new one starts again at the first byte.
    EXPECT_EQ(Core::PlayerProto::Reader(bytes).Read<Profile::UserProfileEntry>(), profile);
}

TEST(UserProfileEntry, CopiesShareNothing) {
    Profile::UserProfileEntry profile;
    profile.Characters[17] = Inventory::UserCharacterDto{.Level = 3};
    auto copy = profile;
    // The entry is reached through a pointer-like value. If copying shared it, the 4 written here
    // would show in the original, which must keep its 3.
    copy.Characters[17]->Level = 4;
    EXPECT_EQ(profile.Characters.At(17).Level, 3);
    // Copying must not put a fresh default object where there was none.
    profile.Champ = nullptr;
    EXPECT_TRUE(Profile::UserProfileEntry(profile).Champ.IsNil()) << "what a server left out stays absent";
}

// One entry decides, that of GameModeCode::Undefined, and only when its list has a slot in it.
// Slots for Coop, or an empty list for Undefined, change nothing.
TEST(UserProfileEntry, KeepsPlayersFromTheMenusUntilTheyHavePlayed) {
    using Slots = Core::List<GameModeConfigSlot>;
    Profile::UserProfileEntry profile;
    EXPECT_TRUE(profile.IsMetaRoomAllowed());
    profile.OnboardGameModeSlots[GameModeCode::Coop] = Slots{GameModeConfigSlot::C1};
    EXPECT_TRUE(profile.IsMetaRoomAllowed());
    // Core::New makes a list that is there but empty, so this is the case between no entry and an
    // entry with a slot.
    profile.OnboardGameModeSlots[GameModeCode::Undefined] = Slots(Core::New);
    EXPECT_TRUE(profile.IsMetaRoomAllowed());
    profile.OnboardGameModeSlots[GameModeCode::Undefined] = Slots{GameModeConfigSlot::C1};
    EXPECT_FALSE(profile.IsMetaRoomAllowed());
}

TEST(UserProfileEntry, GivesTheProfileForABattle) {
    Profile::UserProfileEntry profile;
    profile.Id = 5;
    // The slot holds a key of Characters. Nothing is stored under 17 yet, so the battle profile
    // can't be made until the entry is added below.
    profile.InventorySlot->Character = 17;
    EXPECT_THROW(profile.ToBattleProfile(), Core::Error) << "the selected character isn't owned";
    profile.Characters[17] = Inventory::UserCharacterDto{.Level = 3};
    profile.CurrentGameMode = GameModeCode::Coop;
    profile.NameStyleId = 8201;
    auto battle = profile.ToBattleProfile();
    EXPECT_EQ(battle.Character->Level, 3);
    EXPECT_EQ(battle.GameMode, GameModeCode::Coop);
    EXPECT_EQ(battle.NameStyleId, 8201);
    const auto bytes = Written(battle);
    // Only the game mode changes between the two writings, so equal bytes prove that it isn't
    // written.
    battle.GameMode = GameModeCode::Undefined;
    EXPECT_EQ(Written(battle), bytes) << "the game mode does not travel";
}

TEST(RoomDescriptor, HasATextForm) {
    const Room::RoomDescriptor room{.RoomType = Room::RoomTypeCode::Battle,
                                    .GameModeIdent = {GameModeCode::BattleForVudovaz, GameModeConfigSlot::C1},
                                    .LocationId = 101,
                                    .RoomInstanceId = "abc"};
    // The parts are the room type, the encoded mode and slot, the location and the instance,
    // joined by underscores. The second is 1 * 65536 + 20 = 65556.
    EXPECT_EQ(room.ToDescriptor(), "6_65556_101_abc");
    EXPECT_EQ(Room::RoomDescriptor::FromDescriptor("6_65556_101_abc"), room);
    // What follows a fourth underscore is dropped, so an instance id that has an underscore itself
    // doesn't survive the way there and back.
    EXPECT_EQ(Room::RoomDescriptor::FromDescriptor("6_20_101_a_b").RoomInstanceId, "a");
    // The last part may be empty, but its underscore must be there: without it the text is refused
    // below.
    EXPECT_EQ(Room::RoomDescriptor::FromDescriptor("6_20_101_").RoomInstanceId, "");
    EXPECT_EQ(Room::RoomDescriptor::Null().ToDescriptor(), "0_0_0_");
    // The dashes go and the letters become small.
    EXPECT_EQ(Room::RoomDescriptor::InstanceIdOf("00112233-4455-6677-8899-AAbbccddeeff"),
              "00112233445566778899aabbccddeeff");
    EXPECT_THROW(Room::RoomDescriptor::FromDescriptor("6_20_101"), Core::Error);
    EXPECT_THROW(Room::RoomDescriptor::FromDescriptor("6_x_101_a"), Core::Error);
}

TEST(ShortUserInfo, MendsIds) {
    // Ids from 8000 to 8199 stay. Small ones up to 14 are moved up by 8000, so 14 becomes 8014.
    // Anything else, such as 15, -1 or 8200, falls back to 8000.
    const std::pair<int, int> avatars[] = {{8000, 8000}, {8199, 8199}, {0, 8000},   {14, 8014},
                                           {15, 8000},   {-1, 8000},   {8200, 8000}};
    for (const auto& [id, mended] : avatars) {
        Social::ShortUserInfo info{.AvatarId = id};
        info.FixAvatarId();
        EXPECT_EQ(info.AvatarId, mended) << id;
    }
    // Ids from 8200 to 8299 stay and all others here become 8200; small numbers aren't moved up as
    // they are for avatars.
    const std::pair<int, int> styles[] = {{8200, 8200}, {8299, 8299}, {8199, 8200}, {8300, 8200}, {0, 8200}};
    for (const auto& [id, mended] : styles) {
        Social::ShortUserInfo info{.NameStyleId = id};
        info.FixNameStyleId();
        EXPECT_EQ(info.NameStyleId, mended) << id;
    }
}

TEST(Entities, PrintForLogs) {
    auto user = Social::ShortUserInfo::Default(5);
    EXPECT_EQ(user.ToString(), "SUI(5, \"Player\", 8000, 8200, null)");
    user.CountryCode = "DE";
    // A default Text as the name still prints as empty quotes, while the absent country above
    // prints as null without quotes.
    user.UserName = Core::Text();
    EXPECT_EQ(user.ToString(), "SUI(5, \"\", 8000, 8200, \"DE\")");
    // 5 is 4 + 1, two flags at once, and the text names both.
    EXPECT_EQ(Badges::UserBadgesEntry{.Flags = static_cast<Badges::UserBadgesFlags>(5)}.ToString(),
              "UBE (TopLeague, VipPass)");
}

TEST(AccountEntry, ShowsTheUserOfItsService) {
    using Account::AccountEntry, Account::AccountTypeCode;
    // Both keys are present, so a wrong choice would show: Apple accounts take "sub", Google
    // accounts "provider_account_id".
    const Core::Map<Core::Text, Core::Text> data = {{"sub", "a"}, {"provider_account_id", "b"}};
    EXPECT_EQ(
        (AccountEntry{.AccountType = AccountTypeCode::SocialApple, .ProfileData = data}.ToInfo().UserId),
        "a");
    EXPECT_EQ(
        (AccountEntry{.AccountType = AccountTypeCode::SocialGoogle, .ProfileData = data}.ToInfo().UserId),
        "b");
    // A device has no such user, and an account without profile data must not fail either; both
    // give an empty id.
    EXPECT_EQ((AccountEntry{.AccountType = AccountTypeCode::Device, .ProfileData = data}.ToInfo().UserId),
              "");
    EXPECT_EQ((AccountEntry{.AccountType = AccountTypeCode::SocialGoogle}.ToInfo().UserId), "");
}

TEST(HighScoresContestInfo, EndsWithItsLastTick) {
    HighScores::HighScoresContestInfo contest{.ContestId = 7,
                                              .ContestType = HighScores::HighScoresContestType::Kills,
                                              .StartsAt = Core::DateTime(2024, 1, 1),
                                              .Duration = Core::TimeSpan::FromDays(1)};
    // The end is the last moment that still counts: one day after the start, less a single tick. A
    // contest that starts on January 2 doesn't overlap with it.
    EXPECT_EQ(contest.EndsAt(), Core::DateTime(2024, 1, 2) - Core::TimeSpan(1));
    EXPECT_EQ(contest.ToString(), fmt::format("#7 Kills from {} (1.00:00:00)", contest.StartsAt));
    // A recorded finish replaces the computed end and is taken as it is, with no tick removed.
    contest.FinishedAt = Core::DateTime(2024, 1, 1, 5, 0, 0);
    EXPECT_EQ(contest.EndsAt(), *contest.FinishedAt);
    // Between takes the plain difference of the two times, 05:00 less 00:00.
    EXPECT_EQ(HighScores::HighScoresContestInfo::Between(7, contest.ContestType, contest.StartsAt,
                                                         contest.FinishedAt)
                  .Duration,
              Core::TimeSpan::FromHours(5));
}

TEST(HighScoresClientDef, FindsTheRewardsOfAPlace) {
    // Only the first has a list of stuffs, which tells below which of the two was found.
    const HighScores::HighScoresClientRewardsInfo first{.Stuffs = Core::New}, others;
    // The intervals are a flat list of pairs with both ends included: place 1 alone, then places 2
    // to 10. Each pair belongs to the value at the same position, and place 11 has none.
    HighScores::HighScoresClientDefDto dto{.RewardPlaceIntervals = {1, 1, 2, 10},
                                           .RewardPlaceValues = {first, others}};
    const HighScores::HighScoresClientDef rewards(dto);
    EXPECT_FALSE(rewards.Rewards.TryGetValue(1)->Value->Stuffs.IsNil());
    EXPECT_TRUE(rewards.Rewards.TryGetValue(10)->Value->Stuffs.IsNil());
    EXPECT_FALSE(rewards.Rewards.TryGetValue(11));
    // Now place 2 would be in both intervals, which the constructor refuses.
    dto.RewardPlaceIntervals = {1, 2, 2, 10};
    EXPECT_THROW(HighScores::HighScoresClientDef{dto}, Core::Error);
}

TEST(PlayerMatchRewardDto, AddsUpWhatWasEarned) {
    // Seven parts of 1 each, of which six are added up.
    const MatchResult::PlayerMatchRewardDetailedDto reward{1, 1, 1, 1, 1, 1, 1};
    EXPECT_EQ(reward.Total(), 6) << "the treasury's part doesn't count";
    MatchResult::PlayerMatchRewardDto dto{.DetailedReceived = Core::New};
    EXPECT_TRUE(dto.DetailedActual());
    // The received details are still there, but with this flag set DetailedActual no longer gives
    // them.
    dto.IsFirstEmptied = true;
    EXPECT_FALSE(dto.DetailedActual());
}

TEST(ChampLeagueRewards, GoByIndex) {
    const Champ::ChampLeagueRewards rewards;
    // The order is the meaning of the index, so moving a reward changes what callers get.
    // Addresses are compared because all five rewards are equal by value here.
    const std::array inOrder = {&rewards.FirstTime, &rewards.Winner, &rewards.Awardee, &rewards.Participant,
                                &rewards.Loser};
    int index = 0;
    for (const auto* reward : inOrder) EXPECT_EQ(&rewards.ByIndex(index++), reward);
    EXPECT_THROW(rewards.ByIndex(5), Core::Error);
    EXPECT_THROW(rewards.ByIndex(-1), Core::Error);
}

TEST(QuestIcon, TellsCharactersAndModes) {
    using Quest::QuestIcon;
    // Both ends belong to the range: 6001 to 6015 for characters, and 5 to 9 for modes below.
    EXPECT_TRUE(Quest::IsCharacter(QuestIcon(6001)) && Quest::IsCharacter(QuestIcon(6015)));
    EXPECT_FALSE(Quest::IsCharacter(QuestIcon(6000)) || Quest::IsCharacter(QuestIcon(6016)));
    EXPECT_TRUE(Quest::IsMode(QuestIcon(5)) && Quest::IsMode(QuestIcon(9)));
    EXPECT_FALSE(Quest::IsMode(QuestIcon(4)) || Quest::IsMode(QuestIcon(10)));
    // The names of the enumerators are data, so renaming one changes what is looked up.
    EXPECT_EQ(Core::NameOf(QuestIcon(5)), "Mode_Solo") << "pictures are found by this name";
    EXPECT_EQ(Core::NameOf(Quest::QuestDescription(14)), "Drop_Battery");
}

TEST(TeamConfigFlag, AreSetTogether) {
    using Social::TeamConfigFlag;
    EXPECT_FALSE(IsSet(TeamConfigFlag::PresetClosed, TeamConfigFlag::IsAutoJoinAllowed));
    EXPECT_FALSE(IsSet(TeamConfigFlag::PresetClosed, TeamConfigFlag::PresetOpen));
    // Every bit of the second argument must be in the first. PresetOpen has all of PresetClosed
    // and more, so the reverse fails, and None, which asks for no bit, is always set.
    EXPECT_TRUE(IsSet(TeamConfigFlag::PresetOpen, TeamConfigFlag::PresetClosed));
    EXPECT_TRUE(IsSet(TeamConfigFlag::PresetClosed, TeamConfigFlag::None));
}

} // namespace Game::Common::Entities
