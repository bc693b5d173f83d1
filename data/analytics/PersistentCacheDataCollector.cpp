/*
 * Reads and writes the server's copy of two flags and merges it into the local fields. A read asks
 * for both keys, and the constructor of the reply's data does the merging. When the server has no
 * copy, the caller's onNothingStored runs and writes one. RecordFirstOpening builds on the same
 * read to tell a new player from one who has reinstalled the game.
 */
#include "data/analytics/PersistentCacheDataCollector.h"

#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::data {

REFLECT(PersistentCacheConfig, baseUrl)

namespace PersistentCacheDataCollector {
namespace {

namespace PersistentCacheSerializerDeserializer {

// These names are used in the query, in what is written and in what is read back. Changing one
// would make copies already stored under the old name unreadable.
constexpr std::string_view purchasedKey = "HasUserEverPurchased";
constexpr std::string_view openedKey = "FirstAppOpen";

std::vector<std::string_view> GetTargetKeys() {
    return {purchasedKey, openedKey};
}

JsonNode JsonifyPersistentCacheItems() {
    JsonNode items;
    items.Set(purchasedKey, Field<HasUserEverPurchased>().value);
    items.Set(openedKey, Field<FirstAppOpen>().value);
    Log::Info("[PersistentCache]: JSONIFIED ~~~ {}", items.Dump());
    return items;
}

// Only a true is taken over. If the device holds true and the copy says false, the device keeps
// true, so a stale copy cannot undo a purchase.
void DeserializeTargetPersistentCacheItems(const JsonNode& items) {
    if (server::GetBoolean(items, purchasedKey)) Field<HasUserEverPurchased>().SetValue(true);
    if (server::GetBoolean(items, openedKey)) Field<FirstAppOpen>().SetValue(true);
}

}  // namespace PersistentCacheSerializerDeserializer

struct PersistentCacheResponseData : server::IData {
    explicit PersistentCacheResponseData(const JsonNode& node) {
        Log::Info("[PersistentCache]: PersistentCacheResponseData ~~~ {}", node.Dump());
        // The flags lie in the data of the first cache entry. Both requests use this type, so the
        // answer to a write is merged in the same way as the answer to a read.
        PersistentCacheSerializerDeserializer::DeserializeTargetPersistentCacheItems(node["cache"][0]["data"]);
    }
};

std::string CacheBaseUrl() {
    const std::string& url = Resources::Load<PersistentCacheConfig>("Configuration/PersistentCacheConfig")->baseUrl;
    return url.empty() ? std::string(server::defaultBaseUrl) : url;
}

struct GetPersistentCacheRequest final : server::GeneralPurposeMainServerRequest<PersistentCacheResponseData> {
    // The keys go into the query as one list: keys=HasUserEverPurchased,FirstAppOpen.
    explicit GetPersistentCacheRequest(const std::vector<std::string_view>& targetKeys)
        : GeneralPurposeMainServerRequest(
              Get("/api/v1/cache?app=dezaz&keys=" + Join(targetKeys, ",")).At(CacheBaseUrl())) {}
};

struct SetPersistentCacheRequest final : server::GeneralPurposeMainServerRequest<PersistentCacheResponseData> {
    explicit SetPersistentCacheRequest(const JsonNode& processedData)
        : GeneralPurposeMainServerRequest(Post("/api/v1/cache", {{"data", processedData}}).At(CacheBaseUrl())) {}
};

// The returned lambda takes its argument as auto, so it fits the success and the failure callback
// alike. It keeps the pointer and not the text, so outcome should be a string literal. Call is
// there because the action may be empty.
auto LoggingOutcome(const char* outcome, Action action) {
    return [outcome, action = std::move(action)](const auto&) {
        Log::Info("[PersistentCache]: {} ~~~ ", outcome);
        Call(action);
    };
}

// When there is no copy, onFail follows onNothingStored.
void ReadCopy(Action onRead, Action onNothingStored, Action onFail) {
    const auto request =
        std::make_shared<GetPersistentCacheRequest>(PersistentCacheSerializerDeserializer::GetTargetKeys());
    request->AddSpecificError("404_NOT_FOUND", [onNothingStored](const std::string&) {
        Log::Info("[PersistentCache]: 404_NOT_FOUND");
        // Called directly and not through Call, so whoever uses ReadCopy must pass a non-empty
        // action here.
        onNothingStored();
    });
    request->SendRequest(LoggingOutcome("GetPersistentCacheRequest SUCCESS", std::move(onRead)),
                         LoggingOutcome("GetPersistentCacheRequest FAIL", std::move(onFail)));
}

}  // namespace

void CollectCachedDataIfApplicable(Action onComplete, Action onFail) {
    Log::Info("[PersistentCache]: CollectCachedDataIfApplicable");
    // SendCachedData sets this flag; a read does not. A device that has only read the copy will
    // therefore fetch it again on the next call.
    if (Field<IsCacheReceivedFromServer>().value) return Call(onComplete);
    // With no copy stored, the write starts without callbacks and the caller still gets onFail,
    // for the read.
    ReadCopy(std::move(onComplete), [] { SendCachedData(); }, std::move(onFail));
}

void SendCachedData(Action onComplete, Action onFail) {
    Field<IsCacheReceivedFromServer>().SetValue(true);
    std::make_shared<SetPersistentCacheRequest>(PersistentCacheSerializerDeserializer::JsonifyPersistentCacheItems())
        ->SendRequest(LoggingOutcome("SetPersistentCacheRequest SUCCESS", std::move(onComplete)),
                      LoggingOutcome("SetPersistentCacheRequest FAIL", std::move(onFail)));
}

void RecordFirstOpening(Action onFirstOpening) {
    // Spares the request once the flag is known on this device.
    if (Field<FirstAppOpen>().value) return;
    const Action record = [onFirstOpening] {
        // Tested again because the read may have merged in a true from an earlier installation, in
        // which case the player is not new. It also keeps the callback to a single run when no
        // copy exists: recordAndSend runs first, then record as onFail, and the second run finds
        // the flag already set.
        if (Field<FirstAppOpen>().value) return;
        Field<FirstAppOpen>().SetValue(true);
        Call(onFirstOpening);
    };
    // Recording comes first because SendCachedData reads the fields at the moment it is called;
    // the other way round, FirstAppOpen would be sent as false.
    const Action recordAndSend = [record] {
        record();
        SendCachedData();
    };
    // A copy that could not be read is not written over: it may know of a purchase.
    ReadCopy(recordAndSend, recordAndSend, record);
}

}  // namespace PersistentCacheDataCollector

}  // namespace dezaz::data
