/*
 * Declares a service that answers a request for a file with a notifier of its bytes, while a
 * coroutine works on the download.
 */
#pragma once

#include "Core/Client/Engine/ResourceSystem/ContentConfig.h"
#include "Core/Client/Engine/ResourceSystem/Notifier.h"
#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Extensions/MakeQueryUrl.h"
#include "Core/Io/Http.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Rx/CompositeDisposable.h"

namespace Core::Client::Engine::ResourceSystem {

using BinaryNotifier = Notifier<std::vector<std::byte>>;

/// Downloads single files, which are kept by whoever asks for them.
class DownloadManager {
public:
    struct Options {
        int RetryCount;
        int Timeout; // seconds, for each attempt
    };

    DownloadManager(Dep<DownloadManagerConfig> config, Dep<IHttpClient> http,
                    Dep<Coroutines::ICoroutineManager> coroutineManager, Dep<ILogger> log);

    /// It ends with its group.
    Ref<BinaryNotifier> DownloadFile(const std::string& url, const QueryParameters& parameters,
                                     const Ref<Rx::ICompositeDisposable>& group,
                                     std::optional<Options> options = {});

private:
    // Takes its arguments by value, since a coroutine may outlive the call that began it, and
    // references to that caller's variables would dangle after the first pause.
    Coroutines::Coroutine Run(std::string address, Options options, Ref<BinaryNotifier> notifier);

    Dep<DownloadManagerConfig> _config;
    Dep<IHttpClient> _http;
    Dep<ILogger> _log;
    // Declared last and so destroyed first, while the client, the configuration and the log are
    // still there for running coroutines.
    Coroutines::CoroutineOwner _flows;
};

} // namespace Core::Client::Engine::ResourceSystem
