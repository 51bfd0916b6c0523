/*
 * Names the fields of the three configuration records in the order of their declaration; the two
 * nested records each count as one field of ContentConfig.
 */
#include "Core/Client/Engine/ResourceSystem/ContentConfig.h"

namespace Core::Client::Engine::ResourceSystem {

FIELDS(ResourceSystemConfig, Platform, RetryCount, MaxParallelBundleTasks, UnusedBundleLifeTime, CleanUpDelay,
       ForceCleanup, ClearCacheOnStart, IgnoreCache, FakeDownloadDelay, LeaveRemoteUrlAsIs);
FIELDS(DownloadManagerConfig, RetryCount, DefaultTimeout, IgnoreParameters);
FIELDS(ContentConfig, ContentBaseUrl, ResourcesSystemConfig, DownloadConfig);

} // namespace Core::Client::Engine::ResourceSystem
