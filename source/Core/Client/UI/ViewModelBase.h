#pragma once

#include "Core/Client/ILocalizer.h"
#include "Core/Client/UI/ModelBase.h"
#include "Core/Client/UI/Screen.h"

namespace Core::Client::UI {

class ViewModel;

namespace Detail {
struct ChildTraits;

/// How a class of view models is made, and for which models.
struct ViewModelMaker {
    Ref<ViewModel> (*Make)(Container& services, const Ref<ModelBase>& model);
    const ClassInfo& (*Model)();
};
} // namespace Detail

/// What a view reads and calls. It ends with its model.
class ViewModel : public Rx::ReactiveObject,
                  public Lifecycle,
                  public IDisposable,
                  public std::enable_shared_from_this<ViewModel> {
    CLASS(ViewModel, Rx::ReactiveObject)
    PROPERTY(IsInitialized, bool) = false;
    PROPERTY(IsShown, bool) = false;
    PROPERTY(IsFocused, bool) = false;

public:
    const Ref<ModelBase>& GetModel() const { return _model; }
    void Initialize();
    void Dispose() override;

    /// Of the class that is there for the model's class.
    static Ref<ViewModel> CreateFor(Container& services, const Ref<ModelBase>& model);
    /// With its services, for a model; not initialised.
    template <class T> static Ref<T> Create(Container& services, Ref<typename T::ModelType> model) {
        auto viewModel = services.Create<T>();
        viewModel->_services = &services;
        viewModel->Model = model;
        viewModel->_model = std::move(model);
        return viewModel;
    }

protected:
    /// The text of a locale key in the player's language.
    std::string Localize(std::string_view key) const;
    /// The view models of its panels that are there; those of lists are none.
    std::vector<Ref<ViewModel>> Panels() const;
    /// Shows another screen and gives its model; nothing when it can't be shown. See IUIManager.h.
    template <class TViewModel> Ref<typename TViewModel::ModelType> Open() const;

    virtual void OnInitialize() {}
    virtual void OnVisibilityChanged(bool isShown) {}
    virtual void OnFocusedChanged(bool isFocused) {}
    virtual void OnDispose() {}
    void OnPropertyChanged(const Member& member) override;

private:
    const std::string& ClassName() const final { return Class().Name(); }

    struct Children; // of one property
    void FollowModels(const BoundMember& property, const Detail::ChildTraits& traits);
    void Show(const std::shared_ptr<Children>& children,
              const std::vector<std::pair<Ref<ModelBase>, bool>>& models);

    Ref<ModelBase> _model;
    Ref<IDisposable> _end; // what its model holds of it
    std::vector<std::shared_ptr<Children>> _children;
};

template <class TModel> class ViewModelBase : public ViewModel {
    CLASS(ViewModelBase, ViewModel)
public:
    using ModelType = TModel;
    template <class Self>
    static constexpr Detail::ViewModelMaker MarkOf_ = {
        [](Container& services, const Ref<ModelBase>& model) -> Ref<ViewModel> {
            if constexpr (std::is_same_v<Self, ViewModelBase>)
                return nullptr;
            else
                return ViewModel::Create<Self>(services, As<TModel>(model));
        },
        &ClassOf<TModel>};

protected:
    friend class ViewModel;
    Ptr<TModel> Model;
};

template <class TModel>
TEMPLATE_MEMBERS(ViewModelBase<TModel>)

/// PROPERTY(Rows, ViewModelCollection<RowViewModel, &PageModel::Rows>) holds a view model for each model of a
/// collection, as long as both are there.
template <class TViewModel, auto From>
struct ViewModelCollection;
/// PROPERTY(Offer, SubViewModel<OfferViewModel, &PageModel::Offer>) holds one for the sub model that is
/// there.
template <class TViewModel, auto From> struct SubViewModel;

namespace Detail {

struct ChildTraits {
    bool IsList; // those of models that are not initialised stand there, too
    std::vector<Ref<ModelBase>> (*Models)(ViewModel& owner);
    Ref<ViewModel> (*Create)(Container& services, const Ref<ModelBase>& model);
    void (*Set)(const BoundMember& property, void* owner, const std::vector<Ref<ViewModel>>& children);
};

template <class T> struct MemberOwner;
template <class C, class T> struct MemberOwner<T C::*> {
    using Type = C;
};

template <class TViewModel, auto From> struct ChildrenOf {
    using Owner = typename MemberOwner<decltype(From)>::Type;

    static std::vector<Ref<ModelBase>> Models(ViewModel& viewModel) {
        const auto& found = std::invoke(From, From_(viewModel));
        if constexpr (requires { found.Items(); })
            return {found.Items().begin(), found.Items().end()};
        else if constexpr (requires { found.begin(); })
            return {found.begin(), found.end()};
        else
            return found ? std::vector<Ref<ModelBase>>{found} : std::vector<Ref<ModelBase>>();
    }
    /// Its model, or the view model itself.
    static Owner& From_(ViewModel& viewModel) {
        if constexpr (std::is_base_of_v<ViewModel, Owner>)
            return static_cast<Owner&>(viewModel);
        else
            return static_cast<Owner&>(*viewModel.GetModel());
    }
    static Ref<ViewModel> Create(Container& services, const Ref<ModelBase>& model) {
        if constexpr (requires { typename TViewModel::ModelType; })
            return ViewModel::Create<TViewModel>(services, As<typename TViewModel::ModelType>(model));
        else
            return ViewModel::CreateFor(services, model);
    }
};

} // namespace Detail

} // namespace Core::Client::UI

template <class TViewModel, auto From>
struct Core::Detail::PropertyOf<Core::Client::UI::ViewModelCollection<TViewModel, From>>
    : Core::Client::UI::Detail::ChildrenOf<TViewModel, From> {
    using Value = Core::List<Core::Ref<TViewModel>>;
    using Stored = Value;
    using Children = Core::Client::UI::Detail::ChildrenOf<TViewModel, From>;
    static constexpr Core::Client::UI::Detail::ChildTraits Info = {
        true, &Children::Models, &Children::Create,
        [](const BoundMember& property, void* owner, const auto& children) {
            Value value = New;
            for (const auto& child : children) value.push_back(As<TViewModel>(child));
            property.Set(owner, Core::Value(value));
        }};
    static constexpr const void* Traits = &Info;
};

template <class TViewModel, auto From>
struct Core::Detail::PropertyOf<Core::Client::UI::SubViewModel<TViewModel, From>> {
    using Value = Core::Ref<TViewModel>;
    using Stored = Value;
    using Children = Core::Client::UI::Detail::ChildrenOf<TViewModel, From>;
    static constexpr Core::Client::UI::Detail::ChildTraits Info = {
        false, &Children::Models, &Children::Create,
        [](const BoundMember& property, void* owner, const auto& children) {
            property.Set(owner, Core::Value(children.empty() ? Value() : As<TViewModel>(children.front())));
        }};
    static constexpr const void* Traits = &Info;
};
