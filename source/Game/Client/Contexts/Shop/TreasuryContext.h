#pragma once

#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Client/TimerLogic/ExpiryWatch.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Common/Definitions/Models/Treasury/TreasuryDef.h"

namespace Game::Client::Contexts {

using TimerLogic::UpdateByTimerData;

/// The store from which matches pay. Whoever asks hears of changes.
class ITreasuryContext {
public:
    virtual ~ITreasuryContext() = default;

    virtual Core::Ptr<const Common::Definitions::Models::Treasury::TreasuryDef> TreasuryDef() const = 0;
    virtual Core::Box<Common::Entities::Treasury::TreasuryEntry> TreasuryEntry() const = 0;
    /// Tells the server that the timer has run out. Silent when it doesn't answer.
    virtual Core::Rx::Observable<UpdateByTimerData> UpdateTreasuryByTimer() = 0;
};

/// Asks the server whenever the next refill is due, until the group ends. `tell` hears when that is, by the
/// server's time: the zero date while nothing is awaited.
void AskWhenRefilled(
    ITreasuryContext& treasury, TimerLogic::ExpiryWatch& watch,
    Core::Ptr<Core::Rx::ICompositeDisposable> group,
    std::function<void(Core::DateTime)> tell = [](Core::DateTime) {});

class TreasuryContext final : public ContextBase, public ITreasuryContext {
    CLASS(TreasuryContext, ContextBase, ITreasuryContext)
    COMPUTED(TreasuryEntry, Core::Box<Common::Entities::Treasury::TreasuryEntry>) {
        return _profile->Treasury();
    }

public:
    Core::Ptr<const Common::Definitions::Models::Treasury::TreasuryDef> TreasuryDef() const override;
    Core::Rx::Observable<UpdateByTimerData> UpdateTreasuryByTimer() override;

private:
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
};

} // namespace Game::Client::Contexts
