#pragma once

namespace Game::Client::App {

/// In frames per second.
class IAppFrameRate {
public:
    virtual ~IAppFrameRate() = default;

    /// How many the program draws at most, and how many the screen can show.
    virtual int TargetFrameRate() const = 0;
    virtual int ScreenFrameRate() const = 0;

    /// What suits most devices.
    virtual void AutoSelect() = 0;
    virtual void SetTargetFrameRate(int rate) = 0;
};

} // namespace Game::Client::App
