#pragma once

#include "Core/Extensions/IService.h"
#include "Core/Rx/Observable.h"
#include "Game/Common/Protocol/Service/ApiService.h"

namespace Game::Client::Services {

using Common::Protocol::Service::ApiService;

/// What a service has to tell the screens. Each has notices of its own.
class IApiServiceInfoMessage {
public:
    virtual ~IApiServiceInfoMessage() = default;
    /// The locale key of what the player is told.
    virtual std::string ToString() const = 0;
};

/// The client's side of one of the meta server's services.
class IApiService : public Core::IService {
public:
    virtual Core::Rx::Observable<Core::Ref<const IApiServiceInfoMessage>> Info() const = 0;
    virtual ApiService::Type ServiceType() const = 0;
    /// The mode that the client last asked for.
    virtual ApiService::Mode ClientState() const = 0;
    virtual void ChangeState(ApiService::Mode state) = 0;
    virtual void Initialize() = 0;
};

} // namespace Game::Client::Services
