/*
 * Shows the debug tools as a list of categories and a list of buttons, both taken from the
 * settings model. Names, types and selection are read straight from the models, and clicks go back
 * to them. Only a button's typed text lives here, until a click turns it into a number.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/UI/Models/DebugSettings/DebugSettingsModel.h"

namespace Game::Client::Engine::UI::ViewModels::DebugSettings {

using namespace Client::UI::Models::DebugSettings;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;
using Core::Client::UI::ViewModelCollection;

class DebugToolsCategoryViewModel : public ViewModelBase<DebugToolsCategoryModel> {
    CLASS(DebugToolsCategoryViewModel, ViewModelBase<DebugToolsCategoryModel>)
    COMPUTED(Name, std::string) { return Model->Name(); }
    COMPUTED(IsSelected, bool) { return Model->IsSelected(); }
    METHOD(OnSelectHandler) { Model->OnSelectHandler(); }
};

class DebugToolsButtonViewModel : public ViewModelBase<DebugToolsButtonModel> {
    CLASS(DebugToolsButtonViewModel, ViewModelBase<DebugToolsButtonModel>)
    COMPUTED(Name, std::string) { return Model->Name(); }
    COMPUTED(ButtonType, DebugToolsButtonType) { return Model->ButtonType(); }
    COMPUTED(IsToggled, bool) { return Model->IsToggled(); }
    // Kept as text so that half-typed input can stay in the field; the model gets an int only in
    // OnClickHandler.
    PROPERTY(ValueInt, std::string); // as it is typed; 0 for what is no number
    METHOD(OnClickHandler);
};

class DebugSettingsViewModel : public ViewModelBase<DebugSettingsModel> {
    CLASS(DebugSettingsViewModel, ViewModelBase<DebugSettingsModel>,
          Screen<"prefabs_screens_debugsettingsscreen">)
    PROPERTY(Categories, ViewModelCollection<DebugToolsCategoryViewModel, &DebugSettingsModel::Categories>);
    // Sits beside Categories, not inside them: the screen's model alone decides which buttons are
    // listed.
    PROPERTY(Buttons, ViewModelCollection<DebugToolsButtonViewModel, &DebugSettingsModel::Buttons>);
    METHOD(CloseClickHandler) { Model->SafeDispose(); }
};

} // namespace Game::Client::Engine::UI::ViewModels::DebugSettings
