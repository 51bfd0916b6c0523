/*
 * Finds the league and difficulty of a character, or of the title screen's player if none is
 * given, and reports the view to analytics. SetCharacter has to come first: the bonus is derived
 * from the league that it stores.
 */
#include "Game/Client/UI/Models/LeagueLevelUpdate/LeagueLevelUpdateModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/BattleRewards/BattleRewardsDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"

namespace Game::Client::UI::Models::LeagueLevelUpdate {

MEMBERS(LeagueLevelUpdateModel);

void LeagueLevelUpdateModel::SetCharacter(const Core::Ref<Contexts::RxArsenalCharacter>& character) {
    const int level = character ? character->Level() : _titleScreen->PlayerLevel();
    const int rank = character ? character->Rank() : _titleScreen->PlayerRank();
    SetPlayerDescriptor(character ? character->PlayerDescriptor() : _titleScreen->PlayerDescriptor());
    SetLeagueAndDifficultyInfo(_difficulty->GetCharLeagueAndDifficultyInfo(level, rank));
    const auto& skin = PlayerDescriptor().SkinDef;
    // Published last because it reads back the two properties set above. Without a skin the
    // character's ID is sent as 0.
    Publish(Analytics::GameViewEventCharacterWeakViewEnabled{.CharacterId = skin ? skin->CharacterId : 0,
                                                             .Place = LeagueAndDifficultyInfo().LeagueLevel,
                                                             .Level = level,
                                                             .Mark = rank});
}

int LeagueLevelUpdateModel::LeagueBonusPercent() const {
    // The table is asked with one less than the league level: level 3 asks for the bonus of 2.
    return Common::Definitions::BaseDataFacade::Instance().BattleRewardsDef()->BonusPercentOf(
        LeagueAndDifficultyInfo().LeagueLevel - 1);
}

} // namespace Game::Client::UI::Models::LeagueLevelUpdate
