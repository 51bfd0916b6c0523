#include "Core/Client/Engine/ResourceSystem/EmbeddedResources.h"

#include "Core/Io/Zip.h"
#include "Kit/Base/Workers.h"

#include <charconv>

namespace Core::Client::Engine::ResourceSystem {

namespace {

constexpr const char* VersionPack = "VersionPack";
const std::string ContentFolder = "assets/assetpack/"; // in each archive

/// One that names a folder of its own, and nothing above or below.
bool IsPlainName(const std::string& name) {
    return !name.empty() && name != "." && name != ".." && name.find_first_of("/\\") == name.npos;
}

std::vector<std::byte> ReadEntry(const ZipReader& archive, const std::string& entry) {
    auto content = archive.Read(entry);
    if (!content) Fail(ErrorKind::KeyNotFound, "Entry was not found: {0}", entry);
    return std::move(*content);
}

int ReadVersion(const ZipReader& archive) {
    const auto bytes = ReadEntry(archive, ContentFolder + "version.txt");
    const std::string text(reinterpret_cast<const char*>(bytes.data()), bytes.size());
    int version = -1;
    if (std::from_chars(text.data(), text.data() + text.size(), version).ec != std::errc())
        Fail(ErrorKind::InvalidData, "\"{0}\" is no version", text);
    return version;
}

} // namespace

EmbeddedResources::EmbeddedResources(Dep<Kit::AssetPacks> packs, Dep<Kit::BundleCache> bundles,
                                     Dep<Files> data, Dep<Coroutines::ICoroutineManager> coroutineManager,
                                     Dep<ILogger> log)
    : _packs(std::move(packs))
    , _bundles(std::move(bundles))
    , _folder(data->Directory() / "packs")
    , _coroutineManager(coroutineManager)
    , _log(std::move(log)) {
    Reset();
}

void EmbeddedResources::Initialize(std::function<void(bool)> callback) {
    if (_manifest) return callback(true);
    if (!_packs->IsDownloaded(VersionPack)) {
        _log->Warn("No asset pack was found: {0}", VersionPack);
        return callback(false);
    }
    _flows->Run(ReadVersionPack(std::move(callback)));
}

Coroutines::Coroutine EmbeddedResources::ReadVersionPack(std::function<void(bool)> callback) {
    const auto pack = Retrieve(VersionPack);
    while (!pack.IsDone()) co_yield 0;
    if (!pack.Error().empty())
        _log->Error("Unable to retrieve asset pack: {0}. Error: {1}", VersionPack, pack.Error());
    callback(pack.Error().empty() && Open(pack.Result()));
}

bool EmbeddedResources::Open(const std::filesystem::path& versionPack) {
    try {
        const ZipReader archive(versionPack);
        const auto bundle =
            Make<Kit::Bundle>(Kit::AssetSet::FromArchive(ReadEntry(archive, ContentFolder + "android")));
        _manifest = bundle->Find<Kit::BundleManifest>("Manifest");
        bundle->Unload();
        if (!_manifest) Fail(ErrorKind::KeyNotFound, "Manifest bundle was not found");
        _manager.emplace(_folder, ReadVersion(archive), _log);
        return true;
    } catch (...) {
        _log->Error("Unable to initialize packs manager!", std::current_exception());
        _manifest.Reset();
        return false;
    }
}

std::optional<IEmbeddedResources::BundleRequest>
EmbeddedResources::CreateBundleRequest(const PhysicalFile& file) {
    if (!_manifest || !IsPlainName(file.PackName)) return std::nullopt;
    if (!PathBelow(_folder.Directory() / file.PackName, ContentFolder + file.AssetName()))
        return std::nullopt;
    const auto known = _manifest->HashOf(file.AssetName());
    if (!known || known != Kit::Hash128::Parse(file.Hash)) {
        _log->Warn("Remote bundle \"{0}\" was changed. Local: {1} Expected: {2}", file.AssetName(),
                   known ? known->ToString() : "", file.Hash);
        return std::nullopt;
    }
    if (_manager->StateOf(file.PackName) == EntryState::Error) return std::nullopt;
    const BundleRequest request;
    _flows->Run(Load(file, request));
    return request;
}

Kit::AsyncOp<std::filesystem::path> EmbeddedResources::Retrieve(const std::string& pack) {
    const Kit::AsyncOp<std::filesystem::path> result;
    _packs->Retrieve(pack, [result](const auto& archive, const std::string& error) {
        error.empty() ? result.Complete(archive) : result.Fail(error);
    });
    return result;
}

std::filesystem::path EmbeddedResources::PlaceOf(const PhysicalFile& file) const {
    return _folder.Directory() / file.PackName / ContentFolder / file.AssetName();
}

Coroutines::Coroutine EmbeddedResources::Load(PhysicalFile file, BundleRequest request) {
    if (_manager->StateOf(file.PackName) == EntryState::None) {
        _manager->SetState(file.PackName, EntryState::Installing);
        _flows->Run(Install(file.PackName));
    }
    while (_manager->StateOf(file.PackName) == EntryState::Installing) co_yield 0;
    if (_manager->StateOf(file.PackName) != EntryState::Installed) {
        request.Fail("its pack can't be used");
        co_return;
    }
    const auto address = "jar:file://" + PlaceOf(file).string();
    const auto bundle = _bundles->Fetch(address, Kit::Hash128::Parse(file.Hash).value());
    while (!bundle.IsDone()) {
        request.SetProgress(bundle.Progress());
        co_yield 0;
    }
    if (bundle.Error().empty()) {
        request.Complete(bundle.Result());
    } else {
        _log->Warn("Unable to read embedded asset bundle: {0}\n{1}", address, bundle.Error());
        request.Fail(bundle.Error());
    }
}

/// Others wait for the state that it leaves.
Coroutines::Coroutine EmbeddedResources::Install(std::string pack) {
    auto state = EntryState::Error;
    if (!_packs->IsDownloaded(pack)) {
        _log->Warn("No asset pack was found: {0}", pack);
    } else {
        const auto archive = Retrieve(pack);
        while (!archive.IsDone()) co_yield 0;
        if (archive.Error().empty()) {
            const Kit::AsyncOp<bool> unzipped;
            Kit::Workers::Run([unzipped, from = archive.Result(), to = _folder.Directory() / pack] {
                try {
                    ZipReader(from).ExtractTo(to, true);
                    unzipped.Complete(true);
                } catch (const std::exception& error) {
                    unzipped.Fail(error.what());
                }
            });
            while (!unzipped.IsDone()) co_yield 0;
            if (unzipped.Error().empty())
                state = EntryState::Installed;
            else
                _log->Error("Unable to unzip embedded pack: {0}. {1}", pack, unzipped.Error());
        } else {
            _log->Error("Unable to retrieve asset pack: {0}. Error: {1}", pack, archive.Error());
        }
    }
    _manager->SetState(pack, state);
}

void EmbeddedResources::Reset() {
    _flows.emplace(_coroutineManager);
}

void EmbeddedResources::Dispose() {
    Reset();
    _manifest.Reset();
    _manager.reset();
}

} // namespace Core::Client::Engine::ResourceSystem
