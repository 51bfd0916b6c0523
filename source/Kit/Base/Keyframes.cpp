/*
 * Checks a key's JSON array and takes it apart.
 */
#include "Kit/Base/Keyframes.h"

#include <nlohmann/json.hpp>

namespace Kit {

namespace {

const Core::Json& Checked(const Core::Json& json) {
    const bool isKey = json.is_array() && (json.size() == 2 || (json.size() == 3 && json[2].is_boolean())) &&
                       json[0].is_number();
    if (!isKey) Core::Fail(Core::ErrorKind::InvalidData, "[time, value] is wanted, not {0}", json.dump());
    return json;
}

} // namespace

// Time is initialised first, so Checked runs before the other elements are read. Value refers into
// `json`, which must outlive the KeyText.
KeyText::KeyText(const Core::Json& json)
    : Time(Checked(json)[0].get<float>())
    , Value(json[1])
    , Smooth(json.size() == 3 && json[2].get<bool>()) {}

} // namespace Kit
