#pragma once

#include "Kit/Scene/SceneObject.h"

namespace Kit {

/// Copies trees of objects that may refer to each other's parts. First all trees, then what they refer to.
class Copier {
public:
    /// Lies in no scene yet.
    std::unique_ptr<SceneObject> CopyTree(const SceneObject& source);
    /// Lets references and events lead to the copies of their targets.
    void Connect();

private:
    void CopyParts(const SceneObject& source, SceneObject& copy);
    void Redirect(const Core::TypeInfo& type, void* value) const;
    void RedirectReference(const Core::TypeInfo& type, void* reference) const;
    template <class T> Handle<T> CopyOf(const Handle<T>& original) const;

    struct Copied {
        uint32_t Slot; // of the original's life
        Living* Copy;
        std::byte* Whole;
        const std::byte* WholeOriginal;
    };
    template <class T> void Note(T& original, T& copy) {
        _copies.push_back({original.Life().Slot(), &copy, static_cast<std::byte*>(Core::Whole(copy)),
                           static_cast<std::byte*>(Core::Whole(original))});
    }
    const Copied* Find(Life original) const;

    std::vector<std::pair<const SceneObject*, SceneObject*>> _objects;
    std::vector<Copied> _copies; // by their slots, once all are there
};

} // namespace Kit
