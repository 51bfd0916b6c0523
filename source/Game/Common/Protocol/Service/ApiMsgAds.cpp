/*
 * Lists the fields of the messages about videos. VideoId, Result and Rewards stand only with the
 * two shared bases, so ConsumeAdRewardS2C, which adds nothing to its base, has a bare entry.
 */
#include "Game/Common/Protocol/Service/ApiMsgAds.h"

namespace Game::Common::Protocol::Service {

FIELDS(ApiMsgAds);
FIELDS(ApiMsgAds::AdsRequestBase, VideoId);
FIELDS(ApiMsgAds::AdsResponseBase, Result, Rewards);
FIELDS(ApiMsgAds::ConsumeAdRewardC2S, Point);
FIELDS(ApiMsgAds::ConsumeAdRewardS2C);
FIELDS(ApiMsgAds::CheckAdTimerC2S);
FIELDS(ApiMsgAds::CheckAdTimerS2C, WasUpdated, TimeUntilUpdate);
FIELDS(ApiMsgAds::ChangeNameC2S, Name);
FIELDS(ApiMsgAds::ChangeNameS2C, ChangeNameResult);
FIELDS(ApiMsgAds::ClaimBattleBonusC2S);
FIELDS(ApiMsgAds::ClaimBattleBonusS2C, Vudovaz, Bp, BonusCount);

} // namespace Game::Common::Protocol::Service
