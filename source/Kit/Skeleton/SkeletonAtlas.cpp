/*
 * Reads the regions, checks that they lie within the stated size and makes a material for each
 * blend, with picture and program in common.
 */
#include "Kit/Skeleton/SkeletonAtlas.h"

#include "Core/Records/Json.h"
#include "Kit/Assets/Asset.h"

#include <nlohmann/json.hpp>

namespace Kit {

SkeletonAtlas::SkeletonAtlas(std::string_view regions, Core::Ref<const Kit::Picture> picture,
                             std::string_view program)
    : _regions(Core::FromJson<SkeletonRegions>(ParseJson(std::as_bytes(std::span(regions))),
                                               Core::JsonKeys::AnyCase))
    , _picture(std::move(picture)) {
    for (const auto& [name, region] : _regions.Regions) {
        const auto [width, height] = region.FullSize();
        // CornersOf divides by the full size, so zero can't be let through; the comparison is
        // written so that NaN fails too.
        if (!(width > 0 && height > 0) || !Rect{{}, _regions.Size}.Encloses(region.At))
            Core::Fail(Core::ErrorKind::InvalidData, "{0} lies outside the picture or has no size", name);
    }
    // MaterialOf uses the blend's value as an index, so the members must come in order of value
    // from 0.
    for (const auto& blend : Core::EnumOf<Blend>().Members()) {
        const auto material = Core::Make<Material>();
        material->Program = Program(program);
        material->Picture = _picture;
        material->Blend = static_cast<Blend>(blend.Value);
        _materials.push_back(material);
    }
}

} // namespace Kit
