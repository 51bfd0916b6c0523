#pragma once

#include "Core/Client/Engine/UI/ViewBase.h"
#include "Game/Client/Engine/UI/ViewModels/MetaTutorial/MetaTutorialViewModel.h"

namespace Code {

/// What the hand of a lesson points at; nothing when it can't be seen.
inline Kit::Handle<Kit::SceneObject> PointedBy(const Kit::Handle<Kit::SceneObject>& lesson) {
    using Game::Client::Engine::UI::ViewModels::MetaTutorial::MetaTutorialViewModel;
    if (!lesson) return {};
    const auto shown =
        Core::As<MetaTutorialViewModel>(lesson->Get<Core::Client::Engine::UI::View>()->Source());
    if (!shown || !shown->IsFingerVisible() || !shown->TargetTransform()) return {};
    return shown->TargetTransform()->Object();
}

} // namespace Code
