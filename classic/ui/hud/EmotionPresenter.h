#pragma once

#include "data/services/widgets/BasePresenter.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class Button;
class Image;
}  // namespace dezaz

namespace dezaz::classic {

class PlayerEmojiContent;
struct InGameStaticConfigs;

struct ReactionActions {
    Callback<const std::string&> reactCallback;
    Action requestChallenge;
    Action openStickerPopup;
};

// The local player's bar of reactions while somebody else speaks. Each button rests for a moment after it was used.
class EmotionPresenter final : public data::BasePresenter {
public:
    void Setup(const InGameStaticConfigs& art, ReactionActions actions);
    void SetState(bool state, bool canEmotion, bool canChallenge);
    void DeactiveChallengeOption();
    void OnCloseStickerPopup();

private:
    REFLECTED(EmotionPresenter)

    void OnEnabled() override;
    void OnLike() { React("0"); }
    void OnDislike() { React("1"); }
    void OnRequestChallenge();
    void OnStickerButtonPressed() { Call(actions_.openStickerPopup); }
    void React(const std::string& react);
    void Active(bool state);

    Ref<PlayerEmojiContent> like;
    Ref<PlayerEmojiContent> dislike;
    Ref<PlayerEmojiContent> challenge;
    Ref<Button> stickerButton;
    Ref<Image> stickerCover;
    ReactionActions actions_;
    Tween stickerRest_;
};

}  // namespace dezaz::classic
