/*
 * Checks the templates of the content against the reflected classes, so that a wrong name in a
 * binding is noticed without opening a screen. The first test goes from each class marked as a
 * screen to its template, and CheckTemplate walks that tree for bindings, texts and clips. Panels
 * and item lists lead on to further classes and templates. CheckOthers then goes through the
 * folders for templates that say themselves what they show. The second test looks only at windows
 * and whether they have a BackKey.
 */
#include "Code/Widgets/Text/StaticLocalizer.h"
#include "Core/Client/Engine/UI/BackKey.h"
#include "Core/Client/Engine/UI/ViewBase.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Engine/Stuff/StuffTemplate.h"
#include "Kit/Assets/Assets.h"
#include "Kit/Assets/Bundle.h"
#include "Kit/Motion/Animator.h"
#include "Kit/Motion/ClipPlayer.h"
#include "Kit/Scene/BindingAdapter.h"
#include "Kit/Ui/ItemList.h"
#include "Kit/Ui/Label.h"
#include "tests/Kit/App/TestApp.h"

#include <nlohmann/json.hpp>
#include <set>

namespace Code {

using namespace Kit;
using Core::BoundMember, Core::ClassInfo, Core::MemberKind;

/// Follows what the screens of the content bind through the classes that they will meet. None of them opens.
class TemplatesTest : public TestApp {
protected:
    TemplatesTest() { Core::Rx::RxExtensions::Initialize(Core::Make<Core::Rx::RxFacade>()); }

    using Source = Core::Ptr<const ClassInfo>;

    /// Built in, or of those to download.
    Core::Ref<const ObjectTemplate> FindTemplate(std::string id) {
        // The id is tried as it stands among the built-in templates first. For the bundles its
        // underscores become slashes and the last part is repeated as the file name:
        // prefabs_screens_titlescreen turns into prefabs/screens/titlescreen/titlescreen. An id
        // with neither sign would make substr throw, which is why both tests skip those.
        if (const auto found = Assets::Find<ObjectTemplate>(id)) return found;
        std::ranges::replace(id, '_', '/');
        return _bundles.Find<ObjectTemplate>(id + id.substr(id.rfind('/')));
    }

    void CheckTemplate(const ObjectTemplate& screen, const ClassInfo& source) {
        // The pair is noted before the walk begins, so templates whose lists lead back to
        // themselves come to an end. The same template is still checked again for another class.
        if (!_checked.emplace(&screen, &source).second) return;
        SCOPED_TRACE(screen.Name());
        Check(screen.Root(), &source, true);
        CheckTexts(screen.Root());
        CheckMovements(screen.Root());
    }

    /// Those that no screen names: code shows them, or other content does. Their roots may say for which
    /// class.
    void CheckOthers(const std::filesystem::path& folder) {
        constexpr std::string_view Ending = ".ObjectTemplate.json";
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
            const auto file = entry.path().lexically_relative(folder).generic_string();
            if (!file.ends_with(Ending) || file.starts_with("scenes/")) continue;
            SCOPED_TRACE(file);
            // The id is the path below the folder without the ending:
            // screens/video.ObjectTemplate.json becomes screens/video.
            const auto id = file.substr(0, file.size() - Ending.size());
            Core::Ref<const ObjectTemplate> found;
            // The folder's name decides where to look: "app" holds the built-in templates,
            // anything else is asked of the bundles. A template that cannot be loaded ends the
            // whole walk through this folder.
            ASSERT_NO_THROW(found = folder.filename() == "app" ? Assets::Find<ObjectTemplate>(id)
                                                               : _bundles.Find<ObjectTemplate>(id));
            ASSERT_TRUE(found);
            const auto panel = found->Root().Get<Panel>();
            // A template that names no class and is no StuffTemplate has only shown that it loads.
            if (panel && panel->For) CheckTemplate(*found, *panel->For);
            if (found->Root().Get<Game::Client::Engine::Stuff::StuffTemplate>())
                CheckTemplate(*found, Core::ClassOf<Game::Client::Stuff::StuffData>());
        }
    }

private:
    /// The root's own panel shows the source; one below has its own.
    void Check(const SceneObject& object, Source source, bool isRoot) {
        // Goes over the bindings twice, and the order counts. The panel's own bindings are judged
        // by the class from above, and the one for its Source tells the class for all the other
        // bindings here and below. Only then can those be checked.
        const auto panel = isRoot ? Handle<Panel>() : object.Get<Panel>();
        // A panel below the root starts without a class. If its Source is not bound, what lies
        // under it is passed over, since its class shows only when it runs.
        Source own = panel ? Source() : source;
        for (const auto& binding : object.Bindings()) {
            if (!panel || binding.Part != Handle<Living>(*panel)) continue;
            const auto* bound = Check(object, binding, source);
            if (bound && binding.Member->Name() == "Source") own = ClassBehind(*bound->Member().Type);
        }
        for (const auto& binding : object.Bindings()) {
            if (panel && binding.Part == Handle<Living>(*panel)) continue;
            const auto* bound = Check(object, binding, own);
            // A list's rows meet another class than the list itself, so their templates are
            // followed separately.
            if (bound && binding.Member->Name() == "Items") CheckItems(*object.Get<ItemList>(), *bound);
        }
        for (int i = 0; i < object.ChildCount(); ++i) Check(*object.Child(i), own, false);
    }

