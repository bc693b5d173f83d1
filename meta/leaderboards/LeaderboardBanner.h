#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/leaderboards/api/LeaderboardRecords.h"

namespace dezaz {
class Image;
}

namespace dezaz::meta {

class LeaderboardBanner final : public Component {
public:
    // The first active banner stays for the life of the view.
    void Show(const LeaderBoardBannerData& banner);
    void OpenBannerPopup() const;

private:
    REFLECTED(LeaderboardBanner)

    Ref<Image> BannerRawImage;
    LeaderBoardBannerData banner_;
};

}  // namespace dezaz::meta
