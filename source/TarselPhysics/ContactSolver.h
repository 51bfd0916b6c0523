#pragma once

#include "Core/Base/Reference.h"
#include "Core/Logging/ILogger.h"
#include "TarselPhysics/TarsBody.h"

#include <vector>

namespace Tarsel {

/// One point at which two bodies push each other. The normal points from A to B.
struct Contact {
    TarsBody* A;
    TarsBody* B;
    Vector2 position;
    Vector2 normal;

    // From each body to the point, and how easily the point gives way along the normal and across it.
    Vector2 toA, toB;
    float nMass = 0;
    float tMass = 0;
    float cachedNormalImpulse = 0;
    float cachedTangentImpulse = 0;

    void PreStep();
    /// Lets the bodies part with a speed of `elasticity` along the normal.
    void Solve(float elasticity);
    void SolveCached() { Apply(cachedNormalImpulse, cachedTangentImpulse); }

private:
    void Apply(float normalImpulse, float tangentImpulse);
};

/// Collects the contacts of one pass and changes the velocities of their bodies. It does not move them apart.
class ContactSolver {
public:
    explicit ContactSolver(Core::Ref<Core::ILogger> log) : _log(std::move(log)) {}

    /// The contacts added next are between these two.
    void BeginPair(TarsBody& a, TarsBody& b);
    /// False when the pair has too many.
    bool AddContact(Vector2 position, Vector2 normal);
    int CountOfPair() const { return static_cast<int>(_contacts.size()) - _pairStart; }

    void Solve(int iterationCount);
    void Clear() { _contacts.clear(); }

private:
    void SolveAll(int rounds, float elasticity);

    Core::Ref<Core::ILogger> _log;
    std::vector<Contact> _contacts;
    int _pairStart = 0;
    TarsBody* _a = nullptr;
    TarsBody* _b = nullptr;
};

} // namespace Tarsel
