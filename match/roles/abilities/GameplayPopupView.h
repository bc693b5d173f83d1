#pragma once

#include "engine/base/Signal.h"
#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/tween/Tween.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::match {

class PopupButtonView;

// A question that the match waits for. It ends with its first answer: a button or the countdown closes it and then
// acts, so that nothing is answered twice and no answer reaches another popup.
class GameplayPopupView : public PopupView {
public:
    void SetTitle(const std::string& text);
    void SetMessage(const std::string& text);
    // An absent picture is left out.
    void SetModeratorExpression(const Sprite& sprite);
    void SetAbilityImage(const Sprite& sprite);
    PopupButtonView& AddButton(Action onClick);
    // In the order in which they were added.
    std::vector<PopupButtonView*> GetButtons() const;
    // Runs in whole seconds: 29.5 shows 0:29 and times out after 30. Without any time there is no countdown.
    void SetTimer(double seconds, Action onTimeout);

    void ClosePopup() override;

    // Once, whatever closes it, and before the answer.
    Signal<> closing;

private:
    REFLECTED(GameplayPopupView)

    void Answer(const Action& action);

    Ref<Label> title;
    Ref<Label> message;
    Ref<Image> moderatorExpression;
    Ref<Image> abilityImage;
    Ref<SceneObject> buttonsSection;
    Ref<SceneObject> timerSection;
    Ref<Label> timer;
    Tween countdown_;
};

}  // namespace dezaz::match
