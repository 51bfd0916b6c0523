#pragma once

#include "Core/Io/ILocalPlayerPrefs.h"
#include "Game/Client/Engine/ViewTriggers/IViewTrigger.h"
#include "Game/Client/MetaTutorial/IMetaTutorialManager.h"
#include "Game/Client/Scoring/IScoringManager.h"
#include "Game/Client/Social/TeamManager.h"
#include "Game/Client/UserProfile/CharDifficultyLevelCalculator.h"
#include "Game/Client/UserProfile/MetaTutorialStateModel.h"
#include "Game/Client/UserProfile/TriedCharacter.h"
#include "Game/Client/UserProfile/VipPassInfo.h"

/// What the player is told when he comes to the hub, before he sees it.
namespace Game::Client::Engine::ViewTriggers {

/// The last match has brought the player's character into a higher league.
class DifficultyLevelViewTrigger final : public ViewTriggerBase {
public:
    bool IsReadyToShow() const override { return _difficulty->RequiredNewLeagueLevelPopup; }
    Coroutine ShowViewAsync() override;

private:
    const Core::Dep<UserProfile::CharDifficultyLevelCalculator> _difficulty = Core::Service;
};

/// Wants a player who has learnt most of the lessons.
class LateViewTrigger : public ViewTriggerBase {
protected:
    bool KnowsTheMenus() const { return _lessons->IsHardTutorialFinished(); }
    bool KnowsSeasons() const {
        return KnowsTheMenus() && Profile->HasFeatures(Common::Definitions::Enums::FeatureCodes::MurblePass);
    }

    const Core::Dep<UserProfile::UserProfileController> Profile = Core::Service;

private:
    const Core::Dep<UserProfile::MetaTutorialStateModel> _lessons = Core::Service;
};

/// He has cards that can be anybody's, and a character who needs some.
class UniversalCardsConverterViewTrigger final : public LateViewTrigger {
public:
    bool IsReadyToShow() const override;
    Coroutine ShowViewAsync() override;
};

/// The gift of the day waits. Who leaves it there isn't asked again on that day.
class DailyLoginRewardViewTrigger final : public ViewTriggerBase {
public:
    bool IsReadyToShow() const override;
    Coroutine ShowViewAsync() override;

private:
    std::string Today() const; // for this player

    const Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    const Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
};

/// Something is left in a season that is over.
class BattlePassCompletedSeasonViewTrigger final : public LateViewTrigger {
public:
    bool IsReadyToShow() const override;
    Coroutine ShowViewAsync() override;
};

/// A season has begun that he hasn't seen.
class BattlePassNewSeasonViewTrigger final : public LateViewTrigger {
public:
    bool IsReadyToShow() const override;
    Coroutine ShowViewAsync() override;
};

/// The lessons in the menus, unless somebody waits for him in a team.
class MetaTutorialViewTrigger final : public ViewTriggerBase {
public:
    bool IsReadyToShow() const override {
        return !_team->ForceTeamInviteRequired() && !_state->IsTutorialFinished();
    }
    Coroutine ShowViewAsync() override {
        _lessons->Initialize();
        co_return;
    }

private:
    const Core::Dep<Client::MetaTutorial::IMetaTutorialManager> _lessons = Core::Service;
    const Core::Dep<UserProfile::MetaTutorialStateModel> _state = Core::Service;
    const Core::Dep<Social::TeamManager> _team = Core::Service;
};

/// A reward of the trophy road waits.
class TrophyRoadViewTrigger final : public ViewTriggerBase {
public:
    bool IsReadyToShow() const override;
    Coroutine ShowViewAsync() override;

private:
    const Core::Dep<Client::Scoring::IScoringManager> _scoring = Core::Service;
};

/// After a match he wanted to see the VIP pass.
class VipPassShopViewTrigger final : public ViewTriggerBase {
public:
    bool IsReadyToShow() const override { return _vipPass->IsUserWantVipPass(); }
    Coroutine ShowViewAsync() override;

private:
    const Core::Dep<UserProfile::VipPassInfo> _vipPass = Core::Service;
};

/// He comes from a match in which he has tried a character out.
class TriedCharacterViewTrigger final : public ViewTriggerBase {
public:
    bool IsReadyToShow() const override { return _tried->Id != 0; }
    Coroutine ShowViewAsync() override;

private:
    const Core::Dep<UserProfile::TriedCharacter> _tried = Core::Service;
};

} // namespace Game::Client::Engine::ViewTriggers
