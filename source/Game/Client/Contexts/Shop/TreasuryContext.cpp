/*
 * Asks the server again each time a refill of the treasury is due. AskWhenRefilled follows the
 * treasury's entry, works out the due moment and passes it to AskAt, which sets the watch. When
 * the watch goes off, the server is asked, and its answer may lead back into AskAt with the next
 * moment.
 */
#include "Game/Client/Contexts/Shop/TreasuryContext.h"

#include "Core/Base/Guard.h"
#include "Core/Rx/Follow.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Protocol/ProgressionMessages.h"

namespace Game::Client::Contexts {

MEMBERS(TreasuryContext);

/// It owns what uses it here.
using Group = Core::Ptr<Core::Rx::ICompositeDisposable>;

// The callbacks hold treasury and watch by reference, so both must live for as long as the watch
// or the group may still call. The group and tell are copied into them.
static void AskAt(Core::DateTime moment, ITreasuryContext& treasury, TimerLogic::ExpiryWatch& watch,
                  Group group, const std::function<void(Core::DateTime)>& tell) {
    tell(moment);
    watch.Set(moment, [&treasury, &watch, group, tell] {
        // Nothing is awaited between the expiry and the answer, and the zero date says so.
        tell({});
        group->Add(treasury.UpdateTreasuryByTimer().Subscribe(
            [&treasury, &watch, group, tell](const UpdateByTimerData& next) {
                // Without a restart the chain ends here, until the followed entry yields another
                // moment.
                if (next.NeedRestartTimer) AskAt(next.TimeUpdate, treasury, watch, group, tell);
            }));
    });
}

void AskWhenRefilled(ITreasuryContext& treasury, TimerLogic::ExpiryWatch& watch,
                     Core::Ptr<Core::Rx::ICompositeDisposable> group,
                     std::function<void(Core::DateTime)> tell) {
    group->Add(Core::Rx::Follow(
        [&treasury]() -> Core::DateTime {
            const auto entry = treasury.TreasuryEntry();
            const auto def = treasury.TreasuryDef();
            // A refill begun at 10:00 with a timeout of 4 hours is due at 14:00. If the entry or
            // definition is missing, or no refill has begun, the zero date stands for none.
            return entry && def && entry->IsRefillingStarted ? entry->StartRefillingTime + def->RefillTimeout
                                                             : Core::DateTime();
        },
        [&treasury, &watch, group, tell](Core::DateTime refilled) {
            AskAt(refilled, treasury, watch, group, tell);
        }));
}

Core::Ptr<const Common::Definitions::Models::Treasury::TreasuryDef> TreasuryContext::TreasuryDef() const {
    return Common::Definitions::BaseDataFacade::Instance().TreasuryDef();
}

Core::Rx::Observable<UpdateByTimerData> TreasuryContext::UpdateTreasuryByTimer() {
    const auto updated = Core::Rx::RxExtensions::CreateSubject<UpdateByTimerData>();
    // Subscribing here means one request for each call of the method, however many listen to the
    // result.
    AskBeside(Common::Protocol::CheckTreasuryTimerC2S(), [](const auto& reply) { return NextTimer(*reply); })
        .Subscribe([updated](const UpdateByTimerData& next) { updated->OnNext(next); },
                   [this, updated](const std::exception_ptr& error) {
                       Log->Warn("UpdateTreasuryByTimer => internal handle error: {0}",
                                 Core::Describe(error));
                       // A failure is logged and then ends the result like a normal completion, so
                       // AskAt can subscribe without an error handler.
                       updated->OnCompleted();
                   },
                   [updated] { updated->OnCompleted(); });
    return Core::Rx::Observable<UpdateByTimerData>(updated);
}

} // namespace Game::Client::Contexts
