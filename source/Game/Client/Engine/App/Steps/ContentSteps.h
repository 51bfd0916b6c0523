/*
 * Declares the steps that take the game from a chosen host to loaded content, fonts, sounds and
 * settings. They get their InitStep and the services they work with, and end the step themselves,
 * some at once and some from a callback after the function has returned. The ContentRuntimeConfig
 * is the link between them: whoever orders the steps has to put its maker before those that load a
 * part or save the folder.
 */
#pragma once

#include "Core/Client/Engine/ResourceSystem/DownloadManager.h"
#include "Core/Client/Engine/ResourceSystem/IEmbeddedResources.h"
#include "Core/Client/Engine/SoundSystem/SoundLoader.h"
#include "Core/Client/SoundSystem/ISoundEventMapper.h"
#include "Core/Io/Files.h"
#include "Core/Io/ILocalPlayerPrefs.h"
#include "Game/Client/App/Localizer.h"
#include "Game/Client/Contexts/Shop/OfferOrderingSettingsAdapter.h"
#include "Game/Client/Engine/App/InitStep.h"
#include "Game/Client/ServerDiscovery/IServerDiscoveryService.h"
#include "Game/Client/UI/ILocaleModifier.h"
#include "Kit/Assets/BundleCache.h"

/// What the chosen server wants its clients to have: definitions, resources and texts. They are kept on the
/// device, and downloaded when the server has others.
namespace Game::Client::Engine::App {

using Core::Dep;
using Core::Client::Engine::ResourceSystem::DownloadManager;
using Core::Client::Engine::ResourceSystem::IResourceManager;

void InitStepCheckLocalDirs(InitStep& step, Dep<Core::Files> files);
/// Gives the ContentRuntimeConfig.
void InitStepCreateContentRuntimeConfig(InitStep& step,
                                        Dep<Core::Client::Engine::ResourceSystem::ContentConfig> config,
                                        Dep<ServerDiscovery::IServerDiscoveryService> discovery,
                                        Dep<Core::ILogger> log);
// Leaves the database in BaseDataFacade, where InitStepVerifyClientIdentity later finds the hash.
void InitStepDefinitions(InitStep& step, Dep<Core::ILocalPlayerPrefs> prefs, Dep<Core::Files> files,
                         Dep<DownloadManager> downloads, Dep<Core::ILogger> log);
/// The catalogue, by which the resource manager finds all else.
void InitStepResourceSystem(InitStep& step, Dep<Core::ILocalPlayerPrefs> prefs, Dep<Core::Files> files,
                            Dep<DownloadManager> downloads, Dep<Core::ILogger> log,
                            Dep<Core::Client::Engine::ResourceSystem::ResourceSystemConfig> config,
                            Dep<Kit::BundleCache> bundles, Dep<IResourceManager> resources);
// A negative answer is only logged, and the step is done either way.
void InitStepEmbeddedResources(InitStep& step,
                               Dep<Core::Client::Engine::ResourceSystem::IEmbeddedResources> packs,
                               Dep<Core::ILogger> log);
// True ends the step; false or an error fails it with Resources_FontLocaleModify.
void InitStepLocaleModify(InitStep& step, Dep<Client::UI::ILocaleModifier> fonts);
void InitStepLocalizerDynamic(InitStep& step, Dep<Core::ILocalPlayerPrefs> prefs, Dep<Core::Files> files,
                              Dep<DownloadManager> downloads, Dep<Core::ILogger> log,
                              Dep<Client::App::Localizer> localizer);
void InitStepSaveContentDir(InitStep& step, Dep<Core::ILocalPlayerPrefs> prefs);
// Loads through the resource manager, so InitStepResourceSystem belongs before it. A failed load
// is only logged.
void InitStepScriptableConfig(InitStep& step, Dep<IResourceManager> resources,
                              Dep<Contexts::OfferOrderingSettingsAdapter> offers, Dep<Core::ILogger> log);
// Fails when the banks don't load, unlike the embedded packs, which merely cause a warning.
void InitStepSoundSystem(InitStep& step, Dep<Core::Client::SoundSystem::ISoundEventMapper> sounds,
                         Dep<Core::Client::Engine::SoundSystem::SoundLoader> loader);

} // namespace Game::Client::Engine::App
