/*
 * Describes one row that serves both the championship and the contest tables, and the lookup of
 * what a contest place brings. A row is filled through one of the InitializeFromData() overloads;
 * what that kind of competition doesn't use keeps its default. For the player's own row, name,
 * avatar, country and badges come from his profile instead of the entry.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Client/UI/Models/Profile/UserBadgesSubModel.h"
#include "Game/Common/Entities/Champ/ClientChampSeasonInfo.h"
#include "Game/Common/Entities/HighScores/HighScoresContestInfo.h"

namespace Game::Client::UI::Models::Competitions {

using Common::Entities::Champ::ChampBinUserEntry;
using Common::Entities::Champ::ClientChampLeagueInfo;
using Common::Entities::Champ::UserChampResultStatus;
using Common::Entities::HighScores::HighScoresClientDef;
using Common::Entities::HighScores::HighScoresContestType;
using Common::Entities::HighScores::HighScoresUserEntry;
using Common::Entities::Social::ShortUserInfo;
using RewardItems = Core::List<Core::Ref<Stuff::StuffData>>;

/// What a place in a contest brings, a set as its things.
RewardItems RewardsOfPlace(const Stuff::StuffExtractorService& stuff, const HighScoresClientDef& contests,
                           int place);

/// A row of a competition's table, and what its place brings.
class ParticipantModel : public Core::Client::UI::ModelBase {
    CLASS(ParticipantModel, Core::Client::UI::ModelBase)
    PROPERTY(User, ShortUserInfo);
    // Only the id decides, so the user must be set before anything that depends on whose row this
    // is.
    COMPUTED(IsSelf, bool) { return User().UserId == _profile->ProfileId(); }
    // The player's own are those of his profile: the table may be older.
    COMPUTED(Name, std::string) { return IsSelf() ? _profile->Name() : User().UserName.String(); }
    COMPUTED(NameStyleId, int) { return IsSelf() ? _profile->NameStyleId() : User().NameStyleId; }
    COMPUTED(AvatarId, int) { return IsSelf() ? _profile->AvatarId() : User().AvatarId; }
    COMPUTED(CountryCode, std::string) {
        return IsSelf() ? _profile->CountryCode() : User().CountryCode.String();
    }
    // Null until OnInitialize() makes it.
    PROPERTY(UserBadges, Core::Ref<Profile::UserBadgesSubModel>);

    PROPERTY(Place, int) = 0; // the first is 1
    PROPERTY(Score, int) = 0;
    PROPERTY(CurrentStatus, UserChampResultStatus) = UserChampResultStatus::None;
    // Championship rows leave this at its default.
    PROPERTY(ContestType, HighScoresContestType) = HighScoresContestType::Vudovaz;
    PROPERTY(RequireVudovaz, int) = 0; // to qualify in this league
    // Reaching the threshold is enough: 50 of 50 qualifies. Contest rows keep a threshold of 0, so
    // there a score of 0 passes too.
    COMPUTED(IsQualified, bool) { return Score() >= RequireVudovaz(); }
    PROPERTY(Rewards, RewardItems);

public:
    // Entry places count from 0 here and are raised by one for display.
    void InitializeFromData(const ChampBinUserEntry& entry, const ClientChampLeagueInfo& league);
    // The configuration may be null; the row is then filled without rewards.
    void InitializeFromData(const HighScoresUserEntry& entry,
                            Core::Ptr<const HighScoresClientDef> configuration,
                            HighScoresContestType contestType);

protected:
    void OnInitialize() override;

private:
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
};

} // namespace Game::Client::UI::Models::Competitions
