/*
 * Feeds changed input to the gzip reader and to the asset assembler. The seeds are one figure in
 * three shapes: as JSON, as a zip and as a gzip file. Run packs whatever parses as JSON into a zip
 * with valid checksums and hands over everything else as it is.
 */
#include <zlib.h>

#include "data/assets/online/OnlineAssetAssembler.h"
#include "engine/base/Log.h"
#include "engine/crypto/Gzip.h"
#include "engine/fuzz/FuzzTarget.h"
#include "engine/gfx/ImageCodec.h"
#include "engine/json/JsonNode.h"
#include "engine/loop/Engine.h"

namespace dezaz::data {
namespace {

// Writes the low byte first, so (20, 4) gives 20, 0, 0, 0. A width beyond the field's own fills
// the zero fields that follow it, which ZipOf uses to write several at once.
std::string LittleEndian(std::uint64_t value, int byteCount) {
    std::string bytes;
    for (; byteCount > 0; --byteCount, value >>= 8) bytes += static_cast<char>(value);
    return bytes;
}

std::string ZipOf(const ArchiveEntries& entries) {
    // These sizes hold only for a gzip header without optional fields such as a file name.
    constexpr size_t gzipHeaderBytes = 10, gzipTrailerBytes = 8;
    std::string files, directory;
    for (const auto& [name, bytes] : entries) {
        // A gzip file is a deflated stream followed by its checksum and its size, all of which an entry needs.
        const std::string gzip = Gzip(bytes);
        const std::string packed = gzip.substr(gzipHeaderBytes, gzip.size() - gzipHeaderBytes - gzipTrailerBytes);
        // This run of fields is the same in an entry's local header and in its directory record,
        // so it is built once. The checksum is copied from the gzip trailer, where it is already
        // in little-endian order.
        const std::string header = LittleEndian(20, 4) + LittleEndian(Z_DEFLATED, 6) +
                                   gzip.substr(gzip.size() - gzipTrailerBytes, 4) + LittleEndian(packed.size(), 4) +
                                   LittleEndian(bytes.size(), 4) + LittleEndian(name.size(), 4);
        // Must come before the entry is added to files, whose size at this point is the offset of
        // the entry's local header.
        directory +=
            "PK\1\2" + LittleEndian(20, 2) + header + LittleEndian(0, 10) + LittleEndian(files.size(), 4) + name;
        files += "PK\3\4" + header + name + packed;
    }
    return files + directory + "PK\5\6" + LittleEndian(0, 4) + LittleEndian(entries.size(), 2) +
           LittleEndian(entries.size(), 2) + LittleEndian(directory.size(), 4) + LittleEndian(files.size(), 6);
}

// A zip or gzip file; or, since no mutation gets past their checksums, an object whose members are zipped first.
class ArchiveFuzz final : public FuzzTarget {
    std::vector<std::string> Seeds() override {
        const std::string figure = R"({
            "manifest.json": {"render": "composite", "sprite": "page.png", "spine": {"skeleton": "fox.json",
                              "atlas": "fox.atlas", "textures": ["page.png"], "startingAnimation": "idle"}},
            "art/fox.atlas": {"page": {"tail": [0, 0, 2, 3]}},
            "fox.json": {"parts": [{"name": "tail", "sprite": "tail"}]}})";
        const std::string archive = Pack(*JsonNode::Parse(figure));
        // Stops at once if the seed no longer assembles into a figure, as fuzzing would then start
        // from rejected input.
        Expect(std::dynamic_pointer_cast<SpriteSpineAsset>(Assemble(archive)), "The seed is no figure");
        return {figure, archive, Gzip(figure)};
    }

    void Run(std::string_view input) override {
        Gunzip(input, 1 << 20);
        const Result<JsonNode> files = JsonNode::Parse(input);
        // The packed string is a temporary that lives until Assemble returns, so the view of it
        // stays valid for the call.
        RunLoggingFailure([&] { Assemble(files ? Pack(*files) : input); });
    }

    static std::string Pack(const JsonNode& files) {
        // JSON text cannot hold a real PNG, so one is put in first; a member of the same name
        // replaces it.
        ArchiveEntries entries{{"page.png", EncodePng(Bitmap(6, 4, 0xFF00FF00))}};
        for (const auto& [name, content] : files.Members()) entries[name] = content.Dump();
        return ZipOf(entries);
    }

    static std::shared_ptr<BaseAsset> Assemble(std::string_view archive) {
        return OnlineAssetAssembler().Assemble("fox", archive);
    }

    Engine engine_;
};

const FuzzRegistration archives("archives", MakeFuzzTarget<ArchiveFuzz>);

}  // namespace
}  // namespace dezaz::data
