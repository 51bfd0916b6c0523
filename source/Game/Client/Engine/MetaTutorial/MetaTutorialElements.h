#pragma once

#include "Game/Client/Engine/MetaTutorial/UIPathNodeSystem.h"
#include "Kit/Scene/UiRect.h"

namespace Game::Client::Engine::MetaTutorial {

/// What the tutorial sees of the screens, by paths below their root.
class MetaTutorialUIElementProvider {
public:
    explicit MetaTutorialUIElementProvider(Kit::Handle<Kit::SceneObject> root) : _root(root) {}

    /// Whether a screen of that class is seen.
    bool GetViewVisibility(const Core::ClassInfo& viewModel) const;
    bool GetUIElementVisibility(const std::string& path) const;
    /// Its middle in the world; nothing is at the origin.
    Kit::Vector3 GetUIElementPosition(const std::string& path) const;
    Kit::Vector2 GetUIElementSize(const std::string& path) const;
    Kit::Handle<Kit::UiRect> GetUIElementTransform(const std::string& path) const;
    /// Whether a finger on its middle would press it.
    bool CanBePressed(const std::string& path) const;
    /// Hears the next click on a button, and no other; none once that is disposed.
    Core::Ref<Core::IDisposable> WaitButtonClick(const std::string& path,
                                                 std::function<void()> onClick) const;
    /// Something asks for an answer above all screens: a box, an invitation.
    bool IsMessageShown() const;

private:
    Kit::Handle<Kit::SceneObject> _root;
};

/// Switches all touches on screens on and off.
struct MetaTutorialInputController {
    void SetInputEnabled(bool isEnabled) const;
};

} // namespace Game::Client::Engine::MetaTutorial
