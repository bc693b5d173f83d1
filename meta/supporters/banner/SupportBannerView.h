/*
 * Declares the component that shows a supporter's banner and answers the taps on it. Create makes
 * a view under a parent and fills it at once, and Show later swaps the banner or the style in
 * place. The taps arrive through operations that are reflected by name, so renaming one also
 * concerns the scenes that use it.
 */
#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/supporters/model/SupportBannerModel.h"

namespace dezaz {
class Button;
class CanvasGroup;
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

class BannerPlayerView;
class ReactionChip;

// SupportTab takes the full look with the details, the other two the compact one. MainMenu has the
// info button but no reactions; MatchMaking keeps the reactions but makes the players and the
// reply untappable.
enum class SupportBannerStyle { SupportTab, MainMenu, MatchMaking };

// Draws a banner in any of the three styles. It can be shown another at any time.
class SupportBannerView final : public Component {
public:
    static SupportBannerView& Create(SharedBanner banner, SupportBannerStyle style, SceneObject& parent);

    void Show(SharedBanner banner, SupportBannerStyle style);
    void FadeIn();
    // Destroys the view at the end.
    void FadeOut();

private:
    REFLECTED(SupportBannerView)

    void ShowPlayers(const JsonNode& full, const JsonNode& look);
    void ShowDetails(const JsonNode& full);
    void ShowReply(const JsonNode& look);
    void ShowReactions();
    Task<> ToggleReaction(std::string slug);

    void CopyId();
    void Report();
    void OpenInfo();
    void OpenReply();
    void OpenLink(int index);
    void OpenBubble();

    Ref<CanvasGroup> canvasGroup;
    Ref<Image> backgroundImage, bottomSection, badge, ribbon, relationIcon, replyBackground;
    Ref<BannerPlayerView> supporter, mentioned;
    Ref<Label> mottoText, tagText, purchaseTypeText, idText, timeText, replyText;
    Ref<Button> reply;
    Ref<SceneObject> clanTag, ownerCosmetic, infoButton, moreImage, reactionsRow, chipsParent, plusButton;
    std::vector<Ref<Image>> socialIcons;

    // Shared with the code that waits for a reaction's answer, which compares it to see whether
    // the view still shows the same banner.
    SharedBanner banner_;
    SupportBannerStyle style_ = SupportBannerStyle::SupportTab;
    // Grows to the largest number of reactions shown so far and does not shrink; the surplus is
    // hidden.
    std::vector<Ref<ReactionChip>> chips_;
};

}  // namespace dezaz::meta
