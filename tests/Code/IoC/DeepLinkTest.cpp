/*
 * Checks that the code a deep link provider exposes follows the latest link, whichever way that
 * link came in. Links arrive through the shared link source, through a preference read at
 * Initialize, and through the adapter's debug injection, which opens them on that same source. The
 * first link and the preference must both be in place before Initialize, and Dispose must cut the
 * provider off from the source.
 */
#include "Code/IoC/Device/EngineAppAdapter.h"
#include "Code/IoC/Social/DeepLinkProvider.h"
#include "Core/Io/LocalPlayerPrefs.h"
#include "Core/Logging/LogManager.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/Services/RecordedDevice.h"

namespace Code::IoC::Social {

TEST(DeepLink, TheLatestThatMakesSenseCounts) {
    const Core::RecordedLog log;
    const Core::TempFolder folder;
    const auto links = Core::Make<Kit::Links>();
    const Core::Ref<Core::ILocalPlayerPrefs> prefs =
        Core::Make<Core::LocalPlayerPrefs>(Core::Files(folder.Path));
    DeepLinkProvider provider(links, prefs, Core::LogManager::GetLogger("Links"));
    const auto code = [&] { return provider.AppDeepLinkCode() ? provider.AppDeepLinkCode()->Value : "none"; };
    links->Open("murble://x/dl/team/AB12?from=q");
    prefs->SetString("test_deeplink", "murble://x/dl/team/CD34");
    provider.Initialize();
    EXPECT_EQ(code(), "CD34") << "the one for tests comes last";

    const Core::Ref<Kit::DeviceActions> device = Core::Make<Kit::RecordedDevice>();
    Device::EngineAppAdapter adapter(links, device, Core::LogManager::GetLogger("Adapter"));
    adapter.SetSystemCopyBuffer("murble://x/dl/team/EF56");
    adapter.DebugDeepLinkInject(adapter.SystemCopyBuffer());
    EXPECT_EQ(code(), "EF56");
    // Without the dl segment the address yields no code, and EF56 is dropped rather than kept.
    links->Open("murble://x/team/AB12");
    EXPECT_EQ(code(), "none");
    provider.Dispose();
    // This link would give AB12, so a code that stays at none shows that the disposed provider no
    // longer listens.
    links->Open("murble://x/dl/team/AB12");
    EXPECT_EQ(code(), "none");
}

} // namespace Code::IoC::Social
