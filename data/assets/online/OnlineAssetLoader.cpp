/*
 * Answers from the store when it can, and otherwise looks up the link, downloads, assembles and
 * stores. Both public ways go through FindStored first, which also clears out broken copies.
 */
#include "data/assets/online/OnlineAssetLoader.h"

#include "data/assets/online/Download.h"
#include "engine/base/Log.h"

namespace dezaz::data {

std::shared_ptr<BaseAsset> OnlineAssetLoader::GetAsset(const std::string& id) {
    auto asset = FindStored(id);
    Expect(asset, "Online assets that are not cached can only be loaded asynchronously.");
    return asset;
}

Task<std::shared_ptr<BaseAsset>> OnlineAssetLoader::GetAssetAsync(std::string id) {
    // A stored archive that yields a NullAsset is still a hit and is not downloaded again.
    if (auto stored = FindStored(id)) co_return stored;
    const std::optional<std::string> link = catalog_->TryGetLink(id);
    if (!link) co_return std::make_shared<NullAsset>();
    const HttpReply reply = co_await Download(*link);
    // A failed download is not stored, so the next call tries again.
    if (!reply.Succeeded()) co_return std::make_shared<NullAsset>();
    // In this order a broken payload never reaches the store.
    auto asset = assembler_.Assemble(id, reply.body);
    store_->Write(id, reply.body);
    co_return asset;
}

// Null means either that nothing was stored or that the copy was broken and has been removed;
// callers treat both alike.
std::shared_ptr<BaseAsset> OnlineAssetLoader::FindStored(const std::string& id) {
    const std::optional<std::string> payload = store_->TryRead(id);
    if (!payload) return nullptr;
    try {
        return assembler_.Assemble(id, *payload);
    } catch (const Error& error) {
        Log::Warning("[OnlineAssetLoader] Dropping the broken copy of {}: {}", id, error.what());
        store_->Remove(id);
        return nullptr;
    }
}

}  // namespace dezaz::data
