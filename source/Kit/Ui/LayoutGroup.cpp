/*
 * Places child rectangles by their sizes, in one line or in a grid, and can fit the group's own
 * rectangle to them. Pointers to the members X and Y let the same code serve rows and columns.
 * Both versions of Arrange first measure the children, then set the group's size, and only then
 * read its rectangle to place them, so alignment works with the new size. LayoutNow runs them for
 * a whole tree.
 */
#include "Kit/Ui/LayoutGroup.h"

#include "Kit/Scene/SceneObject.h"

namespace Kit {

MEMBERS(LayoutGroup);
MEMBERS(RowLayout);
MEMBERS(ColumnLayout);
MEMBERS(GridLayout);

namespace {

/// What follows its parent's side can't decide about that parent's size, and stays where its anchors are.
bool Stretches(const UiRect& rectangle, float Vector2::*axis) {
    return rectangle.AnchorMin().*axis != rectangle.AnchorMax().*axis;
}

} // namespace

void LayoutGroup::Arrange() {
    if (!IsActive()) return;
    float Vector2::*along = IsColumn() ? &Vector2::Y : &Vector2::X;
    float Vector2::*across = IsColumn() ? &Vector2::X : &Vector2::Y;

    std::vector<Handle<UiRect>> children;
    Vector2 content;
    const auto object = Object();
    children.reserve(static_cast<size_t>(object->ChildCount()));
    for (int i = 0; i < object->ChildCount(); ++i) {
        const auto child = object->Child(i);
        const auto rectangle = As<UiRect>(Handle(child->Transform()));
        if (!child->Active() || !rectangle || Stretches(*rectangle, along)) continue;
        const Vector2 size = rectangle->Size();
        // Spacing goes only between children: 100 and 50 with a spacing of 10 make 160.
        content.*along += size.*along + (children.empty() ? 0 : Spacing());
        if (!Stretches(*rectangle, across)) content.*across = std::max(content.*across, size.*across);
        children.push_back(rectangle);
    }

    const auto rectangle = Rectangle();
    const auto [left, bottom, right, top] = Padding();
    if (FitsWidth()) rectangle->SetWidth(content.X + left + right);
    if (FitsHeight()) rectangle->SetHeight(content.Y + bottom + top);

    const Rect own = rectangle->Own();
    const Rect room = Rect::Between(own.Min + Vector2{left, bottom}, own.Max() - Vector2{right, top});
    const Vector2 fractions = FractionsOf(Alignment());
    // Alignment shares out the free space. In a room of 300 that starts at 0, a content of 160
    // with a fraction of 0.5 begins at 70.
    float place = room.Min.*along + (room.Size.*along - content.*along) * fractions.*along;
    if (IsColumn()) std::ranges::reverse(children); // upwards from the last one
    for (const auto& child : children) {
        const Vector2 size = child->Size(), pivot = child->Pivot();
        Vector3 position = child->LocalPosition();
        Vector2 flat = position.Flat();
        // The position is that of the pivot, not of a corner: a child of 100 that begins at 70
        // with its pivot at 0.5 goes to 120, and the next one begins at 180 if the spacing is 10.
        flat.*along = place + size.*along * pivot.*along;
        if (!Stretches(*child, across))
            flat.*across = room.Min.*across + (room.Size.*across - size.*across) * fractions.*across +
                           size.*across * pivot.*across;
        child->SetLocalPosition({flat, position.Z});
        place += size.*along + Spacing();
    }
}

void GridLayout::Arrange() {
    if (!IsActive()) return;
    float Vector2::*along = IsColumn() ? &Vector2::Y : &Vector2::X; // a line
    float Vector2::*across = IsColumn() ? &Vector2::X : &Vector2::Y;
    std::vector<Handle<UiRect>> children;
    const auto object = Object();
    for (int i = 0; i < object->ChildCount(); ++i)
        if (const auto child = object->Child(i)->Get<UiRect>();
            object->Child(i)->Active() && !Stretches(*child, along))
            children.push_back(child);
    const auto count = static_cast<int>(children.size());

    Vector2 gap;
    gap.*along = Spacing();
    gap.*across = LineSpacing() < 0 ? Spacing() : LineSpacing();
    // Without children, 1 stands for their size, so that the division below isn't by zero when
    // there is no gap.
    const Vector2 step = (children.empty() ? Vector2{1, 1} : children.front()->Size()) + gap;
    const auto [left, bottom, right, top] = Padding();
    const auto rectangle = Rectangle();
    // One gap is added because the last cell of a line needs none, though each step includes one.
    // With cells of 100, gaps of 10 and a width of 320, 330 / 110 gives 3 in a line; 320 / 110
    // would give 2.
    const Vector2 room = rectangle->Size() - Vector2{left + right, bottom + top} + gap;
    const int inLine = std::max(static_cast<int>(room.*along / (step.*along)), 1);
    const float lines =
        static_cast<float>((count + inLine - 1) / inLine) * (step.*across) - (count ? gap.*across : 0);
    if (FitsWidth()) rectangle->SetWidth(lines + left + right);
    if (FitsHeight()) rectangle->SetHeight(lines + bottom + top);

    const Rect own = rectangle->Own();
    const Vector2 fractions = FractionsOf(Alignment());
    const float fraction = IsColumn() ? 1 - fractions.Y : fractions.X; // lines begin at the left, or above
    for (int i = 0; i < count; ++i) {
        const auto& child = children[static_cast<size_t>(i)];
        // The last line may be shorter and is aligned by its own length. With 7 cells and 3 in a
        // line, the cell at index 6 has a line of 7 - 6 = 1.
        const int lineLength = std::min(inLine, count - i / inLine * inLine);
        Vector2 place;
        place.*along = static_cast<float>(i % inLine) * (step.*along) +
                       (room.*along - static_cast<float>(lineLength) * (step.*along)) * fraction;
        place.*across = static_cast<float>(i / inLine) * (step.*across);
        const Vector2 size = child->Size(), pivot = child->Pivot();
        // Places count downwards from the upper side while Y grows upwards, hence the subtraction
        // and 1 - pivot.Y.
        child->SetLocalPosition({own.Min.X + left + place.X + size.X * pivot.X,
                                 own.Max().Y - top - place.Y - size.Y * (1 - pivot.Y),
                                 child->LocalPosition().Z});
    }
}

// The reversal relies on GetAllBelow listing parents before their children.
void LayoutNow(const UiRect& rectangle) {
    auto groups = rectangle.Object()->GetAllBelow<LayoutGroup>();
    std::ranges::reverse(groups); // the sizes of children decide about those of their parents
    for (const auto& group : groups) group->Arrange();
}

} // namespace Kit
