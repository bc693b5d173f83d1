/*
 * Unpacks a zip archive from memory into a map of names and bytes. One budget is handed from entry
 * to entry, so the limit holds for the archive as a whole.
 */
#include "data/assets/online/ZipArchiveReader.h"

#include <zip.h>

#include <memory>

#include "engine/base/Error.h"

namespace dezaz::data {
namespace {

using ZipArchive = std::unique_ptr<zip_t, decltype(&zip_discard)>;

// The bytes are not copied, so they must outlive the archive. It is discarded rather than closed
// because there is nothing to write back.
ZipArchive OpenArchive(std::string_view bytes) {
    Expect(!bytes.empty(), "The archive is empty");
    zip_source_t* source = zip_source_buffer_create(bytes.data(), bytes.size(), 0, nullptr);
    Expect(source, "The archive could not be opened");
    ZipArchive archive(zip_open_from_source(source, ZIP_RDONLY, nullptr), zip_discard);
    // An opened archive owns its source.
    if (!archive) zip_source_free(source);
    Expect(archive, "The payload is not a zip archive");
    return archive;
}

// The size that an entry states is not believed: the budget counts what really comes out.
std::string UnpackEntry(zip_t& archive, int index, size_t& budget) {
    const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file(zip_fopen_index(&archive, index, 0), zip_fclose);
    Expect(file, "An archive entry cannot be read: {}", zip_strerror(&archive));
    std::string bytes;
    char chunk[16384];
    // zip_fread gives 0 at the end and a negative count on an error, so damage enters the loop and
    // fails there.
    while (const zip_int64_t count = zip_fread(file.get(), chunk, sizeof chunk)) {
        Expect(count > 0, "An archive entry is damaged");
        // Compared before the subtraction, since the unsigned budget would otherwise wrap round to
        // a huge value.
        Expect(static_cast<size_t>(count) <= budget, "The archive is too large when unpacked");
        budget -= count;
        bytes.append(chunk, count);
    }
    return bytes;
}

}  // namespace

ArchiveEntries ZipArchiveReader::Read(std::string_view bytes) {
    const ZipArchive archive = OpenArchive(bytes);
    const zip_int64_t count = zip_get_num_entries(archive.get(), 0);
    Expect(count <= maximumEntries, "The archive has too many entries");
    ArchiveEntries entries;
    size_t budget = maximumUnpackedBytes;
    for (int index = 0; index < count; ++index) {
        const std::string path = ToText(zip_get_name(archive.get(), index, 0));
        // Without a slash npos + 1 is 0 and the name stays whole. A folder such as "art/" leaves
        // an empty name and is skipped; of two equal names the later one stays.
        const std::string name = path.substr(path.find_last_of("/\\") + 1);
        if (!name.empty()) entries[name] = UnpackEntry(*archive, index, budget);
    }
    return entries;
}

}  // namespace dezaz::data
