#pragma once

#include "Core/Ioc/Container.h"
#include "Game/Client/Engine/App/RestartedServices.h"
#include "Kit/Assets/Assets.h"

namespace Code::IoC::Installers {

using Game::Client::Engine::App::RestartedServices;

/// The built-in content has it: BindAsset<ColorThemesConfig>(services) finds "System/ColorThemesConfig".
template <class T> void BindAsset(Core::Container& services) {
    services.Bind<T>()
        .By([](const Core::Request&) {
            const auto name = "System/" + std::string(Core::ShortTypeName<T>());
            auto asset = Kit::Assets::Find<T>(name);
            if (!asset) Core::Fail(Core::ErrorKind::KeyNotFound, "The built-in content lacks {0}", name);
            return asset;
        })
        .Single();
}

/// One service, which is reset when the player is forced out of his room, and disposed before a restart.
template <class I, class C = I> Core::Bound<C> BindResettable(Core::Container& services) {
    return services.Bind<I>().template To<C>().Single().OnCreated([&services](C& service) {
        services.Resolve<RestartedServices>()->Add({.Name = std::string(Core::ShortTypeName<C>()),
                                                    .Order = service.DisposeOrder(),
                                                    .Reset = [&service] { service.Reset(); },
                                                    .Dispose = [&service] { service.Dispose(); }});
    });
}

/// Those that a restart ends after all resettable ones, in this order.
enum class EndsLast { Purchasing, Profile, Views, Sounds, LoadingScreen, Quests, Policy };

/// For OnCreated of such a service. The calls may be empty.
template <class C>
std::function<void(C&)> Ends(EndsLast order, Core::Container& services, void (*dispose)(C&),
                             void (*reset)(C&) = nullptr) {
    return [=, &services](C& service) {
        const auto call = [&service](void (*what)(C&)) {
            return what ? std::function<void()>([&service, what] { what(service); }) : nullptr;
        };
        services.Resolve<RestartedServices>()->Add(
            {.Name = std::string(Core::ShortTypeName<C>()),
             .Order = RestartedServices::Last + static_cast<int>(order),
             .Reset = call(reset),
             .Dispose = call(dispose)});
    };
}

} // namespace Code::IoC::Installers
