/*
 * Builds the hub's model from its parts and keeps the quest counter on the current character.
 * OnInitialize hands one setter after another to Add, and then follows the player id for as long
 * as CompositeDisposable lasts.
 */
#include "Game/Client/UI/Models/TitleScreen/TitleScreenModel.h"

namespace Game::Client::UI::Models::TitleScreen {

MEMBERS(TitleScreenModel);

// T is deduced from the setter's parameter, so the type of the PROPERTY decides what is created.
// Whatever is thrown ends here in the log, and OnInitialize goes on with the next one.
template <class T> void TitleScreenModel::Add(bool (TitleScreenModel::*set)(Core::Ref<T>)) {
    try {
        (this->*set)(CreateSubModel<T>());
    } catch (...) {
        Log().Error(Core::Format("Unable to create {0}", Core::ShortTypeName<T>()), std::current_exception());
    }
}

void TitleScreenModel::OnInitialize() {
    Add(&TitleScreenModel::SetArsenalSubModel);
    Add(&TitleScreenModel::SetAntiGameModeSubModel);
    Add(&TitleScreenModel::SetOfferSubModel);
    Add(&TitleScreenModel::SetBattlePassSubModel);
    Add(&TitleScreenModel::SetTrophyRoadSubModel);
    Add(&TitleScreenModel::SetCustomizeSubModel);
    Add(&TitleScreenModel::SetShopSubModel);
    Add(&TitleScreenModel::SetQuestsSubModel);
    Add(&TitleScreenModel::SetQuestsCounter);
    Add(&TitleScreenModel::SetChampionshipSubModel);
    Add(&TitleScreenModel::SetReferralBonusSubModel);
    Add(&TitleScreenModel::SetDailyRewardSubModel);
    Add(&TitleScreenModel::SetSocialFriendSubModel);
    Add(&TitleScreenModel::SetSocialTeamSubModel);
    Add(&TitleScreenModel::SetSocialRecommendationSubModel);
    Add(&TitleScreenModel::SetAdTvSubModel);
    Add(&TitleScreenModel::SetSideMenuSubModel);
    Add(&TitleScreenModel::SetTeamModel);
    // This comes after the Add of QuestsCounter, so that the counter is there for the first id.
    Core::Rx::Follow([this] { return _context->PlayerId(); },
                     [this](int characterId) {
                         // The counter is empty when Add could not create it.
                         if (const auto& counter = QuestsCounter())
                             counter->InitFromData(Quests::QuestRelation::Character, characterId, false);
                     })
        .AddTo(CompositeDisposable());
}

bool TitleScreenModel::IsChampionshipWasSeen() const {
    if (!_profile->HasFeatures(FeatureCodes::Champs)) return true; // there is nothing to announce
    const auto id = _championships->ChampionshipId();
    // With the feature open, an id of 0 counts as not seen. Others are looked up under the
    // category and SeenId that MarkChampionshipSeen of the championship sub model writes.
    return id != 0 && _seen->WasSeen(SeenEntities::SeenCategory::Championship, SeenEntities::SeenId(id));
}

} // namespace Game::Client::UI::Models::TitleScreen
