#pragma once

#include "Game/Client/ClientSide/Ether/IConnectionAdapter.h"
#include "Game/Common/Protocol/PlayerMessageProtoFormatter.h"

#include <vector>

namespace Game::Client::ClientSide::Ether {

/// The test plays the server at the other end. Messages really travel as bytes, both ways.
class TestConnection : public IConnectionAdapter {
public:
    using PlayerMessage = Common::Protocol::PlayerMessage;

    bool IsConnected() const override { return Connected; }
    void SetMessageHandler(MessageHandler handler) override { _messageHandler = std::move(handler); }
    void SetServerHost(ServerDiscovery::ConfigHost) override {}
    void TryConnectToServer() override {
        ++Attempts;
        if (!HasAddress) Core::Fail(Core::ErrorKind::Argument, "nonsense");
    }
    void DisconnectFromServer() override { Connected = false; }
    void Send(const PlayerMessage& message) override { Sent.push_back(Travel(message)); }
    void OnConnectHandler(std::function<void()> onConnect) override { Connect = std::move(onConnect); }
    void OnErrorHandler(std::function<void()> onError) override { Error = std::move(onError); }
    void OnDisconnectHandler(std::function<void()> onDisconnect) override {
        Disconnect = std::move(onDisconnect);
    }
    void Dispose() override {}

    /// Gives the client a message, on the calling thread.
    void Receive(const PlayerMessage& message) {
        if (_messageHandler) _messageHandler(Travel(message));
    }
    /// Answers a request, which is the latest of its kind unless given.
    template <class TRequest> void Reply(typename TRequest::Response reply) {
        Reply(*Last<TRequest>(), std::move(reply));
    }
    template <class TReply> void Reply(const Common::Protocol::RpcPlayerMessage& request, TReply reply) {
        reply.RequestId = request.RequestId;
        Receive(reply);
    }
    /// The latest sent message of that type; empty when there is none.
    template <class T> Core::Ref<const T> Last() const {
        for (auto sent = Sent.rbegin(); sent != Sent.rend(); ++sent)
            if (const auto message = Core::As<const T>(*sent)) return message;
        return nullptr;
    }
    template <class T> int Count() const {
        return static_cast<int>(std::ranges::count_if(
            Sent, [](const auto& message) { return Core::As<const T>(message) != nullptr; }));
    }

    std::vector<Core::Ref<const PlayerMessage>> Sent;
    bool Connected = true;
    bool HasAddress = true; // one that can be used
    int Attempts = 0;
    std::function<void()> Connect, Error, Disconnect; // what the client wants to hear of

private:
    static Core::Ref<const PlayerMessage> Travel(const PlayerMessage& message) {
        Common::Protocol::PlayerMessageProtoFormatter formatter;
        return formatter.ReadMessages(formatter.Format(message)).at(0).Message;
    }

    MessageHandler _messageHandler;
};

} // namespace Game::Client::ClientSide::Ether
