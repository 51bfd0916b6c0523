#pragma once

#include <string>
#include <vector>

namespace Game::Client::UI {

/// Gives the list to choose from, and hears the choice.
class IElementSelectorListener {
public:
    virtual ~IElementSelectorListener() = default;
    virtual const std::vector<std::string>& Elements() const = 0;
    virtual void SelectElement(int index) = 0;
    virtual void Refresh() = 0;
};

} // namespace Game::Client::UI
