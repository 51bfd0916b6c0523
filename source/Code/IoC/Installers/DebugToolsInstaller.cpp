/*
 * Binds the tools for developers. The settings, the filter and the figures are plain services,
 * while the manager is a component on a scene object of its own, so a factory builds it instead of
 * To.
 */
#include "Code/IoC/Installers/Installers.h"
#include "Game/Client/Engine/DebugTools/DebugToolsManager.h"
#include "Game/Client/Engine/DebugTools/DevTools.h"
#include "Game/Client/Engine/UI/ViewModels/DebugSettings/DebugSettingsViewModel.h"

namespace Code::IoC::Installers {

using namespace Game::Client::DebugTools;
using namespace Game::Client::Engine::DebugTools;
using Game::Client::Engine::UI::ViewModels::DebugSettings::DebugSettingsViewModel;

void InstallDebugTools(Core::Container& services) {
    services.Bind<DevToolSettings>().ToSelf().Single();
    services.Bind<IDevToolsCommandsFilter>().To<DevToolsCommandsFilter>().Single();
    services.Bind<ProgramFigures>().ToSelf().Single();
    services.Bind<IDebugToolsManager>()
        .By([](const Core::Request&) {
            const auto manager = Kit::SceneObject::Create("DebugTools")->Add<DebugToolsManager>();
            // Which view model serves as the menu is chosen here and reaches the manager as a
            // callback. The callback must be set before the manager is given out.
            manager->OpenMenu = [](auto& screens) {
                return screens.template ShowView<DebugSettingsViewModel>();
            };
            return Kit::Keep(manager);
        })
        .Single();
}

} // namespace Code::IoC::Installers
