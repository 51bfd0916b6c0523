#pragma once

#include "Core/Client/ILocalizer.h"
#include "Core/Ioc/Dep.h"
#include "Game/Client/GameServer/GameServerState.h"
#include "Kit/Scene/SceneObject.h"
#include "Kit/Ui/Label.h"

namespace Code::Widgets {

/// Shows how much time is left until a moment, about three times a second, also while game time stands still.
class TimerWidget : public Kit::Component {
    CLASS(TimerWidget, Kit::Component)
    /// By whose clock the moment is given.
    MEMBER_ENUM(TimeFormat, int, ServerTime, ClientTime);
    FIELD(Format, TimeFormat) = TimeFormat::ServerTime;
    FIELD(TargetText, Kit::Handle<Kit::Label>) = {}; // none is the label of its own object
    PROPERTY(ExpireTime, Core::DateTime);

public:
    void Inject(Core::Dep<Game::Client::GameServer::GameServerState> server,
                Core::Dep<Core::Client::ILocalizer> localizer) {
        _server = server;
        _localizer = localizer;
    }
    /// Rounded up to whole ones.
    int GetRemainingSeconds() const;

protected:
    void OnEnable() override { Restart(); }
    void OnDisable() override { StopRoutines(); }
    void OnChanged(const Core::Member& member) override { Restart(); }

private:
    void Restart();
    Kit::Routine Count();

    Core::Ref<Game::Client::GameServer::GameServerState> _server;
    Core::Ref<Core::Client::ILocalizer> _localizer;
};

} // namespace Code::Widgets
