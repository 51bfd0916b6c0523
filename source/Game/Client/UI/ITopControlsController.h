#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Core/Ioc/Dep.h"
#include "Core/Rx/Follow.h"

namespace Game::Client::UI {

/// Parts of the bar above the hub's screens.
enum class TopControlsState {
    None = 0,
    Visible = 1,
    BackButton = 2,
    SoftCurrencyPanel = 4,
    HardCurrencyPanel = 8,
    SuperCurrencyPanel = 16,
    IgnoreNativeBackBtn = 32,

    TrophyRoadState = Visible | BackButton,
    ArsenalRoadOgUpgradeState = Visible | BackButton | SoftCurrencyPanel,
    BattlePassState = Visible | HardCurrencyPanel,
    CurrencyPanel = SoftCurrencyPanel | HardCurrencyPanel | SuperCurrencyPanel,
    TitleState = Visible | CurrencyPanel,
    DefaultState = Visible | BackButton | CurrencyPanel,
    BackBtnWithoutNative = BackButton | IgnoreNativeBackBtn
};

/// The one bar that all screens of the hub share.
class ITopControlsController : public Core::IDisposable {
public:
    virtual void SetState(TopControlsState state) = 0;
};

/// A member of a view model says what its screen wants of the bar whenever it is in front:
///
///     Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::None};
class TopBar {
public:
    TopBar(const Core::Client::UI::ViewModel& screen, TopControlsState state)
        : _following(Core::Rx::Follow([&screen] { return screen.IsFocused(); },
                                      [this, state](bool isInFront) {
                                          if (isInFront) _controls->SetState(state);
                                      })) {}
    TopBar(const TopBar&) = delete;
    ~TopBar() { _following.Dispose(); }

private:
    Core::Dep<ITopControlsController> _controls = Core::Service;
    Core::Rx::Subscription _following;
};

} // namespace Game::Client::UI
