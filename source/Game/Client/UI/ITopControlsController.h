#pragma once

#include "Core/Base/IDisposable.h"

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

/// The one bar that all screens of the hub share. Each says what it wants of it when it is shown.
class ITopControlsController : public Core::IDisposable {
public:
    virtual void SetState(TopControlsState state) = 0;
};

} // namespace Game::Client::UI
