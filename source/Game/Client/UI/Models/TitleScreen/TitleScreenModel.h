/*
 * Gathers what the hub shows: values about the player, read from the contexts and the profile when
 * they are asked for, and sub models held in properties. OnInitialize fills the properties through
 * Add, so whoever reads one has to allow for an empty Ref. The championship sub model shares no
 * field with this class, but both go by the same marks in SeenEntitiesManager.
 */
#pragma once

#include "Game/Client/Contexts/ITitleScreenContext.h"
#include "Game/Client/UI/Models/Quests/QuestCounterSubModel.h"
#include "Game/Client/UI/Models/Teams/TeamModel.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenAdTvSubModel.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenAntiGameModeSubModel.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenArsenalSubModel.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenBattlePassSubModel.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenChampionshipSubModel.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenCustomizeSubModel.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenOfferSubModel.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenQuestsSubModel.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenReferralBonusSubModel.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenShopSubModel.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenSideMenuSubModel.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenSocialFriendSubModel.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenTrophyRoadSubModel.h"
#include "Game/Client/UserProfile/CharDifficultyLevelCalculator.h"

namespace Game::Client::UI::Models::TitleScreen {

/// The hub: the player's character, and what lies behind the buttons around him.
class TitleScreenModel : public ModelBase {
    CLASS(TitleScreenModel, ModelBase)
    COMPUTED(PlayerDescriptor, Client::PlayerDescriptor) { return _context->PlayerDescriptor(); }
    COMPUTED(LevelValue, int) { return _context->PlayerLevel(); }
    COMPUTED(RankValue, int) { return _context->PlayerRank(); }
    // Worked out from LevelValue and RankValue on each reading, so it can't fall behind them.
    COMPUTED(LeagueAndDifficultyInfo, UserProfile::CharacterLeagueAndDifficultyInfo) {
        return _difficulty->GetCharLeagueAndDifficultyInfo(LevelValue(), RankValue());
    }
    COMPUTED(GraveId, int) { return _context->CurrentGraveId(); }
    COMPUTED(PedestalId, int) { return _context->CurrentPedestalId(); }
    // PlayerId is the id of a character here: OnInitialize gives the same value to the quest
    // counter as its character.
    COMPUTED(CharacterTiredness, Common::Helpers::CharacterTirednessData) {
        return _profile->GetCharacterTiredness(_context->PlayerId());
    }
    COMPUTED(AvatarId, int) { return _profile->AvatarId(); }
    // The same licence opens the daily reward that counts in IsAdRewardAvailable of the shop sub
    // model.
    COMPUTED(IsVipPassActive, bool) {
        return _profile->Licences().HasLicence(UserProfile::LicenceFlags::RoleVipPass);
    }
    // FeatureCodes can stand without its namespace because of a using line in an included header,
    // such as that of the championship sub model.
    COMPUTED(AvailableFeatures, FeatureCodes) { return _profile->AvailableFeatures(); }
    COMPUTED(IsTeamMember, bool) { return static_cast<bool>(_teams->CurrentTeam()); }
    // True also while the championship feature is closed, so it doesn't prove that the player has
    // looked at one.
    COMPUTED(IsChampionshipWasSeen, bool);

    // One that can't be made is empty, and the others are there.
    PROPERTY(ArsenalSubModel, Core::Ref<TitleScreenArsenalSubModel>);
    PROPERTY(AntiGameModeSubModel, Core::Ref<TitleScreenAntiGameModeSubModel>);
    PROPERTY(OfferSubModel, Core::Ref<TitleScreenOfferSubModel>);
    PROPERTY(BattlePassSubModel, Core::Ref<TitleScreenBattlePassSubModel>);
    PROPERTY(TrophyRoadSubModel, Core::Ref<TitleScreenTrophyRoadSubModel>);
    PROPERTY(CustomizeSubModel, Core::Ref<TitleScreenCustomizeSubModel>);
    PROPERTY(ShopSubModel, Core::Ref<TitleScreenShopSubModel>);
    PROPERTY(QuestsSubModel, Core::Ref<TitleScreenQuestsSubModel>);
    // OnInitialize sets the character, and sets it again when PlayerId changes.
    PROPERTY(QuestsCounter, Core::Ref<Quests::QuestCounterSubModel>); // of the selected character
    PROPERTY(ChampionshipSubModel, Core::Ref<TitleScreenChampionshipSubModel>);
    PROPERTY(ReferralBonusSubModel, Core::Ref<TitleScreenReferralBonusSubModel>);
    PROPERTY(DailyRewardSubModel, Core::Ref<ModelBase>);
    PROPERTY(SocialFriendSubModel, Core::Ref<TitleScreenSocialFriendSubModel>);
    PROPERTY(SocialTeamSubModel, Core::Ref<ModelBase>);
    PROPERTY(SocialRecommendationSubModel, Core::Ref<ModelBase>);
    PROPERTY(AdTvSubModel, Core::Ref<TitleScreenAdTvSubModel>);
    PROPERTY(SideMenuSubModel, Core::Ref<TitleScreenSideMenuSubModel>);
    PROPERTY(TeamModel, Core::Ref<Teams::TeamModel>);

public:
    void GoToBattle() { _context->StartBattle(); }

protected:
    void OnInitialize() override;

private:
    // Takes the setter that a PROPERTY makes and ignores the bool it returns. The body is in the
    // .cpp, so calls have to come from there.
    template <class T> void Add(bool (TitleScreenModel::*set)(Core::Ref<T>));

    // The Dep members are used without a test for null throughout this class.
    Core::Dep<UserProfileController> _profile = Core::Service;
    Core::Dep<Contexts::ITitleScreenContext> _context = Core::Service;
    Core::Dep<Contexts::IChampionshipsContext> _championships = Core::Service;
    Core::Dep<Social::ISocialTeamService> _teams = Core::Service;
    Core::Dep<UserProfile::CharDifficultyLevelCalculator> _difficulty = Core::Service;
    Core::Dep<SeenEntities::SeenEntitiesManager> _seen = Core::Service;
};

} // namespace Game::Client::UI::Models::TitleScreen
