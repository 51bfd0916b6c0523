/*
 * Ties a view model's life to its model and keeps child view models in step with the models they
 * show. Initialize runs the hook, then follows the models behind each child property; every change
 * goes through Show, which reuses, makes and ends children. Dispose uses the same Show with an
 * empty list. The model must have been initialised before, as the group that Initialize adds to is
 * made there.
 */
#include "Core/Client/UI/ViewModelBase.h"

namespace Core::Client::UI {

MEMBERS(ViewModel);

struct ViewModel::Children {
    Children(const BoundMember& property, const Detail::ChildTraits& traits)
        : Property(property)
        , Traits(traits) {}
    ~Children() {
        if (Following) Following->Dispose();
    }
    const BoundMember& Property;
    const Detail::ChildTraits& Traits;
    std::vector<Ref<ViewModel>> Shown = {};
    Ref<IDisposable> Following = {};
    // Once true, Show keeps no children and ends those it was given or has just made.
    bool IsOver = false;
};

void ViewModel::Initialize() {
    if (IsInitialized()) return Log().Warn("ViewModel: \"{0}\" is already initialized.", ClassName());
    Log().Trace("ViewModel: \"{0}\" is initializing...", ClassName());
    Begin();
    FirstError error;
    // Errors are gathered, so one failing property doesn't stop the others from being followed;
    // the first is raised when all is set up.
    error.Try([&] { OnInitialize(); });
    for (const auto& member : Class().Members())
        if (const auto* traits = static_cast<const Detail::ChildTraits*>(member.Member().Traits))
            error.Try([&] { FollowModels(member, *traits); });
    SetIsInitialized(true);
    Log().Trace("ViewModel: \"{0}\" is initialized.", ClassName());
    // Its model may have ended meanwhile; then so does this.
    _end = Make<Rx::AnonymousDisposable>([weak = weak_from_this()] {
        if (const auto self = weak.lock(); self && self->IsInitialized()) self->Dispose();
    });
    // Comes after SetIsInitialized, because _end ends only a view model that is initialised.
    GetModel()->CompositeDisposable()->Add(_end);
    error.Raise();
}

void ViewModel::Dispose() {
    if (!IsInitialized()) return Log().Warn("ViewModel: \"{0}\" is already disposed.", ClassName());
    Log().Trace("ViewModel: \"{0}\" is disposing...", ClassName());
    FirstError error;
    // Hidden and unfocused first, so that those hooks still find the children in place.
    error.Try([&] { SetIsShown(false); });
    error.Try([&] { SetIsFocused(false); });
    for (const auto& children : std::exchange(_children, {})) {
        if (children->Following) children->Following->Dispose();
        // With this set and no models, Show empties the property and ends all the children, before
        // OnDispose runs.
        children->IsOver = true;
        error.Try([&] { Show(children, {}); });
    }
    error.Try([&] { OnDispose(); });
    End(error);
    error.Try([&] { SetIsInitialized(false); });
    // IsInitialized is false by now, so _end finds nothing to do even if removing it runs it.
    GetModel()->CompositeDisposable()->Remove(std::exchange(_end, nullptr));
    Log().Trace("ViewModel: \"{0}\" is disposed.", ClassName());
    error.Raise();
}

Ref<ViewModel> ViewModel::CreateFor(Container& services, const Ref<ModelBase>& model) {
    // Built once, at the first call. If two view model classes name the same model class, emplace
    // keeps the one that ClassInfo::All() gives first.
    static const auto makers = [] {
        std::map<const ClassInfo*, const Detail::ViewModelMaker*> found;
        for (const auto* info : ClassInfo::All())
            if (const auto* maker = info->Mark<Detail::ViewModelMaker>())
                found.emplace(&maker->Model(), maker);
        return found;
    }();
    // Looks for the model's exact class; a maker for its base class isn't found.
    const auto found = makers.find(&model->Class());
    if (found == makers.end())
        Fail(ErrorKind::KeyNotFound, "No view model is there for a {0}", model->Class().Name());
    return found->second->Make(services, model);
}

std::string ViewModel::Localize(std::string_view key) const {
    return _services->Resolve<ILocalizer>()->Localize(key);
}

std::vector<Ref<ViewModel>> ViewModel::Panels() const {
    std::vector<Ref<ViewModel>> panels;
    for (const auto& children : _children)
        if (!children->Traits.IsList) std::ranges::copy(children->Shown, std::back_inserter(panels));
    return panels;
}

void ViewModel::OnPropertyChanged(const Member& member) {
    ReactiveObject::OnPropertyChanged(member);
    if (&member == &IsShownMember_()) OnVisibilityChanged(IsShown());
    if (&member == &IsFocusedMember_()) OnFocusedChanged(IsFocused());
}

/// Keeps one initialised view model for each model that is initialised.
void ViewModel::FollowModels(const BoundMember& property, const Detail::ChildTraits& traits) {
    const auto children = _children.emplace_back(std::make_shared<Children>(property, traits));
    const auto read = [this, &traits] {
        std::vector<std::pair<Ref<ModelBase>, bool>> models; // and whether they are initialised
        for (auto& model : traits.Models(*this)) {
            const bool isInitialized = model->IsInitialized();
            // A panel leaves out a model that isn't initialised, so its property becomes empty. A
            // list keeps it: three rows of which one isn't initialised still give three view
            // models.
            if (isInitialized || traits.IsList) models.emplace_back(std::move(model), isInitialized);
        }
        return models;
    };
    // The callback holds the children weakly, since they own Following and a strong reference
    // would make a circle.
    children->Following = Rx::Follow(read, [this, weak = std::weak_ptr(children)](const auto& models) {
        if (const auto children = weak.lock()) Show(children, models);
    });
    if (children->IsOver) children->Following->Dispose();
}

/// What it makes and ends may change the models again, or end the owner.
void ViewModel::Show(const std::shared_ptr<Children>& children,
                     const std::vector<std::pair<Ref<ModelBase>, bool>>& models) {
    // Keeps this object alive to the end of the call, even if a child's start or end drops the
    // last other reference.
    const auto self = shared_from_this();
    const auto modelOf = [](const auto& child) { return child ? child->GetModel() : nullptr; };
    auto before = std::exchange(children->Shown, {});
    std::vector<Ref<ViewModel>> shown;
    for (const auto& [model, isInitialized] : models) {
        auto known = std::ranges::find(before, model, modelOf);
        const bool isKnown = known != before.end();
        // Taking a child leaves null behind, so what remains in `before` is what must end. With
        // children for A and B and models B and C, B's is reused, C's is made and A's ends. A
        // model listed twice gets two view models.
        shown.push_back(isKnown ? std::exchange(*known, nullptr)
                                : children->Traits.Create(*_services, model));
        if (isInitialized && !shown.back()->IsInitialized()) shown.back()->Initialize();
        // The child of an ended model that is still listed keeps its place, and can be initialised
        // again later.
        if (!isInitialized && shown.back()->IsInitialized()) shown.back()->Dispose();
    }
    if (children->IsOver) // since just now, or for good
        before.insert(before.end(), shown.begin(), shown.end());
    else
        children->Shown = shown;
    // Set before the old children end, so whoever reads the property then no longer meets them.
    children->Traits.Set(children->Property, Whole(*this), children->Shown);
    for (const auto& child : before)
        if (child && child->IsInitialized()) child->Dispose();
}

} // namespace Core::Client::UI
