#pragma once

#include "foundation/app/EventManager.h"
#include "foundation/ui/Page.h"

namespace dezaz {
class CanvasGroup;
class Graphic;
}  // namespace dezaz

namespace dezaz::meta {

class VideoTutorialOption_HamburgerMenu;

// The header's side menu.
class HamburgerMenu final : public foundation::Page, public foundation::EventListener {
public:
    void Setup();
    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

    // Both close with the animation, but BackButton is ignored while one plays.
    void CloseMoreMenu() { CloseWithAnimation(); }
    void BackButton();

    void OnMatchHistoryPressed();
    void OnSocialMediaLinksPressed();
    void OnSettingButtonPressed();
    void OnGiftCodeButtonPressed();
    void OnVideoTutorialPressed();
    void OnFeedbackPressed();
    void OnInboxPressed();
    void OnXpScoresPressed();
    void OnReportReasons();
    void OnTextTutorialPressed();
    void OnUpdateDataButtonPressed();
    void OnRulesButtonPressed();
    void LogoutButton();

private:
    REFLECTED(HamburgerMenu)

    void Animate(float scale, Action onDone);
    void CloseWithAnimation();
    void Raise(const foundation::GameEvent& event);
    void OnMatchHistoryFailed();
    void LogOut();

    Ref<SceneObject> contentTransform;
    Ref<CanvasGroup> entries;
    Ref<Graphic> backdrop;
    Ref<SceneObject> xpTutorialPopup;
    Ref<VideoTutorialOption_HamburgerMenu> videoTutorialOption;
    // When empty, the link that the backend has configured serves.
    std::string videoTutorialAddress;
    bool isAnimation_ = false;
};

}  // namespace dezaz::meta
