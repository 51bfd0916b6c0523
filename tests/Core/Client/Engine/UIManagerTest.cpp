/*
 * Opens and closes small screens on a set of layers and compares what is left with a line of text.
 * A screen's type names its layer and template, and the fixture's finder writes that template on
 * the spot. The flags of the layers then decide what is covered, what is closed and where the
 * focus goes. Screens runs a frame before it looks, so changes that wait for the next frame are in
 * its answer.
 */
#include "Core/Client/Engine/UI/UIManager.h"
#include "Core/Client/Engine/UI/Extensions.h"
#include "Core/Rx/RxExtensions.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/Scene/TestStage.h"

namespace Core::Client::Engine::UI {

using namespace Client::UI;

// The model of all the screens here; it counts how often it was told to refresh.
class PageModel : public ModelBase {
    CLASS(PageModel, ModelBase)
public:
    int Refreshed = 0;

protected:
    void OnRefresh() override { ++Refreshed; }
};
MEMBERS(PageModel);

// The id in Screen is split at the slash by the template finder: the layer stands before it, the
// name after it.
struct A : ViewModelBase<PageModel> {
    CLASS(A, ViewModelBase<PageModel>, Screen<"Stack/A">)
};
struct B : ViewModelBase<PageModel> {
    CLASS(B, ViewModelBase<PageModel>, Screen<"Stack/B">)
};
struct C : ViewModelBase<PageModel> {
    CLASS(C, ViewModelBase<PageModel>, Screen<"Stack/C">)
};
struct Box : ViewModelBase<PageModel> {
    CLASS(Box, ViewModelBase<PageModel>, Screen<"Messages/Box">)
};
struct Page : ViewModelBase<PageModel> {
    CLASS(Page, ViewModelBase<PageModel>, Screen<"Hub/Page">)
};
struct Busy : ViewModelBase<PageModel> {
    CLASS(Busy, ViewModelBase<PageModel>, Screen<"Busy/Busy">)
};
struct Wide : ViewModelBase<PageModel> {
    CLASS(Wide, ViewModelBase<PageModel>, Screen<"Pages/Wide">)
};
// The finder marks this name alone as single, so its view is kept and used again after it was
// closed.
struct Kept : ViewModelBase<PageModel> {
    CLASS(Kept, ViewModelBase<PageModel>, Screen<"Hub/Kept">)
};
struct Failing : ViewModelBase<PageModel> {
    CLASS(Failing, ViewModelBase<PageModel>, Screen<"Hub/Failing">)
public:
    // Static, because the instance is made inside ShowView and a test can't reach it before it
    // initializes.
    static inline bool Fails = true;

protected:
    void OnInitialize() override {
        if (Fails) Fail(ErrorKind::Plain, "broken");
    }
};
struct ClosesItself : ViewModelBase<PageModel> {
    CLASS(ClosesItself, ViewModelBase<PageModel>, Screen<"Hub/ClosesItself">)
protected:
    // Closes the screen while it is still being opened; ShowView then has no model to return.
    void OnInitialize() override { Model->Dispose(); }
};
MEMBERS(A);
MEMBERS(B);
MEMBERS(C);
MEMBERS(Box);
MEMBERS(Page);
MEMBERS(Busy);
MEMBERS(Wide);
MEMBERS(Kept);
MEMBERS(Failing);
MEMBERS(ClosesItself);

class UIManagerTest : public Kit::TestStage {
protected:
    UIManagerTest() {
        Rx::RxExtensions::Initialize(Make<Rx::RxFacade>());
        // Layers are made from the back to the front, and the lines expected of Screens follow
        // this order.
        const auto add = [](const char* name) { return Kit::SceneObject::Create(name)->Add<UILayer>(); };
        Hub = add("Hub")->Object()->Add<Kit::UiGroup>();
        const auto pages = add("Pages");
        pages->IsStack = true;
        // While a page is open the Hub is made invisible through the alpha of its group; its
        // screens stay active.
        pages->Covered = Hub;
        // Opening a page closes the windows of this layer. Messages isn't tied to Pages, so its
        // boxes stay.
        pages->Windows = add("Stack");
        pages->Windows->IsStack = true;
        // Screens on this layer take no focus, don't count as windows and are passed over when the
        // last view is closed.
        add("Busy")->IgnoreLayersLogic = true;
        add("Messages")->IsStack = true;
        Services.Run();
        // "Stack/A" is a template that opens on "Stack" and is called "A".
        Manager.SetTemplateFinder([](std::string_view id) {
            const auto slash = id.find('/');
            const auto name = id.substr(slash + 1);
            // The bool is written as true or false, which is valid JSON without quotes.
            const auto text = fmt::format(
                R"({{ "name": "{}", "parts": [ {{ "type": "View", "Layer": "{}", "IsSingle": {} }} ] }})",
                name, id.substr(0, slash), name == "Kept");
            return Ref<const Kit::ObjectTemplate>(Kit::ObjectTemplate::FromFile(
                std::as_bytes(std::span(text)), [](auto, auto&) { return nullptr; }));
        });
    }
    // Runs before the members are destroyed, so the screens close while the container and the log
    // still exist.
    ~UIManagerTest() override {
        Manager.ResetLayers();
        Manager.Dispose();
    }
    template <class T> Ref<PageModel> Show() { return Manager.ShowView<T>(); }
    /// What is there, what is seen ("+") and what has the focus ("!"), from behind to the front.
    std::string Screens() {
        Frame();
        std::string text;
        // Covered screens are inactive, and without this flag they would be missing from the text.
        for (const auto& view : Kit::Scene::FindAll<View>(Kit::Inactive::Include)) {
            const auto& viewModel = As<ViewModel>(view->Source());
            // A closed single screen stays in the scene for its next use, and it mustn't be listed
            // as open.
            if (!viewModel->IsInitialized()) continue;
            text += view->Object()->Name();
            if (view->Object()->Active()) text += '+';
            if (viewModel->IsFocused()) text += '!';
            text += ' ';
        }
        return text;
    }

