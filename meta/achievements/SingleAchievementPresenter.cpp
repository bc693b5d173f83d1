/*
 * Draws one achievement badge in layers and opens a popup with its details. SetUpDisable loads the
 * base picture and keeps the family and the picture url that OpenPopupAction reads, so it has to
 * run before a tap. The obtained and under-way setups load their own pictures and fade their layer
 * in once the main one has arrived. Pictures come through the image manager, and a failed load is
 * reported to the parent AchievementManagerPresenter.
 */
#include "meta/achievements/SingleAchievementPresenter.h"

#include "data/assets/images/ImageLoadManager.h"
#include "data/services/loading/LoadingOverlay.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/ProgressBar.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/achievements/AchievementManagerPresenter.h"
#include "meta/achievements/Popup_Achievement.h"

namespace dezaz::meta {

namespace {

// The sequence is returned so that a caller can append to it: the fade sits at 0.5 s and lasts 1
// s, so an appended step starts after 1.5 s.
Sequence FadeLayerIn(CanvasGroup& layer) {
    constexpr float delaySeconds = 0.5f, fadeSeconds = 1;
    layer.SetActive(true);
    return Sequence(&layer).Insert(delaySeconds, Tweens::Fade(layer, 1, fadeSeconds));
}

}  // namespace

REFLECT(SingleAchievementPresenter, disable, inProgressBackground, inProgressImage, compeleteImage, inProgress,
        compelete, inprogressSlider, sliderText, compeleteText, textBackGround, progressTweenTime,
        Operation(OpenPopupAction))

void SingleAchievementPresenter::SetUpDisable(const AchievementBaseModel& family, const AchievementDataModel& level) {
    family_ = family;
    // The popup shows the finished picture even while the badge itself is still locked.
    imageUrl_ = level.imageModel.compeleteLink;
    LoadInto(*disable, level.imageModel.disableLink);
}

void SingleAchievementPresenter::SetupObtained(const AchievementImageModel& pictures, std::int64_t count) {
    textBackGround->SetActive(count > 0);
    compeleteText->SetText(PersianNumber(count) + " بار");
    LoadInto(*compeleteImage, pictures.compeleteLink, [this] { FadeLayerIn(*compelete); });
}

void SingleAchievementPresenter::SetUpInProgress(const AchievementImageModel& pictures, std::int64_t value,
                                                 std::int64_t threshold) {
    // A threshold of at least 1 gives the clamp a valid range and keeps the division from dividing
    // by zero. A value of 20 with a threshold of 40 gives a share of 0.5.
    threshold = std::max<std::int64_t>(threshold, 1);
    value = std::clamp<std::int64_t>(value, 0, threshold);
    sliderText->SetText(ToPersianDigits(Format("{} / {}", threshold, value)));
    const auto fill = [this](float share) {
        inprogressSlider->SetValue(share);
        inProgressImage->SetFillAmount(share);
    };
    const float share = static_cast<float>(value) / static_cast<float>(threshold);
    LoadInto(*inProgressBackground, pictures.inProgressLink);
    // Runs after this method has returned, hence the captures by copy. The layer waits for this
    // picture alone; the background may arrive before or after it.
    LoadInto(*inProgressImage, pictures.compeleteLink, [=, this] {
        FadeLayerIn(*inProgress)
            .Append(Tweens::FromTo(this, 0.f, share, progressTweenTime, fill).SetEase(Ease::OutCirc));
    });
}

void SingleAchievementPresenter::LoadInto(Image& image, const std::string& url, Action onLoaded) {
    const auto show = [&image, onLoaded](const Texture& texture) {
        image.SetSprite(Sprite(texture));
        Call(onLoaded);
    };
    foundation::ServiceLocator::Find<data::ImageLoadManager>().SetImage(
        url, Bind(this, show), false, Bind(this, &SingleAchievementPresenter::ReportMissingPicture));
}

void SingleAchievementPresenter::ReportMissingPicture() {
    // The badge must sit below an AchievementManagerPresenter, which lets failing badges share one
    // place for the message.
    GetObject().GetComponentInParent<AchievementManagerPresenter>()->CreateErrorPopUp();
}

void SingleAchievementPresenter::OpenPopupAction() {
    const Callback<const Texture&> open = Bind(this, [this](const Texture& texture) {
        if (auto* popup = foundation::Popups().OpenPopup<Popup_Achievement>())
            popup->Setup(family_.Name, family_.Description, texture);
    });
    const Action fail = Bind(this, &SingleAchievementPresenter::ReportMissingPicture);
    // The overlay goes up before the picture is asked for, and both outcomes are wrapped in
    // AfterOverlay, so neither bypasses it.
    data::Overlay().StartShowingLoadingOverlay();
    foundation::ServiceLocator::Find<data::ImageLoadManager>().SetImage(imageUrl_, data::AfterOverlay(open), false,
                                                                        data::AfterOverlay(fail));
}

}  // namespace dezaz::meta
