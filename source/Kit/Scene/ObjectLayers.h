#pragma once

#include <span>
#include <string>
#include <vector>

namespace Kit {

/// The names of the 32 layers of objects. Content brings them; without any there is layer 0, "Default".
class ObjectLayers {
public:
    /// In order of their numbers; an empty name leaves a number out.
    static void SetNames(std::vector<std::string> names);
    /// An unknown name is an error.
    static int Number(std::string_view name);

private:
    static inline std::vector<std::string> _names = {"Default"};
};

} // namespace Kit
