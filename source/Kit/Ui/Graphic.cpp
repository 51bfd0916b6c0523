/*
 * Turns what a graphic builds into draw items, and finds the graphics at a point of the screen.
 * Draw rebuilds mesh and material just when they are out of date: Build fills the parts, then the
 * object's modifiers change them. Draw also numbers the graphic, and the touch search relies on
 * that: it passes over what has no number and takes a higher one as further in front. Graphics
 * enter one shared list on appearing and leave it on vanishing.
 */
#include "Kit/Ui/Graphic.h"

#include "Kit/Base/Say.h"
#include "Kit/Ui/Canvas.h"
#include "Kit/Ui/Control.h"
#include "Kit/Ui/Mask.h"
#include "Kit/Ui/PointerEvents.h"
#include "Kit/Ui/ScreenPoint.h"

namespace Kit {

MEMBERS(Graphic);

namespace {

template <class Modifier, class Call> void EachModifier(const SceneObject& object, Call call) {
    object.EachHere([&](Component& component) {
        if (auto* modifier = component.IsActive() ? dynamic_cast<Modifier*>(&component) : nullptr)
            call(*modifier);
        return true;
    });
}

/// Materials say by numbers how they meet masks, as in a stencil: which comparison lets them be seen, and
/// whether they cut holes themselves.
Masking MaskingOf(const Core::Ref<const Material>& material) {
    static const PropertyId compare("_StencilComp"), operation("_StencilOp"), colors("_ColorMask");
    constexpr float Equal = 3, NotEqual = 6, Replace = 2;
    if (!material) return {};
    const auto number = [&](PropertyId id, float otherwise) {
        const Vector4* value = material->Properties.Find(id);
        return value ? value->X : otherwise;
    };
    // A missing property counts as 0, the colour mask as 1, so a material without them is neither
    // inverted nor a hole nor kept out of holes.
    return {.IsInverted = number(compare, 0) == NotEqual,
            .IsHole = number(operation, 0) == Replace && number(colors, 1) == 0,
            .KeepsOutOfHoles = number(compare, 0) == Equal};
}

} // namespace

const UiContext& Graphic::Context() const {
    // The pointer is kept only while no scope has changed; OnMoved sets the version to 0 to force
    // a new search.
    if (_contextVersion != UiScope::Version()) {
        _context = &UiScope::ContextAt(*Object());
        _contextVersion = UiScope::Version();
    }
    return *_context;
}

void Graphic::Draw(std::vector<DrawItem>& items) {
    // Numbered before the returns below, so a graphic that is wholly transparent can still be
    // touched.
    _drawn = ++_drawnCount;
    const UiContext& context = Context();
    const Kit::Color tint = _tint.WithAlpha(_tint.A * context.Alpha);
    // What is not seen is not built; its dirty marks stay until it is.
    if (tint.A <= 0 || (context.Clip && !context.Clip->Overlaps(WorldBounds()))) return;
    if (_isMeshDirty || _builtFor != Bounds()) RebuildMesh();
    // Another Material is noticed by comparing, but a change in a modifier needs
    // MarkMaterialDirty.
    if (_isMaterialDirty || _baseMaterial != Material) RebuildMaterial();
    if (!IsActive()) return; // a modifier has ended it

    Masking masking = _masking;
    auto mask = context.Mask;
    // A mask does not cut its own shape; that is cut by the next mask outside.
    if (mask && mask->Shape().Get() == this) mask = mask->Outer();
    if (mask) masking.By = mask->Shape().Get();
    for (const auto& part : _parts) {
        if (part.Mesh.Triangles.empty()) continue;
        DrawItem& item = items.emplace_back(Item(part.Mesh));
        item.Picture = part.Picture;
        item.Material = part.Material ? part.Material : _material;
        item.Color = tint;
        item.Clip = context.Clip;
        item.Masking = masking;
    }
}

void Graphic::RebuildMesh() {
    for (auto& part : _parts) part.Mesh.Clear();
    _builtFor = Bounds();
    // Cleared before Build, so that a mark set during the building holds for the next draw.
    _isMeshDirty = false;
    Build();
    EachModifier<IMeshModifier>(*Object(), [&](IMeshModifier& modifier) {
        for (auto& part : _parts)
            if (!part.Mesh.Triangles.empty()) modifier.ModifyMesh(part.Mesh);
    });
}

void Graphic::RebuildMaterial() {
    _baseMaterial = _material = Material;
    _isMaterialDirty = false;
    // Each modifier gets the result of the one before it, the first gets Material itself.
    EachModifier<IMaterialModifier>(
        *Object(), [&](IMaterialModifier& modifier) { _material = modifier.ModifyMaterial(_material); });
    _masking = MaskingOf(_material);
}

Mesh& Graphic::MeshOf(const Core::Ref<const Picture>& picture) {
    for (auto& part : _parts) {
        // An empty part is taken over for this picture, with its memory. A mesh that was handed
        // out has to be filled before the next call, or that call may give it away again.
        if (part.Mesh.Triangles.empty()) part = {picture, {}, std::move(part.Mesh)};
        if (part.Picture == picture && !part.Material) return part.Mesh;
    }
    return _parts.emplace_back(Part{picture, {}, {}}).Mesh;
}

Mesh& Graphic::AddMesh(const Core::Ref<const Picture>& picture,
                       const Core::Ref<const Kit::Material>& material) {
    const auto isFilled = [](const Part& part) { return !part.Mesh.Triangles.empty(); };
    // The place just behind the last filled part: with filled, empty, filled, empty it is the
    // fourth. The gap in between is not used, as the new mesh would then lie behind the third.
    auto place = std::find_if(_parts.rbegin(), _parts.rend(), isFilled).base();
    if (place == _parts.end()) place = _parts.emplace(place);
    place->Picture = picture;
    place->Material = material;
    return place->Mesh;
}

void Graphic::OnAppear() {
    Renderer::OnAppear();
    _index = _all.size();
    _all.push_back(this);
    // It cannot be hit before it has been drawn since appearing.
    _drawn = 0;
}

void Graphic::OnVanish() {
    Renderer::OnVanish();
    // The last one moves into the gap and learns its new index, so nothing has to be searched or
    // shifted. This also works when it is the last one itself.
    _all[_index] = _all.back();
    _all[_index]->_index = _index;
    _all.pop_back();
}

// ---- Touches

/// A finger is wider than many a button: 7 mm of a phone that shows 1540 units on 150 mm. Small controls take
/// it beside them, too.
constexpr float Finger = 72;

// Grows about the centre: 40 x 100 becomes 72 x 100, which is 16 more on the left and on the
// right.
static Rect GrownToFinger(const Rect& bounds) {
    const Vector2 size = Greatest(bounds.Size, {Finger, Finger});
    return {bounds.Center() - size * 0.5f, size};
}

// The context must have a canvas; EachHit has checked that for the graphics it visits.
static bool IsInside(const Graphic& graphic, Vector2 screenPoint) {
    const auto point = ScreenToWorld(screenPoint, graphic.Context().Canvas->Camera);
    return graphic.Bounds().Contains(graphic.Transform()->ToLocal(point).Flat());
}

/// Whether a touch on it is meant for another control than that one, and what lies around that.
static bool IsOfOtherControl(const Graphic& graphic, const Graphic& control) {
    // Without a control above it the graphic belongs to none, so a mere background gives way to a
    // small control in front of it.
    const auto own = graphic.Object()->GetAbove<Control>();
    return own && own->Object() != control.Object() && !control.Object()->IsBelow(*own->Object());
}

template <class Visit> void Graphic::EachHit(Vector2 screenPoint, Visit visit) {
    Core::Ptr<const Canvas> canvas;
    Vector3 point;
    for (size_t i = 0; i < _all.size(); ++i) { // filters may change it
        Graphic& graphic = *_all[i];
        if (!graphic.TakesHits || !graphic._drawn) continue;
        const auto& context = graphic.Context();
        if (!context.Canvas || !context.TakesTouches) continue;
        // The point is converted again only when the canvas changes from one graphic to the next.
        if (canvas != context.Canvas) {
            canvas = context.Canvas;
            point = ScreenToWorld(screenPoint, canvas->Camera);
        }
        if (graphic.IsHit(point, screenPoint)) visit(graphic);
    }
}

std::vector<Handle<Graphic>> Graphic::Hits(Vector2 screenPoint) {
    std::vector<Graphic*> hits;
    EachHit(screenPoint, [&](Graphic& graphic) {
        if (IsInside(graphic, screenPoint)) hits.push_back(&graphic);
    });
    // The shared list is not in drawing order, since OnVanish moves its last entry.
    std::ranges::sort(hits, std::greater(), &Graphic::_drawn);
    std::vector<Handle<Graphic>> handles;
    for (Graphic* graphic : hits) handles.emplace_back(*graphic);
    return handles;
}

Handle<Graphic> Graphic::TopHit(Vector2 screenPoint) {
    Graphic *top = nullptr, *beside = nullptr;
    // A control beside the touch counts only if its centre is less than this away; the nearest one
    // is kept.
    float distance = Finger;
    EachHit(screenPoint, [&](Graphic& graphic) {
        if (IsInside(graphic, screenPoint)) {
            if (!top || graphic._drawn > top->_drawn) top = &graphic;
            return;
        }
        const auto point = ScreenToWorld(screenPoint, graphic.Context().Canvas->Camera).Flat();
        if (const float away = Distance(point, graphic.WorldBounds().Center()); away < distance) {
            beside = &graphic;
            distance = away;
        }
    });
    // The control beside wins if nothing was hit directly, or if it is in front of what was hit
    // and that is not part of an unrelated control.
    if (beside && (!top || (beside->_drawn > top->_drawn && !IsOfOtherControl(*top, *beside)))) top = beside;
    return top ? Handle(*top) : nullptr;
}

bool Graphic::IsHit(Vector3 point, Vector2 screenPoint) const {
    const auto& context = Context();
    if (context.Clip && !context.Clip->Contains(point.Flat())) return false;
    // A quick test in the world first. The rectangle around a turned graphic is larger than the
    // graphic, so the point is tested again in its own coordinates below.
    if (!GrownToFinger(WorldBounds()).Contains(point.Flat())) return false;
    const auto object = Object();
    const auto place = Transform()->ToLocal(point).Flat();
    // The margin for a finger is granted just to objects that have a control themselves.
    if (!Bounds().Contains(place) && !(GrownToFinger(Bounds()).Contains(place) && object->Get<Control>()))
        return false;
    // Every active filter from here upwards is asked, and one refusal is enough.
    return !object->IsMarked() && object->EachAbove(Inactive::Skip, [&](Component& component) {
        const auto* filter = component.IsActive() ? dynamic_cast<IPointFilter*>(&component) : nullptr;
        bool isAccepted = true; // also by one that fails
        if (filter)
            Guarded(component,
                    [&] { isAccepted = filter->AcceptsPoint(screenPoint, context.Canvas->Camera); });
        return isAccepted;
    });
}

} // namespace Kit
