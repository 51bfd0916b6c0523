#pragma once

#include "Core/Base/Guard.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Rx/ReactiveObject.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Messaging/IGameServerApi.h"
#include "Game/Client/Services/IApiService.h"
#include "Game/Common/Protocol/ServiceMessages.h"

namespace Game::Client::Services {

/// The messages in which those of a service travel.
template <ApiService::Type ServiceType, class RequestEnvelope, class EventEnvelope> struct Envelopes {
    static constexpr auto Type = ServiceType;
    using Request = RequestEnvelope;
    using Event = EventEnvelope;
    using Message = std::remove_cvref_t<decltype(*RequestEnvelope().Msg)>;
};

using SocialFriendApi = Envelopes<ApiService::Type::SocialFriend, Common::Protocol::ApiSocialFriendC2S,
                                  Common::Protocol::ApiSocialFriendEvent>;
using SocialTeamApi = Envelopes<ApiService::Type::SocialTeam, Common::Protocol::ApiSocialTeamC2S,
                                Common::Protocol::ApiSocialTeamEvent>;
using PurchaseApi = Envelopes<ApiService::Type::Purchase, Common::Protocol::ApiPurchaseC2S,
                              Common::Protocol::ApiPurchaseEvent>;
using HighScoresApi = Envelopes<ApiService::Type::HighScores, Common::Protocol::ApiHighScoresC2S,
                                Common::Protocol::ApiHighScoresEvent>;

/// What all services have in common:
///
///     class HighScoreService : public ApiServiceBase<IHighScoreService, HighScoresApi> {
///         void OnInitialize() override { Handle(&HighScoreService::OnCounterChanged); }
///         void OnCounterChanged(const Core::Ref<const ApiMsgHighScores::ContestCounterChangedS2C>& message);
///     };
template <class TService, class Api> class ApiServiceBase : public Core::Rx::ReactiveObject, public TService {
    CLASS(ApiServiceBase, Core::Rx::ReactiveObject, TService)
    PROPERTY(ClientState, ApiService::Mode) = ApiService::Mode::Disabled;

public:
    ApiServiceBase(Core::Dep<Messaging::IGameServerApi> serverApi, Core::Dep<Core::ILogger> logger)
        : ServerApi(std::move(serverApi))
        , Logger(std::move(logger)) {}
    ~ApiServiceBase() override {
        _requests.Clear();
        Subscriptions.Clear();
    }

    Core::Rx::Observable<Core::Ref<const IApiServiceInfoMessage>> Info() const override {
        return Core::Rx::Observable<Core::Ref<const IApiServiceInfoMessage>>(_info);
    }
    ApiService::Type ServiceType() const override { return Api::Type; }

    void Initialize() override {
        Dispose();
        _info = Core::Rx::RxExtensions::CreateSubject<Core::Ref<const IApiServiceInfoMessage>>();
        SetMode(ApiService::Mode::Disabled);
        Subscriptions.Add(
            ServerApi->Subscribe<typename Api::Event>([this](const auto& event) { HandleEvent(event); }));
        OnInitialize();
    }

    void ChangeState(ApiService::Mode state) override {
        if (state == this->ClientState()) return;
        SetMode(state);
        Common::Protocol::ApiServiceConfigC2S request;
        request.ServiceType = Api::Type;
        request.ServiceMode = state;
        const auto fail = [this](const std::exception_ptr& error) {
            Logger->Error(Core::Format("{0} service. Unknown initialization error.", Api::Type), error);
            SetMode(ApiService::Mode::Disabled);
        };
        Subscriptions.Add(ServerApi->Request(request).Send(
            [this, fail](const auto& reply) {
                if (!reply->IsSuccess) return fail(nullptr);
                Logger->Info("{0} service is ready.", Api::Type);
            },
            [this, state, fail](const std::exception_ptr& error) {
                if (state != this->ClientState()) return; // it has another one by now
                fail(error);
                if (IsTimeOut(error)) ChangeState(state); // the line was silent
            }));
    }

    int DisposeOrder() const override { return 0; }
    /// Forgets the requests under way.
    void Reset() override {
        _requests.Clear();
        OnReset();
    }
    void Dispose() override {
        if (!_info) return;
        std::exchange(_info, nullptr)->Dispose();
        _handlers.clear();
        _requests.Clear();
        Subscriptions.Clear();
        OnDispose();
    }

protected:
    template <class TMessage> using Callback = Messaging::MessageCallback<TMessage>;

    virtual void OnInitialize() {}
    virtual void OnReset() {}
    virtual void OnDispose() {}
    virtual void OnChangeState(ApiService::Mode mode) {}

    /// From OnInitialize: the one method that hears the pushed messages of its argument's type.
    template <class Self, class TMessage>
    void Handle(void (Self::*method)(const Core::Ref<const TMessage>& message)) {
        const auto call = [this, method](const Core::Ref<const Message>& message) {
            const Core::Ref<const TMessage> typed(message, static_cast<const TMessage*>(message.Get()));
            (static_cast<Self*>(this)->*method)(typed);
        };
        if (!_handlers.emplace(TMessage::Code_, call).second)
            Core::Fail(Core::ErrorKind::DuplicateKey, "{0} has two handlers", TMessage::Code_);
    }

    template <class TRequest>
    void Request(TRequest message, Callback<typename TRequest::Response> onResponse = nullptr,
                 Messaging::ErrorCallback onError = nullptr, bool block = false) {
        using Response = typename TRequest::Response;
        const auto name = Core::ShortTypeName<Response>();
        const auto fail = [onError](const std::exception_ptr& error) {
            if (onError) onError(error);
        };
        _requests.Add(ServerApi->Request(Common::Protocol::Wrap<typename Api::Request>(std::move(message)))
                          .SetBlocking(block)
                          .Send(
                              [this, name, onResponse, fail](const auto& reply) {
                                  if (const auto response = reply->Msg.template As<Response>()) {
                                      Logger->Info("Request[{0}]: type => {1}", name, response->ClassType());
                                      if (onResponse) onResponse({reply, response.Get()});
                                      return;
                                  }
                                  SetMode(ApiService::Mode::Disabled);
                                  Logger->Error("Request[{0}].exc: it is a technical debt", name);
                                  fail(std::make_exception_ptr(Core::Error(
                                      Core::ErrorKind::InvalidOperation,
                                      Core::Format("Request[{0}].resp: null (service => Disabled)", name))));
                              },
                              [this, name, fail](const std::exception_ptr& error) {
                                  Logger->Error("Request[{0}].exc: {1}", name, Core::Describe(error));
                                  fail(error);
                              }));
    }

    /// Then nobody knows whether it was done. What has changed is pushed, so there is nothing to tell.
    static bool IsTimeOut(const std::exception_ptr& error) {
        try {
            std::rethrow_exception(error);
        } catch (const Core::Error& raised) {
            return raised.Kind() == Core::ErrorKind::TimeOut;
        } catch (...) {
            return false;
        }
    }

    void SendInfo(Core::Ref<const IApiServiceInfoMessage> message) { _info->OnNext(message); }

    const Core::Dep<Messaging::IGameServerApi> ServerApi;
    const Core::Dep<Core::ILogger> Logger;
    Core::Rx::CompositeDisposable Subscriptions; // from Initialize to Dispose

private:
    using Message = typename Api::Message;

    void SetMode(ApiService::Mode mode) {
        if (this->SetClientState(mode)) OnChangeState(mode);
    }

    void HandleEvent(const Core::Ref<const typename Api::Event>& event) {
        const auto code = event->Msg->ClassType();
        const auto handler = _handlers.find(code);
        if (handler == _handlers.end()) {
            Logger->Error("[{0} Api Service] Unable to find handler for message: {1}", Api::Type, code);
            return;
        }
        try {
            const auto handle = handler->second; // which may end this service
            handle({event, &*event->Msg});
        } catch (...) {
            Logger->Error(
                Core::Format("[{0} Api Service] Unable to process handler for message: {1}", Api::Type, code),
                std::current_exception());
        }
    }

    std::map<typename Message::Type, Callback<Message>> _handlers;
    Core::Rx::CompositeDisposable _requests;
    Core::Ref<Core::Rx::ISubject<Core::Ref<const IApiServiceInfoMessage>>> _info;
};

template <class TService, class Api> TEMPLATE_MEMBERS(ApiServiceBase<TService, Api>)

} // namespace Game::Client::Services