    const BoundMember* Check(const SceneObject& object, const Binding& binding, Source source) {
        if (!source) return nullptr; // only known when it is shown
        const auto place = fmt::format("{}: {}", object.Path(), binding.Member->Name());
        // The binding is JSON, either the plain name of the member or an object that has the name
        // under "of".
        const auto name = binding.From->is_string() ? *binding.From : binding.From->at("of");
        const auto* bound = source->Find(name.get<std::string>());
        if (!bound) {
            ADD_FAILURE() << place << ": " << source->Name() << " has no " << name;
            return nullptr;
        }
        // As soon as one side is an event, the other has to be a method, and types are not
        // compared. A method of the part that is bound to something other than an event gets no
        // check here.
        const auto kind = binding.Member->Member().Kind, from = bound->Member().Kind;
        if (kind == MemberKind::Event || from == MemberKind::Event) {
            EXPECT_TRUE(kind == MemberKind::Method || from == MemberKind::Method)
                << place << ": an event calls a method";
        } else if (kind != MemberKind::Method) {
            // The value goes from the source's type to that of the part. It fits if an adapter
            // exists, if both are the very same type, compared by address, or if the kinds agree
            // and the source's type leads to a known class.
            const auto &in = *bound->Member().Type, &out = *binding.Member->Member().Type;
            EXPECT_NO_THROW({
                const bool fits = BindingAdapter::Find(*binding.From, in, out) || &in == &out ||
                                  (in.Kind == out.Kind && ClassBehind(in));
                EXPECT_TRUE(fits) << place << ": a " << in.Name() << " is no " << out.Name();
            }) << place;
        }
        return bound;
    }

    /// A key stays as it is where nobody looks it up. Rows come too late for who does it for their screen.
    static void CheckTexts(const SceneObject& object) {
        // This ends the walk for everything below as well, not just for this object.
        if (object.Get<Widgets::StaticLocalizer>()) return;
        const auto label = object.Get<Label>();
        // A bound text is replaced by its source, so it does not matter what the template holds.
        const bool isBound = std::ranges::any_of(object.Bindings(), [&](const Binding& binding) {
            return binding.Part == Handle<Living>(label) && binding.Member->Name() == "Text";
        });
        // A key is known by its beginning, a brace and a space. A text in braces without that
        // space passes as plain text.
        if (label && !isBound)
            EXPECT_FALSE(label->Text().starts_with("{ ")) << object.Path() << ": " << label->Text();
        for (int i = 0; i < object.ChildCount(); ++i) CheckTexts(*object.Child(i));
    }

    /// What a clip moves is there.
    static void CheckMovements(const SceneObject& object) {
        const auto check = [&](const Core::Ref<const Clip>& clip) {
            // A state or player without a clip moves nothing and so has nothing to miss.
            if (!clip) return;
            const auto look = [&](const ClipTarget& target) {
                // An empty name means the object that has the player or animator; other names are
                // looked for from there. The part has to be on the object found, not just the
                // object itself.
                const auto at = target.Object.empty() ? Handle(object) : object.Find(target.Object);
                EXPECT_TRUE(at && at->Get(*target.Part))
                    << object.Path() << ": no " << target.Part->Name() << " on \"" << target.Object << '"';
            };
            for (const auto& curve : clip->Curves) look(curve.Target);
            for (const auto& event : clip->Events) look(event.Target);
        };
        if (const auto player = object.Get<ClipPlayer>()) check(player->Clip);
        if (const auto animator = object.Get<Animator>(); animator && animator->Graph)
            for (const auto& [name, state] : animator->Graph->States) check(state.Clip);
        for (int i = 0; i < object.ChildCount(); ++i) CheckMovements(*object.Child(i));
    }

