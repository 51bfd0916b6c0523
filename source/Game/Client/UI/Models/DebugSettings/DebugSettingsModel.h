/*
 * Declares the menu as two lists under one model: categories, and the buttons of the category
 * selected last. The items hold only data and a handler; DebugSettingsModel sets the handlers, and
 * through them a click comes back to Select or Use. A button takes its name, kind and toggle state
 * from its Tool.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/DebugTools/IDebugToolsManager.h"
#include "Game/Client/DebugTools/IDevToolsCommandsFilter.h"
#include "Game/Client/Helpers/PrivateUserProfileData.h"
#include "Game/Client/Rooms/IRoomController.h"

/// The developers' menu: groups of tools, and the tools of one group.
namespace Game::Client::UI::Models::DebugSettings {

using Core::Client::UI::ModelBase;

class DebugToolsCategoryModel : public ModelBase {
    CLASS(DebugToolsCategoryModel, ModelBase)
    PROPERTY(Name, std::string);
    PROPERTY(IsSelected, bool) = false;

public:
    std::function<void()> OnSelectHandler;
};

ENUM(DebugToolsButtonType, int, Button, Toggle, InputInt);

class DebugToolsButtonModel : public ModelBase {
    CLASS(DebugToolsButtonModel, ModelBase)
    COMPUTED(Name, std::string) { return Tool.Name; }
    COMPUTED(ButtonType, DebugToolsButtonType);
    // The first test keeps a missing IsOn from being called; such a tool counts as not toggled.
    COMPUTED(IsToggled, bool) { return Tool.IsOn && Tool.IsOn(); }
    // Handed to the tool at each click whatever its kind, so it stays 0 for a tool whose button
    // sets no number.
    PROPERTY(ValueInt, int) = 0;

public:
    DebugTools::DevTool Tool; // set before anybody sees the model
    std::function<void()> OnClickHandler;
};

class DebugSettingsModel : public ModelBase {
    CLASS(DebugSettingsModel, ModelBase)
public:
    Core::Client::UI::ModelCollection<DebugToolsCategoryModel> Categories{*this};
    Core::Client::UI::ModelCollection<DebugToolsButtonModel> Buttons{*this}; // of the selected category

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    void Select(const DebugToolsCategoryModel& category, const std::vector<DebugTools::DevTool>& tools);
    /// What is done once closes the menu.
    void Use(const DebugToolsButtonModel& button);

    // Tested before use, as is the manager: without the filter the menu has no categories, without
    // the manager only the refresh is left out.
    Core::Maybe<DebugTools::IDevToolsCommandsFilter> _tools = Core::Service;
    Core::Maybe<DebugTools::IDebugToolsManager> _manager = Core::Service;
    Core::Dep<Rooms::IRoomController> _rooms = Core::Service;
    Core::Dep<Helpers::PrivateUserProfileData> _user = Core::Service;
};

} // namespace Game::Client::UI::Models::DebugSettings
