/*
 * Tells the hub what is new among the player's quests. OnInitialize starts two watches: one passes
 * the ids of the current quests to the seen marks, the other sets HasUnseenEvent from the event
 * quest and its mark. The other values are worked out from the list when they are read.
 */
#include "Game/Client/UI/Models/TitleScreen/TitleScreenQuestsSubModel.h"

#include "Core/Rx/Follow.h"
#include "Game/Client/UI/Models/Quests/QuestsModel.h"

namespace Game::Client::UI::Models::TitleScreen {

MEMBERS(TitleScreenQuestsSubModel);

using Core::Rx::Follow;

void TitleScreenQuestsSubModel::OnInitialize() {
    // The same ones come again later, and are new then.
    Follow([this] { return _quests->Quests(); },
           [this](const Client::Quests::QuestList& quests) {
               std::vector<int> ids;
               // All ids go to each of the three categories, so the quests needn't be split by
               // type first.
               for (const auto& quest : quests) ids.push_back(quest->Id());
               using enum SeenEntities::SeenCategory;
               for (const auto category : {QuestDaily, QuestSeason, QuestAny}) _seen->Keep(category, ids);
           })
        .AddTo(CompositeDisposable());
    Follow(
        [this] {
            // The mark is read here and not in the setter, so that HasUnseenEvent is also worked
            // out again when the quest has been seen.
            const auto quest = EventQuest();
            return std::pair(quest, quest && WasSeen(*quest));
        },
        [this](const auto& event) { SetHasUnseenEvent(IsNewEvent(event.first, event.second)); })
        .AddTo(CompositeDisposable());
}

Core::Ref<Client::Quests::QuestRx> TitleScreenQuestsSubModel::EventQuest() const {
    // The first in the list's order is taken; further event quests are left out.
    for (const auto& quest : _quests->Quests())
        if (quest->Section() == Client::Quests::ClientQuestSection::Event) return quest;
    return nullptr;
}

bool TitleScreenQuestsSubModel::WasSeen(const Client::Quests::QuestRx& quest) const {
    return _seen->WasSeen(SeenEntities::ToSeenCategory(quest.Type()), quest.Id());
}

bool TitleScreenQuestsSubModel::IsNewEvent(const Core::Ref<Client::Quests::QuestRx>& quest, bool wasSeen) {
    constexpr const char* FirstKey = "FirstShownEventQuest";
    if (!quest) return false;
    if (!_prefs->Exists(FirstKey)) _prefs->SetInt(FirstKey, quest->Id());
    // Say event 12 comes first: 12 is stored and the answer is false, also when asked again. When
    // event 15 comes, 12 isn't 15, so 0 is stored and the answer depends on wasSeen alone.
    if (_prefs->GetInt(FirstKey) == quest->Id()) return false;
    _prefs->SetInt(FirstKey, 0); // from then on each is announced
    return !wasSeen;
}

bool TitleScreenQuestsSubModel::HasFinishedTasks() const {
    return std::ranges::any_of(_quests->Quests(), [](const auto& quest) { // others are paid already
        return quest->State() == Client::Quests::UserQuestState::Completed && quest->IsClaimed();
    });
}

bool TitleScreenQuestsSubModel::HasUnseenQuests() const {
    return std::ranges::any_of(
        _quests->Quests(), [this](const auto& quest) { // what isn't listed can't be seen
            const auto renewal = Quests::RenewalOf(*_quests, quest->Section());
            return !WasSeen(*quest) && Quests::ListingOf(*quest, _modes->GameModeSlots(), renewal).IsListed;
        });
}

Common::Entities::Quest::ClientEventQuestType TitleScreenQuestsSubModel::ClientEventType() const {
    const auto quest = EventQuest();
    return quest ? quest->ClientEventQuestType() : Common::Entities::Quest::ClientEventQuestType::None;
}

} // namespace Game::Client::UI::Models::TitleScreen
