/*
 * Keeps the scenes in a list that the stage owns, and builds, searches and ends them there.
 * Loading copies a template's trees into a closed scene, connects the copies, opens it and only
 * then lets components react to being active. Unloading takes the scene off the list before it
 * destroys the roots; the memory stays until the stage next clears away what is gone.
 */
#include "Kit/Scene/Scene.h"

#include "Kit/Assets/Assets.h"
#include "Kit/Scene/Copier.h"
#include "Kit/Scene/ObjectTemplate.h"
#include "Kit/Scene/StageState.h"

namespace Kit {

Handle<Scene> Scene::Create(std::string name) {
    auto& stage = Stage::Get();
    return *stage.Scenes.emplace_back(std::make_unique<Scene>(std::move(name)));
}

Handle<Scene> Scene::Load(const std::string& name) {
    const auto content = Assets::Find<ObjectTemplate>("scenes/" + name);
    if (!content) Core::Fail(Core::ErrorKind::KeyNotFound, "there is no scene \"{0}\"", name);
    return Load(*content);
}

Handle<Scene> Scene::Load(const ObjectTemplate& content) {
    // For "scenes/Hub" the last slash is at 6, so the name starts at 7. Without a slash, npos + 1
    // wraps to 0 and the whole name stays.
    const auto scene = Create(content.Name().substr(content.Name().rfind('/') + 1));
    scene->_isOpen = false;
    Copier copier;
    for (const auto& root : content._roots) SceneObject::Attach(copier.CopyTree(*root), nullptr, scene.Get());
    copier.Connect();
    scene->_isOpen = true;
    // Handles, since a callback in Tell may destroy a root. All trees inherit before the first
    // Tell, so a waking component finds the other trees active too.
    const auto roots = scene->Roots();
    for (const auto& root : roots) root->Inherit();
    for (const auto& root : roots)
        if (root) root->Tell();
    return scene;
}

Handle<Scene> Scene::Active() {
    const auto& stage = Stage::Get();
    for (const auto& scene : stage.Scenes)
        if (scene->Life() == stage.Active) return *scene;
    return stage.Scenes.empty() ? Create("Main") : Handle(*stage.Scenes.front());
}

void Scene::SetActive(Handle<Scene> scene) {
    // Only the life is noted: once that scene has left the list, Active finds no match and takes
    // the first one.
    Stage::Get().Active = scene->Life();
}

Handle<Scene> Scene::Find(std::string_view name) {
    for (const auto& scene : Stage::Get().Scenes)
        if (scene->_name == name) return *scene;
    return {};
}

std::vector<Handle<Scene>> Scene::All() {
    std::vector<Handle<Scene>> all;
    for (const auto& scene : Stage::Get().Scenes) all.push_back(*scene);
    return all;
}

std::vector<Handle<SceneObject>> Scene::Roots() const {
    std::vector<Handle<SceneObject>> roots;
    for (const auto& root : _roots) roots.push_back(*root);
    return roots;
}

bool Scene::Each(Inactive inactive, SceneObject::Visitor visit) {
    for (const auto& scene : Stage::Get().Scenes)
        for (const auto& root : scene->_roots)
            if (!root->EachBelow(inactive, visit)) return false;
    return true;
}

Handle<SceneObject> Scene::FindTagged(std::string_view tag) {
    const auto found = FindAllTagged(tag);
    return found.empty() ? nullptr : found.front();
}

std::vector<Handle<SceneObject>> Scene::FindAllTagged(std::string_view tag) {
    std::vector<Handle<SceneObject>> found;
    // The visitor runs once per component, so without the test for the transform an object with
    // three components would be listed three times.
    Each(Inactive::Skip, [&](Component& component) {
        const auto object = component.Object(); // each has one transform
        if (object->Tag() == tag && &component == &object->Transform()) found.push_back(object);
        return true;
    });
    return found;
}

void Scene::Unload() {
    auto& stage = Stage::Get();
    const auto place = std::ranges::find(stage.Scenes, this, [](const auto& scene) { return scene.get(); });
    if (place == stage.Scenes.end()) return; // it is under way
    // New objects land elsewhere from now on.
    stage.GoneScenes.push_back(std::move(*place));
    stage.Scenes.erase(place);
    // DestroyNow takes a root out of the list and the next one slides to the same index, so i
    // moves only past those left standing.
    for (size_t i = 0; i < _roots.size();) // one whose end is under way already goes by itself
        if (_roots[i]->_isEnding)
            ++i;
        else
            _roots[i]->DestroyNow();
    EndLife();
}

} // namespace Kit
