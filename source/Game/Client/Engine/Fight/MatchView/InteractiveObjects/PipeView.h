#pragma once

#include "Game/Client/Engine/Fight/BezierCurves/ParametricBezier2.h"
#include "Game/Client/Engine/Fight/MatchView/FightView.h"
#include "Game/Client/Fight/Pipes/Pipes.h"
#include "Kit/Draw/LineRenderer.h"

namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects {

using namespace Client::Fight::Pipes;

/// The arc through which murbles flow, from above whoever gets them to where they come from.
template <class T> class PipeView final : public ModelView<T> {
    CLASS(PipeView, ModelView<T>)
public:
    static int KeyOf(const T&) { return 0; } // all look alike
    void SetKey(int) {}
    void Rules(ListenerContext& context) override;

protected:
    void OnUpdate() override;

private:
    Kit::Handle<Kit::LineRenderer> _line;
    std::optional<std::pair<Kit::Vector2, Kit::Vector2>> _ends; // of the arc that is drawn
    std::vector<Kit::Vector2> _points;
};

using GravePipeView = PipeView<MurbleReceiverGravePipe>;
using CollectorPipeView = PipeView<PlayerCollectorPipe>;
using PlayerPipeView = PipeView<SenderToReceiverMurblePipe>;

} // namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects
