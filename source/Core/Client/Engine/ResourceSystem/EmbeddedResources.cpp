/*
 * Serves bundles out of asset packs that were delivered with the program. Initialize reads the
 * version pack and has Open take a manifest and a version from it; the manifest then marks the
 * object as ready. CreateBundleRequest checks a file against that manifest and starts Load, which
 * has the file's pack unpacked and then fetches the bundle from the unpacked folder. Loads of one
 * pack share its state in _manager and its operation in _installs, so it is unpacked once for
 * them.
 */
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
    // from_chars stops at the first character that doesn't belong to the number, so "12\n" gives
    // 12, while an empty text or a leading space is an error.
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
    , _log(std::move(log))
    , _flows(coroutineManager) {}

void EmbeddedResources::Initialize(std::function<void(bool)> callback) {
    // Without delivered packs this succeeds too, but _manifest stays null and CreateBundleRequest
    // goes on returning nothing.
    if (_manifest || !_packs->AreDelivered()) return callback(true);
    if (!_packs->IsDownloaded(VersionPack)) {
        _log->Warn("No asset pack was found: {0}", VersionPack);
        return callback(false);
    }
    _flows.Run(ReadVersionPack(std::move(callback)));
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
        // Comes last because building a PacksManager for another version empties the folder; a
        // pack without a manifest or a readable version never gets that far.
        _manager.emplace(_folder, ReadVersion(archive), _log);
        return true;
    } catch (...) {
        _log->Error("Unable to initialize packs manager!", std::current_exception());
        // CreateBundleRequest takes a manifest as proof that _manager exists, so none may be left
        // after a failure. Initialize can then try again.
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
    // An unreadable hash parses to nothing and so differs from a known one. Load relies on that
    // when it takes the value of the parsed hash.
    if (!known || known != Kit::Hash128::Parse(file.Hash)) {
        _log->Warn("Remote bundle \"{0}\" was changed. Local: {1} Expected: {2}", file.AssetName(),
                   known ? known->ToString() : "", file.Hash);
        return std::nullopt;
    }
    // The state is stored with the list of packs, so a pack that failed once is also passed over
    // in later runs with the same version.
    if (_manager->StateOf(file.PackName) == EntryState::Error) return std::nullopt;
    const BundleRequest request;
    _flows.Run(Load(file, request));
    return request;
}

Kit::AsyncOp<std::filesystem::path> EmbeddedResources::Retrieve(const std::string& pack) {
    const Kit::AsyncOp<std::filesystem::path> result;
    _packs->Retrieve(pack, [result](const auto& archive, const std::string& error) {
        error.empty() ? result.Complete(archive) : result.Fail(error);
    });
    return result;
}

// Pack "base", Url "ui/menu" and locale "default" give "base/assets/assetpack/ui/menu.default"
// below the folder; the archive's inner folder stays in the path.
std::filesystem::path EmbeddedResources::PlaceOf(const PhysicalFile& file) const {
    return _folder.Directory() / file.PackName / ContentFolder / file.AssetName();
}

Coroutines::Coroutine EmbeddedResources::Load(PhysicalFile file, BundleRequest request) {
    if (_manager->StateOf(file.PackName) == EntryState::None) {
        // Set before the unpacking starts: if the program ends midway, the next PacksManager finds
        // this state and deletes the half-filled folder. Other loads of the pack see it too and
        // wait instead of unpacking again.
        _manager->SetState(file.PackName, EntryState::Installing);
        _installs.insert_or_assign(file.PackName, Install(file.PackName));
    }
    // The first waiting load that finds the operation done sets the final state, which lets the
    // others out of this loop as well.
    while (_manager->StateOf(file.PackName) == EntryState::Installing) {
        const auto& install = _installs.at(file.PackName);
        if (!install.IsDone()) {
            co_yield 0;
            continue;
        }
        const auto& error = install.Error();
        if (!error.empty()) _log->Error("Unable to install embedded pack: {0}. {1}", file.PackName, error);
        _manager->SetState(file.PackName, error.empty() ? EntryState::Installed : EntryState::Error);
    }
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

Kit::AsyncOp<bool> EmbeddedResources::Install(const std::string& pack) const {
    const Kit::AsyncOp<bool> installed;
    if (!_packs->IsDownloaded(pack)) {
        installed.Fail("It wasn't found");
        return installed;
    }
    _packs->Retrieve(
        pack, [installed, to = _folder.Directory() / pack](const auto& archive, const std::string& error) {
            if (!error.empty()) return installed.Fail(error);
            // Unpacking runs on a worker, and the lambdas hold copies instead of this object, so
            // it can go on after Reset or Dispose.
            Kit::Workers::Run([installed, from = archive, to] {
                // An exception must not leave the worker; its text becomes the error that Load
                // logs.
                try {
                    ZipReader(from).ExtractTo(to, true);
                    installed.Complete(true);
                } catch (const std::exception& failure) {
                    installed.Fail(failure.what());
                }
            });
        });
    return installed;
}

void EmbeddedResources::Dispose() {
    // Ends the loads first, since they use _installs and _manager.
    Reset();
    _installs.clear();
    _manifest.Reset();
    _manager.reset();
}

} // namespace Core::Client::Engine::ResourceSystem
