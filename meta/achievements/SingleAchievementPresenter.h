#pragma once

#include "engine/base/Action.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/achievements/AchievementModels.h"

namespace dezaz {
class CanvasGroup;
class Image;
class Label;
class ProgressBar;
}  // namespace dezaz

namespace dezaz::meta {

// One badge: the greyed-out picture, and over it the layer of a level that is under way or obtained.
class SingleAchievementPresenter final : public Component {
public:
    void SetUpDisable(const AchievementBaseModel& family, const AchievementDataModel& level);
    // A count of 0 is not shown.
    void SetupObtained(const AchievementImageModel& pictures, std::int64_t count);
    void SetUpInProgress(const AchievementImageModel& pictures, std::int64_t value, std::int64_t threshold);
    void OpenPopupAction();

private:
    REFLECTED(SingleAchievementPresenter)

    void LoadInto(Image& image, const std::string& url, Action onLoaded = {});
    void ReportMissingPicture();

    Ref<Image> disable, inProgressBackground, inProgressImage, compeleteImage;
    Ref<CanvasGroup> inProgress, compelete;
    Ref<ProgressBar> inprogressSlider;
    Ref<Label> sliderText, compeleteText;
    Ref<SceneObject> textBackGround;
    float progressTweenTime = 1;
    AchievementBaseModel family_;
    std::string imageUrl_;
};

}  // namespace dezaz::meta
