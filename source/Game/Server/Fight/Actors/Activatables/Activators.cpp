/*
 * Decides when a state of an activatable object ends. MakeActivator builds the entity that fits a
 * config record, or several under a compound, and ActivatableObject enables it while its state
 * lasts. Lost health, a touch, elapsed time, a stay in a zone or a turning sector then lead to
 * Fire, which goes to the owner and can have this activator disabled before it returns. So code
 * after a Fire must not count on still being enabled.
 */
#include "Game/Server/Fight/Actors/Activatables/Activators.h"

#include "Game/Common/Base/Circle.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::Actors::Activatables {

using Definitions::Enums::ActorType;
using Impacts::DamageImpactData;

MEMBERS(ActivatorBase);
MEMBERS(ActivatorHealth);
MEMBERS(ActivatorPlayerTouch);
MEMBERS(ActivatorTime);
MEMBERS(ActivatorCompound);
MEMBERS(ActivatorPlayerInZone);
MEMBERS(ActivatorPlayerInRotatedSector);

namespace {

/// Triggers don't tell an empty list from none.
bool IsWanted(const Core::List<ActorType>& types, const Player& player) {
    return types.empty() || std::ranges::find(types, player.ActorType()) != types.end();
}

// Compares the record with each kind's Record type and creates the kind that fits; a record that
// fits none fails. A new kind works only once it is in the list of MakeByRecord.
template <class... Kinds>
ActivatorBase& MakeOneOf(ActivatableObject& owner, const ActivatorConfigBase& config,
                         Core::FunctionRef<void(ActivatorBase&)> initialize) {
    Link<ActivatorBase> made;
    const auto tryMake = [&]<class T>(std::type_identity<T>) {
        const auto* record = dynamic_cast<const typename T::Record*>(&config);
        if (!record) return;
        made = Create<T>(owner, [&](T& activator) {
            activator.Config = record;
            initialize(activator);
        });
    };
    (tryMake(std::type_identity<Kinds>()), ...);
    if (!made) Core::FailOutOfRange("ClassType");
    return *made;
}

constexpr auto MakeByRecord =
    MakeOneOf<ActivatorHealth, ActivatorPlayerTouch, ActivatorTime, ActivatorCompound, ActivatorPlayerInZone,
              ActivatorPlayerInRotatedSector>;

} // namespace

void ActivatorBase::Enable() {
    // Set before the hook, so that whatever the hook sets off already finds the activator enabled.
    IsEnabled = true;
    OnEnable();
}

void ActivatorBase::Disable() {
    IsEnabled = false;
    OnDisable();
}

float ActivatorHealth::Radius() const {
    return IsCircle() ? Config->Radius : std::min(Config->Size.x, Config->Size.y);
}

// Reads Config and Owner, so both must be set before it runs. The body starts switched off, since
// bullets may hit it only while its state lasts.
void ActivatorHealth::OnStart() {
    using PhysicSystem::LogicalBodyTypes;
    auto& world = *Owner()->PhysicWorldAdapter();
    constexpr auto type = LogicalBodyTypes::EnemyForBulletsBody;
    _body = IsCircle()
                ? world.CreateCirclePhysicBody(this, Config->Radius, Owner()->Position(), type)
                : world.CreateRectanglePhysicBody(this, Config->Size, Position(), Config->Rotation, type);
    _body->SetIsEnabled(false);
}

void ActivatorHealth::OnEnable() {
    SetHealth(Config->InitialHealthAmount);
    _body->SetIsEnabled(true);
}

void ActivatorHealth::Impact(const Impacts::ImpactData& data) {
    const DamageImpactData* damage = std::get_if<DamageImpactData>(&data);
    // A push with damage counts by its damage part; impacts of other kinds leave the pointer null
    // and are dropped below.
    if (const auto* push = std::get_if<Impacts::PushAndDamageImpactData>(&data)) damage = push;
    if (!IsEnabled || !damage) return;
    const auto& types = Config->Types;
    // A nil list lets every source through, but a list that is there and empty lets none, unlike
    // in IsWanted.
    if (!types.IsNil() && std::ranges::find(types, damage->SourceType) == types.end()) return;
    // Stops at 0: 30 health hit for 50 becomes 0, which is below 1 and fires in the name of the
    // damage's source.
    SetHealth(std::max(Health() - damage->Damage, 0));
    if (Health() < 1) Fire(damage->SourceNetId);
}

void ActivatorPlayerTouch::OnEnable() {
    if (!_trigger)
        _trigger.emplace(*Owner()->PhysicWorldAdapter(), Position(), Config->Radius, [this](Player& player) {
            if (IsEnabled && IsWanted(Config->Types, player)) Fire(player.PlayerNetId());
        });
    _trigger->Start();
}

