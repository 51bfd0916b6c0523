#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Quests/IQuestManager.h"
#include "Game/Client/Stuff/StuffExtractorService.h"

namespace Game::Client::UI::Models::Quests {

using Client::Quests::QuestRx;

/// The order in which quests are listed: what is done first, then by sections.
struct QuestsComparer {
    bool operator()(const Core::Ref<QuestRx>& left, const Core::Ref<QuestRx>& right) const;
};

/// A quest that the last match has advanced.
class MatchResultQuestItemModel : public Core::Client::UI::ModelBase {
    CLASS(MatchResultQuestItemModel, Core::Client::UI::ModelBase)
    PROPERTY(Quest, Core::Ref<QuestRx>);
    COMPUTED(Reward, Core::Ref<Stuff::StuffData>) {
        return _stuff->GetData(Quest()->RewardStuffId(), Quest()->RewardStuffCount());
    }

private:
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
};

} // namespace Game::Client::UI::Models::Quests
