/*
 * Keeps the remote JSON as raw text in one global record and parses it when a getter first needs
 * it; later getters read the parsed copy. SetRawJson replaces the record, so the next getter
 * parses anew. Empty or unreadable text ends up as default fields, which the getters turn into no
 * value.
 */
#include "match/panels/auction/SpecialChallengeRemoteConfigCache.h"

#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::match {

struct SpecialChallengeRemoteConfigDto {
    int introduction_limit = 0;
    float auto_hide_seconds = 0;
    std::map<std::string, std::string> texts;
};
REFLECT(SpecialChallengeRemoteConfigDto, introduction_limit, auto_hide_seconds, texts)

namespace {

struct CachedAuctionConfig {
    std::string rawJson;
    std::optional<SpecialChallengeRemoteConfigDto> parsed;
};

const SpecialChallengeRemoteConfigDto& EnsureParsed() {
    auto& cache = Global<CachedAuctionConfig>();
    if (cache.parsed) return *cache.parsed;
    if (cache.rawJson.empty()) return cache.parsed.emplace();
    const auto read = FromJsonText<SpecialChallengeRemoteConfigDto>(cache.rawJson);
    if (!read) {
        Log::Warning(
            "[SpecialChallengeRemoteConfigCache] Failed to parse remote JSON; falling back to SO defaults. ({})",
            read.GetFailure().message);
    }
    // The defaults that stand in for unreadable text are stored as well, so broken JSON is parsed
    // and logged once, not at each getter call.
    return cache.parsed.emplace(read.ValueOr({}));
}

template <class Number>
std::optional<Number> IfPositive(Number value) {
    return value > 0 ? std::optional(value) : std::nullopt;
}

}  // namespace

void SpecialChallengeRemoteConfigCache::SetRawJson(std::string text) {
    // Assigning the whole record also clears parsed. Changing rawJson alone would leave the
    // getters on the old values.
    Global<CachedAuctionConfig>() = {.rawJson = std::move(text)};
}

std::optional<int> SpecialChallengeRemoteConfigCache::GetIntroductionLimit() {
    return IfPositive(EnsureParsed().introduction_limit);
}

std::optional<float> SpecialChallengeRemoteConfigCache::GetAutoHideSeconds() {
    return IfPositive(EnsureParsed().auto_hide_seconds);
}

std::optional<std::string> SpecialChallengeRemoteConfigCache::GetText(const std::string& key) {
    const auto& texts = EnsureParsed().texts;
    const auto found = texts.find(key);
    return found == texts.end() || found->second.empty() ? std::nullopt : std::optional(found->second);
}

}  // namespace dezaz::match
