#pragma once

#include <map>
#include <string>

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "engine/tween/Tween.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Image;
class SkeletonGraphic;
}  // namespace dezaz

namespace dezaz::match {

class TypedText;
struct PhaseAnnouncerAsset;

// A banner across the dimmed table: a figure, a picture or players' cards above a title that types itself.
class PhaseAnnouncerView final : public UnityView {
public:
    void SetContent(const PhaseAnnouncerAsset& asset);
    // For the cards, which go when the banner has closed. Asking for it throws out those of the banner before.
    SceneObject& GetContentViewPlacement();
    // It is typed when the banner has grown, so both may follow the call that shows it.
    void SetTitleText(std::string text);
    void SetTitleTextTypingDuration(float secondsPerLetter) { typingDuration_ = secondsPerLetter; }

    void ShowPhaseAnnouncerView();
    Task<> HidePhaseAnnouncerView();
    void ResetView() override { HidePhaseAnnouncerView(); }

    bool IsShown() const { return stage->IsActiveSelf(); }
    const std::string& Title() const { return title_; }

private:
    REFLECTED(PhaseAnnouncerView)
    void Animate(float scale, float dimming, Action onComplete);

    Ref<SceneObject> stage;
    Ref<Image> backgroundImage;
    Ref<SceneObject> content;
    Ref<Image> picture;
    Ref<SkeletonGraphic> figure;
    Ref<SceneObject> cards;
    Ref<TypedText> titleText;
    float openPopupAnimationDuration = 0.5f;
    float backgroundAlpha = 0.7f;
    std::string title_;
    float typingDuration_ = 0.05f;
    Sequence animation_;
};

enum class BannerKind { Animation, Image, CustomTitle, EliminatedPlayers, RevealedPlayers };

// Banners of different kinds can be up at once; the one that is shown later lies in front.
class PhaseAnnouncerViewFactory final : public Component {
public:
    PhaseAnnouncerView& GetOrCreate(BannerKind kind);

private:
    std::map<BannerKind, Ref<PhaseAnnouncerView>> views_;
};

}  // namespace dezaz::match
