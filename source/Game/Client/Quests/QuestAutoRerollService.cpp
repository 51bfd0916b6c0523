/*
 * Claims an extra daily quest by itself whenever a player with the VIP pass has fewer than he is
 * due. It follows IsQuestMissing and allows one claim at a time; a need reported during a claim is
 * remembered and served after that claim succeeds.
 */
#include "Game/Client/Quests/QuestAutoRerollService.h"

#include "Core/Rx/Follow.h"

namespace Game::Client::Quests {

using Common::Definitions::Enums::AdRewardPointCode;
using Common::Definitions::Enums::FeatureCodes;
using Common::Entities::Quest::SpecialQuestType;
using Common::Protocol::Service::AdRewardResultCode;

void QuestAutoRerollService::Initialize() {
    Dispose();
    _isClaiming = false; // the answer to an earlier claim will not come here
    _bonusGiftContext = _roomController->Room()->RequestContext<Contexts::IBonusGiftContext>();
    // IsQuestMissing uses the context unchecked, so nothing may be followed without it.
    if (!_bonusGiftContext) return;
    _subscriptions.Add(Core::Rx::Follow([this] { return IsQuestMissing(); },
                                        [this](bool isMissing) {
                                            // Noted even while a claim runs, since the answer
                                            // decides by it whether to claim again.
                                            _isNextMissing = isMissing;
                                            if (isMissing && !_isClaiming) Claim();
                                        }));
}

bool QuestAutoRerollService::IsQuestMissing() const {
    if (!_profile->HasFeatures(FeatureCodes::Quests) ||
        !_profile->Licences().HasLicence(UserProfile::LicenceFlags::RoleVipPass) ||
        !_bonusGiftContext->IsAdvertisingPointAvailable(AdRewardPointCode::ExtraDailyQuest))
        return false;
    // Static quests don't count towards the total: with a total of 3, two ordinary daily quests
    // and one static one still leave one missing.
    const auto count = std::ranges::count_if(_questManager->Quests(), [](const auto& quest) {
        return quest->Type() == QuestType::Daily && quest->SpecialType() != SpecialQuestType::Static;
    });
    return count < _questManager->TotalDailyQuests();
}

void QuestAutoRerollService::Claim() {
    // Both flags are set before the request, so that an answer that comes at once finds them
    // right.
    _isClaiming = true;
    _isNextMissing = false;
    _subscriptions.Add(_bonusGiftContext->GetAdvertisingVideoRewards(AdRewardPointCode::ExtraDailyQuest, "")
                           .Subscribe(
                               [this](const auto& answer) {
                                   // Cleared first, because Claim below may set it again. A
                                   // refusal starts no new claim, which keeps it from repeating
                                   // endlessly.
                                   _isClaiming = false;
                                   if (answer.first != AdRewardResultCode::Success)
                                       _log->Error("Failed to auto reroll quest. Code: {0}", answer.first);
                                   else if (_isNextMissing)
                                       Claim();
                               },
                               [this](std::exception_ptr error) {
                                   _log->Error("Failed to auto reroll quest", error);
                                   // Without this, one error would block all later claims until
                                   // the next Initialize.
                                   _isClaiming = false;
                               }));
}

} // namespace Game::Client::Quests
