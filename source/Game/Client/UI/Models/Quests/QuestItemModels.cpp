/*
 * Orders quests and carries out what the player does with one: finish it, or go and play what it
 * is about. Requests pass through checks of the quest's state first, and a refused one is logged
 * as a warning. Selecting a character or mode answers at once with a SmartSelection, while the
 * request itself runs on. Seen marks are gathered while the item lives and written when it is
 * disposed.
 */
#include "Game/Client/UI/Models/Quests/QuestItemModels.h"

#include "Core/Base/Guard.h"
#include "Core/Logging/LogManager.h"

namespace Game::Client::UI::Models::Quests {

MEMBERS(MatchResultQuestItemModel);
MEMBERS(QuestItemModel);
MEMBERS(SocialQuestItemModel);
MEMBERS(FutureQuestItemModel);
MEMBERS(VipQuestItemModel);

namespace {

/// The screen has closed by then.
void LogFailure(const std::exception_ptr& error) {
    Core::LogManager::GetLogger("Quests")->Error("What a quest is about can't be selected", error);
}

} // namespace

bool QuestsComparer::operator()(const Core::Ref<QuestRx>& left, const Core::Ref<QuestRx>& right) const {
    const auto rank = [](const QuestRx& quest) {
        // Tuples compare from left to right and false sorts before true, so done quests lead. The
        // negated order puts higher numbers first: 5 and 2 become -5 and -2. Widening to 64 bits
        // keeps the negation of the lowest 32-bit number in range.
        return std::tuple(!quest.IsDone(), quest.Section(), -static_cast<int64_t>(quest.Order()));
    };
    return rank(*left) < rank(*right);
}

void QuestItemModel::OnInitialize() {
    if (Quest()->IsAd()) SetAdButton(AdButton::AdButtonModel::Init(*this, AdButton::QuestTrigger));
}

void QuestItemModel::OnDispose() {
    // MarkAsSeen just sets a flag; written any earlier, the mark would make IsNew false while the
    // list is still open.
    if (_wasSeen) _seen->MarkAsSeen(Category(), Quest()->Id());
}

bool QuestItemModel::IsNew() const {
    // A completed quest with a reward to claim stays new even after it was seen.
    const bool waits = Quest()->IsClaimed() && Quest()->State() == UserQuestState::Completed;
    return waits || !_seen->WasSeen(Category(), Quest()->Id());
}

void QuestItemModel::FinishQuest() {
    const auto& quest = *Quest();
    // Quests that aren't claimed by hand are refused, and so are those not in the Completed state.
    if (!quest.IsClaimed()) return Log().Warn("Attempt to finish non task quest with ID: {0}", quest.Id());
    if (quest.State() != UserQuestState::Completed)
        return Log().Warn("Attempt to finish quest with ID: {0} but it's state is {1}", quest.Id(),
                          quest.State());
    _quests->FinishQuest(quest.Id());
}

SmartSelection QuestItemModel::SelectRelatedEntity() {
    // A zero id means no character. A locked character ends the search too: the game mode isn't
    // tried after it.
    if (const int character = Quest()->RelatedId(QuestRelation::Character)) return SelectCharacter(character);
    return SelectGameMode(static_cast<GameModes::GameModeCode>(Quest()->RelatedId(QuestRelation::GameMode)));
}

SmartSelection QuestItemModel::SelectCharacter(int id) {
    // Needed for social quests, which pass their id on without a check.
    if (id == 0) return SmartSelection::Unrelated;
    const auto character = _arsenal->Characters().find(id);
    // A character missing from the arsenal is reported as locked.
    if (character == _arsenal->Characters().end() || character->second->IsLocked())
        return SmartSelection::Locked;
    // Selected means that the request went out; a later failure is just logged.
    _arsenal->SelectCharacter(id).Subscribe([](auto) {}, LogFailure);
    return SmartSelection::Selected;
}

SmartSelection QuestItemModel::SelectGameMode(GameModes::GameModeCode mode) {
    if (mode == GameModes::GameModeCode::Undefined) return SmartSelection::Unrelated;
    const auto open = _slots->AvailableGameModes();
    // A mode that isn't among the available ones now counts as locked.
    if (std::ranges::find(open, mode) == open.end()) return SmartSelection::Locked;
    _modes->SelectGameMode(mode).Subscribe([](auto) {}, LogFailure);
    _manager->SetWasModeSmartSelected(true); // the hub shows where
    return SmartSelection::Selected;
}

void SocialQuestItemModel::CompleteSpecialQuest() {
    // Completion is allowed from the Running state alone, whereas FinishQuest wants Completed.
    if (Quest()->State() == UserQuestState::Running)
        _quests->CompleteSpecialQuest(Quest()->SpecialType());
    else
        Log().Warn("Attempt to complete special quest with ID: {0} but it's state is {1}", Quest()->Id(),
                   Quest()->State());
}

} // namespace Game::Client::UI::Models::Quests
