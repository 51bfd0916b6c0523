/*
 * Checks that a SceneContext finds services bound in the context of a scene that it names as its
 * parent. Installers bind the services when their context runs, and a context that lacks something
 * asks its parents. Parents are found by the name of their scene and must be loaded and have run
 * first.
 */
#include "Kit/Scene/SceneContext.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Kit/Scene/TestStage.h"

namespace Kit {

struct Greeting {
    std::string Text;
};

class GreetingInstaller : public Installer {
    CLASS(GreetingInstaller, Installer)
    FIELD(Text, std::string);

public:
    void Install(Core::Container& services) override {
        // The text is copied into the service here, so it has to be set before the context runs.
        services.Bind<Greeting>().ToObject(Core::Make<Greeting>(Text));
    }
};
MEMBERS(GreetingInstaller);

TEST_F(TestStage, AContextFindsTheServicesOfItsParentScene) {
    const auto add = [](std::string scene, std::string text) {
        // The new scene is made active first, so that the context created next lands in it.
        Scene::SetActive(Scene::Create(std::move(scene)));
        const auto context = SceneObject::Create("Context")->Add<SceneContext>();
        if (!text.empty()) {
            const auto installer = context->Object()->Add<GreetingInstaller>();
            installer->Text = text;
            context->Installers.push_back(installer);
        }
        return context;
    };
    const auto core = add("Core", "hello"), hub = add("Hub", "");
    hub->ParentScenes.push_back("Core");
    // The message names the context of Core, not that of Hub. The failed run leaves Hub as not
    // run, so it can be run again once Core is ready.
    EXPECT_EQ(Core::MessageOf([&] { hub->Run(); }), "Context (SceneContext) has not run yet");
    EXPECT_FALSE(hub->HasRun());
    core->Run();
    hub->Run();
    EXPECT_EQ(hub->Services().Resolve<Greeting>()->Text, "hello");
    const auto lost = add("Lost", "");
    lost->ParentScenes.push_back("Menu");
    EXPECT_EQ(Core::MessageOf([&] { lost->Run(); }),
              "Context (SceneContext): the scene \"Menu\" is not loaded");
}

} // namespace Kit
