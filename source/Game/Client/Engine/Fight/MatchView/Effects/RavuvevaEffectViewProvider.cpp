/*
 * Lends out particle effects by resource id and takes them back for reuse. Take asks the pool for
 * a view, Make builds one when none waits, and the view's GiveBack returns it under the same id.
 * GiveBack holds a plain pointer to this provider, which therefore has to outlive the playing
 * views.
 */
#include "Game/Client/Engine/Fight/MatchView/Effects/RavuvevaEffectViewProvider.h"

#include "Core/Base/Guard.h"
#include "Game/Client/Engine/Fight/Services/GraphicManager.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

MEMBERS(RavuvevaEffectViewProvider);

RavuvevaEffectViewProvider::RavuvevaEffectViewProvider()
    : _idle(Kit::SceneObject::Create("Effects"))
    , _pool({.Returned = [idle = _idle](const View& view) {
        view->Object()->SetActive(false);
        // Leaving the former parent keeps a waiting view from sharing that parent's fate.
        if (idle) view->Object()->SetParent(idle, Kit::Keeping::LocalPlace);
    }}) {}

RavuvevaEffectViewProvider::View RavuvevaEffectViewProvider::Make(const std::string& resourceId) {
    const auto object = Services::GraphicManager::CreateFxById(*_resources, resourceId)->Object();
    // A view made by Warm has to wait unseen, so it is inactive from the start.
    object->SetActive(false);
    const auto view = object->Add<ParticlesPoolableEffectView>();
    view->GiveBack = [this, resourceId, view] { _pool.Give(resourceId, view); };
    return view;
}

RavuvevaEffectViewProvider::View RavuvevaEffectViewProvider::Take(const std::string& resourceId,
                                                                  Kit::Vector2 position, float scale,
                                                                  const Parent& parent, bool isOwned) {
    View view;
    // Callers get an empty handle for an empty id, or once the scene object is gone.
    if (resourceId.empty() || !_idle) return view;
    Core::Guarded(resourceId, [&] {
        view = _pool.Take(resourceId, [&] { return Make(resourceId); });
        view->Object()->SetParent(parent ? parent : _idle, Kit::Keeping::LocalPlace);
        auto& place = *view->Transform();
        place.SetLocalPosition(position);
        place.SetLocalScale({scale, scale, scale});
        place.SetLocalRotation({}); // it turns with what carries it
        view->Play(isOwned);
    });
    return view;
}

void RavuvevaEffectViewProvider::Warm(const std::string& resourceId, int count) {
    Core::Guarded(resourceId, [&] { _pool.Warm(resourceId, count, [&] { return Make(resourceId); }); });
}

} // namespace Game::Client::Engine::Fight::MatchView::Effects
