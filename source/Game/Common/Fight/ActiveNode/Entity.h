#pragma once

#include "Core/Reflection/Properties.h"
#include "Game/Common/Fight/ActiveNode/Link.h"
#include "Game/Common/Fight/ActiveNode/Signal.h"

namespace Game::Common::Fight::inline ActiveNode {

class INetController;
class Metatype;
class NetPlayer;
class RavuVeva;
class RuleInstance;
struct Read;
struct Subscription;

enum class NodeState : int { Idling, Managed, Destroyed };

/// What the fight knows of one of its entities. The runtime writes it, everybody reads it.
struct Node {
    Node();
    ~Node();

    int Id = 0; // among the entities of its net player
    Core::Ptr<ActiveNode::NetPlayer> NetPlayer;
    NodeState State = NodeState::Idling;
    Core::Ptr<ActiveNode::RavuVeva> RavuVeva; // absent until the entity is activated
    Core::Ptr<const ActiveNode::Metatype> Metatype;
    std::string_view Name; // of the property that the entity was made for

    Link<Entity> Owner;
    bool IsOwning = false;                      // a collection that ends what it drops
    bool SourceChangedDisabled = false;         // changes are stored, and nobody hears of them
    const Joint* InProperty = nullptr;          // of the owner, where that made it
    Core::Ptr<const INetController> Controller; // itself, if it is one
    bool IsSubEntity = false;

    bool IsActivated() const { return static_cast<bool>(RavuVeva); }
    bool IsValid() const { return State != NodeState::Destroyed; }
    /// The other side owns it; this one only mirrors it.
    bool IsNetEntity() const;
    /// Its rules and its start and end are this side's business.
    bool IsLifetimeEnabled() const;
    bool CanSendEvents() const;
    bool CanSendNetEvents() const;

    bool IsEnding = false;
    bool IsReleased = false;     // waits to be used again; the other side has forgotten it
    Hold* Holds = nullptr;       // of all that hold this entity
    Read* Readers = nullptr;     // of all rules that have read it
    Entity* FirstPart = nullptr; // the entities made for its properties
    Entity* NextPart = nullptr;
    Entity* NextInPool = nullptr;
    std::vector<std::unique_ptr<RuleInstance>> Rules;
    std::vector<std::shared_ptr<Subscription>> Subscriptions; // as a listener
};

/// Notes what a rule reads while it is computed.
class ReadRecorder {
public:
    virtual void Note(const Entity& entity, const Core::Member& property) = 0;

protected:
    ~ReadRecorder() = default;
};

/// Every simulated object of a fight. Its properties tell the rules that read them when they change, and the
/// other side if it knows them; see Metatype for how a class says which entity it is.
class Entity {
    ROOT_CLASS(Entity)
public:
    Entity() = default;
    Entity(const Entity&) = delete;
    Entity& operator=(const Entity&) = delete;
    virtual ~Entity();

    ActiveNode::Node Node;

    std::string ToString() const;
    /// Belongs to the other from now on, and tells it to the property that holds the owner.
    void SetOwnership(Entity& owner, bool isOwning);
    /// Tells the other side every synced value as if it had just changed.
    void TellAgain();

    void NoteRead_(const Core::Member& property) const {
        if (Recorder) [[unlikely]]
            Recorder->Note(*this, property);
    }
    void Changed_(const Core::Member& property);

    static inline thread_local constinit ReadRecorder* Recorder = nullptr;

private:
    void Tell(const Joint& joint);
    void Relink(const Joint& joint);
};

} // namespace Game::Common::Fight::inline ActiveNode
