#include "Game/Client/UI/Models/Quests/QuestsModel.h"

#include "Core/Rx/Follow.h"

namespace Game::Client::UI::Models::Quests {

MEMBERS(QuestSectionModel);
MEMBERS(QuestsModel);

namespace {

QuestCategory CategoryOf(ClientQuestSection section) {
    switch (section) {
    case ClientQuestSection::Task: return QuestCategory::Tasks;
    case ClientQuestSection::Event: return QuestCategory::Events;
    default: return QuestCategory::NonTasks;
    }
}

} // namespace

QuestsModel::Listed QuestsModel::FindListed() const {
    Listed listed;
    for (const auto& quest : _quests->Quests())
        if (CategoryOf(quest->Section()) == Category()) listed[quest->Section()].push_back(quest);
    for (auto& [section, quests] : listed) std::ranges::stable_sort(quests, QuestsComparer());
    return listed;
}

void QuestsModel::OnInitialize() {
    const auto show = [this](const Listed& listed) {
        const auto times = _quests->ExpirationTimes();
        Sections.Match(
            listed, [](const QuestSectionModel& model, const auto& one) { return model.Section() == one.first; },
            [&](QuestSectionModel& model, const auto& one) {
                model.SetSection(one.first);
                if (const auto time = times.find(one.first); time != times.end()) model.SetExpireTime(time->second);
                model.Initialize();
            });
        for (const auto& section : Sections.Items())
            section->Quests.Match(
                listed.at(section->Section()),
                [](const MatchResultQuestItemModel& model, const auto& quest) { return model.Quest() == quest; },
                [](MatchResultQuestItemModel& model, const auto& quest) {
                    model.SetQuest(quest);
                    model.Initialize();
                });
    };
    Core::Rx::Follow([this] { return FindListed(); }, show).AddTo(CompositeDisposable());
}

} // namespace Game::Client::UI::Models::Quests
