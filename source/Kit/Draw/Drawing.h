#pragma once

#include "Kit/Base/LifeMap.h"
#include "Kit/Draw/Camera.h"
#include "Kit/Draw/Painter.h"
#include "Kit/Draw/Renderer.h"
#include "Kit/Draw/SortingGroup.h"

namespace Kit {

/// Draws the scenes. App calls it once a frame; components meet it through cameras and renderers.
class Drawing {
public:
    /// The screen that everything is drawn onto, or none.
    static void SetScreen(Core::Ref<Screen> screen);
    static Vector2 ScreenSize();

    /// Nothing while the screen can't be seen.
    static void DrawFrame();
    /// All that a frame would show has its place then and can be touched, but nothing is drawn.
    static void Arrange();
    /// What one camera sees with its overlays, onto its target.
    static void Draw(const Camera& camera);

    /// A copy of what cameras drew into a picture; of the last frame, when there is none. It is opaque, or
    /// else what was clear before stays so.
    static Core::Ref<Picture> Read(const Core::Ref<const Picture>& target, bool isOpaque = true);

    /// What the last frame was made of, in order; as long as all that it shows is there.
    static std::span<const DrawView> Views() { return {_views.data(), _viewCount}; }
    /// Those of its items that show an object.
    static std::vector<DrawItem> ItemsOf(const SceneObject& object);
    /// Where an item of the last frame lies on its target, in pixels.
    static Rect OnScreen(const DrawItem& item);

private:
    friend class Renderer;
    friend class SortingGroup;

    /// What is drawn of an object.
    struct Node {
        SortingGroup* Group = nullptr;
        Renderer* First = nullptr; // in order of age
    };
    struct Entry {
        int Layer;
        int Order;
        float Height;       // on the map; content of groups has none
        size_t Place;       // by age on the map, by the tree in groups
        Renderer* Renderer; // or
        SortingGroup* Group;
    };

    struct Shown {
        Renderer* Renderer;
        const SortingGroup* Group; // the outermost; null on the map itself
    };

    static void Add(Renderer& renderer);
    static void Remove(Renderer& renderer);
    static void Add(SortingGroup& group);
    static void Remove(SortingGroup& group);

    static void Sort();
    static bool IsGrouped(const SceneObject& object);
    static bool IsBehind(const Entry& a, const Entry& b);
    static void Note(const Sorted& sorted, float height, size_t place, Renderer* renderer,
                     SortingGroup* group);
    static void Gather(const SceneObject& object);
    static void Unfold(SortingGroup& group, const SortingGroup& outer, std::vector<Shown>& into);
    static bool IsSeen(const Shown& shown, const Camera& camera);

    static void AddViews(const Camera& camera);
    static DrawView& AddView();
    /// Lets go of what the last frame showed.
    static void ClearViews();
    static void Fill(DrawView& view);
    static void FillViews();
    /// Puts them onto the screen.
    static void Paint();

    static inline Core::Ref<Screen> _screen;
    static inline std::optional<Painter> _painter;
    static inline LifeMap<Node> _nodes; // of objects
    static inline std::vector<Renderer*> _renderers;
    static inline std::vector<SortingGroup*> _groups;

    static inline std::vector<Entry> _entries;  // while sorting
    static inline std::vector<Shown> _onMap;    // from the back to the front
    static inline std::vector<Shown> _onScreen; // over all cameras
    static inline std::vector<DrawView> _views; // keep their memory
    static inline size_t _viewCount = 0;
    static inline bool _isFilling = false;
};

} // namespace Kit
