/*
 * Declares the widget for one game's row: a caller fills it from a game and the config, moves it
 * between the four row states, and reads back the id in its input field.
 */
#pragma once

#include "engine/base/Math.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
class Label;
class TextInput;
}  // namespace dezaz

namespace dezaz::meta::ecosystem {

// Forward declarations are enough here, since these types appear only as references or inside Ref.
// A source file that uses their members has to include the full headers.
class OmvexaTooltip;
struct Game;
struct OmvexaConfig;

// Error is Confirming with a message.
enum class RowState { Unlinked, Confirming, Error, Linked };

class OmvexaGameRowView final : public Component {
public:
    void Show(const Game& game, const OmvexaConfig& config);
    void SetState(RowState state);
    void SetLinkedId(const std::string& id);
    void SetErrorMessage(const std::string& message);
    void SetEnteredId(std::string id);
    std::string GetEnteredId() const;

private:
    REFLECTED(OmvexaGameRowView)

    void AnimateStateChange(bool isLinked);
    void PlayIntro();

    Ref<SceneObject> unlinkedRoot, confirmRoot, linkedRoot, linkedBadge;
    Ref<Image> rowBackground, gameIcon, glow;
    Ref<Label> gameNameText, rewardsTitleText, winRewardText, purchaseRewardText, descriptionText;
    Ref<Label> fieldLabelText, idPlaceholderText, errorText, linkedIdText;
    Ref<TextInput> idInputField;
    Ref<OmvexaTooltip> tooltip;
    std::string linkedSkin, unlinkedSkin;
    Color glowLinkedColor, glowUnlinkedColor, rewardsTitleLinkedColor;
    // In the sibling classes a trailing underscore marks run-time state that stays out of the
    // REFLECT list.
    Color rewardsTitleDefaultColor_;
};

}  // namespace dezaz::meta::ecosystem
