#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/base/DateTime.h"
#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Button;
class Label;
class ScrollView;
class TextInput;
}  // namespace dezaz

namespace dezaz::match {

class HeaderTimerView;

struct MatchChatMessageDto {
    std::string Username;
    std::string Content;
    // How long ago it was written.
    TimeSpan SendDateTime;
};

class MatchChatMessageView final : public UnityView {
public:
    static std::string AgeText(TimeSpan age);

    void SetMessage(const MatchChatMessageDto& message);
    void SetRoleText(std::string text);
    void SetReportAction(Action action);
    SceneObject& GetAvatarPlacement() const { return *avatarTransform; }

private:
    REFLECTED(MatchChatMessageView)
    Ref<Button> reportButton;
    Ref<SceneObject> avatarTransform;
    Ref<Label> usernameText;
    Ref<Label> contentText;
    Ref<Label> roleText;
    Ref<Label> dateTimeText;
};

class MatchChatPanelView final : public PopupView {
public:
    enum class Sender { Me, Another };

    // At the end of the list, which follows it unless the player is reading further up.
    MatchChatMessageView& AddMessage(Sender sender);
    // The countdown ends nothing.
    void StartTimer(float seconds);

    // With the trimmed text, which is never empty.
    Callback<const std::string&> onSend;

private:
    REFLECTED(MatchChatPanelView)
    void OnTextChanged(std::string text);
    void Send();
    void ScrollToTop();
    void LateUpdate() override;

    Ref<TextInput> inputField;
    Ref<Button> sendButton;
    Ref<ScrollView> chatScrollRect;
    Ref<SceneObject> chatMessageParent;
    Ref<SceneObject> emptyNotice;
    Ref<HeaderTimerView> timerUnityView;
    bool followsTheEnd_ = false;
};

}  // namespace dezaz::match
