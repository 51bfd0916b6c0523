#pragma once

#include "Kit/Scene/Scene.h"
#include "Kit/Scene/SceneObject.h"

#if defined(__has_feature)
#if __has_feature(address_sanitizer)
extern "C" size_t __sanitizer_get_current_allocated_bytes();
#define KNOWS_MEMORY
#endif
#endif

namespace Code {

/// What the program holds now. After some more rounds of the same it mustn't be more.
struct Belongings {
    static constexpr size_t Spare = 1'000'000; // bytes, of what the log and the service keep

    size_t Objects = 0, Bytes = 0; // none where nobody counts them

    static Belongings Count() {
        Belongings all{.Objects = Kit::Scene::FindAll<Kit::Transform>(Kit::Inactive::Include).size()};
#ifdef KNOWS_MEMORY
        all.Bytes = __sanitizer_get_current_allocated_bytes();
#endif
        return all;
    }
};

} // namespace Code
