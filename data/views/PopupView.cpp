/*
 * Runs a popup from hidden through opening and closing to its destruction, as its PopupViewConfig
 * says. OnEnabled hides the content, OpenPopup animates it in, and ClosePopup animates it out and
 * destroys the object. Both animations share animation_, and isClosing_ is never set back, so a
 * popup that has begun to close cannot be opened again. The back key goes through InFront, which
 * lets one popup at a time answer it.
 */
#include "data/views/PopupView.h"

#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/ui/input/Keyboard.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::data {
namespace {

constexpr float hiddenPopupScale = 0.7f;
constexpr float popupOvershoot = 1.06f;
constexpr float popupSquash = 0.14f;
// Caps the configured time, so the default openDuration of 0.5 plays in 0.35 seconds.
constexpr float longestPopupOpening = 0.35f;

}  // namespace

REFLECT(UnityView, Base(Component), Operation(ResetView))
REFLECT(PopupView, Base(UnityView), Operation(OpenPopup), Operation(ClosePopup))
REFLECT(PopupViewConfig, Base(Component), openEaseType, openDuration, closeEaseType, closeDuration, startingScale,
        endingScale, Optional(darkBackgroundImage), Optional(darkBackgroundButton), darkBackgroundAlpha, content,
        canForceClose, Optional(closeButton))

PopupViewConfig& PopupView::Config() const {
    auto* config = GetObject().GetComponent<PopupViewConfig>();
    Expect(config, "{} has no PopupViewConfig", GetObject().Path());
    return *config;
}

// This group carries only the content's alpha. The one that blocks presses sits on the popup's own
// object, see ClosePopup.
CanvasGroup& PopupView::ContentCanvasGroup() const {
    return Config().content->EnsureComponent<CanvasGroup>();
}

void PopupView::OnEnabled() {
    const PopupViewConfig& config = Config();
    config.content->GetTransform().SetScale(config.endingScale * hiddenPopupScale);
    ContentCanvasGroup().SetAlpha(0);
    if (!config.darkBackgroundButton) return;
    config.darkBackgroundButton->SetListener(this, [this] {
        // Read at the tap and not when the listener is set, since SetCanForceClose may change it
        // in between.
        if (Config().canForceClose) ClosePopup();
    });
}

void PopupView::SetCanForceClose(bool canForceClose) {
    PopupViewConfig& config = Config();
    config.canForceClose = canForceClose;
    if (config.closeButton) config.closeButton->SetActive(canForceClose);
}

// The last one in the order of Scene::FindAll wins. Closing popups are left out, so the one below
// is in front as soon as ClosePopup begins.
PopupView* PopupView::InFront() {
    std::vector<PopupView*> popups = Scene::FindAll<PopupView>();
    std::erase_if(popups, [](const PopupView* popup) {
        const PopupViewConfig& config = popup->Config();
        return popup->isClosing_ || !(config.canForceClose || config.darkBackgroundImage);
    });
    return popups.empty() ? nullptr : popups.back();
}

void PopupView::Update() {
    if (!Keyboard::WentDown(Key::Back)) return;
    // A darkened popup that may not be closed still counts as in front, so the key does nothing
    // here and does not reach those below.
    if (InFront() != this || !Config().canForceClose) return;
    // Not before the others have had their turn: the one below would be in front by then, and close too.
    Tweens::DelayedCall(this, 0, [this] { ClosePopup(); });
}

void PopupView::OpenPopup() {
    if (isClosing_ || animation_.IsActive()) return;
    const PopupViewConfig& config = Config();
    SceneObject& content = *config.content;
    Tweens::KillAll(&content);
    content.GetTransform().SetScale(config.endingScale * hiddenPopupScale);
    ContentCanvasGroup().SetAlpha(0);

    const float seconds = std::min(config.openDuration, longestPopupOpening);
    if (Image* dark = config.darkBackgroundImage.Get()) {
        dark->SetAlpha(0);
        Tweens::Fade(*dark, config.darkBackgroundAlpha, seconds);
    }
    // Wider and flatter than the final size: with an endingScale of 1 this is about 1.21 by 0.91,
    // from which the second step settles to 1.
    const Vec2 squashed = Vec2{1 + popupSquash, 1 - popupSquash} * (config.endingScale * popupOvershoot);
    animation_ = Sequence(this)
                     .Append(Tweens::Scale(content, squashed, 0.55f * seconds).SetEase(Ease::OutCubic))
                     .Append(Tweens::Scale(content, config.endingScale, 0.45f * seconds).SetEase(Ease::OutBack))
                     .Join(Tweens::Fade(ContentCanvasGroup(), 1, 0.3f * seconds).SetEase(Ease::OutSine));
}

void PopupView::ClosePopup() {
    // Lets only the first call through, so the animation and the destruction are set up once.
    if (std::exchange(isClosing_, true)) return;
    const PopupViewConfig& config = Config();
    SceneObject& content = *config.content;
    // The opening may still be running and would pull the scale the other way.
    animation_.Kill();
    Tweens::KillAll(&content);
    // Otherwise a second press during the animation would send a second request.
    GetObject().EnsureComponent<CanvasGroup>().SetInteractable(false);

    const float seconds = config.closeDuration;
    if (Image* dark = config.darkBackgroundImage.Get()) {
        // The background's fade is not part of animation_, so killing that does not stop it.
        Tweens::KillAll(dark);
        Tweens::Fade(*dark, 0, seconds);
    }
    const float hiddenScale = config.endingScale * hiddenPopupScale;
    // A slight swell, then the shrinking. With the default 0.2 seconds these take 0.05 and 0.15.
    animation_ = Sequence(this)
                     .Append(Tweens::Scale(content, config.endingScale * 1.02f, 0.25f * seconds))
                     .Append(Tweens::Scale(content, hiddenScale, 0.75f * seconds).SetEase(Ease::InBack))
                     .Join(Tweens::Fade(ContentCanvasGroup(), 0, 0.5f * seconds).SetEase(Ease::InSine));
    // The object lives on until the animation ends; until then IsClosing tells that it is on its
    // way out.
    animation_.OnComplete([this] { GetObject().Destroy(); });
}

}  // namespace dezaz::data
