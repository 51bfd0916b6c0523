/*
 * Checks that fonts, built in or downloaded, get the fallback fonts listed for them in the locale
 * config. Built-in fonts are changed directly by ModifyInternalFonts; downloaded ones are
 * preloaded through the resource manager, picked from it and then changed, with the outcome told
 * to a subject. OneFont plays the resource manager and can be made to fail at either the preload
 * or the pick.
 */
#include "Code/IoC/Locale/LocaleModifier.h"

#include "Core/Rx/RxExtensions.h"
#include "tests/Kit/Scene/TestStage.h"

namespace Code::IoC::Locale {

using namespace Core::Client::Engine::ResourceSystem;

/// Has one downloaded font, "fonts_thai".
class OneFont : public IResourceManager {
public:
    void Initialize(const ResourceSource&, std::vector<PhysicalFile>, std::vector<LogicalFile>) override {}
    const ResourceCatalogue& Catalogue() const override { return _catalogue; }
    Core::Ref<Notifier<std::vector<std::string>>> PreloadAsync(const std::vector<std::string>& resourceIds,
                                                               const Group& group) override {
        // The outcome is set before the notifier is returned, so the modifier must also cope with
        // a result that is there before it listens.
        const auto notifier = Core::Make<Notifier<std::vector<std::string>>>();
        if (IsReachable)
            notifier->Success(resourceIds);
        else
            notifier->Fail();
        return notifier;
    }
    using IResourceManager::Unload;
    void Unload(const std::string& resourceId) override {}
    // Doesn't depend on IsReachable: preloading an unknown id can succeed here and the pick after
    // it still fail.
    bool IsCached(const std::string& resourceId) const override { return resourceId == "fonts_thai"; }
    int DisposeOrder() const override { return 0; }
    void Reset() override {}
    void Dispose() override {}

    // The same font is given out at each pick, which lets the test look at the fallbacks that the
    // modifier put on it.
    Core::Ref<Kit::Font> Font = Core::Make<Kit::Font>(std::vector<std::byte>());
    bool IsReachable = true;

protected:
    void Load(const std::string&, const Core::ClassInfo&, Core::Ref<NotifierBase>,
              std::function<void(const Core::Ref<Kit::Asset>&)>) override {}
    Core::Ref<Kit::Asset> Pick(const std::string& resourceId, const Core::ClassInfo&) override {
        if (!IsCached(resourceId)) Core::Fail(Core::ErrorKind::KeyNotFound, "{0} is not there", resourceId);
        return Font;
    }

private:
    ResourceCatalogue _catalogue;
};

class LocaleModifierTest : public Kit::TestStage {
protected:
    static Core::Ref<Kit::Font> Font() { return Core::Make<Kit::Font>(std::vector<std::byte>()); }
    // Runs the modifier once and returns what it told the subject, as text. The subscription has
    // to come first, as a plain subject doesn't repeat past values. The handlers write to a local
    // variable, so the outcome must arrive before this method returns.
    std::string Modify() {
        std::string told;
        Core::Rx::RxExtensions::Initialize(Core::Make<Core::Rx::RxFacade>());
        const auto subject = Core::Make<Core::Rx::Subject<bool>>();
        Core::Rx::Observable<bool>(subject).Subscribe(
            [&](bool isReady) { told += isReady ? "ready" : "not ready"; },
            [&](std::exception_ptr error) { told += Core::Describe(error); });
        Modifier.Modify(subject, Core::Make<Core::Rx::CompositeDisposable>());
        return told;
    }

    Core::Ref<LocaleConfig> Config = Core::Make<LocaleConfig>();
    Core::Ref<OneFont> Resources = Core::Make<OneFont>();
    LocaleModifier Modifier{Config, Core::Ref<IResourceManager>(Resources)};
};

TEST_F(LocaleModifierTest, DownloadedFontsGetTheFallbacksOfTheBuiltInOnes) {
    const auto source = Font(), thai = Font();
    // The font starts with another fallback, so a count of 1 afterwards shows that the list is
    // replaced and not added to.
    source->AddFallback(Font());
    Config->FontEntries.push_back({"fonts_thai", source, {thai}});
    Modifier.ModifyInternalFonts();
    ASSERT_EQ(source->Fallbacks().size(), 1u);
    EXPECT_EQ(source->Fallbacks()[0].Get(), thai.Get());
    EXPECT_EQ(Modify(), "ready");
    ASSERT_EQ(Resources->Font->Fallbacks().size(), 1u);
    EXPECT_EQ(Resources->Font->Fallbacks()[0].Get(), thai.Get());

    Resources->IsReachable = false;
    EXPECT_EQ(Modify(), "Error during preloading font assets");
    Resources->IsReachable = true;
    // This id passes the preload and fails at the pick, so the text of a thrown error has to reach
    // the subject too.
    Config->FontEntries.push_back({"fonts_lost", source, {thai}});
    EXPECT_EQ(Modify(), "fonts_lost is not there");
}

} // namespace Code::IoC::Locale
