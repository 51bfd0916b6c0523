/*
 * Gives access to the treasury definition of the shared base data, and asks the server about the
 * treasury timer.
 */
#include "Game/Client/Contexts/TreasuryContext.h"

#include "Core/Base/Guard.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Protocol/ProgressionMessages.h"

namespace Game::Client::Contexts {

MEMBERS(TreasuryContext);

Core::Ptr<const Common::Definitions::Models::Treasury::TreasuryDef> TreasuryContext::TreasuryDef() const {
    return Common::Definitions::BaseDataFacade::Instance().TreasuryDef();
}

Core::Rx::Observable<UpdateByTimerData> TreasuryContext::UpdateTreasuryByTimer() {
    // The caller gets this subject and not the request's own stream, so that what becomes of the
    // request can be changed on the way.
    const auto updated = Core::Rx::RxExtensions::CreateSubject<UpdateByTimerData>();
    AskBeside(Common::Protocol::CheckTreasuryTimerC2S(), [](const auto& reply) { return NextTimer(*reply); })
        .Subscribe([updated](const UpdateByTimerData& next) { updated->OnNext(next); },
                   [this, updated](const std::exception_ptr& error) {
                       // A failure is only logged and then ends the stream normally: subscribers
                       // see completion without a value, and no error.
                       Log->Warn("UpdateTreasuryByTimer => internal handle error: {0}",
                                 Core::Describe(error));
                       updated->OnCompleted();
                   },
                   [updated] { updated->OnCompleted(); });
    return Core::Rx::Observable<UpdateByTimerData>(updated);
}

} // namespace Game::Client::Contexts
