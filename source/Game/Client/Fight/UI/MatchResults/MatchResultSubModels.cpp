/*
 * Each panel gathers its data when it is initialised, from the services and, for the video button,
 * from the finished match.
 */
#include "Game/Client/Fight/UI/MatchResults/MatchResultSubModels.h"

#include "Game/Common/Definitions/Enums/GameModeExtension.h"

namespace Game::Client::Fight::UI::MatchResults {

MEMBERS(MatchResultQuestsSubModel);
MEMBERS(HighscoreStreakSubModel);
MEMBERS(AdButtonSubModel);

using Client::Rooms::RoomTypeCode;
using Common::Definitions::Enums::FeatureCodes;

void MatchResultQuestsSubModel::OnInitialize() {
    if (!_profile->HasFeatures(FeatureCodes::Quests)) return;
    auto quests = _quests->Quests();
    // Works on a local copy, so quests without progress vanish from this list and not from the
    // context.
    std::erase_if(quests, [](const auto& quest) { return quest->Delta() <= 0; });
    // Stable, so quests that the comparer holds equal keep their order.
    std::ranges::stable_sort(quests, Client::UI::Models::Quests::QuestsComparer());
    Quests.AddRange(quests, [](MatchResultQuestItemModel& item, const auto& quest) {
        item.SetQuest(quest);
        item.Initialize();
    });
}

void HighscoreStreakSubModel::OnInitialize() {
    // ContestCounter() compares with this one and returns null while the service still holds it.
    _before = _highScores->ContestCounter();
    _highScores->ChangeState(Services::ApiService::Mode::Enabled); // a match goes on without it
}

void HighscoreStreakSubModel::GoToMeta() {
    // Set before the room changes, because the screens end within that call.
    _highScores->SetCounterShodBeShowed(true);
    _rooms->RoomJoin(RoomTypeCode::Meta);
}

void AdButtonSubModel::OnInitialize() {
    VipPassOfferModel::OnInitialize();
    const auto match = MatchOf(*_rooms);
    IsAdBattleBonusBlocked = !_profile->HasFeatures(FeatureCodes::AdBattleBonus);
    IsTutorialGameMode = IsTutorialOrOnboardMode(match.GameModeIdent);
    AdConditionsMet = !match.Reward.IsAdBonusApplied;
    SetAdButton(AdButtonModel::Init(*this, Client::UI::Models::AdButton::BattleBonusOfResults));
    // The button exists even after a bonus was applied to this match, but can't be used then.
    AdButton()->SetIsInteractable(AdConditionsMet);
}

} // namespace Game::Client::Fight::UI::MatchResults
