/*
 * Reads sounds through libsndfile, from a file or from bytes in memory, as 16-bit samples. Both
 * ways open a handle and share the same checks, so a header that is refused on its own is refused
 * for decoding too. The checks come before the samples are allocated, which bounds the memory that
 * a header can ask for.
 */
#include "engine/audio/SoundFile.h"

#include <sndfile.h>

#include <algorithm>

namespace dezaz {
namespace {

using SoundHandle = std::unique_ptr<SNDFILE, decltype(&sf_close)>;

// Lets libsndfile read the bytes as if they were a file. It passes the object back to these
// functions as the untyped pointer.
struct MemoryFile {
    std::string_view bytes;
    sf_count_t position = 0;

    static MemoryFile& From(void* self) { return *static_cast<MemoryFile*>(self); }
    static sf_count_t Length(void* self) { return static_cast<sf_count_t>(From(self).bytes.size()); }
    static sf_count_t Tell(void* self) { return From(self).position; }

    static sf_count_t Seek(sf_count_t offset, int whence, void* self) {
        const sf_count_t origin = whence == SEEK_SET ? 0 : whence == SEEK_CUR ? Tell(self) : Length(self);
        // The position stays between 0 and the length: in 100 bytes, seeking to 120 before the end
        // gives 100 - 100 = 0. Read relies on this, because copy throws when it starts beyond the
        // end.
        return From(self).position = origin + std::clamp(offset, -origin, Length(self) - origin);
    }

    static sf_count_t Read(void* into, sf_count_t count, void* self) {
        MemoryFile& file = From(self);
        // Copies no more than what is left, so at the end the result is 0.
        const size_t copied = file.bytes.copy(static_cast<char*>(into), count, file.position);
        file.position += static_cast<sf_count_t>(copied);
        return static_cast<sf_count_t>(copied);
    }
};

Result<SoundHeader> HeaderOf(const SoundHandle& file, const SF_INFO& info) {
    if (!file) return Failure{Format("not a sound: {}", sf_strerror(nullptr))};
    const AudioFormat format{info.samplerate, info.channels};
    // Must come before the next check, which divides by the number of channels.
    if (!format.IsValid())
        return Failure{Format("{} channels at {} Hz cannot be played", info.channels, info.samplerate)};
    // Dividing the limit avoids a product of frames and channels that could overflow.
    if (info.frames > static_cast<sf_count_t>(maximumSoundSamples / info.channels))
        return Failure{"the sound is too long"};
    if (info.frames <= 0) return Failure{"the sound is empty"};
    return SoundHeader{format, static_cast<size_t>(info.frames * info.channels)};
}

Result<DecodedSound> ReadWholeSound(const SoundHandle& file, const SF_INFO& info) {
    const Result<SoundHeader> header = HeaderOf(file, info);
    if (!header) return header.GetFailure();
    AudioSamples samples(header->sampleCount);
    const sf_count_t frames = sf_readf_short(file.get(), samples.data(), info.frames);
    if (frames <= 0) return Failure{"the sound is empty"};
    // The header may promise more frames than could be decoded; the rest would otherwise stay as
    // silence at the end.
    samples.resize(frames * info.channels);
    return DecodedSound{header->format, std::move(samples)};
}

}  // namespace

Result<DecodedSound> DecodeSound(std::string_view bytes) {
    // The open handle keeps using these bytes, so they are declared before it and outlive it.
    MemoryFile memory{bytes};
    // There is no function for writing, since the file is opened only for reading.
    SF_VIRTUAL_IO access{MemoryFile::Length, MemoryFile::Seek, MemoryFile::Read, nullptr, MemoryFile::Tell};
    SF_INFO info{};
    const SoundHandle file(sf_open_virtual(&access, SFM_READ, &info, &memory), sf_close);
    return ReadWholeSound(file, info);
}

Result<DecodedSound> ReadSound(const std::string& path) {
    SF_INFO info{};
    const SoundHandle file(sf_open(path.c_str(), SFM_READ, &info), sf_close);
    return ReadWholeSound(file, info);
}

// Decodes no samples, so it costs little even for long music.
Result<SoundHeader> ReadSoundHeader(const std::string& path) {
    SF_INFO info{};
    const SoundHandle file(sf_open(path.c_str(), SFM_READ, &info), sf_close);
    return HeaderOf(file, info);
}

}  // namespace dezaz
