/*
 * Opens screens and moves the focus among the layers. MakeScreen finds the template and its layer
 * and creates the view model and the object, Open initialises them and puts them on the layer, and
 * Show logs failures and updates the focus. Layers are looked up in the scenes at each call, so no
 * list of them has to be kept up to date. Single views stay in _kept between openings.
 */
#include "Core/Client/Engine/UI/UIManager.h"

#include "Core/Base/Guard.h"
#include "Kit/Assets/Assets.h"
#include "Kit/Scene/Scene.h"

namespace Core::Client::Engine::UI {

MEMBERS(UIManager);

using Client::UI::ViewModel;
using Kit::Handle;
using Kit::ObjectTemplate;

/// What a layer shows has none, and may be large.
static void FindLayers(const Kit::SceneObject& object, std::vector<Handle<UILayer>>& layers) {
    if (const auto layer = object.Get<UILayer>())
        layers.push_back(layer);
    else
        for (int i = 0; i < object.ChildCount(); ++i) FindLayers(*object.Child(i), layers);
}

std::vector<Handle<UILayer>> UIManager::Layers() {
    std::vector<Handle<UILayer>> layers;
    for (const auto& scene : Kit::Scene::All())
        for (const auto& root : scene->Roots()) FindLayers(*root, layers);
    // The walk meets the lowest layer first, so the list is turned round: A, B, C becomes C, B, A.
    std::ranges::reverse(layers);
    return layers;
}

std::vector<Handle<UILayer>> UIManager::FilledLayers() {
    auto layers = Layers();
    std::erase_if(layers, [](const auto& layer) { return layer->IgnoreLayersLogic || layer->Count() == 0; });
    return layers;
}

// A failure is logged and gives null, and so does a screen that ended while it was opening.
Ref<ViewModel> UIManager::Show(const ClassInfo& info, Maker create) {
    try {
        const auto screen = Open(info, create);
        UpdateCurrentFocus();
        return screen.ViewModel->IsInitialized() ? screen.ViewModel : nullptr;
    } catch (...) {
        _log->Error("Unable to show view!", std::current_exception());
        return nullptr;
    }
}

UIManager::Screen UIManager::Open(const ClassInfo& info, Maker create) {
    const auto kept = _kept.find(&info);
    // A kept screen counts only while its view still exists; otherwise a new one is made and takes
    // its entry in the map.
    const auto screen = kept != _kept.end() && kept->second.View ? kept->second : MakeScreen(info, create);
    const auto model = screen.ViewModel->GetModel();
    // Stops a single screen that is still open from being opened a second time.
    if (model->IsInitialized())
        Fail(ErrorKind::InvalidOperation, "UI Model is not supposed to be initialized!");
    if (screen.View->IsSingle) _kept[&info] = screen;
    try {
        // The model comes first, then the view model, then the view. View::Show follows the view
        // model and would end the view if it weren't initialised yet.
        model->Initialize();
        screen.ViewModel->Initialize();
        screen.View->Show(screen.ViewModel);
        const auto layer = screen.View->Object()->Parent()->Get<UILayer>();
        // A screen that has already ended isn't put on the layer.
        if (screen.ViewModel->IsInitialized()) layer->Add(screen.ViewModel, [this] { UpdateCurrentFocus(); });
        if (layer->Windows) layer->Windows->Reset();
    } catch (...) {
        // The error is held before the clean-up, which runs code that may fail too. A single view
        // isn't destroyed, as it serves again.
        const auto error = std::current_exception();
        Guarded(info.Name(), [&] { model->SafeDispose(); });
        if (!screen.View->IsSingle) screen.View->Object()->Destroy();
        std::rethrow_exception(error);
    }
    return screen;
}

UIManager::Screen UIManager::MakeScreen(const ClassInfo& info, Maker create) {
    const auto id = info.Mark<Client::UI::ScreenResource>()->Id;
    Ref<const ObjectTemplate> screen = Kit::Assets::Find<ObjectTemplate>(id);
    if (!screen && _find) screen = _find(id);
    if (!screen) Fail(ErrorKind::KeyNotFound, "There is no screen \"{0}\"", id);
    const auto view = screen->Root().Get<View>();
    if (!view) Fail(ErrorKind::InvalidData, "The screen \"{0}\" has no view", id);

    const auto layers = Layers();
    // The list starts at the top, so of two layers with the same name the upper one is taken.
    const auto layer = std::ranges::find_if(
        layers, [&](const auto& one) { return one->Object()->Name() == view->Layer.String(); });
    if (layer == layers.end()) Fail(ErrorKind::KeyNotFound, "There is no layer \"{0}\"", view->Layer);

    // The view model is made only after template, view and layer are found, so a wrong name leaves
    // nothing behind.
    const auto viewModel = create(_services);
    // The copy starts inactive, and its view activates it when the view model is shown.
    const auto object = screen->Root().Copy({.Parent = (*layer)->Object(), .IsInactive = true});
    return {object->Get<View>(), viewModel};
}

void UIManager::UpdateCurrentFocus() {
    Handle<UILayer> focused;
    for (const auto& layer : Layers()) {
        if (layer->IgnoreLayersLogic) continue;
        if (!focused && layer->IsVisible())
            focused = layer;
        else
            layer->SetFocus(false);
    }
    // The others lose the focus before this layer gets it, so two layers don't hold it at once.
    if (focused) focused->SetFocus(true);
}

void UIManager::ToMainView() {
    const auto layers = FilledLayers();
    if (layers.empty()) return;
    for (const auto& layer : layers) {
        // The last filled layer is the lowest, and it keeps one screen. With two windows above
        // three pages, both windows and two pages are closed.
        const size_t staying = layer == layers.back() ? 1 : 0;
        while (layer && layer->Count() > staying) layer->CloseTop();
    }
}

void UIManager::CloseLastView() {
    const auto layers = FilledLayers();
    if (!layers.empty()) layers.front()->CloseTop();
}

bool UIManager::ShowsWindow() const {
    const auto layers = FilledLayers();
    // A single filled layer doesn't count as showing a window, whatever it holds.
    return layers.size() > 1 && !layers.front()->Windows; // pages have them above
}

void UIManager::ResetLayers() {
    FirstError error;
    for (const auto& layer : Layers()) error.Try([&] { layer->Reset(); });
    error.Raise();
}

void UIManager::Dispose() {
    // The map is emptied before the screens end, so an opening in the meantime finds none of them.
    for (const auto& [info, screen] : std::exchange(_kept, {})) {
        Guarded(info->Name(), [&] { screen.ViewModel->GetModel()->SafeDispose(); });
        if (screen.View) screen.View->Object()->Destroy();
    }
}

} // namespace Core::Client::Engine::UI
