/*
 * Carries changes and signals outwards from an entity. Changed_ first mends the links, then tells
 * the other side, then has the rules checked that read the property; a signal reaches the rules
 * here first and the other side afterwards. The tests on Node decide what may go out. Each Hold is
 * threaded into its target's list, which lets a target find those that hold it without a search
 * through the fight.
 */
#include "Game/Common/Fight/ActiveNode/Entity.h"

#include "Game/Common/Fight/ActiveNode/RavuVeva.h"

namespace Game::Common::Fight::inline ActiveNode {

MEMBERS(Entity);
MEMBERS(ILazySingleton);

// The header only declares RuleInstance, and destroying the vector of unique_ptr needs the whole
// type.
Node::Node() = default;
Node::~Node() = default;

bool Node::IsNetEntity() const {
    return NetPlayer && NetPlayer != RavuVeva->Domain.NetPlayerManager->CurrentNetPlayer();
}

bool Node::IsLifetimeEnabled() const {
    return !IsNetEntity() || Metatype->IsClientSplitEntity();
}

bool Node::CanSendEvents() const {
    return IsValid() && IsActivated() && !RavuVeva->Dispatcher.SilentMode;
}

bool Node::CanSendNetEvents() const {
    if (!CanSendEvents() || IsReleased) return false;
    const auto& current = *RavuVeva->Domain.NetPlayerManager->CurrentNetPlayer();
    // The server passes for each entity, a client only for a controller whose OwnerId is its own
    // player id.
    if (!current.IsServer() && !(Controller && Controller->OwnerId() == current.NetPlayerId)) return false;
    return !IsSubEntity || (Owner && InProperty && InProperty->SendsParts);
}

Entity::~Entity() {
    while (Node.Holds) Node.Holds->Empty();
    while (Node.Readers) Node.Readers->Leave();
}

std::string Entity::ToString() const {
    if (!Node.IsActivated()) return std::string(Class().ShortName());
    std::string text = Core::Format("{0} id:{1}", Class().ShortName(), Node.Id);
    if (!Node.Name.empty()) text += Core::Format(" \"{0}\"", Node.Name);
    if (Node.Owner) text += Core::Format(" of {0}", Node.Owner->ToString());
    return text;
}

void Entity::SetOwnership(Entity& owner, bool isOwning) {
    // Set before the property is written: when that write reaches Relink, the owner is already in
    // place, and Relink doesn't call SetOwnership with false, which would undo isOwning.
    Node.Owner = owner;
    Node.IsOwning = isOwning;
    if (const auto* joint = Node.Metatype->OwnerJoint()) joint->Point(*this, &owner);
}

void Entity::Changed_(const Core::Member& property) {
    if (!Node.IsActivated() || !Node.IsValid() || Node.SourceChangedDisabled) return;
    const auto& joint = Node.Metatype->Find(property);
    if (joint.IsLink()) Relink(joint);
    if (joint.TellsChanges() && Node.CanSendNetEvents()) Tell(joint);
    Node.RavuVeva->Dispatcher.CheckRules(*this, property);
}

void Entity::TellAgain() {
    if (!Node.CanSendNetEvents()) return;
    for (const auto& joint : Node.Metatype->Joints())
        if (joint.TellsChanges()) Tell(joint);
}

void Entity::Tell(const Joint& joint) {
    const auto& synced = *joint.Synced;
    // The server never sends back what only the controlling client decides.
    const bool isServer = Node.RavuVeva->Domain.NetPlayerManager->CurrentNetPlayer()->IsServer();
    if (synced.ToServerOnly && Node.Controller && isServer) return;
    // Form is filled only when the type to be sent differs from the property's own.
    const bool isPlain = synced.Type == joint.Property.Member().Type;
    Node.RavuVeva->Dispatcher.NetDispatch({.Dto = {.Code = *synced.Event,
                                                   .SenderNodeId = Node.Id,
                                                   .TypeId = static_cast<int>(Node.Metatype->Code()->Code),
                                                   .PropertyId = joint.Id,
                                                   .Value = joint.Property.Get(Core::Whole(*this))},
                                           .Form = isPlain ? nullptr : synced.Type});
}

void Entity::Relink(const Joint& joint) {
    auto& hold = joint.HoldIn(*this);
    // Read before Attach overwrites it. If the property goes from A to empty while Owner is
    // already B, B stays; only an owner that came from this property is taken back.
    const auto former = hold.Target();
    auto* target = joint.LinkIn(*this).ToEntity();
    hold.Attach(*this, &joint, target, &joint.LinkIn(*this));
    if (joint.Traits->IsOwner && Node.Owner.ToEntity() != target) {
        if (target)
            SetOwnership(*target, false);
        else if (Node.Owner.ToEntity() == former)
            Node.Owner = nullptr;
    }
    // What was made for the property keeps the ownership that it got with it.
    if (target && joint.Traits->OwnsTarget && target->Node.Owner.ToEntity() != this)
        target->SetOwnership(*this, false);
}

void* LinkBase::Cast(const Core::TypeInfo& link, Entity& target) {
    return static_cast<const Detail::LinkInfo*>(link.Reference)->Cast(target);
}

void LinkBase::Point(const Core::TypeInfo& link, Entity* target) {
    // The cast comes before both writes, so a target of the wrong class leaves the link as it was.
    void* found = target ? Cast(link, *target) : nullptr;
    if (target && !found)
        Core::Fail(Core::ErrorKind::InvalidCast, "{0} is no {1}", target->ToString(), link.Name());
    _entity = target;
    _target = found;
}

Hold& Hold::operator=(Hold&& other) noexcept {
    if (this == &other) return *this;
    Detach();
    _holder = other._holder;
    _joint = other._joint;
    _link = other._link;
    _target = std::exchange(other._target, nullptr);
    _next = std::exchange(other._next, nullptr);
    _previous = std::exchange(other._previous, nullptr);
    // _previous is the address of the pointer that leads to this hold, either Node.Holds or the
    // _next of the one before. Both neighbours must learn the new address, or the list would still
    // run through the moved-from object.
    if (_previous) *_previous = this;
    if (_next) _next->_previous = &_next;
    return *this;
}

void Hold::Attach(Entity& holder, const Joint* joint, Entity* target, LinkBase* link) {
    Detach();
    if (!target) return;
    _holder = &holder;
    _joint = joint;
    _link = link;
    _target = target;
    // New holds go to the front: with X at the head, attaching H gives H, then X, and X's
    // _previous becomes the address of H's _next.
    _next = target->Node.Holds;
    _previous = &target->Node.Holds;
    *_previous = this;
    if (_next) _next->_previous = &_next;
}

void Hold::Empty() {
    if (_link) _link->Clear();
    Detach();
}

// A second call does nothing, as a detached hold has no target. The link keeps its value here;
// Empty clears that too.
void Hold::Detach() {
    if (!_target) return;
    *_previous = _next;
    if (_next) _next->_previous = _previous;
    _target = nullptr;
    _next = nullptr;
    _previous = nullptr;
}

void SignalBase::CallHere(const void* arguments) const {
    if (_sender->Node.CanSendEvents())
        _sender->Node.RavuVeva->Dispatcher.Tell(*_sender, *_property, SubscriptionKind::Signal, arguments);
}

void SignalBase::CallEverywhere(const void* arguments) const {
    if (!_sender) Core::FailNullReference("Signal");
    CallHere(arguments);
    auto& node = _sender->Node;
    const auto& joint = node.Metatype->Find(*_property);
    // Asked only after CallHere, since a rule may have destroyed or released the sender, and then
    // nothing goes to the other side.
    if (!joint.Synced || !node.CanSendNetEvents()) return;
    const auto* type = joint.Traits->Arguments;
    const bool isPlain = type == joint.Synced->Type;
    node.RavuVeva->Dispatcher.NetDispatch(
        {.Dto = {.Code = *joint.Synced->Event,
                 .SenderNodeId = node.Id,
                 .TypeId = static_cast<int>(node.Metatype->Code()->Code),
                 .PropertyId = joint.Id,
                 .Value = type ? Core::Value(*type, arguments) : Core::Value()},
         .Form = isPlain ? nullptr : joint.Synced->Type});
}

} // namespace Game::Common::Fight::inline ActiveNode
