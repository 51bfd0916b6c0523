#pragma once

#include "Core/Base/FunctionRef.h"
#include "Game/Common/Fight/ActiveNode/Entity.h"
#include "Game/Common/Fight/Protocol/NetEventDto.h"

namespace Game::Common::Fight::inline ActiveNode {

class LoopProvider;

enum class ContainerEventType : int { Activate, Create, Destroy, ActivatePoolable, DestroyPoolable };
enum class ItemEventType : int { Added, Removed };

/// Something that the other side must learn. Values are copied when it happens; what refers to entities stays
/// as it is until somebody collects the event, since an entity may get its id only then.
struct NetEvent {
    int Number = 0;
    int Frame = 0;
    Protocol::NetEventDto Dto;
    Link<Entity> Item;                    // of a collection; not in the Dto yet
    const Core::TypeInfo* Form = nullptr; // that the Dto's value still has to take
    bool IsReplaced = false;              // by a later change of the same vector
};

/// The events of one side, numbered, for all participants. Nobody acknowledges anything: an event stays for
/// twenty ticks, and whoever doesn't collect it by then never gets it.
class NetEventBuffer {
public:
    static constexpr int MAXFramesSaved = 20;

    explicit NetEventBuffer(const ActiveNode::LoopProvider& loop) : LoopProvider(loop), _ring(1024) {}

    /// A new change of a vector takes the place of the last one, if only changes lie between them.
    void NetDispatch(NetEvent event);

    /// Gives all events behind that number, oldest first, in the form in which they travel. One that can't
    /// travel is logged and left out. The result is the last number given.
    int GetEventsSince(int lastReadEvent, Core::FunctionRef<void(const Protocol::NetEventDto&)> take);
    /// The number of the last event, -1 when there is none.
    int LastEventIdx() const { return _begin == _end ? -1 : At(_end - 1).Number; }
    /// The number of the last event that a snapshot included: who got it knows nothing of what was gone by
    /// then.
    int LastSnapshotIdx = 0;
    int LastEventNumber() const { return _lastEventNumber; }

    void ClearOldEvents();
    void ClearAllEvents() { _begin = _end; }

    const ActiveNode::LoopProvider& LoopProvider;

private:
    const NetEvent& At(size_t place) const { return _ring[place & (_ring.size() - 1)]; }
    NetEvent& At(size_t place) { return _ring[place & (_ring.size() - 1)]; }
    void ReplaceFormer(const NetEvent& event);
    void Grow();

    std::vector<NetEvent> _ring; // its size is a power of two
    size_t _begin = 0;
    size_t _end = 0;
    int _lastEventNumber = 0;
};

} // namespace Game::Common::Fight::inline ActiveNode
