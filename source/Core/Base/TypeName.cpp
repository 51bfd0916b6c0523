#include "Core/Base/TypeName.h"

namespace Core::Detail {

std::string DottedName(std::string_view spelled) {
    std::string name;
    for (size_t i = 0; i < spelled.size(); ++i) {
        if (spelled[i] != ':') {
            name += spelled[i];
            continue;
        }
        name += '.';
        ++i;
    }
    return name;
}

} // namespace Core::Detail
