/*
 * Gives out shared handles to sounds, either made from samples or found by name among the built-in
 * files. A built-in clip holds only its header, and its samples are read from the file whenever
 * they are asked for. Clips found by name are kept in a library, so finding a name again gives an
 * equal handle.
 */
#include "engine/audio/AudioClip.h"

#include <map>

#include "engine/audio/SoundFile.h"
#include "engine/base/Files.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"

namespace dezaz {
namespace {

std::string BuiltInSoundPath(std::string_view name) {
    return Format("{}/sounds/{}.wav", AssetsFolder(), name);
}

}  // namespace

struct AudioClip::Data {
    std::string name;
    SoundHeader header;
    // Null for a built-in sound.
    std::shared_ptr<const AudioSamples> samples;
};

struct AudioClip::Library {
    std::map<std::string, AudioClip, std::less<>> clips;
};

AudioClip::AudioClip(AudioSamples samples, AudioFormat format, std::string name) {
    // Stereo needs an even number of samples; 5 of them would leave half a frame at the end.
    Expect(format.IsValid() && samples.size() % format.channels == 0, "The samples of {} do not fit their format",
           name);
    // The size has to be taken before the samples are moved away in the next statement.
    const SoundHeader header{format, samples.size()};
    data_ = std::make_shared<Data>(Data{std::move(name), header, std::make_shared<AudioSamples>(std::move(samples))});
}

AudioClip AudioClip::Find(std::string_view name) {
    auto& clips = Global<Library>().clips;
    if (const auto known = clips.find(name); known != clips.end()) return known->second;
    if (Contains(name, "..")) return {};
    const Result<SoundHeader> header = ReadSoundHeader(BuiltInSoundPath(name));
    // A failed search is not remembered, so the same name is looked up in the files again next
    // time. The entry is added only after this point, which keeps empty clips out of the library.
    if (!header) return {};
    AudioClip& clip = clips[std::string(name)];
    clip.data_ = std::make_shared<Data>(Data{std::string(name), *header});
    return clip;
}

Result<AudioClip> AudioClip::Decode(std::string_view bytes, std::string name) {
    Result<DecodedSound> sound = DecodeSound(bytes);
    if (!sound) return sound.GetFailure();
    return AudioClip(std::move(sound->samples), sound->format, std::move(name));
}

std::string AudioClip::Name() const {
    return data_ ? data_->name : "";
}

AudioFormat AudioClip::GetFormat() const {
    return data_ ? data_->header.format : AudioFormat{};
}

// The count covers all channels, so the rate must too: 96000 stereo samples at 48000 Hz last 96000
// / (48000 * 2) = 1 second.
float AudioClip::Length() const {
    return data_ ? static_cast<float>(data_->header.sampleCount) / GetFormat().SamplesPerSecond() : 0;
}

std::shared_ptr<const AudioSamples> AudioClip::Samples() const {
    if (!data_) return std::make_shared<AudioSamples>();
    if (data_->samples) return data_->samples;
    // The result is not stored in the clip, so the memory is freed when the last caller lets go of
    // it. A file that cannot be read gives empty samples, never null.
    Result<DecodedSound> sound = ReadSound(BuiltInSoundPath(data_->name));
    if (!sound) Log::Error("[Audio] Could not read {}: {}", data_->name, sound.Message());
    return std::make_shared<AudioSamples>(sound ? std::move(sound->samples) : AudioSamples());
}

Result<AudioClip> CodecFor<AudioClip>::Parse(std::string_view name) const {
    const AudioClip clip = AudioClip::Find(name);
    // An empty name is valid and means no sound.
    if (!clip && !name.empty()) return Failure{Format("there is no sound \"{}\"; see art/sounds", name)};
    return clip;
}

}  // namespace dezaz
