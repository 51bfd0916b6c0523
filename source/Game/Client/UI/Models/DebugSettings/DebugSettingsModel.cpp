/*
 * Fills the developers' menu in two steps: initializing lists the tool groups for the room's type
 * and the user's role, and selecting a group replaces the buttons with that group's tools. Nothing
 * is selected at first, so there are no buttons until then. A click runs the tool with the
 * button's number and then closes the menu, unless the tool is a toggle or takes a number.
 */
#include "Game/Client/UI/Models/DebugSettings/DebugSettingsModel.h"

namespace Game::Client::UI::Models::DebugSettings {

MEMBERS(DebugToolsCategoryModel);
MEMBERS(DebugToolsButtonModel);
MEMBERS(DebugSettingsModel);

DebugToolsButtonType DebugToolsButtonModel::ButtonType() const {
    // IsOn goes before TakesNumber: a tool that has both becomes a Toggle.
    if (Tool.IsOn) return DebugToolsButtonType::Toggle;
    return Tool.TakesNumber ? DebugToolsButtonType::InputInt : DebugToolsButtonType::Button;
}

void DebugSettingsModel::OnInitialize() {
    if (_manager) _manager->RefreshCategories();
    const auto& room = _rooms->Room();
    if (!_tools || !room) return;
    Categories.AddRange(_tools->GetCommandGroups(room->Type(), _user->UserRole),
                        [this](DebugToolsCategoryModel& category, const DebugTools::CommandGroup& group) {
                            category.Initialize();
                            category.SetName(Core::NameOf(group.Category));
                            // The handler outlives this callback, so it keeps its own copy of the
                            // tools.
                            category.OnSelectHandler =
                                Guard([this, &category, tools = group.Tools] { Select(category, tools); });
                        });
}

void DebugSettingsModel::OnDispose() {
    Buttons.Clear();
    Categories.Clear();
}

void DebugSettingsModel::Select(const DebugToolsCategoryModel& category,
                                const std::vector<DebugTools::DevTool>& tools) {
    for (const auto& one : Categories.Items()) one->SetIsSelected(one.Get() == &category);
    Buttons.Clear();
    Buttons.AddRange(tools, [this](DebugToolsButtonModel& button, const DebugTools::DevTool& tool) {
        button.Tool = tool;
        button.Initialize();
        button.OnClickHandler = Guard([this, &button] { Use(button); });
    });
}

void DebugSettingsModel::Use(const DebugToolsButtonModel& button) {
    // Worked out before the tool runs, because disposing of the menu clears Buttons, to which this
    // button belongs.
    const bool isDoneOnce = button.ButtonType() == DebugToolsButtonType::Button;
    const auto use = button.Tool.Use; // it may close the menu itself
    use(button.ValueInt());
    if (isDoneOnce) SafeDispose();
}

} // namespace Game::Client::UI::Models::DebugSettings
