#pragma once

#include "Game/Client/Contexts/QuestsContext.h"
#include "Game/Client/UI/Models/Quests/QuestItemModels.h"

namespace Game::Client::UI::Models::Quests {

using Client::Quests::ClientQuestSection;
using Core::Client::UI::ModelBase;
using Core::Client::UI::ModelCollection;

/// What a tab lists: daily and season quests, tasks, or events.
ENUM(QuestCategory, int, Undefined, NonTasks, Tasks, Events);

/// Quests that are renewed together.
class QuestSectionModel : public ModelBase {
    CLASS(QuestSectionModel, ModelBase)
    PROPERTY(Section, ClientQuestSection) = ClientQuestSection::Daily;
    PROPERTY(ExpireTime, std::optional<Core::DateTime>);

public:
    ModelCollection<MatchResultQuestItemModel> Quests{*this};

protected:
    void OnDispose() override { Quests.Clear(); }
};

class QuestsModel : public ModelBase {
    CLASS(QuestsModel, ModelBase)
    PROPERTY(Category, QuestCategory) = QuestCategory::NonTasks;

public:
    ModelCollection<QuestSectionModel> Sections{*this};

protected:
    void OnInitialize() override;
    void OnDispose() override { Sections.Clear(); }

private:
    using Listed = std::map<ClientQuestSection, Client::Quests::QuestList>;
    Listed FindListed() const;

    Core::Dep<Contexts::IQuestsContext> _quests = Core::Service;
};

} // namespace Game::Client::UI::Models::Quests