    Kit::Handle<Kit::UiGroup> Hub;
    RecordedLog Log;
    Container Services;
    UIManager Manager{LogManager::GetLogger<UIManager>(), Services};
};

TEST_F(UIManagerTest, AStackShowsTheLastOne) {
    const auto a = Show<A>(), b = Show<B>(), c = Show<C>();
    EXPECT_EQ(Screens(), "A B C+! ");
    // Taking one out of the middle leaves the top as it is, so nobody is refreshed by it.
    b->Dispose();
    EXPECT_EQ(Screens(), "A C+! ");
    c->Dispose();
    EXPECT_EQ(Screens(), "A+! ");
    // Refreshed once, when it came back to the top, and not when it was opened.
    EXPECT_EQ(a->Refreshed, 1);
}

TEST_F(UIManagerTest, TheFocusIsOnTop) {
    const auto page = Show<Page>();
    Show<Busy>();
    EXPECT_EQ(Screens(), "Page+! Busy+ ");
    const auto box = Show<Box>();
    EXPECT_EQ(Screens(), "Page+ Busy+ Box+! ");
    box->Dispose();
    // Hub is no stack: a new screen there replaces the one before instead of covering it.
    Show<Kept>();
    EXPECT_EQ(Screens(), "Kept+! Busy+ ") << "it has taken the place of the first one";
    EXPECT_FALSE(page->IsInitialized());
}

TEST_F(UIManagerTest, APageEndsWindowsAndCoversWhatLiesBelow) {
    const auto page = Show<Page>();
    Show<A>();
    Show<Box>();
    const auto wide = Show<Wide>();
    // A was closed by the page and the box was not. The plus of Page only says that it is active;
    // the alpha shows that it is hidden.
    EXPECT_EQ(Screens(), "Page+ Wide+ Box+! ");
    EXPECT_EQ(Hub->Alpha(), 0) << "it isn't drawn";
    EXPECT_EQ(page->Refreshed, 0);
    const auto second = Show<Wide>();
    Show<A>();
    // A was opened after this page and outlives it, and the first Wide comes to light again.
    second->Dispose();
    EXPECT_EQ(Screens(), "Page+ Wide+ A+ Box+! ");
    // One page is still open, so the Hub must not come back yet.
    EXPECT_EQ(Hub->Alpha(), 0);
    wide->Dispose();
    EXPECT_EQ(Hub->Alpha(), 1);
    EXPECT_EQ(page->Refreshed, 0) << "it hasn't heard of any of this";
}

TEST_F(UIManagerTest, APageIsNoWindow) {
    Show<Page>();
    EXPECT_FALSE(Manager.ShowsWindow());
    Show<A>();
    EXPECT_TRUE(Manager.ShowsWindow());
    // Closes A, the only window; the page itself and Busy don't count as one.
    Show<Wide>();
    Show<Busy>();
    EXPECT_FALSE(Manager.ShowsWindow());
    Show<Box>();
    EXPECT_TRUE(Manager.ShowsWindow());
}

TEST_F(UIManagerTest, LeadsBack) {
    Show<A>();
    Show<B>();
    Show<C>();
    Show<Busy>();
    Show<Box>();
    // Closes the box and not Busy, although both are open outside the stack.
    Manager.CloseLastView();
    EXPECT_EQ(Screens(), "A B C+! Busy+ ");
    Show<Box>();
    // Closes the box and the stack down to its first screen; a second call finds nothing more to
    // close.
    Manager.ToMainView();
    EXPECT_EQ(Screens(), "A+! Busy+ ");
    Manager.ToMainView();
    EXPECT_EQ(Screens(), "A+! Busy+ ");
    Manager.ResetLayers();
    EXPECT_EQ(Screens(), "");
}

TEST_F(UIManagerTest, ASingleScreenServesAgain) {
    const auto model = Show<Kept>();
    EXPECT_FALSE(Show<Kept>()) << "it is open";
    EXPECT_TRUE(Log.Contains("UI Model is not supposed to be initialized!"));
    model->Dispose();
    EXPECT_EQ(Screens(), "");
    // The very same model comes back, not a new one like it.
    EXPECT_EQ(Show<Kept>(), model);
    EXPECT_EQ(Screens(), "Kept+! ");
    Manager.Dispose();
    Frame();
    EXPECT_TRUE(Kit::Scene::FindAll<View>(Kit::Inactive::Include).empty());
    // The old model is still held here, so a new one can't have the same address by chance.
    EXPECT_NE(Show<Kept>(), model) << "the game has restarted";
}

TEST_F(UIManagerTest, AScreenThatFailsCanBeOpenedAgain) {
    EXPECT_FALSE(Show<Failing>());
    EXPECT_TRUE(Log.Contains("Unable to show view! | broken"));
    EXPECT_EQ(Screens(), "");
    Failing::Fails = false;
    EXPECT_TRUE(Show<Failing>());
    EXPECT_FALSE(Show<ClosesItself>());
    // The screen that closed itself was meant for the same layer, yet the one open there has kept
    // its place and the focus.
    EXPECT_EQ(Screens(), "Failing+! ");
}

} // namespace Core::Client::Engine::UI
