/*
 * Runs HTTP requests on one background thread per client, which drives libcurl's multi interface.
 * Sending puts a call into a queue and wakes the thread; the thread starts it, moves the transfers
 * on and, when one ends, fills in its answer or error. The caller holds the same call object and
 * polls it. A mutex guards the queue, while a finished call is handed over by its done flag alone,
 * which is set last and read first.
 */
#include "Core/Io/Http.h"

#include <atomic>
#include <curl/curl.h>
#include <mutex>
#include <thread>
#include <utility>

namespace Core {

namespace {

struct FreeEasy {
    void operator()(CURL* handle) const { curl_easy_cleanup(handle); }
};
struct FreeMulti {
    void operator()(CURLM* handle) const { curl_multi_cleanup(handle); }
};
struct FreeList {
    void operator()(curl_slist* list) const { curl_slist_free_all(list); }
};

class Call : public HttpCall {
public:
    explicit Call(HttpRequest request) : Request(std::move(request)) {}

    bool IsDone() const override { return _isDone.load(std::memory_order_acquire); }
    float Progress() const override { return _progress; }
    // Null until the call is done, and for good after a failure, since the status is then 0. The
    // result points into this call, so keep the call while using it.
    Ptr<const HttpAnswer> Answer() const override {
        return IsDone() && _answer.Status != 0 ? &_answer : nullptr;
    }
    std::string Error() const override { return IsDone() ? _error : ""; }
    void Abort() override { IsAborted = true; }

    // The rest is used by the worker's thread.

    CURL* Start() {
        _easy.reset(curl_easy_init());
        for (const auto& [name, value] : Request.Headers)
            _headers.reset(curl_slist_append(_headers.release(), (name + ": " + value).c_str()));
        Set(CURLOPT_URL, Request.Address.c_str());
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        Set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
        Set(CURLOPT_FOLLOWLOCATION, 1L);
        Set(CURLOPT_MAXREDIRS, 10L);
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_HTTPHEADER, _headers.get());
        Set(CURLOPT_TIMEOUT_MS, static_cast<long>(Request.TimeOut.count()));
        // Ends a transfer that moves less than 1 byte a second for SilenceLimit seconds, even with
        // time left.
        Set(CURLOPT_LOW_SPEED_LIMIT, 1L);
        Set(CURLOPT_LOW_SPEED_TIME, static_cast<long>(Request.SilenceLimit.count()));
        Set(CURLOPT_PRIVATE, this);
        Set(CURLOPT_WRITEDATA, this);
        Set(CURLOPT_WRITEFUNCTION, &Call::Receive);
        Set(CURLOPT_XFERINFODATA, this);
        Set(CURLOPT_XFERINFOFUNCTION, &Call::Watch);
        // Without this curl doesn't call Watch, and neither Progress nor Abort would work during a
        // transfer.
        Set(CURLOPT_NOPROGRESS, 0L);
        if (Request.Body) {
            Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(Request.Body->size()));
            // curl doesn't copy the body, so Request must stay unchanged until the handle is
            // freed. The size is given because the body may hold zero bytes.
            Set(CURLOPT_POSTFIELDS, Request.Body->data());
        }
        return _easy.get();
    }

    void Finish(CURLcode code) {
        // An HTTP status such as 404 still counts as an answer; only a failed transfer gives an
        // error.
        if (code == CURLE_OK) {
            long status = 0;
            const char* type = nullptr;
            curl_easy_getinfo(_easy.get(), CURLINFO_RESPONSE_CODE, &status);
            curl_easy_getinfo(_easy.get(), CURLINFO_CONTENT_TYPE, &type);
            _answer.Status = static_cast<int>(status);
            // "Text/HTML; charset=utf-8" becomes "text/html". The type's text belongs to the
            // handle, so it is copied before the reset.
            const std::string_view mediaType(type ? type : "");
            for (const char letter : mediaType.substr(0, mediaType.find_first_of("; ")))
                _answer.MediaType += static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
        } else {
            _error = curl_easy_strerror(code);
            _answer = {};
        }
        _easy.reset();
        _isDone.store(true, std::memory_order_release);
    }

