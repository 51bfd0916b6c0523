/*
 * Decides whether two shapes overlap and, for a pair that does, where they touch and which way
 * they push. Both entry points dispatch on the two shape types at once; mixed pairs are turned
 * round so that the circle comes first. The contact search relies on the overlap test having
 * succeeded, because it reads optional results without checking them. Each pair is opened with
 * BeginPair before its contacts are added, in the order that makes the normal point from A to B.
 */
#include "TarselPhysics/Collision.h"

#include <limits>

namespace Tarsel {

namespace {

bool CirclesOverlap(Vector2 a, float radiusA, Vector2 b, float radiusB) {
    // Comparing squares avoids the root; a distance equal to the sum of the radii is not an
    // overlap.
    return (a - b).SqrMagnitude() < Square(radiusA + radiusB);
}

std::optional<NearestFeature> FindNearestFeature(const TarsCircle& circle, const TarsPolygon& polygon) {
    return FindNearestFeature(polygon.worldVertices, polygon.worldAxes, circle.worldSpaceOrigin,
                              circle.radius);
}

/// The edge of one polygon that the other is deepest behind, its width being the (negative) distance. None
/// when an edge separates them.
std::optional<Axis> FindMinSepAxis(const TarsPolygon& polygon, const TarsPolygon& other) {
    Axis deepest{Vector2::zero, -std::numeric_limits<float>::infinity()};
    for (const auto& [normal, width] : polygon.worldAxes) {
        // The vertex of the other polygon that lies least far along the normal decides how far
        // that polygon reaches behind this edge.
        float nearest = std::numeric_limits<float>::infinity();
        for (const auto vertex : other.worldVertices)
            nearest = std::min(nearest, Vector2::Dot(normal, vertex));
        const float separation = nearest - width;
        if (separation > 0) return std::nullopt;
        // The greatest separation wins, which is the shallowest overlap: of -0.5 and -0.2 it keeps
        // -0.2.
        if (separation > deepest.width) deepest = {normal, separation};
    }
    return deepest;
}

bool OverlapForms(const TarsCircle& a, const TarsCircle& b) {
    return CirclesOverlap(a.worldSpaceOrigin, a.radius, b.worldSpaceOrigin, b.radius);
}

bool OverlapForms(const TarsCircle& circle, const TarsPolygon& polygon) {
    const auto nearest = FindNearestFeature(circle, polygon);
    // With a corner nearest, the circle must actually reach it, so the corner is tested as a
    // circle of radius 0.
    return nearest &&
           (!nearest->corner || CirclesOverlap(circle.worldSpaceOrigin, circle.radius, *nearest->corner, 0));
}

bool OverlapForms(const TarsPolygon& polygon, const TarsCircle& circle) {
    return OverlapForms(circle, polygon);
}

bool OverlapForms(const TarsPolygon& a, const TarsPolygon& b) {
    // Both directions are needed, since the separating edge may belong to either polygon.
    return FindMinSepAxis(a, b) && FindMinSepAxis(b, a);
}

/// In the middle of the overlap.
void AddCircleContact(const TarsCircle& circle, Vector2 other, float otherRadius, ContactSolver& contacts) {
    const auto way = other - circle.worldSpaceOrigin;
    const float distance = way.Magnitude();
    // Share of the way from the circle's centre to the other. Radii 2 and 1 at distance 2.5 give
    // 0.5 + 0.5 / 2.5 = 0.7, a point 1.75 away, midway between the other's rim at 1.5 and this
    // one's at 2.
    const float share = 0.5f + (circle.radius - 0.5f * (circle.radius + otherRadius)) / distance;
    contacts.AddContact(circle.worldSpaceOrigin + way * share, way / distance);
}

/// Adds the corners of one polygon that lie inside the other; false when there is no room for more.
template <class IsInside>
bool AddCorners(const TarsPolygon& polygon, Vector2 normal, ContactSolver& contacts, IsInside isInside) {
    for (const auto vertex : polygon.worldVertices)
        if (isInside(vertex) && !contacts.AddContact(vertex, normal)) return false;
    return true;
}

void AddPolygonContacts(const TarsPolygon& a, const TarsPolygon& b, Vector2 normal, ContactSolver& contacts) {
    // The corners of b are tried only while the pair still has room after those of a.
    if (AddCorners(a, normal, contacts, [&](Vector2 vertex) { return b.ContainsPoint(vertex); }))
        AddCorners(b, normal, contacts, [&](Vector2 vertex) { return a.ContainsPoint(vertex); });
    // The partial test is a fallback for polygons that overlap without a corner of one being found
    // inside the other. Running it after a successful first pass would add further contacts to the
    // pair.
    if (contacts.CountOfPair() > 0) return;
    if (AddCorners(a, normal, contacts,
                   [&](Vector2 vertex) { return b.ContainsPointPartial(vertex, normal); }))
        AddCorners(b, normal, contacts,
                   [&](Vector2 vertex) { return a.ContainsPointPartial(vertex, -normal); });
}

// Visitor that picks the contact routine by the types of both shapes. Call it only for shapes that
// overlap: FindNearestFeature and FindMinSepAxis give nothing for separated ones, and their
// results are dereferenced here unchecked.
struct ContactFinder {
    TarsBody& BodyA;
    TarsBody& BodyB;
    ContactSolver& Contacts;

    void operator()(const TarsCircle& a, const TarsCircle& b) const {
        Contacts.BeginPair(BodyA, BodyB);
        AddCircleContact(a, b.worldSpaceOrigin, b.radius, Contacts);
    }

    void operator()(const TarsCircle& circle, const TarsPolygon& polygon) const {
        Contacts.BeginPair(BodyA, BodyB);
        const auto nearest = FindNearestFeature(circle, polygon);
        // Against a corner, the normal runs from the circle's centre to that corner. Against an
        // edge, the contact is the circle's deepest point behind it, and the edge normal is
        // negated because the circle is A and the normal must point to B.
        if (nearest->corner)
            AddCircleContact(circle, *nearest->corner, 0, Contacts);
        else
            Contacts.AddContact(circle.worldSpaceOrigin - circle.radius * nearest->normal, -nearest->normal);
    }

    void operator()(const TarsPolygon& polygon, const TarsCircle& circle) const {
        // Swaps the bodies along with the shapes, so the normal still points from A to B.
        ContactFinder{BodyB, BodyA, Contacts}(circle, polygon);
    }

    void operator()(const TarsPolygon& a, const TarsPolygon& b) const {
        const auto fromA = *FindMinSepAxis(a, b), fromB = *FindMinSepAxis(b, a);
        // The polygon whose edge shows the shallower overlap becomes A, as its normal then points
        // towards the other. With -0.5 from a and -0.1 from b, b leads; on a tie a does.
        if (fromA.width < fromB.width) {
            Contacts.BeginPair(BodyB, BodyA);
            AddPolygonContacts(b, a, fromB.normal, Contacts);
        } else {
            Contacts.BeginPair(BodyA, BodyB);
            AddPolygonContacts(a, b, fromA.normal, Contacts);
        }
    }
};

} // namespace

bool Overlap(const TarsShape& a, const TarsShape& b) {
    return std::visit([](const auto& formA, const auto& formB) { return OverlapForms(formA, formB); }, a, b);
}

void FindContacts(TarsBody& bodyA, const TarsShape& a, TarsBody& bodyB, const TarsShape& b,
                  ContactSolver& contacts) {
    std::visit(ContactFinder{bodyA, bodyB, contacts}, a, b);
}

} // namespace Tarsel
