/*
 * Fills the quest screen's models from the quests context, the game mode slots and the player's
 * profile. QuestsModel makes the sections, and each section pairs a finder with an updater through
 * Follow: the finder works out what should be listed, and the updater fits the item models to it.
 * Renewal times bind this together, since a section's ExpireTime decides which season quests are
 * worth listing and when its timer next runs. Whatever a section subscribes to goes into its
 * CompositeDisposable, while the timer is stopped by hand.
 */
#include "Game/Client/UI/Models/Quests/QuestsModel.h"

#include "Core/Rx/Follow.h"

namespace Game::Client::UI::Models::Quests {

MEMBERS(QuestsSectionModel);
MEMBERS(QuestsModel);

using Common::Entities::Quest::SpecialQuestType;

namespace {

constexpr int SeasonQuestsFutureCount = 3;

/// Nothing for a mode that can be played.
std::optional<Core::DateTime> UnlockTimeOf(GameModes::GameModeCode mode,
                                           const GameModes::GameModeSlotList& slots) {
    // Stays empty when no slot mentions the mode, which ListingOf takes as open.
    std::optional<Core::DateTime> time;
    for (const auto& slot : slots) {
        if (slot->CurrentGameMode == mode) {
            // One open slot is enough, so this drops a time already found in an earlier slot.
            if (slot->IsAvailable) return {};
            if (!time) time = slot->LockOrUnlockTime;
        }
        const auto next =
            std::ranges::find(slot->NextModes, mode, [](const auto& item) { return item->GameMode; });
        // The first time found is kept. A slot's own lock time is looked at before its next modes,
        // so it wins over theirs.
        if (!time && next != slot->NextModes.end()) time = (*next)->ActivationTime;
    }
    return time;
}

} // namespace

QuestCategory CategoryOf(ClientQuestSection section) {
    switch (section) {
    case ClientQuestSection::Task: return QuestCategory::Tasks;
    case ClientQuestSection::Event: return QuestCategory::Events;
    // Daily and season quests share this category.
    default: return QuestCategory::NonTasks;
    }
}

// Judges only season quests that have a game mode and a known renewal; the others are listed with
// the zero date. If the quests change at 12:00, a mode that opens at 10:00 or at 12:00 sharp keeps
// its quest listed with that time, and one that opens at 14:00 takes it off the list.
QuestListing ListingOf(const QuestRx& quest, const GameModes::GameModeSlotList& slots,
                       std::optional<Core::DateTime> nextRolling) {
    const auto mode = static_cast<GameModes::GameModeCode>(quest.RelatedId(QuestRelation::GameMode));
    if (quest.Section() != ClientQuestSection::Season || mode == GameModes::GameModeCode::Undefined ||
        !nextRolling)
        return {};
    const auto time = UnlockTimeOf(mode, slots);
    return {.IsListed = !time || *time <= *nextRolling, .UnlockTime = time.value_or(Core::DateTime())};
}

std::optional<Core::DateTime> RenewalOf(const Contexts::IQuestsContext& quests, ClientQuestSection section) {
    const auto times = quests.ExpirationTimes();
    const auto found = times.find(section);
    // A date of MaxValue stands for no renewal, just like a section that isn't in the map.
    const bool isKnown = found != times.end() && found->second < Core::DateTime::MaxValue;
    return isKnown ? std::optional(found->second) : std::nullopt;
}

// ---- A section

void QuestsSectionModel::OnInitialize() {
    // Comes first because FindListed reads ExpireTime to judge season quests.
    AwaitRenewal();
    const auto show = [](auto& collection, const Listed& listed) {
        collection.Match(
            listed, [](const auto& model, const auto& one) { return model.Quest() == one.first; },
            [](auto& model, const auto& one) {
                // The quest has to be set before the model is initialized.
                model.SetQuest(one.first);
                model.Initialize();
            });
        // Done for every item and not only for new ones, because the time of a mode can change
        // while its quest stays. It relies on Match leaving the items in the order and number of
        // the list.
        for (size_t i = 0; i < listed.size(); ++i) collection.Items()[i]->SetUnlockTime(listed[i].second);
    };
    Core::Rx::Follow([this] { return FindListed(false); },
                     [=, this](const Listed& listed) { show(Quests, listed); })
        .AddTo(CompositeDisposable());
    Core::Rx::Follow([this] { return FindListed(true); },
                     [=, this](const Listed& listed) { show(SocialQuests, listed); })
        .AddTo(CompositeDisposable());
    Core::Rx::Follow(
        [this] { return FindFuture(); },
        [this](const std::vector<int>& future) {
            FutureQuests.Match(
                future,
                [](const auto& model, int isForAVideo) { return model.IsRerollAvailable() == isForAVideo; },
                [](auto& model, int isForAVideo) {
                    model.SetIsRerollAvailable(isForAVideo);
                    model.Initialize();
                });
        })
        .AddTo(CompositeDisposable());
    const auto isPassOffered = [this] {
        return Section() == ClientQuestSection::Season && !_vipPass->IsVipPassActive() &&
               _profile->GetTestGroup("vip_available") != "b";
    };
    Core::Rx::Follow(isPassOffered, [this](bool isOffered) {
        if (isOffered)
            VipPassQuests.Initialize(1);
        else
            VipPassQuests.Clear();
    }).AddTo(CompositeDisposable());
}

void QuestsSectionModel::OnDispose() {
    // The timer's callback holds this model, so it mustn't outlive the section's work.
    _renewal->Stop();
    Quests.Clear();
    SocialQuests.Clear();
    FutureQuests.Clear();
    VipPassQuests.Clear();
}

// Only the section's own quests count; social quests don't raise the mark.
bool QuestsSectionModel::HasNew() const {
    return std::ranges::any_of(Quests.Items(), [](const auto& quest) { return quest->IsNew(); });
}

void QuestsSectionModel::MarkAsSeen() const {
    for (const auto& quest : Quests.Items()) quest->MarkAsSeen();
    for (const auto& quest : SocialQuests.Items()) quest->MarkAsSeen();
}

QuestsSectionModel::Listed QuestsSectionModel::FindListed(bool isOfAChannel) const {
    Listed listed;
    for (const auto& quest : _quests->Quests()) {
        if (quest->Section() != Section() || quest->IsOfAChannel() != isOfAChannel) continue;
        const auto listing = ListingOf(*quest, _modes->GameModeSlots(), ExpireTime());
        // ListingOf refuses a quest only when it was given a renewal time, so the log below may
        // dereference ExpireTime.
        if (listing.IsListed)
            listed.emplace_back(quest, listing.UnlockTime);
        else
            Log().Info("Quest {0} is skipped due related game mode {1} is locked until next roll time {2}",
                       quest->Id(), quest->RelatedId(QuestRelation::GameMode), *ExpireTime());
    }
    return listed;
}

// The size of the result is the number of placeholders, and each value is the video flag of one.
// With 3 daily quests in total and 1 there, 2 are missing, which gives {1, 0} if the video is
// available and {0, 0} if not.
std::vector<int> QuestsSectionModel::FindFuture() const {
    if (Section() == ClientQuestSection::Season) return std::vector(SeasonQuestsFutureCount, 0);
    if (Section() != ClientQuestSection::Daily) return {};
    // Counts the item models and not the context's quests, so it depends on what the first Follow
    // has put into Quests.
    const auto there = std::ranges::count_if(Quests.Items(), [](const auto& model) {
        const auto& quest = *model->Quest();
        return quest.SpecialType() != SpecialQuestType::Static && !quest.IsLocked(); // as the total counts
    });
    // Without the lower bound of 0, a surplus of quests would turn into a huge size_t below.
    const auto missing = std::max(_manager->TotalDailyQuests() - there, ptrdiff_t(0));
    std::vector future(static_cast<size_t>(missing), 0);
    if (missing > 0)
        future[0] = _bonusGifts->IsAdvertisingPointAvailable(Contexts::AdRewardPointCode::ExtraDailyQuest);
    return future;
}

void QuestsSectionModel::AwaitRenewal() {
    // Setting the timer again from its own callback keeps the section going from one renewal to
    // the next.
    SetExpireTime(RenewalOf(*_quests, Section()));
    _renewal->Set(ExpireTime().value_or(Core::DateTime()), [this] { AwaitRenewal(); });
}

// ---- The screen

void QuestsModel::OnInitialize() {
    using enum ClientQuestSection;
    Sections.AddRange(std::array{Daily, Season, Task, Event},
                      [](QuestsSectionModel& model, ClientQuestSection section) {
                          // The section is set before Initialize, since OnInitialize chooses its
                          // lists and its timer by it.
                          model.SetSection(section);
                          model.Initialize();
                      });
}

// Keeps the order of Sections, so NonTasks gives daily and then season.
std::vector<Core::Ref<QuestsSectionModel>> QuestsModel::SectionsOf(QuestCategory category) const {
    std::vector<Core::Ref<QuestsSectionModel>> sections;
    for (const auto& section : Sections.Items())
        if (CategoryOf(section->Section()) == category) sections.push_back(section);
    return sections;
}

bool QuestsModel::HasNew(QuestCategory category) const {
    return std::ranges::any_of(SectionsOf(category), [](const auto& section) { return section->HasNew(); });
}

} // namespace Game::Client::UI::Models::Quests
