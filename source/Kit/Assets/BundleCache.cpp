/*
 * Brings a bundle from a local file, from a kept copy or from the network, in that order of
 * choice. Each Fetch makes one Fetching, whose steps alternate between workers, which read and
 * unpack, and the main thread, which polls the download and makes the bundle. An error thrown in a
 * worker step becomes the failure of the result, and cancelling is checked whenever control is
 * back on the main thread.
 */
#include "Kit/Assets/BundleCache.h"

#include "Core/Io/Digest.h"
#include "Kit/Base/Say.h"
#include "Kit/Base/Workers.h"

namespace Kit {

namespace {

using Bytes = std::vector<std::byte>;

constexpr std::string_view LocalPrefix = "jar:file://";

/// Without host and query: one may change from start to start, the other with each version of the content.
std::string PlaceOf(const std::string& address) {
    const auto scheme = address.find("://");
    const auto path = scheme == address.npos ? 0 : std::min(address.find('/', scheme + 3), address.size());
    return address.substr(path, address.find('?', path) - path);
}

/// One bundle on its way.
class Fetching : public std::enable_shared_from_this<Fetching> {
public:
    Fetching(Core::Files files, Core::Ref<Core::IHttpClient> http, std::string address, Hash128 key)
        : _files(std::move(files))
        , _http(std::move(http))
        , _address(std::move(address))
        , _place(PlaceOf(_address))
        , _folder(Hash128::Of(_place).ToString())
        , _kept(_folder / key.ToString()) {}

    const AsyncOp<Core::Ref<Bundle>> Result;

    // Not part of the constructor, because shared_from_this works only once a shared_ptr owns the
    // object.
    void Start() {
        Work([](Fetching& self) {
            if (self._address.starts_with(LocalPrefix))
                self.OpenLocal();
            else if (!self.OpenKept())
                MainThread::Post([self = self.shared_from_this()] { self->Download(); });
        });
    }

private:
    /// Runs a step on another thread. Its error ends the fetching.
    void Work(std::function<void(Fetching& self)> step) {
        // The task holds a reference to this object, so it lives on when the caller has let go of
        // everything but the result.
        Workers::Run([self = shared_from_this(), step = std::move(step)] {
            try {
                step(*self);
            } catch (const std::exception& error) {
                self->Result.Fail(error.what());
            }
        });
    }

    void OpenLocal() {
        const std::filesystem::path path = _address.substr(LocalPrefix.size());
        Deliver(AssetSet::FromArchive(FolderFiles(path.parent_path()).Read(path.filename())));
    }

    /// False when the file is missing or damaged.
    bool OpenKept() {
        const auto file = _files.Read(_kept);
        // A file shorter than the digest can't be split below.
        if (!file || file->size() < DigestSize) return false;
        const auto content = std::span(*file).subspan(DigestSize);
        if (!std::ranges::equal(Core::Md5(content), std::span(*file).first(DigestSize))) return false;
        Deliver(AssetSet::FromArchive({content.begin(), content.end()}));
        return true;
    }

    void Download() {
        if (Result.IsCancelled()) return;
        Poll(_http->Send({.Address = _address, .SilenceLimit = std::chrono::seconds(5)}));
    }

    /// Once a frame.
    void Poll(const Core::Ref<Core::HttpCall>& call) {
        if (Result.IsCancelled()) return call->Abort();
        if (!call->IsDone()) {
            Result.SetProgress(call->Progress());
            // The posted step holds both the object and the call, which keeps them alive until the
            // next poll.
            return MainThread::Post([self = shared_from_this(), call] { self->Poll(call); });
        }
        const auto answer = call->Answer();
        // No answer means that the exchange itself failed; an answer with a refusing status is
        // told apart from that below.
        if (!answer) return Result.Fail(call->Error());
        if (!answer->IsSuccess()) return Result.Fail(fmt::format("HTTP {}", answer->Status));
        Work([call](Fetching& self) {
            const auto& archive = call->Answer()->Body;
            // Opened before it is kept, so that an archive that fails to open isn't written to the
            // disk.
            auto assets = AssetSet::FromArchive(archive);
            self.Keep(archive);
            self.Deliver(std::move(assets));
        });
    }

    // The constructor of Bundle adds to a list that has no lock, so the bundle is made on the main
    // thread. After cancelling none is made.
    void Deliver(Core::Ref<AssetSet> assets) {
        MainThread::Post([self = shared_from_this(), assets = std::move(assets)] {
            if (!self->Result.IsCancelled()) self->Result.Complete(Core::Make<Bundle>(assets));
        });
    }

    // Writes the digest and then the archive, as OpenKept expects them: an archive of 100 bytes
    // makes a file of 116. A failure here is only a warning, since the bundle can still be
    // delivered.
    void Keep(const Bytes& archive) {
        try {
            const auto digest = Core::Md5(archive);
            Bytes file(digest.begin(), digest.end());
            file.insert(file.end(), archive.begin(), archive.end());
            // The folder belongs to the place and the file name to the key, so emptying the folder
            // leaves one version of each place.
            _files.Delete(_folder); // an older version
            _files.Write(_kept, file);
        } catch (const std::exception& error) {
            Say(Core::LogLevel::Warn, fmt::format("{} can't be kept: {}", _place, error.what()));
        }
    }

    static constexpr size_t DigestSize = 16;

    const Core::Files _files;
    const Core::Ref<Core::IHttpClient> _http;
    // The order matters, since members are initialised as they are declared: the place comes from
    // the address, the folder from the place, and the kept path from the folder.
    const std::string _address, _place;
    const std::filesystem::path _folder, _kept;
};

} // namespace

BundleCache::BundleCache(Core::Files files, Core::Ref<Core::IHttpClient> http)
    : _files(std::move(files))
    , _http(std::move(http)) {}

AsyncOp<Core::Ref<Bundle>> BundleCache::Fetch(const std::string& address, Hash128 key) const {
    const auto fetching = std::make_shared<Fetching>(_files, _http, address, key);
    fetching->Start();
    return fetching->Result;
}

// Later calls overwrite the error of earlier ones, so the loop's own failures don't count. The
// answer comes from looking at the directory once more at the end.
bool BundleCache::Clear() const {
    std::error_code error;
    for (const auto& entry : std::filesystem::directory_iterator(_files.Directory(), error))
        std::filesystem::remove_all(entry.path(), error);
    return std::filesystem::is_empty(_files.Directory(), error) && !error;
}

} // namespace Kit
