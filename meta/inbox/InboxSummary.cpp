/*
 * Fills the list of mail entries from the cached summary if that is still valid and can be parsed,
 * and otherwise from the server, whose answer is then cached for three hours.
 */
#include "meta/inbox/InboxSummary.h"

#include "data/services/cache/FeatureLevelCacheScheduler.h"
#include "engine/reflect/Json.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::meta {

REFLECT(SummaryData, id, is_mandatory, mail_access_type)
PLAIN_INSTALLER(InboxManager_ServiceInstaller, InboxSummary)

Task<> InboxSummary::Load() {
    constexpr char cacheKey[] = "inbox_summary_cache";
    auto& cache = foundation::ServiceLocator::Find<data::FeatureLevelCacheScheduler>();
    const auto [isValid, text] = cache.ShouldUseCachedDataAndIfYesIncludeDataInResponse(cacheKey);
    if (const auto cached = FromJsonText<std::vector<SummaryData>>(text); isValid && cached) {
        mails = *cached;
        co_return;
    }

    const JsonNode summary = co_await data::FetchObject("/api/inbox/summary/");
    // Emptied only now, so the former list stays readable while the request is under way.
    mails.clear();
    // The reply's entries carry no access type of their own; the list they stand in decides it.
    for (const auto& [key, access] :
         {std::pair("public", MailAccessType::Public), {"private", MailAccessType::Private}}) {
        for (const JsonNode& mail : summary[key].Items())
            mails.push_back({mail["id"].AsInt(), mail["is_mandatory"].AsBool(), access});
    }
    cache.ScheduleCacheWithATimespan(TimeSpan::FromHours(3), cacheKey, ToJson(mails).Dump());
}

}  // namespace dezaz::meta
