#pragma once

#include "Core/Base/FunctionRef.h"
#include "Core/Base/Reference.h"
#include "Core/Reflection/Properties.h"

#include <span>

namespace Kit {

class Asset;

/// Finds an asset by its name and its class; raises when there is none. The result keeps it alive and points
/// to the part of it that is of the class.
using AssetFinder =
    Core::FunctionRef<std::shared_ptr<void>(std::string_view name, const Core::ClassInfo& wanted)>;

/// How files of a class become assets. `find` gives what they refer to.
struct AssetFormat {
    Core::Ref<Asset> (*Read)(std::span<const std::byte> file, AssetFinder find);
    bool HasReferences; // only the main thread finds other assets
};

/// A piece of content. Whoever uses it shares it; what nobody holds any more goes.
///
/// A class below it is read from a JSON object with its members: { "Picture": "ui/panel", "Border": [8, 8, 8,
/// 8] }. One with a format of its own has a function
/// `static Core::Ref<Self> FromFile(std::span<const std::byte> file, AssetFinder find)`. Without the finder
/// it is called on any thread.
class Asset : public std::enable_shared_from_this<Asset> {
    CLASS(Asset)
public:
    template <class Self> static const AssetFormat MarkOf_;

    virtual ~Asset() = default;

    /// By which content refers to it.
    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }

private:
    std::string _name;
};

/// Comments are allowed.
Core::Json ParseJson(std::span<const std::byte> file);

/// Reads any value, which may refer to other assets by their names.
void ReadValue(const Core::TypeInfo& type, void* value, const Core::Json& json, AssetFinder find);
/// Fills the members that a JSON object names.
void ReadMembers(Asset& asset, std::span<const std::byte> file, AssetFinder find);

namespace Detail {

template <class T>
concept StandsAlone = requires(std::span<const std::byte> file) { T::FromFile(file); };

template <class T> Core::Ref<Asset> ReadAs(std::span<const std::byte> file, AssetFinder find) {
    if constexpr (StandsAlone<T>) {
        return T::FromFile(file);
    } else if constexpr (requires { T::FromFile(file, find); }) {
        return T::FromFile(file, find);
    } else if constexpr (std::is_default_constructible_v<T>) {
        const auto asset = Core::Make<T>();
        ReadMembers(*asset, file, find);
        return asset;
    } else {
        Core::Fail(Core::ErrorKind::NotSupported, "{0} has no files", Core::ShortTypeName<T>());
    }
}

} // namespace Detail

template <class Self>
constexpr AssetFormat Asset::MarkOf_ = {&Detail::ReadAs<Self>, !Detail::StandsAlone<Self>};

} // namespace Kit
