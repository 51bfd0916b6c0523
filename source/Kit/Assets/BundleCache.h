#pragma once

#include "Core/Io/Files.h"
#include "Core/Io/Http.h"
#include "Kit/Assets/Bundle.h"
#include "Kit/Base/Hash128.h"

namespace Kit {

/// Fetches bundles from the network, and keeps their files for the next time.
class BundleCache {
public:
    BundleCache(Core::Files files, Core::Ref<Core::IHttpClient> http);

    /// The kept file serves while the key is the same, whichever host the address names, and whatever its
    /// query says. "jar:file:///data/ui.bundle" is a file on the device. The error of an answer that refuses
    /// is "HTTP 404" or the like.
    AsyncOp<Core::Ref<Bundle>> Fetch(const std::string& address, Hash128 key) const;

    /// Deletes all kept files. False when one of them stays.
    bool Clear() const;

private:
    Core::Files _files;
    Core::Ref<Core::IHttpClient> _http;
};

} // namespace Kit
