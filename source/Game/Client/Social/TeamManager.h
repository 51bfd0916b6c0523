#pragma once

#include "Core/Base/IDisposable.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Core/Rx/ReactiveObject.h"
#include "Game/Client/Social/IDeepLinkProvider.h"

namespace Game::Client::Social {

/// Notices that the player was invited to a team by a link. Then other pop-ups have to wait.
class TeamManager : public Core::Rx::ReactiveObject, public Core::IDisposable {
    CLASS(TeamManager, Core::Rx::ReactiveObject)
    PROPERTY(ForceTeamInviteRequired, bool) = false;

public:
    ~TeamManager() override { _subscriptions.Clear(); }

    void Initialize();
    void RiseForceTeamInvite() { SetForceTeamInviteRequired(true); }
    void HandleForceTeamInvite() { SetForceTeamInviteRequired(false); }
    void Reset() { SetForceTeamInviteRequired(false); }
    void Dispose() override;

private:
    Core::Dep<IDeepLinkProvider> _links = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    Core::Rx::CompositeDisposable _subscriptions;
};

} // namespace Game::Client::Social
