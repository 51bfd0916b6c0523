/*
 * Numbers the events of a fight, keeps them in a ring and hands a reader what came after the
 * number it last saw. _begin and _end count up, and a mask turns such a place into an index. A
 * newer Vector2 change can mark an earlier one as replaced, which readers then skip.
 */
#include "Game/Common/Fight/ActiveNode/NetEventBuffer.h"

#include "Core/Base/Guard.h"
#include "Game/Common/Base/Vector2.h"
#include "Game/Common/Fight/ActiveNode/LoopProvider.h"
#include "Game/Common/Fight/ActiveNode/WireValue.h"
#include "Game/Common/Fight/Protocol/EventForm.h"

namespace Game::Common::Fight::inline ActiveNode {

using Protocol::NetEventDto;

namespace {

bool IsFieldChange(const NetEventDto& event) {
    return Protocol::FindEventForm(event.Code)->Of == Protocol::EventForm::Family::FieldChange;
}

/// Whatever still refers to entities gets the form that travels.
void Complete(NetEvent& event) {
    if (event.Item) event.Dto.Item.Id = event.Item->Node.Id;
    if (event.Form) event.Dto.Value = ToWire(*event.Dto.Value.Type(), event.Dto.Value.Data(), *event.Form);
    // With both cleared, later readers get the same Dto without a second conversion.
    event.Item = nullptr;
    event.Form = nullptr;
}

} // namespace

void NetEventBuffer::NetDispatch(NetEvent event) {
    event.Number = ++_lastEventNumber;
    event.Frame = LoopProvider.CurrentTick();
    if (event.Dto.Value.Type() == &Core::TypeOf<Base::Vector2> && IsFieldChange(event.Dto))
        ReplaceFormer(event);
    if (_end - _begin == _ring.size()) Grow();
    At(_end++) = std::move(event);
}

void NetEventBuffer::ReplaceFormer(const NetEvent& event) {
    for (size_t place = _end; place > _begin + 1;) {
        auto& former = At(--place);
        if (former.IsReplaced) continue;
        // Anything but a field change ends the search, so readers still get the value that held
        // before that event.
        if (!IsFieldChange(former.Dto)) return;
        if (former.Dto.SenderNodeId != event.Dto.SenderNodeId ||
            former.Dto.PropertyId != event.Dto.PropertyId)
            continue;
        former.IsReplaced = true;
        return;
    }
}

void NetEventBuffer::Grow() {
    std::vector<NetEvent> wider(_ring.size() * 2);
    // Places keep their numbers, and the mask needs a size that is a power of two. Places 3 to 6
    // sit at 3, 0, 1, 2 in a ring of four and at 3 to 6 in one of eight.
    for (size_t place = _begin; place < _end; ++place)
        wider[place & (wider.size() - 1)] = std::move(At(place));
    _ring = std::move(wider);
}

int NetEventBuffer::GetEventsSince(int lastReadEvent, Core::FunctionRef<void(const NetEventDto&)> take) {
    const int isNew = std::max(0, LastEventIdx() - lastReadEvent); // so many; there are no gaps
    // A reader that is too far behind starts at the oldest saved event; min keeps the unsigned
    // difference from wrapping. With _end at 10 and 3 new events, reading starts at place 7.
    for (size_t place = std::max(_begin, _end - std::min<size_t>(_end, isNew)); place < _end; ++place) {
        auto& event = At(place);
        if (event.IsReplaced) continue;
        lastReadEvent = event.Number;
        Core::Guarded("An event of the fight", [&] {
            Complete(event);
            take(event.Dto);
        });
    }
    return lastReadEvent;
}

void NetEventBuffer::ClearOldEvents() {
    // An event goes once it is more than MAXFramesSaved ticks old.
    const int lastAvailableFrame = LoopProvider.CurrentTick() - MAXFramesSaved;
    // The last events stay until newer ones come: nobody may have collected them yet.
    if (_begin == _end || At(_end - 1).Frame < lastAvailableFrame) return;
    while (At(_begin).Frame < lastAvailableFrame) ++_begin;
}

} // namespace Game::Common::Fight::inline ActiveNode
