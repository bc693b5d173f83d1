#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/rewards/free/SocialMediaLinks.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

// A row that opens one of the game's pages in the browser, and claims its reward once the player is back.
class SocialLinkView final : public Component {
public:
    void Setup(const SocialMediaLinkData& link);
    Task<> OpenLink();

private:
    REFLECTED(SocialLinkView)

    void OnApplicationFocus(bool focused) override { hasFocus_ = focused; }
    Task<> ClaimSocialRewardOneOff();
    Task<> LearnWhetherItIsPaid();
    void SetClaimed(bool isClaimed);
    bool IsTelegram() const { return link_.linkType == foundation::SocialLinkType::Telegram; }
    template <class ForTelegram, class ForInstagram>
    void Report();

    Ref<Image> icon, rewardIcon;
    Ref<Label> amount, linkText;
    Ref<SceneObject> done;
    float beforeURLActionTime = 0.2f, updateUIAfterOnFocusTime = 0.5f;
    SocialMediaLinkData link_;
    bool hasFocus_ = true, isOpening_ = false;
};

}  // namespace dezaz::meta
