/*
 * Takes links from two sources, the one that launched the application and those that arrive while
 * it runs, and sends both through OnDeepLinkActivated. A link with a section gets its own routine,
 * which waits until the main menu is loaded and then hands it to ClientWiring.
 */
#include "foundation/startup/links/DeepLinkManager.h"

#include "engine/async/Waits.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/net/http/Url.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/ClientWiring.h"
#include "foundation/app/FlagsHolder.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/request/ServerConnection.h"

namespace dezaz::foundation {

REFLECT(DeepLinkManager)

void DeepLinkManager::OnCreated() {
    Log::Info("Deep Link Manager Instantiated");
    Device::Links().activated.Connect(this, &DeepLinkManager::OnDeepLinkActivated);
    // Taken out rather than read, so that a manager created later does not follow the same link
    // again.
    const std::string startLink = std::exchange(Device::Links().startLink, {});
    if (startLink.empty()) return;
    Log::Info("Launched with deep link. ");
    // Only the launch link is unescaped here: "id%21V7" becomes "id!V7", without which Parse would
    // find no parameter.
    OnDeepLinkActivated(Url::Unescape(startLink));
}

std::string DeepLinkManager::GenerateDeepLinkUrl(DeepLinkType type, DeepLinkParameters linkParams) const {
    const std::string gateway = ServiceLocator::Find<server::ServerConnection>().GetBaseUrl() + "/api/dl/?";
    Log::Info("baseUrL: {}", gateway);
    return gateway + DeepLink{std::string(DeepLink::SectionOf(type)), std::move(linkParams)}.ToUrl();
}

void DeepLinkManager::OnDeepLinkActivated(const std::string& url) {
    DeepLink link = DeepLink::Parse(url);
    if (link.section.empty()) return Log::Warning("[DeepLinkManager] Failed to parse deep link section from url");
    Log::Info("[DeepLinkManager]: On Deep Link Activated => {}", Log::OneLine(link.section));
    StartRoutine(TryToHandleDeepLink(std::move(link), url));
}

// Both arguments are held by value, because the routine goes on after its caller's strings are
// gone.
Routine DeepLinkManager::TryToHandleDeepLink(DeepLink link, std::string url) {
    constexpr int attemptLimit = 150;
    constexpr float secondsBetweenAttempts = 0.5f;
    // A referral is handed over at once, even before there is a menu.
    for (int attempt = 0; !link.Is(DeepLinkType::Referral) && !Flags().IsMainMenuLoaded;) {
        Log::Info("TryToHandleDeepLink: {}", attempt);
        co_await Seconds(secondsBetweenAttempts);
        // 150 waits of half a second make 75 seconds, after which the link is dropped.
        if (++attempt == attemptLimit) co_return;
    }

    ClientWiring::OpenLink(*this, link, url);
}

}  // namespace dezaz::foundation
