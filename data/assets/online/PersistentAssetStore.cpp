/*
 * Stores each payload in a file of its own, whose name is derived from the id. All access goes
 * through PathFor, so reading, writing and removing agree on the file.
 */
#include "data/assets/online/PersistentAssetStore.h"

#include <filesystem>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"

namespace dezaz::data {
namespace {

// Phones' shared storage forbids more than the slash.
std::string Sanitize(std::string id) {
    constexpr std::string_view forbidden = "/\\:*?\"<>|";
    for (char& character : id) {
        // The cast matters where char is signed: the bytes of non-ASCII letters would be negative
        // there and count as control characters.
        if (static_cast<unsigned char>(character) < ' ' || forbidden.find(character) != forbidden.npos) character = '_';
    }
    return id;
}

}  // namespace

FilePersistentAssetStore::FilePersistentAssetStore(std::string_view subFolder)
    : root_(Format("{}/{}", Device::DataFolder(), subFolder)) {
    // A folder that cannot be made is reported by the first Write.
    std::error_code ignored;
    std::filesystem::create_directories(root_, ignored);
}

std::optional<std::string> FilePersistentAssetStore::TryRead(const std::string& id) const {
    return ReadFile(PathFor(id));
}

void FilePersistentAssetStore::Write(const std::string& id, std::string_view bytes) {
    // A failed write is only logged, so the caller can still use the asset it has just downloaded.
    if (const Result<> written = WriteFileAtomically(PathFor(id), bytes); !written) {
        Log::Error("[FilePersistentAssetStore] Could not keep {}: {}", id, written.Message());
    }
}

void FilePersistentAssetStore::Remove(const std::string& id) {
    RemovePath(PathFor(id));
}

// Turns "../hat:_Sprite_1" into ".._hat__Sprite_1.bin", which cannot leave the root since no slash
// remains.
std::string FilePersistentAssetStore::PathFor(const std::string& id) const {
    return Format("{}/{}.bin", root_, Sanitize(id));
}

}  // namespace dezaz::data
