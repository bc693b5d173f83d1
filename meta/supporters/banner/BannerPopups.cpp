/*
 * Fills the three popups that belong to banners: the choice of a reaction, the banner that was
 * replied to, and the explanation of the tiers. The first two are opened by the caller, who then
 * calls Setup once, as it adds children without removing earlier ones. SupportInfoPopup opens
 * itself, from the configuration through Present or with given texts through Open.
 */
#include "meta/supporters/banner/BannerPopups.h"

#include <algorithm>

#include "engine/base/Bind.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/layout/Layout.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/supporters/banner/ReactionChip.h"
#include "meta/supporters/banner/SupportBannerView.h"
#include "meta/supporters/banner/SupporterPicture.h"
#include "meta/supporters/model/SupportBaseData.h"

namespace dezaz::meta {

REFLECT(Popup_ChooseSupportReaction, Base(foundation::BasePopup), bubble, iconTemplate, offset)
REFLECT(Popup_RepliedSupportBanner, Base(foundation::BasePopup), supportBannerSection)
REFLECT(SupportInfoPopup, Base(foundation::BasePopup), headerDescription, bannerSection, cardTemplate)

void Popup_ChooseSupportReaction::Setup(const std::string& selectedSlug, const SceneObject& plusButton,
                                        Callback<const std::string&> onChosen) {
    for (const JsonNode& reaction : SupportBaseData().reactions.Items()) {
        const std::string slug = reaction["slug"].AsString();
        // Each chip's click holds its own copy of the slug. It closes the popup first and reports
        // the choice afterwards.
        Instantiate<ReactionChip>(iconTemplate, bubble)
            ->Show(slug, slug == selectedSlug, Bind(this, [this, slug, onChosen] {
                       Dismiss();
                       onChosen(slug);
                   }));
    }
    // The bubble has just received its chips, and its width is needed below, so the layout can't
    // wait for its usual turn.
    Layout::Now(*bubble);
    // Measured against the popup, whose stage is still growing.
    Vec2 place = GetTransform().WorldToLocal().Apply(plusButton.GetTransform().WorldPosition()) + offset;
    // Keeps the bubble 16 units inside the popup's edges. With a popup 1000 wide and a bubble of
    // 600, room is 200 - 16 = 184, so an x of 300 becomes 184 and one of -250 becomes -184. A
    // bubble too wide for that gets a room of 0 and sits in the middle; a negative room would give
    // clamp a lower bound above the upper one.
    const float room = std::max(0.f, (GetTransform().Size().x - bubble->GetTransform().Size().x) / 2 - 16);
    place.x = std::clamp(place.x, -room, room);
    bubble->GetTransform().SetAnchoredPosition(place);
}

void Popup_RepliedSupportBanner::Setup(SharedBanner banner) {
    SupportBannerView::Create(std::move(banner), SupportBannerStyle::SupportTab, *supportBannerSection);
}

void SupportInfoPopup::Present() {
    Open(SupportBaseData().Setting("info_description").AsString(), SupportBaseData().Setting("Infos"));
}

void SupportInfoPopup::Open(const std::string& description, const JsonNode& infos) {
    auto* popup = foundation::Popups().OpenPopup<SupportInfoPopup>();
    // The popup may not open, and then there is nothing to fill.
    if (!popup) return;
    popup->headerDescription->SetText(description);
    for (const JsonNode& info : infos.Items()) {
        const SceneObject& card = *Instantiate(popup->cardTemplate, popup->bannerSection);
        card.Find("descriptionText")->GetComponent<Label>()->SetText(info["description"].AsString());
        ShowSupporterPicture(*card.Find("supportType")->GetComponent<Image>(), info["image_url"].AsString());
    }
}

}  // namespace dezaz::meta
