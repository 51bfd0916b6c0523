#pragma once

#include "Game/Common/Definitions/Enums/InventoryItemType.h"
#include "Game/Common/Entities/Account/AccountEntry.h"
#include "Game/Common/Entities/Profile/UserProfileEntry.h"
#include "Game/Common/Entities/Quest/UserQuestDto.h"
#include "tools/OfferConditions/OfferConditions.h"

namespace Tools::GameService {

/// To which everybody agrees before he sees the hub. Nobody was asked about the first one.
constexpr int PrivacyPolicyVersion = 2;

/// What he has carried off in his league since its championship began.
struct Championship {
    RECORD(Championship);

    int64_t Id = 0; // 0 before the first
    Core::DateTime Ends;
    int Score = 0;
    int NextScore = 0;  // from matches between its end and his next look at it
    int ShownPlace = 0; // from 0 on; he hears of better ones
    // Of the one before, for others who still look at it:
    Core::DateTime LastEnds;
    int LastLeague = 0, LastScore = 0;
};

struct PastContest {
    RECORD(PastContest);

    int Id = 0;
    Core::DateTime Ended;
    int Score = 0;
    bool IsPaid = false;
};

/// What he has reached in the contest that runs, and in those before.
struct Contest {
    RECORD(Contest);

    int Id = 0; // 0 before the first
    Core::DateTime Ends;
    int Score = 0;
    int Gain = 0;           // from the last match
    int Streak = 0;         // matches that count
    bool IsBroken = false;  // until he mends it, or plays again
    bool WasBroken = false; // which happens once
    Core::List<PastContest> Past = Core::New;
};

/// How far he has come in a season that isn't his now.
struct SeasonProgress {
    RECORD(SeasonProgress);

    int Points = 0, TiersBought = 0;
};

/// What somebody is to another one, and has given him today.
struct Tie {
    RECORD(Tie);

    int64_t From = 0, To = 0;
    bool IsFriend = false, IsAsking = false;
    Game::Common::Entities::Social::FriendGiftStatus Gift{};
};

/// Somebody who plays here, as the service keeps him.
struct Player {
    RECORD(Player);
    Player();

    Core::Text Identity = "";                // with which his program signs in; empty until it has
    Core::List<Core::Text> Keys = Core::New; // digests of those for programs that have come by his account
    Game::Common::Entities::Profile::UserProfileEntry Profile;
    Game::Common::Entities::Profile::RuntimeUserProfile Runtime;
    Core::List<Game::Common::Entities::Quest::UserQuestDto> Quests = Core::New;
    Core::List<int> UnpaidQuests = Core::New; // done, and not taken by himself
    Core::DateTime QuestsRenewed;             // the last day on which somebody looked
    GameService::Championship Championship;
    GameService::Contest Contest;
    Core::List<Tie> Ties = Core::New; // from him to others, and from those who live here to him
    Core::DateTime GiftDay;
    Core::DateTime InvitationDay; // the last on which a neighbour wanted him in his team
    Core::List<Core::Box<Game::Common::Entities::Account::AccountInfoEntry>> Accounts = Core::New;
    Core::DateTime NextModeGift;      // for looking into the choice of modes
    Core::Map<int, int> WaitingCards; // of heroes who are still to come
    Core::Map<int, Core::Box<SeasonProgress>> OtherSeasons;
    decltype(Profile.Licences) EndedLicences = Core::New; // the last ones that have run out
    OfferConditions::History History;                     // as offers ask for it
};

using Game::Common::Definitions::Enums::InventoryItemType;
using Game::Common::Entities::Inventory::UserCharacterDto;

/// On his first level, in the things with which he comes.
UserCharacterDto NewCharacter(int id);
/// Where a character holds what he wears; null for what nobody wears.
int UserCharacterDto::*WornIn(InventoryItemType slot);

/// Whether he can be played with: nothing is missing that everybody has, and no number is beyond all reason.
bool IsSound(const Player& player);
/// Whether the definitions in use still know what he owns.
bool FitsDefinitions(const Player& player);

} // namespace Tools::GameService
