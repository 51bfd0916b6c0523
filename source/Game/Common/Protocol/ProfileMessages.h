/*
 * Messages that bring the client its starting data and the profiles. The initial state, the
 * player's own profile and another user's profile are each fetched by an RPC pair.
 * ChangeProfileS2C comes without a request and has the same two profile parts as GetProfileS2C,
 * together with the kind of change and a diff.
 */
#pragma once

#include "Game/Common/Definitions/Enums/WarmupCommonResourceCode.h"
#include "Game/Common/Entities/Modes/GameModeSlotDto.h"
#include "Game/Common/Entities/Profile/UserProfileEntry.h"
#include "Game/Common/Entities/Profile/UserProfileStatsEntry.h"
#include "Game/Common/Protocol/PlayerMessage.h"
#include "Game/Common/Protocol/StatusCode.h"

namespace Game::Common::Protocol {

using Definitions::Enums::WarmupCommonResourceCode;
using Entities::Modes::AntiGameModeDto;
using Entities::Profile::RuntimeUserProfile;
using Entities::Profile::UserProfileChangeType;
using Entities::Profile::UserProfileDiffDto;
using Entities::Profile::UserProfileEntry;
using Entities::Profile::UserProfileStatsEntry;

struct InitialStateC2S : RpcRequestPlayerMessage<struct InitialStateS2C> {
    VARIANT(InitialStateC2S, RpcPlayerMessage, Type::InitialStateC2S);
};

struct InitialStateS2C : RpcPlayerMessage {
    VARIANT(InitialStateS2C, RpcPlayerMessage, Type::InitialStateS2C);

    Core::DateTime ServerDatetime;
    Core::List<Core::Box<AntiGameModeDto>> LocationsByGameModes;
    int BattlePassSeasonId = 0;
    int PrivacyPolicyVersion = 0;
    // The braces give the value 0, whatever name it has.
    WarmupCommonResourceCode WarmupCommonResource{};
    Core::Text ReferralCode;
    int ReferralCodeMaxActivationsPerWeek = 0;
    // Add it to the client's time to get the server's: with an offset of 5 seconds, 12:00:00 here
    // is 12:00:05 there.
    Core::TimeSpan BoxTimeOffset;        // from the client's clock to the server's
    double AdvertisingOverheatLimit = 0; // revenue from videos
    bool AppFrameRateAuto = false;
};

struct GetProfileC2S : RpcRequestPlayerMessage<struct GetProfileS2C> {
    VARIANT(GetProfileC2S, RpcPlayerMessage, Type::GetProfileC2S);
};

struct GetProfileS2C : RpcPlayerMessage {
    VARIANT(GetProfileS2C, RpcPlayerMessage, Type::GetProfileS2C);

    Core::Box<UserProfileEntry> Profile;
    Core::Box<RuntimeUserProfile> RuntimeProfile;
};

struct GetAnotherUserProfileC2S : RpcRequestPlayerMessage<struct GetAnotherUserProfileS2C> {
    VARIANT(GetAnotherUserProfileC2S, RpcPlayerMessage, Type::GetAnotherUserProfileC2S);

    int64_t UserId = 0;
};

// Another user is described by a UserProfileStatsEntry, not by the UserProfileEntry that
// GetProfileS2C has for the player.
struct GetAnotherUserProfileS2C : RpcPlayerMessage {
    VARIANT(GetAnotherUserProfileS2C, RpcPlayerMessage, Type::GetAnotherUserProfileS2C);

    // Look at this before Profile; it says Error until the sender sets it.
    StatusCode Status = StatusCode::Error;
    Core::Box<UserProfileStatsEntry> Profile;
};

/// The whole profile, whenever something in it has changed.
struct ChangeProfileS2C : PlayerMessage {
    VARIANT(ChangeProfileS2C, PlayerMessage, Type::ChangeProfileS2C);

    Core::Box<UserProfileEntry> Profile;
    Core::Box<RuntimeUserProfile> RuntimeProfile;
    UserProfileChangeType ChangeType = UserProfileChangeType::Undefined;
    // Comes beside the full Profile and not in its place, so a client can take the profile over
    // without applying the diff.
    Core::Box<UserProfileDiffDto> Diff;
};

} // namespace Game::Common::Protocol
