#pragma once

#include "classic/boards/options/BasePlayerOption.h"

namespace dezaz {
class Image;
}

namespace dezaz::data {
class CooldownOption;
}

namespace dezaz::classic {

// The button on a board that reports its player. Each board's button rests on its own.
class PlayerReportContent final : public BasePlayerOptionContent {
public:
    void Setup(const PlayerOptionDataHolder& holder) override;
    void SetDim(bool state);

private:
    REFLECTED(PlayerReportContent)

    void OnReport() { Call(onReport); }

    Ref<Image> image;
    Ref<data::CooldownOption> _cooldownOption;
    Action onReport;
};

}  // namespace dezaz::classic
