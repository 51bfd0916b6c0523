/*
 * Describes which fonts get help from which others, and declares the modifier that applies it. An
 * entry ties a source font to the fonts injected into it and, if it has an id, to an external font
 * that receives the same fallbacks.
 */
#pragma once

#include "Core/Client/Engine/ResourceSystem/IResourceManager.h"
#include "Core/Ioc/Dep.h"
#include "Core/Records/Record.h"
#include "Game/Client/UI/ILocaleModifier.h"
#include "Kit/Assets/DataAsset.h"
#include "Kit/Assets/Font.h"

namespace Code::IoC::Locale {

struct LocaleEntry {
    RECORD(LocaleEntry);
    // Nil if there is none; Modify() then skips the entry.
    Core::Text ExternalFontResourceId; // a downloaded font that needs the same help
    Core::Ref<Kit::Font> SourceAsset;
    Core::List<Core::Ref<Kit::Font>> InjectAssets = Core::New; // searched for what it lacks
};

class LocaleConfig : public Kit::DataAsset {
    CLASS(LocaleConfig, Kit::DataAsset)
    FIELD(FontEntries, Core::List<LocaleEntry>) = Core::New;
};

class LocaleModifier : public Game::Client::UI::ILocaleModifier {
public:
    LocaleModifier(Core::Dep<LocaleConfig> config,
                   Core::Dep<Core::Client::Engine::ResourceSystem::IResourceManager> resources)
        : _config(config)
        , _resources(resources) {}

    void ModifyInternalFonts() override;
    // The subject gets either one true or an error, once the preload has reported back.
    void Modify(Core::Ref<Core::Rx::IObserver<bool>> subject,
                const Core::Ref<Core::Rx::ICompositeDisposable>& group) override;

private:
    Core::Dep<LocaleConfig> _config;
    Core::Dep<Core::Client::Engine::ResourceSystem::IResourceManager> _resources;
};

} // namespace Code::IoC::Locale
