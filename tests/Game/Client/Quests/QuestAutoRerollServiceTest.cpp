/*
 * Checks that the service claims missing daily quests, one claim at a time, for a player with the
 * VIP pass. TestQuests takes the place of the quest manager and is filled by the test; claims show
 * up as ApiAdsC2S requests, which Answer replies to. The fixture sets up context, quests and
 * features before the service starts but leaves out the pass, so nothing is claimed until a test
 * grants it.
 */
#include "Game/Client/Quests/QuestAutoRerollService.h"

#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Game/Client/Contexts/PlayerContextTest.h"

namespace Game::Client::Quests {

using Common::Definitions::Enums::FeatureCodes;
using Common::Entities::Quest::SpecialQuestType;
using Common::Protocol::ApiAdsC2S, Common::Protocol::ApiAdsS2C;
using namespace Common::Protocol::Service;

/// Three a day.
class TestQuests : public Core::Rx::ReactiveObject, public IQuestManager {
    CLASS(TestQuests, Core::Rx::ReactiveObject, IQuestManager)
    PROPERTY(Quests, QuestList);
    PROPERTY(PaidQuestRewards, std::optional<QuestRewards>);
    PROPERTY(VipQuestRewards, std::optional<QuestRewards>);
    PROPERTY(WasModeSmartSelected, bool) = false;

public:
    void Add(SpecialQuestType special) {
        QuestClientInfo info;
        info.Type = QuestType::Daily;
        info.SpecialType = special;
        // A changed copy goes back through the setter, so the addition counts as a change of the
        // property.
        auto quests = Quests();
        quests.push_back(Core::Make<QuestRx>(info));
        SetQuests(quests);
    }
    void Initialize(const Core::List<UserQuestDto>&) override {}
    void Reset() override {}
    int TotalDailyQuests() const override { return 3; }
    Core::Rx::Observable<QuestList> AddedQuests() const override {
        // A new subject each time, which nobody feeds: additions are not announced here and can
        // only be seen in the Quests property.
        return Core::Rx::Observable<QuestList>(Core::Rx::RxExtensions::CreateSubject<QuestList>());
    }
    Core::Rx::Observable<QuestList> RemovedQuests() const override {
        return Core::Rx::Observable<QuestList>(Core::Rx::RxExtensions::CreateSubject<QuestList>());
    }
    std::map<ClientQuestSection, Core::DateTime> ExpirationTimes() const override { return {}; }
};
MEMBERS(TestQuests);

class QuestAutoRerollServiceTest : public Contexts::PlayerContextTest {
protected:
    QuestAutoRerollServiceTest() {
        Services.Bind<IQuestManager>().ToObject(Quests);
        Enter({"BonusGiftContext"});
        Quests->Add(SpecialQuestType::None);
        // The Static quest does not count towards the three, so with one other quest there are two
        // missing.
        Quests->Add(SpecialQuestType::Static);
        Entry.AvailableFeatures = FeatureCodes::Quests;
        Push();
        Service = Services.Create<QuestAutoRerollService>();
        Service->Initialize();
    }
    void GrantVipPass() {
        Entry.Licences[UserProfile::LicenceFlags::RoleVipPass] = Core::DateTime::MaxValue;
        Push();
    }
    int Claims() { return Server->Count<ApiAdsC2S>(); }
    void Answer(AdRewardResultCode result) {
        ApiMsgAds::ConsumeAdRewardS2C reward;
        reward.Result = result;
        Server->Reply<ApiAdsC2S>(Common::Protocol::Wrap<ApiAdsS2C>(reward));
    }

    Core::Ref<TestQuests> Quests = Core::Make<TestQuests>();
    Core::Ref<QuestAutoRerollService> Service;
};

TEST_F(QuestAutoRerollServiceTest, TheVipPassBringsOneMissingQuestAfterTheOther) {
    EXPECT_EQ(Claims(), 0);
    GrantVipPass();
    // The claim is still open, so a repeated update must not lead to another.
    Push();
    EXPECT_EQ(Claims(), 1);
    Quests->Add(SpecialQuestType::None); // comes before the answer
    EXPECT_EQ(Claims(), 1);
    Answer(AdRewardResultCode::Success);
    EXPECT_EQ(Claims(), 2);
    Quests->Add(SpecialQuestType::None);
    Answer(AdRewardResultCode::Success);
    EXPECT_EQ(Claims(), 2);
}

TEST_F(QuestAutoRerollServiceTest, ARefusalIsNotAskedAgainAtOnce) {
    GrantVipPass();
    Push();
    // Quests are still missing after the refusal, but claiming again right here could go round
    // without end.
    Answer(AdRewardResultCode::LimitExceeded);
    EXPECT_EQ(Claims(), 1);
}

TEST_F(QuestAutoRerollServiceTest, AClaimThatWasLeftBehindDoesNotEndTheLaterOnes) {
    GrantVipPass();
    Service->Dispose();
    Service->Initialize();
    // The first claim never got its answer; the restarted service must not wait for it.
    EXPECT_EQ(Claims(), 2);
}

} // namespace Game::Client::Quests
