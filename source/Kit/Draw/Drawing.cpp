/*
 * Turns the registered renderers and groups into ordered lists, these into views full of items,
 * and hands the views to the painter. Arrange and Draw both sort, clear, add and fill in this
 * order, as filling reads the lists that Sort leaves. The views stay after painting, so ItemsOf
 * and OnScreen answer from the last arrangement, which may be that of a single camera's Draw.
 */
#include "Kit/Draw/Drawing.h"

#include "Kit/Base/Say.h"
#include "Kit/Scene/SceneObject.h"
#include "Kit/Scene/Stage.h"

namespace Kit {

void Drawing::SetScreen(Core::Ref<Screen> screen) {
    // The painter was made with the old screen, so it goes before that one is let go.
    ClearViews();
    _painter.reset();
    _screen = std::move(screen);
    if (_screen) _painter.emplace(*_screen);
}

Vector2 Drawing::ScreenSize() {
    // Without a screen cameras still need a size to work with.
    return _screen ? _screen->Size() : Vector2{1280, 720};
}

void Drawing::DrawFrame() {
    // Only a screen that exists and isn't seen skips the frame. With none at all the views are
    // still arranged, just not painted.
    if (_screen && !_screen->IsSeen()) return;
    Arrange();
    Paint();
    if (_painter) _painter->Show();
}

void Drawing::Arrange() {
    Sort();
    ClearViews();
    // Pictures that cameras draw may be seen on the screen.
    for (const Camera* camera : Camera::All())
        if (camera->Kind == CameraKind::Base && camera->Target) AddViews(*camera);
    for (const Camera* camera : Camera::All())
        if (camera->Kind == CameraKind::Base && !camera->Target) AddViews(*camera);
    // Added last, so it is painted after all that the cameras see.
    if (!_onScreen.empty()) AddView();
    FillViews();
}

void Drawing::Draw(const Camera& camera) {
    // Sorting and clearing here would change the lists and views that FillViews is walking
    // through.
    if (_isFilling)
        Core::Fail(Core::ErrorKind::InvalidOperation, "{0} can't draw while others do", camera.Describe());
    // Sort comes after the fitting and the telling, so that it orders things by the places they
    // have then.
    for (SortingGroup* group : _groups) group->FitTo(camera);
    Stage::TellChanges();
    Sort();
    ClearViews();
    AddViews(camera);
    FillViews();
    Paint();
}

Core::Ref<Picture> Drawing::Read(const Core::Ref<const Picture>& target, bool isOpaque) {
    if (!_painter) Core::Fail(Core::ErrorKind::InvalidOperation, "There is no screen to read from");
    const auto& from = target ? target : _painter->Frame();
    _screen->SetTarget(from);
    auto pixels = _screen->Read();
    for (Color32& pixel : pixels) {
        // Drawing over nothing leaves colours that are multiplied by their alpha.
        const auto part = [&](uint8_t value) {
            // Divides the alpha out again, rounding down: 64 at alpha 128 gives 127. The cap holds
            // values that exceed their alpha.
            return static_cast<uint8_t>(std::min(255, value * 255 / pixel.A));
        };
        // Opaque reading keeps the colours as they are. Otherwise pixels of alpha 0 stay
        // untouched, since there is nothing to divide by.
        if (isOpaque)
            pixel.A = 255;
        else if (pixel.A != 0)
            pixel = {part(pixel.R), part(pixel.G), part(pixel.B), pixel.A};
    }
    return Core::Make<Picture>(from->Width(), from->Height(), std::move(pixels));
}

std::vector<DrawItem> Drawing::ItemsOf(const SceneObject& object) {
    std::vector<DrawItem> items;
    for (const DrawView& view : Views())
        for (const DrawItem& item : view.Items)
            if (item.Renderer->Object().Get() == &object) items.push_back(item);
    return items;
}

Rect Drawing::OnScreen(const DrawItem& item) {
    // The first view that shows the same renderer with the same mesh decides; an item that no view
    // holds gets an empty rectangle.
    for (const DrawView& view : Views())
        for (const DrawItem& shown : view.Items)
            if (shown.Renderer == item.Renderer && shown.Mesh == item.Mesh)
                return (view.ToPixels * item.Place).Around(item.Mesh->Bounds());
    return {};
}

// ---- What there is to draw

void Drawing::Add(Renderer& renderer) {
    _renderers.push_back(&renderer);
    // Each object's renderers form a chain from oldest to youngest, which Gather follows. Place
    // points to the link itself, so the head needs no case of its own.
    Renderer** place = &_nodes[renderer.Object()->Life()].First;
    while (*place && (*place)->Age() < renderer.Age()) place = &(*place)->_next;
    renderer._next = std::exchange(*place, &renderer);
}

void Drawing::Remove(Renderer& renderer) {
    std::erase(_renderers, &renderer);
    // The renderer must be in its object's chain, as the walk ends only at it.
    Renderer** place = &_nodes[renderer.Object()->Life()].First;
    while (*place != &renderer) place = &(*place)->_next;
    *place = std::exchange(renderer._next, nullptr);
}

void Drawing::Add(SortingGroup& group) {
    _groups.push_back(&group);
    _nodes[group.Object()->Life()].Group = &group;
}

void Drawing::Remove(SortingGroup& group) {
    std::erase(_groups, &group);
    Node& node = _nodes[group.Object()->Life()];
    // Another group may have taken the node since; that one stays.
    if (node.Group == &group) node.Group = nullptr;
}

// ---- Their order

void Drawing::Sort() {
    _entries.clear();
    const auto height = [](const Sorted& sorted) {
        const float y = sorted.Transform()->Position().Y;
        return std::isnan(y) ? 0 : y; // which would spoil the order of all others
    };
    // Only what stands under no group is noted here; the rest comes in through Unfold.
    for (Renderer* renderer : _renderers)
        if (!IsGrouped(*renderer->Object()))
            Note(*renderer, height(*renderer), renderer->Age(), renderer, nullptr);
    for (SortingGroup* group : _groups) {
        // Asks the parent, since the group's own object always counts as grouped. Nested groups
        // are thus left to the outer one.
        const auto parent = group->Object()->Parent();
        if (!parent || !IsGrouped(*parent)) Note(*group, height(*group), group->Age(), nullptr, group);
    }
    std::ranges::sort(_entries, IsBehind);
    _onMap.clear();
    _onScreen.clear();
    // The count is taken once: Unfold appends behind these entries and cuts its own off again.
    for (size_t i = 0, count = _entries.size(); i < count; ++i) {
        const Entry entry = _entries[i]; // unfolding adds others
        if (entry.Renderer)
            _onMap.push_back({entry.Renderer, nullptr});
        else
            Unfold(*entry.Group, *entry.Group, entry.Group->IsOnScreen() ? _onScreen : _onMap);
    }
}

// True when a is drawn before b. At equal layer and order the higher one on the map is behind: y 3
// comes before y 1. Place settles ties, as std::sort keeps no order among equals.
bool Drawing::IsBehind(const Entry& a, const Entry& b) {
    if (a.Layer != b.Layer) return a.Layer < b.Layer;
    if (a.Order != b.Order) return a.Order < b.Order;
    if (a.Height != b.Height) return a.Height > b.Height;
    return a.Place < b.Place;
}

// Looks at the object itself first, then up through all its parents.
bool Drawing::IsGrouped(const SceneObject& object) {
    if (_nodes[object.Life()].Group) return true;
    const auto parent = object.Parent();
    return parent && IsGrouped(*parent);
}

void Drawing::Note(const Sorted& sorted, float height, size_t place, Renderer* renderer,
                   SortingGroup* group) {
    _entries.push_back({sorted.SortingLayer.Index(), sorted.SortingOrder, height, place, renderer, group});
}

/// Notes what is to be drawn here and below, in order of the tree; groups below as one.
void Drawing::Gather(const SceneObject& object) {
    // Height is 0 for everything in a group, so there only layer, order and the place in the tree
    // count. The current number of entries serves as that place.
    for (Renderer* renderer = _nodes[object.Life()].First; renderer; renderer = renderer->_next)
        Note(*renderer, 0, _entries.size(), renderer, nullptr);
    for (int i = 0; i < object.ChildCount(); ++i) {
        const SceneObject& child = *object.Child(i);
        // Skips all that is below it too.
        if (!child.Active()) continue;
        if (SortingGroup* group = _nodes[child.Life()].Group)
            Note(*group, 0, _entries.size(), nullptr, group);
        else
            Gather(child);
    }
}

// Uses the end of _entries as a stack. If 10 entries are there and 4 are gathered, a nested group
// works from 14 on and returns to 14, so the 4 stay in place while the loop runs.
void Drawing::Unfold(SortingGroup& group, const SortingGroup& outer, std::vector<Shown>& into) {
    const size_t first = _entries.size();
    Gather(*group.Object());
    const size_t end = _entries.size();
    if (!group.IsTreeOrdered())
        std::sort(_entries.begin() + static_cast<ptrdiff_t>(first), _entries.end(), IsBehind);
    for (size_t i = first; i < end; ++i) {
        // A copy, because the nested call may grow the vector and move its entries.
        const Entry entry = _entries[i];
        if (entry.Renderer)
            into.push_back({entry.Renderer, &outer});
        else
            Unfold(*entry.Group, outer, into);
    }
    _entries.resize(first);
}

// ---- What cameras see of it

void Drawing::AddViews(const Camera& camera) {
    const auto add = [&](const Camera& seen, bool hasBackground) {
        DrawView& view = AddView();
        view.Camera = &seen;
        // Overlays use the size of the base camera's target, not of their own, so that both
        // pictures line up.
        view.ToPixels = seen.ToPixels(camera.TargetSize());
        view.Target = camera.Target;
        if (hasBackground) view.Background = seen.Background;
    };
    add(camera, camera.HasBackground);
    // Overlays get no background, which would cover what the base camera drew.
    for (const Handle<Camera>& overlay : camera.Stack)
        if (overlay && overlay->IsActive()) add(*overlay, false);
}

DrawView& Drawing::AddView() {
    // Takes up a cleared view from an earlier frame before it makes another.
    if (_viewCount == _views.size()) _views.emplace_back();
    return _views[_viewCount++];
}

void Drawing::ClearViews() {
    for (DrawView& view : _views) {
        view.Items.clear();
        // Resets every field but hands the emptied list back, so that its memory serves the next
        // frame.
        view = {.Items = std::move(view.Items)};
    }
    _viewCount = 0;
}

bool Drawing::IsSeen(const Shown& shown, const Camera& camera) {
    const int layer = shown.Renderer->Object()->Layer();
    const Camera* only = shown.Group ? shown.Group->SeenBy() : nullptr;
    if (!only) return camera.Sees(layer);
    // A group bound to one camera is hidden from all others. In it an object of layer 0 goes by
    // the layer of the group's object; one of layer 3 keeps 3.
    return only == &camera && camera.Sees(layer != 0 ? layer : shown.Group->Object()->Layer());
}

void Drawing::Fill(DrawView& view) {
    const Vector2 size = view.Target ? view.Target->Size() : ScreenSize();
    // The target's rectangle led back into the world, to leave out renderers whose bounds lie
    // outside.
    const Rect seen = view.ToPixels.Inverse().Around({{}, size});
    for (const Shown& shown : view.Camera ? _onMap : _onScreen) {
        Renderer* renderer = shown.Renderer;
        if (!renderer->IsActive()) continue; // no longer: what is drawn may run code of others
        if (view.Camera && !IsSeen(shown, *view.Camera)) continue;
        // Covers the bounds as well as the drawing, so a renderer that fails in either doesn't
        // keep the next ones from their turn.
        Guarded(*renderer, [&] {
            if (seen.Overlaps(renderer->WorldBounds())) renderer->Draw(view.Items);
        });
    }
}

void Drawing::FillViews() {
    _isFilling = true;
    for (size_t i = 0; i < _viewCount; ++i) Fill(_views[i]);
    _isFilling = false;
}

void Drawing::Paint() {
    if (!_painter) return;
    for (const DrawView& view : Views()) _painter->Paint(view);
}

} // namespace Kit
