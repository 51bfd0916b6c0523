/*
 * Gathers contact points pair by pair and turns them into impulses on the bodies' velocities.
 * BeginPair must come before AddContact, which takes its bodies from there; Solve then prepares
 * all contacts and goes over them repeatedly, so each sees the velocities left by the one before.
 * Contacts stay until Clear.
 */
#include "TarselPhysics/ContactSolver.h"

#include "Core/Base/Error.h"
#include "TarselPhysics/TarsConfig.h"

#include <cmath>

namespace Tarsel {

void Contact::PreStep() {
    toA = position - A->Position();
    toB = position - B->Position();
    const auto massAlong = [this](Vector2 direction) {
        // The inverse of how much the relative speed at the point changes per unit of impulse. A
        // body with zero inverse mass and inertia adds nothing to the sum.
        return 1 / (A->InvMass() + B->InvMass() + A->InvInertia() * Square(Cross(toA, direction)) +
                    B->InvInertia() * Square(Cross(toB, direction)));
    };
    nMass = massAlong(normal);
    tMass = massAlong(Left(normal));
}

void Contact::Solve(float elasticity) {
    const auto velocity = A->LinearVelocity() - B->LinearVelocity();
    const float wanted = nMass * (elasticity + Vector2::Dot(velocity, normal));
    // Limits the running total rather than this round's share, so corrections may be taken back
    // but the total never pulls. With 3 cached and -5 wanted, -3 is applied and 0 remains.
    const float along = std::max(wanted, -cachedNormalImpulse);
    cachedNormalImpulse += along;

    const float friction = cachedTangentImpulse + tMass * Vector2::Dot(velocity, Left(normal));
    // Friction may not exceed the normal total, which is why that is updated first: with a total
    // of 2, a wanted 3 becomes 2.
    const float limited = Mathf::Clamp(friction, -cachedNormalImpulse, cachedNormalImpulse);
    const float across = limited - cachedTangentImpulse;
    cachedTangentImpulse = limited;
    Apply(along, across);
}

void Contact::Apply(float normalImpulse, float tangentImpulse) {
    // Turns the two amounts into world space, the tangent being (-normal.y, normal.x).
    const Vector2 impulse(normal.x * normalImpulse - normal.y * tangentImpulse,
                          normal.y * normalImpulse + normal.x * tangentImpulse);
    A->ApplyImpulse(-impulse);
    B->ApplyImpulse(impulse);
}

void ContactSolver::BeginPair(TarsBody& a, TarsBody& b) {
    // Contacts of all pairs share one vector; this mark lets CountOfPair apply the limit to the
    // current pair only.
    _pairStart = static_cast<int>(_contacts.size());
    _a = &a;
    _b = &b;
}

bool ContactSolver::AddContact(Vector2 position, Vector2 normal) {
    if (CountOfPair() >= TarsConfig::MaxContacts) {
        _log->Warn("this.used >= TarsConfig.MAX_CONTACTS: {0}", CountOfPair());
        return false;
    }
    if (std::isnan(normal.x) || std::isnan(normal.y))
        Core::Fail(Core::ErrorKind::Argument, "Contact.Assign().normal - value is NaN");
    if (std::isnan(position.x) || std::isnan(position.y))
        Core::Fail(Core::ErrorKind::Argument, "Contact.Assign().position - value is NaN");
    _contacts.push_back({.A = _a, .B = _b, .position = position, .normal = normal});
    return true;
}

/// Overlapping bodies first learn to part; the impulses of that are applied once more, and the last rounds
/// only keep the bodies from coming closer. The other side does the same, so the schedule stays as it is.
void ContactSolver::Solve(int iterationCount) {
    // Once is enough, because solving changes velocities but not positions.
    for (auto& contact : _contacts) contact.PreStep();
    // Integer division: 10 iterations give 3 rounds here and 6 at the end.
    SolveAll(iterationCount / 3, 1);
    for (auto& contact : _contacts) contact.SolveCached();
    SolveAll(2 * iterationCount / 3, 0);
}

void ContactSolver::SolveAll(int rounds, float elasticity) {
    for (int i = 0; i < rounds; ++i)
        for (auto& contact : _contacts) contact.Solve(elasticity);
}

} // namespace Tarsel
