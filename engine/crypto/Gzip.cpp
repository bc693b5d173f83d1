/*
 * Packs and unpacks gzip data in memory with zlib. Gzip does it in one call to a buffer of
 * sufficient size, while Gunzip goes chunk by chunk, since the unpacked size is not known
 * beforehand.
 */
#include "engine/crypto/Gzip.h"

#include <zlib.h>

#include <memory>
#include <new>

namespace dezaz {
namespace {

constexpr int gzipWindowBits = MAX_WBITS + 16;  // The 16 selects the gzip header and trailer.
constexpr int gzipMemoryLevel = 8;

// The fields not named here become zero, which makes zlib use its own allocator.
z_stream StreamOver(std::string_view input) {
    return {.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(input.data())),
            .avail_in = static_cast<uInt>(input.size())};
}

}  // namespace

std::string Gzip(std::string_view bytes) {
    z_stream stream = StreamOver(bytes);
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, gzipWindowBits, gzipMemoryLevel, Z_DEFAULT_STRATEGY)) {
        throw std::bad_alloc();
    }
    const std::unique_ptr<z_stream, decltype(&deflateEnd)> release(&stream, deflateEnd);
    // With room for the worst case, a single deflate call with Z_FINISH completes the stream.
    std::string packed(deflateBound(&stream, bytes.size()), '\0');
    stream.next_out = reinterpret_cast<Bytef*>(packed.data());
    stream.avail_out = packed.size();
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    return packed;
}

std::optional<std::string> Gunzip(std::string_view packed, size_t sizeLimit) {
    z_stream stream = StreamOver(packed);
    if (inflateInit2(&stream, gzipWindowBits) != Z_OK) throw std::bad_alloc();
    const std::unique_ptr<z_stream, decltype(&inflateEnd)> release(&stream, inflateEnd);

    std::string bytes;
    int status = Z_OK;
    // The limit is tested after each chunk, so memory holds at most 16 KiB beyond it. Input that
    // is cut short ends the loop with an error status once inflate can make no progress.
    while (status == Z_OK && bytes.size() <= sizeLimit) {
        char chunk[16 * 1024];
        stream.next_out = reinterpret_cast<Bytef*>(chunk);
        stream.avail_out = sizeof chunk;
        status = inflate(&stream, Z_NO_FLUSH);
        bytes.append(chunk, sizeof chunk - stream.avail_out);
    }
    if (status != Z_STREAM_END || bytes.size() > sizeLimit) return std::nullopt;
    return bytes;
}

}  // namespace dezaz
