#pragma once

#include "Core/Base/FunctionRef.h"
#include "Kit/Draw/Brush.h"
#include "Kit/Draw/DrawList.h"

namespace Kit {

/// Puts views onto a screen. Everything goes into a picture first, which is shown at the end of the frame: a
/// masked item must be mixed with what lies behind it.
class Painter {
public:
    explicit Painter(Screen& screen) : _screen(screen), _brush(screen) {}

    void Paint(const DrawView& view);
    /// Shows all views that were painted onto the screen since the last time.
    void Show();

    /// What the screen showed last.
    const Core::Ref<const Picture>& Frame() const { return _frame; }

private:
    using Target = Core::Ref<const Picture>;

    void PaintRuns(const Target& target);
    /// Paints what a masking lets through: behind it lie the first `count` items of the view.
    void PaintThrough(const Masking& masking, size_t count, const Rect& area, const Target& target,
                      Core::FunctionRef<void()> paint);
    /// Fills the area white where the masking lets through and black elsewhere, or the other way round.
    void PaintMask(const Masking& masking, size_t count, const Rect& area, const Target& mask,
                   bool isInverted);
    void PaintSilhouette(const DrawItem& item, Color color);
    void Fill(const Target& target, const Rect& area, Color color);
    void Copy(const Target& from, const Target& to, const Rect& area, Blend blend);
    void Aim(const Target& target);
    /// A picture of the size of the target, in use until `_scratchInUse` goes back.
    Target Scratch(const Target& like);

    Screen& _screen;
    Brush _brush;
    Batch _quad; // keeps its memory, like the next one
    Mesh _silhouette;
    const DrawView* _view = nullptr;
    Target _frame;
    std::vector<Target> _scratch;
    size_t _scratchInUse = 0;
};

} // namespace Kit
