/*
 * Leaves a grave where a player died and removes it shortly before he returns. The death effect
 * plays its appearance, creates the grave at its own place and then destroys itself, so the grave
 * runs on its own.
 */
#include "Game/Client/Engine/Fight/MatchView/Effects/PlayerDeathEffectView.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/PlayerDef.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

MEMBERS(GraveEffectView);
MEMBERS(PlayerDeathEffectView);

void GraveEffectView::OnAppearComplete() {
    constexpr int LeavesBeforeMs = 1000; // he comes back
    EffectView::OnAppearComplete();
    // With a spawn delay of 5000 ms the grave starts to leave after 4000.
    DisappearIn(Common::Definitions::BaseDataFacade::Instance().PlayerDef()->PlayerSpawnDelayMs -
                LeavesBeforeMs);
}

void PlayerDeathEffectView::OnAppearComplete() {
    CreateGrave();
    Object()->Destroy();
}

void PlayerDeathEffectView::CreateGrave() const {
    Create<GraveEffectView>(*_skeletons, "grave", Object()->Parent(), Transform()->LocalPosition().Flat())
        ->Appear();
}

} // namespace Game::Client::Engine::Fight::MatchView::Effects
