#pragma once

#include "Game/Client/TimerLogic/ExpiryWatch.h"
#include "Game/Client/UI/Models/Quests/QuestItemModels.h"
#include "Game/Client/UserProfile/VipPassInfo.h"

namespace Game::Client::UI::Models::Quests {

using Core::Client::UI::ModelCollection;

/// What a tab lists: daily and season quests, tasks, or events.
ENUM(QuestCategory, int, Undefined, NonTasks, Tasks, Events);
QuestCategory CategoryOf(ClientQuestSection section);

/// Whether a quest is listed, and when its game mode opens; the zero date for one that is open.
struct QuestListing {
    bool IsListed = true;
    Core::DateTime UnlockTime;
    friend bool operator==(const QuestListing&, const QuestListing&) = default;
};
/// A season quest for a mode that stays closed until the quests change isn't listed.
QuestListing ListingOf(const QuestRx& quest, const GameModes::GameModeSlotList& slots,
                       std::optional<Core::DateTime> nextRolling);

/// When the quests of a section change; nothing when they stay.
std::optional<Core::DateTime> RenewalOf(const Contexts::IQuestsContext& quests, ClientQuestSection section);

/// Quests that are renewed together.
class QuestsSectionModel : public ModelBase {
    CLASS(QuestsSectionModel, ModelBase)
    PROPERTY(Section, ClientQuestSection) = ClientQuestSection::Daily;
    PROPERTY(ExpireTime, std::optional<Core::DateTime>); // when new ones come; none for those that stay
    COMPUTED(IsEmpty, bool) {
        return Quests.Count() + SocialQuests.Count() + FutureQuests.Count() + VipPassQuests.Count() == 0;
    }

public:
    ModelCollection<QuestItemModel> Quests{*this};
    ModelCollection<SocialQuestItemModel> SocialQuests{*this};
    ModelCollection<FutureQuestItemModel> FutureQuests{*this};
    ModelCollection<VipQuestItemModel> VipPassQuests{*this}; // one at most
    bool HasNew() const;
    void MarkAsSeen() const;

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    using Listed = std::vector<std::pair<Core::Ref<QuestRx>, Core::DateTime>>; // with the time of its mode

    Listed FindListed(bool isOfAChannel) const;
    /// One for each quest to come today: whether a video brings it at once.
    std::vector<int> FindFuture() const;
    void AwaitRenewal();

    Core::Dep<Contexts::IQuestsContext> _quests = Core::Service;
    Core::Dep<Contexts::IBonusGiftContext> _bonusGifts = Core::Service;
    Core::Dep<Client::Quests::IQuestManager> _manager = Core::Service;
    Core::Dep<GameModes::GameModeController> _modes = Core::Service;
    Core::Dep<UserProfile::VipPassInfo> _vipPass = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<TimerLogic::ExpiryWatch> _renewal = Core::Service;
};

/// All that the player could try next.
class QuestsModel : public ModelBase {
    CLASS(QuestsModel, ModelBase)
    PROPERTY(StartCategory, QuestCategory) = QuestCategory::Undefined;
    COMPUTED(HasNewQuests, bool) { return HasNew(QuestCategory::NonTasks); }
    COMPUTED(HasNewTasks, bool) { return HasNew(QuestCategory::Tasks); }
    COMPUTED(HasNewEvents, bool) { return HasNew(QuestCategory::Events); }

public:
    /// One for each section, in their order.
    ModelCollection<QuestsSectionModel> Sections{*this};
    void SetCategory(QuestCategory category) { SetStartCategory(category); }
    std::vector<Core::Ref<QuestsSectionModel>> SectionsOf(QuestCategory category) const;

protected:
    void OnInitialize() override;
    void OnDispose() override { Sections.Clear(); }

private:
    bool HasNew(QuestCategory category) const;
};

} // namespace Game::Client::UI::Models::Quests
