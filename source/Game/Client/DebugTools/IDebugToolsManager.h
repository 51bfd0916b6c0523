#pragma once

namespace Game::Client::DebugTools {

/// The developers' menu, for those whom the server allows it.
class IDebugToolsManager {
public:
    virtual ~IDebugToolsManager() = default;
    /// Opens or closes it with the next frame.
    virtual void RequestDebugToggle() = 0;
    /// The menu is about to show its tools for the current room.
    virtual void RefreshCategories() = 0;
};

} // namespace Game::Client::DebugTools
