/*
 * Draws the arc between the two ends of a pipe as a line, for three kinds of pipe. The overloads
 * of FlowOf turn a pipe into its ends and a starting height, or into nothing when a side is absent
 * or cannot take part now. OnUpdate shows or hides the line by that answer and computes the curve
 * anew only when an end has moved.
 */
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/PipeView.h"

#include "Core/Base/Guard.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Kit/Scene/ObjectTemplate.h"

namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects {

template <class T>
TEMPLATE_MEMBERS(PipeView<T>)

namespace {

    constexpr float Spacing = 0.1f;
    constexpr float MiddleHeight = 4;
    constexpr float Tolerance = 0.0001f; // an end that moves by less has not moved

    /// Where murbles flow, and how far above its first end the arc begins.
    struct Flow {
        Common::Base::Vector2 To, From;
        float Height;
    };

    std::optional<Flow> FlowOf(const MurbleReceiverGravePipe& pipe) {
        if (!pipe.Grave() || !pipe.Receiver() || !pipe.Receiver()->CanReceiveVudovaz()) return {};
        return Flow{pipe.Receiver()->ReceiverPosition(), pipe.Grave()->Position(), 1.3f};
    }
    std::optional<Flow> FlowOf(const PlayerCollectorPipe& pipe) {
        // Position and Enabled are read from the actor, so a collector that is not one gives no
        // flow.
        const auto* collector = As<Common::Fight::Actors::Actor>(pipe.Collector());
        if (!collector || !collector->Enabled() || !pipe.Player() || !pipe.Player()->CanSendVudovaz())
            return {};
        return Flow{collector->Position(), pipe.Player()->Position(), 0.5f};
    }
    std::optional<Flow> FlowOf(const SenderToReceiverMurblePipe& pipe) {
        if (!pipe.Sender() || !pipe.Receiver() || !pipe.Sender()->CanSendVudovaz() ||
            !pipe.Receiver()->CanReceiveVudovaz())
            return {};
        return Flow{pipe.Receiver()->ReceiverPosition(), pipe.Sender()->SenderPosition(), 0.5f};
    }

    // Each axis is compared on its own: a shift of 0.00005 on both counts as rest, one of 0.001 on
    // either as movement.
    bool HasMoved(Kit::Vector2 before, Kit::Vector2 now) {
        return std::abs(before.X - now.X) > Tolerance || std::abs(before.Y - now.Y) > Tolerance;
    }

} // namespace

template <class T> void PipeView<T>::Rules(ListenerContext& context) {
    ModelView<T>::Rules(context);
    constexpr const char* resource = "fxs_prefabs_battle_gravemurblereceiverpipelinerenderer";
    Core::Guarded(resource, [&] {
        const auto found = this->Resources().template Get<Kit::ObjectTemplate>(resource);
        _line = found->Root()
                    .Copy({.Parent = this->Object()})
                    ->template GetBelow<Kit::LineRenderer>(Kit::Inactive::Include);
    });
}

template <class T> void PipeView<T>::OnUpdate() {
    if (!_line) return;
    const auto flow = this->Model().Then([](const T& pipe) { return FlowOf(pipe); });
    // The line is switched off and not emptied, so the same arc can come back without being
    // computed again.
    _line->SetEnabled(flow.has_value());
    if (!flow) return;
    const auto to = ToEngine(flow->To), from = ToEngine(flow->From);
    // The comparison is with the ends of the arc last drawn, not with those of the last update, so
    // a slow drift adds up until it passes Tolerance.
    if (_ends && !HasMoved(_ends->first, to) && !HasMoved(_ends->second, from)) return;
    _ends = {to, from};
    BezierCurves::ParametricBezier2::Between(to, from, flow->Height, MiddleHeight)
        .GetPoints(Spacing, _points);
    _line->SetPoints(_points);
}

// The members are defined in this source file, so each kind has to be instantiated here. A new
// kind of pipe needs its own FlowOf and a line below.
template class PipeView<MurbleReceiverGravePipe>;
template class PipeView<PlayerCollectorPipe>;
template class PipeView<SenderToReceiverMurblePipe>;

} // namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects
