#pragma once

#include "Core/Client/UI/Lifecycle.h"
#include "Core/Rx/Follow.h"

namespace Core::Client::UI {

/// The data and logic behind a screen, a panel or a list item. It can be initialised again after its end.
class ModelBase : public Rx::ReactiveObject, public Lifecycle, public IDisposable {
    CLASS(ModelBase, Rx::ReactiveObject)
    PROPERTY(IsInitialized, bool) = false;

public:
    void Initialize();
    void Refresh() { OnRefresh(); }
    void Dispose() override;
    void SafeInitialize() {
        if (!IsInitialized()) Initialize();
    }
    void SafeDispose() {
        if (IsInitialized()) Dispose();
    }

    /// A new model with its services, not initialised.
    template <class T> static Ref<T> Create(Container& services) {
        auto model = services.Create<T>();
        model->_services = &services;
        return model;
    }
    template <class T> Ref<T> Create() const { return Create<T>(*_services); }
    /// One that is initialised, and ends with this one.
    template <class T> Ref<T> CreateSubModel() {
        auto model = Create<T>();
        model->Initialize();
        CompositeDisposable()->Add([model] { model->SafeDispose(); });
        return model;
    }

protected:
    virtual void OnInitialize() {}
    virtual void OnRefresh() {}
    virtual void OnDispose() {}

private:
    const std::string& ClassName() const final { return Class().Name(); }
};

/// Models in a list, which ends them when it is cleared.
template <class T> class ModelCollection : public Rx::ReactiveObject {
    CLASS(ModelCollection, Rx::ReactiveObject)
    PROPERTY(Items, List<Ref<T>>) = New;

public:
    explicit ModelCollection(const ModelBase& owner) : _owner(owner) {}

    size_t Count() const { return Items().size(); }
    /// `fill` runs before anybody hears of the model.
    template <class F> Ref<T> AddNew(F fill) {
        auto model = _owner.Create<T>();
        fill(*model);
        auto items = Items();
        items.push_back(model);
        SetItems(std::move(items));
        return model;
    }
    /// A model for each, told of at once.
    template <class Data, class F> void AddRange(const Data& data, F fill) {
        auto items = Items();
        for (const auto& one : data) {
            items.push_back(_owner.Create<T>());
            fill(*items.back(), one);
        }
        SetItems(std::move(items));
    }
    /// Makes it so long: new models are initialised, and those that leave aren't ended.
    void Initialize(size_t count) {
        auto items = Items();
        items.resize(std::min(items.size(), count));
        while (items.size() < count) {
            items.push_back(_owner.Create<T>());
            items.back()->Initialize();
        }
        SetItems(std::move(items));
    }
    /// A model for each, in that order: the one that is there for it, as `is` tells, or a new one for `fill`.
    /// Those that are for none of them end.
    template <class Data, class Is, class F> void Match(const Data& data, Is is, F fill) {
        auto before = Items();
        List<Ref<T>> items = New;
        for (const auto& one : data) {
            const auto found =
                std::ranges::find_if(before, [&](const auto& model) { return model && is(*model, one); });
            const bool isThere = found != before.end();
            items.push_back(isThere ? std::exchange(*found, nullptr) : _owner.Create<T>());
            if (!isThere) fill(*items.back(), one);
        }
        SetItems(std::move(items));
        for (const auto& model : before)
            if (model) model->SafeDispose();
    }
    /// The same for models that say by their `Source` what they are for. It is set before they are
    /// initialised.
    template <class Sources> void Match(const Sources& sources) {
        Match(
            sources, [](const T& model, const auto& source) { return model.Source() == source; },
            [](T& model, const auto& source) {
                model.SetSource(source);
                model.Initialize();
            });
    }
    /// Ends the model, if it is one of these.
    void Remove(const Ref<T>& model) {
        const auto removed = model; // it may lie in the list
        auto items = Items();
        const auto found = std::ranges::find(items, removed);
        if (found == items.end()) return;
        items.erase(found);
        SetItems(std::move(items));
        removed->SafeDispose();
    }
    void Clear() {
        const auto items = Items();
        SetItems(New);
        for (const auto& model : items) model->SafeDispose();
    }

private:
    const ModelBase& _owner;
};

template <class T> TEMPLATE_MEMBERS(ModelCollection<T>)

} // namespace Core::Client::UI
