#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
struct HttpReply;
}

namespace dezaz::meta {

// Downloads the sponsor's sound and plays it once. Nothing waits for it.
class SoundAdPresenter final : public Component {
private:
    REFLECTED(SoundAdPresenter)

    void OnStart() override;
    void Play(const HttpReply& download);
};

}  // namespace dezaz::meta
