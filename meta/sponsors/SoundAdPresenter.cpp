/*
 * Fetches the sponsor's sound when the component starts and plays it once it has arrived. The flag
 * and the address are settings that SponsoredContent.cpp stored earlier. A failed download or a
 * clip that can't be decoded is logged and otherwise ignored.
 */
#include "meta/sponsors/SoundAdPresenter.h"

#include "data/services/sound/PlayerVolumes.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/device/KeyValueStore.h"
#include "engine/net/http/HttpClient.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"

namespace dezaz::meta {

REFLECT(SoundAdPresenter)

void SoundAdPresenter::OnStart() {
    HttpCall call;
    call.url = Device::Preferences().GetString("SoundUrl");
    call.timeLimitSeconds = 20;
    // Both are needed: the address is stored even for an advertisement that is switched off.
    if (Device::Preferences().GetInt("IsSoundADActive") != 1 || call.url.empty()) return;
    HttpClient::Send(std::move(call), Bind(this, &SoundAdPresenter::Play));
}

void SoundAdPresenter::Play(const HttpReply& download) {
    if (!download.Succeeded()) return Log::Error("Failed to download sound: {}", download.error);
    const auto clip = AudioClip::Decode(download.body);
    if (!clip) return Log::Error("Failed to download sound: {}", clip.Message());
    GetObject().AddComponent<AudioSource>().PlayOneShot(*clip, data::PlayerEffectVolume());
    // Sent only once playback has been started, so failed downloads are not reported as played.
    foundation::Events().Propagate(foundation::micro_events::SoundADPlayed(), this);
}

}  // namespace dezaz::meta
