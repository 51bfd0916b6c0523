/*
 * Gives fonts extra fallback fonts, in two steps. ModifyInternalFonts() rebuilds the fallback
 * lists of the source assets in the config. Modify() preloads the external fonts and adds to them
 * whatever fallbacks their source assets have by then, so the internal step has to come first if
 * the injected fonts are to reach them.
 */
#include "Code/IoC/Locale/LocaleModifier.h"

#include "Kit/Scene/Scene.h"
#include "Kit/Ui/Label.h"

namespace Code::IoC::Locale {

FIELDS(LocaleEntry, ExternalFontResourceId, SourceAsset, InjectAssets);
MEMBERS(LocaleConfig);

namespace {

/// Their texts are laid out with the characters that there were before.
void RefreshLabels() {
    for (const auto& label : Kit::Scene::FindAll<Kit::Label>(Kit::Inactive::Include)) {
        const auto font = label->Font();
        // The label ends up with the font it had; the detour through null makes SetFont() meet a
        // different one.
        label->PutFont(nullptr);
        label->SetFont(font);
    }
}

} // namespace

void LocaleModifier::ModifyInternalFonts() {
    for (const auto& entry : _config->FontEntries) {
        // Cleared first, so that the list depends on the config alone, however often this runs. If
        // two entries name the same source asset, the later one replaces the fonts of the earlier.
        entry.SourceAsset->ClearFallbacks();
        for (const auto& font : entry.InjectAssets) entry.SourceAsset->AddFallback(font);
    }
    RefreshLabels();
}

void LocaleModifier::Modify(Core::Ref<Core::Rx::IObserver<bool>> subject,
                            const Core::Ref<Core::Rx::ICompositeDisposable>& group) {
    std::vector<std::string> ids;
    for (const auto& entry : _config->FontEntries)
        if (!entry.ExternalFontResourceId.IsNil()) ids.push_back(entry.ExternalFontResourceId);

    // The loaded ids are ignored and the config is walked again, because each external font needs
    // the source asset of its entry.
    const auto complete = [this, subject](const std::vector<std::string>&) {
        try {
            for (const auto& entry : _config->FontEntries) {
                if (entry.ExternalFontResourceId.IsNil()) continue; // all that it takes came with the program
                const auto font = _resources->PickFromCache<Kit::Font>(entry.ExternalFontResourceId);
                for (const auto& fallback : entry.SourceAsset->Fallbacks()) font->AddFallback(fallback);
            }
            RefreshLabels();
        } catch (...) {
            // Returning here keeps OnNext(true) from following an error.
            return subject->OnError(std::current_exception());
        }
        // Stands outside the try block, so an exception from the observer itself isn't reported as
        // a font error.
        subject->OnNext(true);
    };
    const auto fail = [subject] {
        const Core::Error error(Core::ErrorKind::InvalidOperation, "Error during preloading font assets");
        subject->OnError(std::make_exception_ptr(error));
    };
    _resources->PreloadAsync(ids, group)->OnSuccess(complete).OnFail(fail);
}

} // namespace Code::IoC::Locale
