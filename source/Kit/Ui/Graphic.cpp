#include "Kit/Ui/Graphic.h"

#include "Kit/Ui/Canvas.h"
#include "Kit/Ui/Mask.h"
#include "Kit/Ui/PointerEvents.h"

namespace Kit {

MEMBERS(Graphic);

const UiContext& Graphic::Context() const {
    if (_contextVersion != UiScope::Version()) {
        Transform()->World(); // only who knows its place hears that it moves on
        _context = &UiScope::ContextAt(*Object());
        _contextVersion = UiScope::Version();
    }
    return *_context;
}

void Graphic::Draw(std::vector<DrawItem>& items) {
    _drawn = ++_drawnCount;
    const UiContext& context = Context();
    const Kit::Color tint = _tint.WithAlpha(_tint.A * context.Alpha);
    if (tint.A <= 0 || (context.Clip && !context.Clip->Overlaps(WorldBounds()))) return;
    if (_isDirty || _builtFor != Bounds()) Rebuild();

    auto mask = context.Mask;
    if (mask && mask->Shape().Get() == this) mask = mask->Outer();
    for (const auto& part : _parts) {
        if (part.Mesh.Triangles.empty()) continue;
        DrawItem& item = items.emplace_back(Item(part.Mesh));
        item.Picture = part.Picture;
        item.Color = tint;
        item.Clip = context.Clip;
        if (mask) item.Masking.By = mask->Shape().Get();
    }
}

void Graphic::Rebuild() {
    for (auto& part : _parts) part.Mesh.Clear();
    _builtFor = Bounds();
    _isDirty = false;
    Build();
}

Mesh& Graphic::MeshOf(const Core::Ref<const Picture>& picture) {
    for (auto& part : _parts) {
        if (part.Mesh.Triangles.empty()) part.Picture = picture;
        if (part.Picture == picture) return part.Mesh;
    }
    return _parts.emplace_back(Part{picture, {}}).Mesh;
}

void Graphic::OnEnable() {
    Renderer::OnEnable();
    _index = _all.size();
    _all.push_back(this);
    _drawn = 0;
}

void Graphic::OnDisable() {
    Renderer::OnDisable();
    _all[_index] = _all.back();
    _all[_index]->_index = _index;
    _all.pop_back();
}

// ---- Touches

std::vector<Handle<Graphic>> Graphic::Hits(Vector2 screenPoint) {
    std::vector<Graphic*> hits;
    Core::Ptr<const Canvas> canvas;
    Vector3 point;
    for (Graphic* graphic : _all) {
        if (!graphic->TakesHits || !graphic->_drawn) continue;
        const auto& context = graphic->Context();
        if (!context.Canvas || !context.TakesTouches) continue;
        if (canvas != context.Canvas) {
            canvas = context.Canvas;
            point = canvas->ToWorld(screenPoint);
        }
        if (graphic->IsHit(point, screenPoint)) hits.push_back(graphic);
    }
    std::ranges::sort(hits, std::greater(), &Graphic::_drawn);
    std::vector<Handle<Graphic>> handles;
    for (Graphic* graphic : hits) handles.emplace_back(*graphic);
    return handles;
}

bool Graphic::IsHit(Vector3 point, Vector2 screenPoint) const {
    const auto& context = Context();
    if (context.Clip && !context.Clip->Contains(point.Flat())) return false;
    if (!WorldBounds().Contains(point.Flat()) || !Bounds().Contains(Transform()->ToLocal(point).Flat()))
        return false;
    const auto object = Object();
    return !object->IsMarked() && object->EachAbove(Inactive::Skip, [&](Component& component) {
        const auto* filter = component.IsActive() ? dynamic_cast<IPointFilter*>(&component) : nullptr;
        return !filter || filter->AcceptsPoint(screenPoint, context.Canvas->Camera);
    });
}

} // namespace Kit
