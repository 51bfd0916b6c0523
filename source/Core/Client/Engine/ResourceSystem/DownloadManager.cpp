/*
 * Downloads files over HTTP in coroutines and reports through a notifier that the caller gets
 * back. DownloadFile prepares the address and starts Run, which sends the request, passes on
 * progress and tries again after a failure. Success or Fail ends the report, unless the notifier
 * is disposed while a request is running.
 */
#include "Core/Client/Engine/ResourceSystem/DownloadManager.h"

namespace Core::Client::Engine::ResourceSystem {

DownloadManager::DownloadManager(Dep<DownloadManagerConfig> config, Dep<IHttpClient> http,
                                 Dep<Coroutines::ICoroutineManager> coroutineManager, Dep<ILogger> log)
    : _config(std::move(config))
    , _http(std::move(http))
    , _log(std::move(log))
    , _flows(coroutineManager) {}

Ref<BinaryNotifier> DownloadManager::DownloadFile(const std::string& url, const QueryParameters& parameters,
                                                  const Ref<Rx::ICompositeDisposable>& group,
                                                  std::optional<Options> options) {
    const auto notifier = Make<BinaryNotifier>();
    // Joins the group before the flow starts, so disposing the group can stop the download.
    group->Add(notifier);
    const auto address = _config->IgnoreParameters ? url : MakeQueryUrl(url, parameters);
    _flows.Run(
        Run(address, options.value_or(Options{_config->RetryCount, _config->DefaultTimeout}), notifier));
    return notifier;
}

// The arguments are taken by value because the coroutine lives on after DownloadFile has returned.
Coroutines::Coroutine DownloadManager::Run(std::string address, Options options,
                                           Ref<BinaryNotifier> notifier) {
    // RetryCount is the number of all attempts: 5 means five requests at most, and 0 still sends
    // one.
    for (int attempt = 0; attempt < std::max(options.RetryCount, 1); ++attempt) {
        const auto call = _http->Send({.Address = address, .TimeOut = std::chrono::seconds(options.Timeout)});
        while (!call->IsDone()) {
            // A disposed notifier ends the flow without Success or Fail, and no further attempt is
            // made.
            if (notifier->IsDisposed()) {
                call->Abort();
                co_return;
            }
            notifier->ProgressChanged(call->Progress());
            co_yield 0;
        }
        const auto answer = call->Answer();
        if (answer && answer->IsSuccess()) {
            notifier->Success(answer->Body);
            co_return;
        }
        // Each failed attempt is logged, with the HTTP status if an answer came and the call's own
        // error if none did.
        _log->Error("Network error while downloading from: {0}\nerror:{1}", address,
                    answer ? fmt::format("HTTP {}", answer->Status) : call->Error());
    }
    notifier->Fail();
}

} // namespace Core::Client::Engine::ResourceSystem
