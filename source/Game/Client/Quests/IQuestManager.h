#pragma once

#include "Core/Rx/Observable.h"
#include "Core/Rx/ReactiveObject.h"
#include "Game/Common/Entities/Quest/QuestClientInfo.h"
#include "Game/Common/Entities/Quest/UserQuestDto.h"

namespace Game::Client::Quests {

using Common::Entities::Quest::AdQuestId;
using Common::Entities::Quest::ClientQuestSection;
using Common::Entities::Quest::QuestClientInfo;
using Common::Entities::Quest::QuestType;
using Common::Entities::Quest::UserQuestDto;
using Common::Entities::Quest::UserQuestState;

/// A quest of the player: what it asks and gives, and how far he is.
class QuestRx : public Core::Rx::ReactiveObject {
    CLASS(QuestRx, Core::Rx::ReactiveObject)
    PROPERTY(State, UserQuestState) = UserQuestState::Unavailable;
    PROPERTY(Counter, int) = 0;
    PROPERTY(Delta, int) = 0; // by how much the last update raised the counter
    PROPERTY(ExpiresAt, std::optional<Core::DateTime>);
    PROPERTY(IsLocked, bool) = false; // it needs a pass that the player doesn't have

public:
    explicit QuestRx(QuestClientInfo info) : _info(std::move(info)) {}

    int Id() const { return _info.Id; }
    QuestType Type() const { return _info.Type; }
    ClientQuestSection Section() const { return _info.Section; }
    Common::Entities::Quest::SpecialQuestType SpecialType() const { return _info.SpecialType; }
    Common::Entities::Quest::ClientEventQuestType ClientEventQuestType() const {
        return _info.ClientEventQuestType;
    }
    bool IsPaid() const { return _info.IsPaid; }
    bool IsVip() const { return _info.IsVip; }
    int Amount() const { return _info.Amount; }
    int RewardStuffId() const { return _info.RewardStuffId; }
    int RewardStuffCount() const { return _info.RewardStuffCount; }
    Common::Entities::Quest::QuestDescription ClientTextId() const { return _info.ClientTextId; }
    Common::Entities::Quest::QuestIcon ClientIconId() const { return _info.ClientIconId; }
    const Core::Map<Common::Entities::Quest::QuestRelation, int>& Relations() const {
        return _info.Relations;
    }
    int Order() const { return _info.Order; }
    /// What a character, a mode or the like is for it; 0 when it isn't tied to one.
    int RelatedId(Common::Entities::Quest::QuestRelation relation) const {
        const auto found = _info.Relations.find(relation);
        return found != _info.Relations.end() ? found->second : 0;
    }
    bool IsAd() const { return Id() == AdQuestId; }
    bool IsOfAChannel() const { return Common::Entities::Quest::IsOfAChannel(_info); }
    bool IsClaimed() const { return Common::Entities::Quest::IsClaimed(_info); }
    bool IsDone() const {
        return State() == UserQuestState::Completed || State() == UserQuestState::Finished;
    }
    /// From 0 to 1.
    float Progress() const {
        const float share = Amount() > 0 ? static_cast<float>(Counter()) / static_cast<float>(Amount()) : 0;
        return std::clamp(share, 0.0f, 1.0f);
    }
    /// "35/50".
    std::string CountText(int count) const {
        return fmt::format("{}/{}", std::clamp(count, 0, std::max(Amount(), 0)), Amount());
    }

private:
    const QuestClientInfo _info;
};

using QuestList = std::vector<Core::Ref<QuestRx>>;

/// Stuff ids with amounts.
using QuestRewards = std::vector<std::pair<int, int>>;

/// The quests of the player. Whoever asks hears of changes.
class IQuestManager {
public:
    virtual ~IQuestManager() = default;

    virtual void Initialize(const Core::List<UserQuestDto>& userQuests) = 0;
    /// Takes the finished quests out, and forgets the progress of the last match.
    virtual void Reset() = 0;

    virtual const QuestList& Quests() const = 0;
    /// How many daily quests the player gets today.
    virtual int TotalDailyQuests() const = 0;
    virtual Core::Rx::Observable<QuestList> AddedQuests() const = 0;
    virtual Core::Rx::Observable<QuestList> RemovedQuests() const = 0;
    /// When each section gets new quests.
    virtual std::map<ClientQuestSection, Core::DateTime> ExpirationTimes() const = 0;
    /// What the player had earned already when he got the battle pass. None until then.
    virtual const std::optional<QuestRewards>& PaidQuestRewards() const = 0;
    /// The same for the VIP pass.
    virtual const std::optional<QuestRewards>& VipQuestRewards() const = 0;

    virtual bool WasModeSmartSelected() const = 0;
    virtual bool SetWasModeSmartSelected(bool value) = 0;
};

} // namespace Game::Client::Quests