    // A single template is checked with the class of the items. Where there are several, each says
    // its own class, so each needs a panel at its root with For set.
    void CheckItems(const ItemList& list, const BoundMember& items) {
        if (list.Template) CheckTemplate(*list.Template, *ClassBehind(*items.Member().Type));
        for (const auto& one : list.Templates) CheckTemplate(*one, *one->Root().Get<Panel>()->For);
    }

    /// Of a reference, or of a list of them.
    static Source ClassBehind(const Core::TypeInfo& type) {
        // Lists are unwrapped until something else is left, so a list of references gives the
        // class referred to. Plain values such as numbers give null.
        if (type.List) return ClassBehind(*type.List->Item);
        const auto* found = type.Reference ? ClassInfo::FindSpelled(type.Reference->Target) : nullptr;
        return found;
    }

    std::set<std::pair<const void*, const void*>> _checked;
    Bundle _bundles{Core::Make<AssetSet>(std::make_unique<FolderFiles>("content/bundles"))};
};

TEST_F(TemplatesTest, ScreensBindWhatIsThere) {
    // Starting from the classes and not from the files brings out a screen whose template is gone.
    for (const auto* info : ClassInfo::All()) {
        const auto* screen = info->Mark<Core::Client::UI::ScreenResource>();
        if (!screen) continue;
        if (screen->Id.find_first_of("/_") == screen->Id.npos) continue; // of a test, which has its template
        const auto found = FindTemplate(std::string(screen->Id));
        if (!found && screen->Id.starts_with("prefabs_")) continue; // a screen whose content comes later
        ASSERT_TRUE(found) << info->Name() << " has no template " << screen->Id;
        EXPECT_TRUE(found->Root().Get<Core::Client::Engine::UI::View>()) << screen->Id;
        CheckTemplate(*found, *info);
    }
    CheckOthers("content/bundles");
    CheckOthers("content/app");
}

// Gathers the windows of the Stack and Messages layers that have no BackKey anywhere below their
// root; each of them has to be in one of the two lists. A new window without one fails until it
// gets a BackKey or is listed. The check goes one way: a listed window that has gained a BackKey
// does not fail.
TEST_F(TemplatesTest, WindowsSayWhatTheBackKeyDoes) {
    std::set<std::string_view> silent;
    for (const auto* info : ClassInfo::All()) {
        const auto* screen = info->Mark<Core::Client::UI::ScreenResource>();
        if (!screen || screen->Id.find_first_of("/_") == screen->Id.npos) continue; // of a test
        const auto found = FindTemplate(std::string(screen->Id));
        // A missing template or view is passed over here, as the test above deals with those.
        const auto view = found ? found->Root().Get<Core::Client::Engine::UI::View>() : nullptr;
        if (!view || (view->Layer != "Stack" && view->Layer != "Messages")) continue;
        // Inactive objects count too, so a BackKey on a part that is hidden at first is enough.
        if (!found->Root().GetBelow<Core::Client::Engine::UI::BackKey>(Inactive::Include))
            silent.insert(screen->Id);
    }
    const std::set<std::string_view> listening = {"prefabs_screens_battlepassnewseasonscreen",
                                                  "prefabs_screens_championshipplacechangedscreen",
                                                  "prefabs_screens_competitionrulesscreen",
                                                  "prefabs_screens_referralsharescreen",
                                                  "prefabs_screens_settingsscreen",
                                                  "screens/video"};
    const std::set<std::string_view> wantingAnAnswer = {"screens/elementselector", "screens/inputscheme"};
    for (const auto& id : silent) EXPECT_TRUE(listening.contains(id) || wantingAnAnswer.contains(id)) << id;
}

} // namespace Code
