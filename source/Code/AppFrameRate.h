/*
 * Passes the game's frame rate requests on to the engine and the screen, without keeping a rate of
 * its own.
 */
#pragma once

#include "Game/Client/App/IAppFrameRate.h"
#include "Kit/App/App.h"

namespace Code {

class AppFrameRate final : public Game::Client::App::IAppFrameRate {
public:
    /// Both outlive it.
    AppFrameRate(Kit::App& engine, const Kit::Screen& screen) : _engine(engine), _screen(screen) {}

    int TargetFrameRate() const override { return _engine.FrameRate(); }
    // Takes the first rate that is listed, so the list must not be empty.
    int ScreenFrameRate() const override { return _screen.RefreshRates().front(); }
    void AutoSelect() override { SetTargetFrameRate(60); }
    void SetTargetFrameRate(int rate) override { _engine.SetFrameRate(rate); }

private:
    Kit::App& _engine;
    const Kit::Screen& _screen;
};

} // namespace Code
