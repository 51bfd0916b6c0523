#pragma once

#include "Core/Records/Record.h"

namespace Core::Client::Engine::ResourceSystem {

/// Times are seconds.
struct ResourceSystemConfig {
    RECORD(ResourceSystemConfig);
    Text Platform = "android"; // of which the bundles are fetched
    int RetryCount = 5;
    int MaxParallelBundleTasks = 3;
    int UnusedBundleLifeTime = 300;
    int CleanUpDelay = 100;
    bool ForceCleanup = false; // looks at all unused bundles in each frame
    bool ClearCacheOnStart = false;
    bool IgnoreCache = false; // downloads each bundle anew
    float FakeDownloadDelay = -1;
    bool LeaveRemoteUrlAsIs = false;
};

struct DownloadManagerConfig {
    RECORD(DownloadManagerConfig);
    int RetryCount = 5;
    int DefaultTimeout = 60; // seconds
    bool IgnoreParameters = false;
};

/// Where content comes from, and how.
struct ContentConfig {
    RECORD(ContentConfig);
    Text ContentBaseUrl;
    ResourceSystemConfig ResourcesSystemConfig;
    DownloadManagerConfig DownloadConfig;
};

} // namespace Core::Client::Engine::ResourceSystem
