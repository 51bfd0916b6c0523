#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/App/AppException.h"
#include "Game/Client/App/IPlatformInfo.h"
#include "Game/Client/App/IShareFeedbackManager.h"
#include "Game/Client/GameServer/GameServerState.h"
#include "Game/Client/Messaging/IGameServerApi.h"
#include "Game/Client/UI/IElementSelectorListener.h"

/// Questions that are asked before there is a hub. Whoever opens one waits for its answer.
namespace Game::Client::UI::Models::Dialogs {

using Core::Client::UI::ModelBase;

/// Asks for consent to our current policy.
class PrivacyPolicyModel : public ModelBase {
    CLASS(PrivacyPolicyModel, ModelBase)
    PROPERTY(IsAccepted, std::optional<bool>); // none until the server has taken note or hasn't

public:
    void SendPrivacyPolicyAcceptRequest();
    bool IsAsking() const { return _isAsking; }
    void ShareFeedback(App::FeedbackLincCode code) { _feedback->ShareFeedback(code); }

private:
    Core::Dep<App::IShareFeedbackManager> _feedback = Core::Service;
    Core::Dep<GameServer::GameServerState> _serverState = Core::Service;
    Core::Dep<Messaging::IGameServerApi> _gameServerApi = Core::Service;
    Core::Dep<App::IErrorHandler> _errorHandler = Core::Service;
    bool _isAsking = false;
};

class SelectInputSchemeModel : public ModelBase {
    CLASS(SelectInputSchemeModel, ModelBase)
public:
    const std::vector<App::InputScheme>& AvailableSchemes() const {
        return _platform->AvailableInputSchemes();
    }
    void SetCallback(std::function<void(App::InputScheme)> callback) { _callback = std::move(callback); }
    /// Closes it.
    void SelectInputScheme(App::InputScheme scheme);

private:
    Core::Dep<App::IPlatformInfo> _platform = Core::Service;
    std::function<void(App::InputScheme)> _callback;
};

class ElementModel : public ModelBase {
    CLASS(ElementModel, ModelBase)
    PROPERTY(Name, std::string);

public:
    std::function<void()> Select;
};

/// A list to choose from, such as that of the servers. It follows its listener.
class ElementSelectorModel : public ModelBase {
    CLASS(ElementSelectorModel, ModelBase)
public:
    Core::Client::UI::ModelCollection<ElementModel> Elements{*this};

    void Set(Core::Ref<IElementSelectorListener> listener);
    /// Closes it, once the listener has been told.
    void Select(int index);
    void Refresh();

private:
    Core::Coroutines::Coroutine Follow();
    void Show(const std::vector<std::string>& names);

    Core::Ref<IElementSelectorListener> _listener;
    std::vector<std::string> _names; // those that are shown
};

} // namespace Game::Client::UI::Models::Dialogs
