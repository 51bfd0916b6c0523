#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/Matchmaking/IAntiModeContext.h"
#include "Game/Client/Contexts/Player/ArsenalContext.h"
#include "Game/Client/Contexts/Rewards/QuestsContext.h"
#include "Game/Client/GameModes/GameModeController.h"
#include "Game/Client/SeenEntities/SeenEntitiesManager.h"
#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Client/UI/Models/AdButton/AdButtonModel.h"

namespace Game::Client::UI::Models::Quests {

using Client::Quests::ClientQuestSection;
using Client::Quests::QuestRx;
using Client::Quests::UserQuestState;
using Common::Entities::Quest::QuestRelation;
using Core::Client::UI::ModelBase;

/// The order in which quests are listed: what is done first, then by sections.
struct QuestsComparer {
    bool operator()(const Core::Ref<QuestRx>& left, const Core::Ref<QuestRx>& right) const;
};

/// A quest that the last match has advanced.
class MatchResultQuestItemModel : public ModelBase {
    CLASS(MatchResultQuestItemModel, ModelBase)
    PROPERTY(Quest, Core::Ref<QuestRx>);
    COMPUTED(Reward, Core::Ref<Stuff::StuffData>) {
        return _stuff->GetData(Quest()->RewardStuffId(), Quest()->RewardStuffCount());
    }

private:
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
};

/// What became of the wish to play what a quest is about.
enum class SmartSelection { Unrelated, Locked, Selected };

/// A quest that the player can tap.
class QuestItemModel : public MatchResultQuestItemModel {
    CLASS(QuestItemModel, MatchResultQuestItemModel)
    /// Until the screen closes; or his reward waits.
    COMPUTED(IsNew, bool);
    PROPERTY(UnlockTime, Core::DateTime); // of its game mode; the zero date for one that is open
    PROPERTY(AdButton, Core::Ref<AdButton::AdButtonModel>); // of the quest for a video

public:
    void FinishQuest();
    /// The player has had its list before him.
    void MarkAsSeen() { _wasSeen = true; }
    /// Chooses its character, or else its game mode.
    virtual SmartSelection SelectRelatedEntity();

protected:
    void OnInitialize() override;
    void OnDispose() override;

    SmartSelection SelectCharacter(int id);
    SmartSelection SelectGameMode(GameModes::GameModeCode mode);

    Core::Dep<Contexts::IQuestsContext> _quests = Core::Service;

private:
    SeenEntities::SeenCategory Category() const { return SeenEntities::ToSeenCategory(Quest()->Type()); }

    Core::Dep<Client::Quests::IQuestManager> _manager = Core::Service;
    Core::Dep<SeenEntities::SeenEntitiesManager> _seen = Core::Service;
    Core::Dep<Contexts::IArsenalContext> _arsenal = Core::Service;
    Core::Dep<Contexts::IAntiModeContext> _modes = Core::Service;
    Core::Dep<GameModes::GameModeController> _slots = Core::Service;
    bool _wasSeen = false;
};

/// One that leads to a channel of ours.
class SocialQuestItemModel final : public QuestItemModel {
    CLASS(SocialQuestItemModel, QuestItemModel)
public:
    /// He goes there now: nobody can see more of it.
    void CompleteSpecialQuest();
    SmartSelection SelectRelatedEntity() override {
        return SelectCharacter(Quest()->RelatedId(QuestRelation::Character));
    }
};

/// The place of a quest to come.
class FutureQuestItemModel final : public ModelBase {
    CLASS(FutureQuestItemModel, ModelBase)
    PROPERTY(IsRerollAvailable, bool) = false; // a video brings it at once
    PROPERTY(AdButton, Core::Ref<AdButton::AdButtonModel>);

protected:
    void OnInitialize() override {
        if (IsRerollAvailable()) SetAdButton(AdButton::AdButtonModel::Init(*this, AdButton::QuestReRoll));
    }
};

/// Speaks for the VIP pass among the quests.
class VipQuestItemModel final : public ModelBase {
    CLASS(VipQuestItemModel, ModelBase)
};

} // namespace Game::Client::UI::Models::Quests