    const HttpRequest Request;
    std::atomic<bool> IsAborted = false;

private:
    static constexpr size_t LongestAnswer = 256 << 20;

    template <class T> void Set(CURLoption option, T value) { curl_easy_setopt(_easy.get(), option, value); }

    static size_t Receive(const char* data, size_t, size_t size, void* call) {
        auto& body = static_cast<Call*>(call)->_answer.Body;
        const auto* bytes = reinterpret_cast<const std::byte*>(data);
        if (body.size() + size > LongestAnswer) return 0; // an error
        body.insert(body.end(), bytes, bytes + size);
        return size;
    }
    static int Watch(void* context, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t) {
        auto& call = *static_cast<Call*>(context);
        // The total is 0 while the size is unknown; progress then stays where it is.
        if (total > 0) call._progress = static_cast<float>(now) / static_cast<float>(total);
        return call.IsAborted ? 1 : 0;
    }

    std::unique_ptr<CURL, FreeEasy> _easy;
    std::unique_ptr<curl_slist, FreeList> _headers;
    std::atomic<float> _progress = 0;
    HttpAnswer _answer;
    std::string _error;
    std::atomic<bool> _isDone = false;
};

} // namespace

class HttpClient::Worker {
public:
    Worker() : _multi(curl_multi_init()), _thread([this] { Run(); }) {}
    ~Worker() {
        // Set before the wake-up, so that the woken loop sees it and ends.
        _isEnding = true;
        curl_multi_wakeup(_multi.get());
        _thread.join();
    }

    void Send(Ref<Call> call) {
        {
            const std::lock_guard lock(_mutex);
            _new.push_back(std::move(call));
        }
        curl_multi_wakeup(_multi.get());
    }

private:
    void Run() {
        while (!_isEnding) {
            StartNew();
            int running = 0;
            curl_multi_perform(_multi.get(), &running);
            FinishDone();
            constexpr int longestWait = 200; // ms, after which an aborted call is noticed at the latest
            curl_multi_poll(_multi.get(), nullptr, 0, longestWait, nullptr);
        }
        // Calls still in the queue are started too, so that they end with an error instead of
        // never being done.
        StartNew();
        for (const auto& [easy, call] : std::exchange(_running, {}))
            End(easy, *call, CURLE_ABORTED_BY_CALLBACK);
    }

    void StartNew() {
        const std::lock_guard lock(_mutex);
        for (auto& call : std::exchange(_new, {})) {
            auto* easy = call->Start();
            curl_multi_add_handle(_multi.get(), easy);
            // Keeps the call alive until it ends, even when the caller has dropped it.
            _running[easy] = std::move(call);
        }
    }

    void FinishDone() {
        int left = 0;
        while (const auto* message = curl_multi_info_read(_multi.get(), &left)) {
            if (message->msg != CURLMSG_DONE) continue;
            // The message doesn't outlive the handle's removal in End, which therefore gets its
            // values as copies.
            const auto call = _running.extract(message->easy_handle).mapped();
            End(message->easy_handle, *call, message->data.result);
        }
    }

    void End(CURL* easy, Call& call, CURLcode code) {
        // The handle has to leave the multi handle before Finish frees it.
        curl_multi_remove_handle(_multi.get(), easy);
        call.Finish(code);
    }

    std::unique_ptr<CURLM, FreeMulti> _multi;
    std::mutex _mutex;
    std::vector<Ref<Call>> _new;
    std::map<CURL*, Ref<Call>> _running;
    std::atomic<bool> _isEnding = false;
    // Declared last, so that all that Run uses exists before the thread starts.
    std::thread _thread;
};

HttpClient::HttpClient() {
    // Runs once in the process; after a failure each further client fails as well.
    static const bool isReady = curl_global_init(CURL_GLOBAL_DEFAULT) == CURLE_OK;
    if (!isReady) Fail(ErrorKind::InvalidOperation, "HTTP can't be set up");
    _worker = std::make_unique<Worker>();
}

HttpClient::~HttpClient() = default;

Ref<HttpCall> HttpClient::Send(HttpRequest request) {
    auto call = Make<Call>(std::move(request));
    _worker->Send(call);
    return call;
}

} // namespace Core