void ActivatorTime::Rules(ListenerContext& context) {
    context.For(*this)
        .On([](const ActivatorTime& activator) { return activator.Timer()->IsFinished(); })
        .BindToValue([this](bool isFinished) {
            if (isFinished && IsEnabled) Fire();
        });
}

void ActivatorCompound::OnEnable() {
    // The children fire the owner themselves, not through the compound. When the first of them
    // ends the state, OnDisable silences the others too.
    for (const auto activator : Activators()) activator->Enable();
}

void ActivatorCompound::OnDisable() {
    for (const auto activator : Activators()) activator->Disable();
}

void ActivatorPlayerInZone::OnEnable() {
    if (!_trigger)
        _trigger.emplace(*Owner()->PhysicWorldAdapter(), Position(), Config->Radius,
                         [this](Player& player) { Watch(player); });
    _trigger->Start();
}

void ActivatorPlayerInZone::OnDisable() {
    _playersToWatch.clear();
    Timer()->Stop(); // who still stands there when the state comes again waits anew
    _trigger->Stop();
}

void ActivatorPlayerInZone::Watch(Player& player) {
    if (!IsEnabled || !IsWanted(Config->Types, player)) return;
    if (Config->IsIgnoreEmbeddedBot && player.Profile()->IsEmbeddedBot) return;
    if (std::ranges::find(_playersToWatch, Link<Player>(player)) == _playersToWatch.end())
        _playersToWatch.push_back(player);
}

bool ActivatorPlayerInZone::IsInZone(const Player& player) const {
    const float distance = (player.ServerPosition() - Position()).Magnitude();
    return std::max(distance - PlayerCommon::Radius, 0.0f) < Config->Radius;
}

void ActivatorPlayerInZone::Step() {
    if (!IsEnabled) return;
    std::erase_if(_playersToWatch,
                  [&](Link<Player> player) { return !player->Node.IsValid() || !IsInZone(*player); });
    // One timer serves all: if the first player leaves while a second stays, it runs on, and the
    // second gets the credit even if he came late.
    if (_playersToWatch.empty())
        Timer()->Stop();
    else if (!Timer()->IsStarted())
        Timer()->Start(Config->ActivateDelayMs);
}

void ActivatorPlayerInZone::Rules(ListenerContext& context) {
    context.For(*this)
        .On([](const ActivatorPlayerInZone& activator) { return activator.Timer()->IsFinished(); })
        .BindToValue([this](bool isFinished) {
            if (isFinished && !_playersToWatch.empty()) Fire(_playersToWatch.front()->PlayerNetId());
        });
}

void ActivatorPlayerInRotatedSector::Step() {
    if (!IsEnabled) return;
    // The first step only notes the time. Nothing clears it when the state ends, so in a later
    // round the sector stands where it would be had it turned without a break.
    if (StartTime() == Core::TimeSpan::Zero) {
        SetStartTime(TimersService()->GameTime());
        return;
    }
    const Base::Circle sector{Position(), Config->SectorRadius};
    const float start = Config->StartAngleAfter(TimersService()->GameTime() - StartTime());
    Node.RavuVeva->Domain.ForEachAlive<Player>([&](const Player& player) {
        const Base::Circle body{player.Position(), PlayerCommon::Radius};
        // Checked again for each player, because a Fire for one may have ended the state in the
        // middle of the loop.
        if (IsEnabled && body.IntersectsSector(sector, start, Config->SectorSize)) Fire(player.PlayerNetId());
    });
}

ActivatorBase& MakeActivator(ActivatableObject& owner, const ActivatorConfigBase& config, int stateIndex) {
    const auto describe = [&](ActivatorBase& activator) {
        activator.SetOwner(owner);
        activator.SetIndex(stateIndex);
    };
    auto& made = MakeByRecord(owner, config, describe);
    auto* compound = dynamic_cast<ActivatorCompound*>(&made);
    if (!compound) return made;
    Core::List<Link<ActivatorBase>> children = Core::New;
    for (const auto& child : compound->Config->Configs) {
        // Only this function fills a compound, and only one level deep: a nested one would be left
        // without children.
        if (child->ClassType() == ActivatorType::Compound)
            Core::Fail(Core::ErrorKind::InvalidOperation,
                       "Compound activator should not contain another compound activator");
        children.push_back(MakeByRecord(owner, *child, [&](ActivatorBase& activator) {
            describe(activator);
            activator.SetParent(*compound);
            // The child isn't in the list yet, so the list's size is the child's number: 0, then
            // 1.
            activator.SetChildIndex(static_cast<int>(children.size()));
        }));
    }
    compound->SetActivators(children);
    return made;
}

} // namespace Game::Server::Fight::Actors::Activatables
