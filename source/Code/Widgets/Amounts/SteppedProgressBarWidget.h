#pragma once

#include "Kit/Scene/SceneObject.h"

namespace Code::Widgets {

/// Copies its first child until there are enough cells, and fills the first of them. With `SharesWidth` they
/// are as wide as fits into its own rectangle, whatever their number.
class SteppedProgressBarWidget : public Kit::Component {
    CLASS(SteppedProgressBarWidget, Kit::Component)
    FIELD(Mark, std::string) = "Fill"; // what a filled cell shows
    FIELD(SharesWidth, bool) = false;
    PROPERTY(CellsCount, int) = 1;
    PROPERTY(FilledCellsCount, int) = 0;

protected:
    void OnEnable() override { Show(); }
    void OnChanged(const Core::Member& member) override { Show(); }

private:
    static constexpr int MostCells = 100;
    void Show();
};

} // namespace Code::Widgets
