/*
 * Copies object templates onto a canvas one at a time and saves a picture of each. The fixture
 * binds the services that parts of a template may ask for, starts them and only then builds the
 * canvas. Names come from the environment or from a content folder, and each goes through
 * FindTemplate and Draw; a template that isn't found or an exception is a failure, and the next
 * name follows.
 */
#include "Game/Client/Engine/MetaTutorial/UIPathNodeSystem.h"
#include "Game/Client/Engine/ResourcesSystem/ResourcesLocator.h"
#include "Game/Client/Engine/Skeleton/SkeletonManager.h"
#include "Game/Client/Engine/Stuff/StuffTemplateProcessor.h"
#include "Game/Client/Engine/UI/ColorThemes.h"
#include "Game/Client/Engine/UI/TextEffects.h"
#include "Game/Client/Rooms/RoomIdentity.h"
#include "Game/Client/UserProfile/MetaTutorialStateModel.h"
#include "tests/Game/Client/Engine/Fight/ContentResources.h"
#include "tests/Game/Client/Engine/UI/Keys.h"
#include "tests/Game/Client/UserProfile/PlayerTest.h"
#include "tests/Kit/App/TestApp.h"

#include <sstream>

namespace Show {

using namespace Game::Client;

/// Templates as they are without a view model, with their own texts. `make show` names them; a test run takes
/// those that screens are made of.
class ShowTest : public Kit::TestApp, ClientServices, UserProfile::PlayerServices {
protected:
    // Bases are built from left to right, so Services must come from one that stands before
    // PlayerServices.
    ShowTest() : PlayerServices(Services) {
        Engine::UI::Keys::Read();
        const auto resources = Core::Make<Engine::Fight::ContentResources>();
        Services.Bind<Core::Client::ILocalizer>().To<Engine::UI::Keys>().Single();
        Services.Bind<Core::Client::Engine::ResourceSystem::IResourceManager>().ToObject(resources);
        Services.Bind<Engine::ResourcesSystem::IResourcesLocator>()
            .To<Engine::ResourcesSystem::ResourcesLocator>()
            .Single();
        Services.Bind<Engine::Skeleton::ISkeletonManager>().To<Engine::Skeleton::SkeletonManager>().Single();
        BindContent<Engine::UI::ColorThemesConfig>("System/ColorThemesConfig");
        BindContent<Engine::UI::TextEffectsConfig>("System/TextEffectsConfig");
        Services.Bind<Engine::UI::TextEffectConfigs>().ToSelf().Single();
        Services.Bind<Engine::Stuff::StuffPropertyConverters>().ToSelf().Single();
        Services.Bind<Engine::Stuff::IStuffTemplateProcessor>()
            .To<Engine::Stuff::StuffTemplateProcessor>()
            .Single();
        Services.Bind<Engine::MetaTutorial::UIPathNodeSystem>().ToSelf().Single();
        Services.Bind<UserProfile::MetaTutorialStateModel>().ToSelf().Single();
        Services.Bind<Rooms::RoomIdentity>().ToSelf().Single();
        Services.Run();
        // Set before the canvas and its objects are made, so that they can find services from the
        // start.
        Kit::Scene::SetProgramServices(&Services);
        AddCanvas();
        Kit::Assets::Find<Kit::ObjectTemplate>("common/backdrop")
            ->Root()
            .Copy({.Parent = Find("Canvas/Hub")});
    }
    // The canvas goes first, while the services its objects may use still exist.
    ~ShowTest() override {
        Find("Canvas")->DestroyNow();
        Kit::Scene::SetProgramServices(nullptr);
    }

    /// A folder stands for the template of its name.
    Core::Ref<const Kit::ObjectTemplate> FindTemplate(const std::string& name) const {
        if (const auto builtIn = Kit::Assets::Find<Kit::ObjectTemplate>(name)) return builtIn;
        if (const auto found = _bundles.Find<Kit::ObjectTemplate>(name)) return found;
        // For common/shop this tries common/shop/shop. The name needs a slash here.
        return _bundles.Find<Kit::ObjectTemplate>(name + name.substr(name.rfind('/')));
    }

    void Draw(std::string name) {
        const auto found = FindTemplate(name);
        if (!found) return void(ADD_FAILURE() << "there is no " << name);
        const auto shown = found->Root().Copy({.Parent = Find("Canvas/Hub")});
        Frames(10);
        // Turns common/shop into show/common_shop.png, so all pictures lie in one folder; name is
        // a copy and may be changed.
        std::ranges::replace(name, '/', '_');
        SavePicture("show/" + name + ".png");
        // Removed at once, so that the next template is drawn without it.
        shown->DestroyNow();
    }

private:
    template <class T> void BindContent(const char* name) {
        // The factory keeps the pointer and not the text, so name must outlive it, as the string
        // literals above do.
        Services.Bind<T>().By([name](const Core::Request&) { return Kit::Assets::Find<T>(name); }).Single();
    }

    Kit::Bundle _bundles{Core::Make<Kit::AssetSet>(std::make_unique<Engine::Fight::BundleFiles>())};
};

TEST_F(ShowTest, Templates) {
    std::string names;
    // Names are parted by blanks. If NAMES is set but empty, nothing is drawn. From the folder,
    // shop.ObjectTemplate.json becomes common/shop.
    if (const char* wanted = std::getenv("NAMES"))
        names = wanted;
    else
        for (const auto& entry : std::filesystem::directory_iterator("content/app/common"))
            if (const auto file = entry.path().filename().string(); file.ends_with(".ObjectTemplate.json"))
                names += "common/" + file.substr(0, file.find('.')) + " ";
    std::istringstream all(names);
    for (std::string name; all >> name;) {
        SCOPED_TRACE(name);
        EXPECT_NO_THROW(Draw(name));
    }
}

} // namespace Show
