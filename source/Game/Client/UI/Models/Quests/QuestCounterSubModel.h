#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/Rewards/QuestsContext.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::UI::Models::Quests {

using Common::Entities::Quest::QuestRelation;

/// How many quests have to do with a character or a game mode.
class QuestCounterSubModel : public Core::Client::UI::ModelBase {
    CLASS(QuestCounterSubModel, Core::Client::UI::ModelBase)
    PROPERTY(Relation, QuestRelation) = QuestRelation::None;
    PROPERTY(EntityId, int) = 0;
    PROPERTY(TransitionEnabled, bool) = false; // whether it leads to the quests
    COMPUTED(RelatedQuestsAmount, int);
    COMPUTED(QuestsUnlocked, bool) {
        return _profile->HasFeatures(Common::Definitions::Enums::FeatureCodes::Quests);
    }

public:
    void InitFromData(QuestRelation relation, int entityId, bool enableTransition);

private:
    Core::Dep<Contexts::IQuestsContext> _quests = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
};

} // namespace Game::Client::UI::Models::Quests
