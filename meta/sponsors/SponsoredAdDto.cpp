/*
 * Turns the sponsor's configuration entry into a plain struct for the icon and the popup.
 */
#include "meta/sponsors/SponsoredAdDto.h"

#include "engine/json/JsonNode.h"

namespace dezaz::meta {

SponsoredAdDto SponsoredAdDto::Read(const JsonNode& config) {
    SponsoredAdDto ad;
    ad.PresenterTitle = config["ad_title"].AsString();
    ad.PresenterImageUrl = config["ad_image_url"].AsString();
    ad.PresenterUrl = config["presenter_url"].AsString();
    // The number is taken over unchecked, here and in the casts below, so whoever uses these
    // values must cope with ones that have no name.
    ad.Function = static_cast<SponsoredAdFunction>(config["sponsored_ad_function"].AsInt());
    // The texts and the picture's address sit under the styles they were made for, but are read
    // whatever the style is.
    ad.PopupTitle = config["image_text_button"]["popup_title"].AsString();
    ad.PopupDescription = config["image_text_button"]["popup_description"].AsString();
    ad.PopupImageUrl = config["popup_image_url"].AsString();
    ad.PopupUrl = config["image_only"]["popup_url"].AsString();
    ad.CustomId = config["analytics_custom_id"].AsString();
    ad.SponsoredAdPopupStyle = static_cast<SponsoredAdStyle>(config["sponsored_ad_popup_style"].AsInt());
    for (const JsonNode& button : config["buttons"]["buttons"].Items()) {
        // The order must follow ButtonModel's fields. Title and address are both strings, so
        // swapping them would still compile.
        ad.Buttons.push_back({button["color"].AsInt(), button["title"].AsString(), button["url"].AsString(),
                              static_cast<ButtonFunction>(button["functionality"].AsInt())});
    }
    ad.ButtonIsActive = config["buttons"]["is_active"].AsBool();
    ad.HasCloseButton = config["closable_option"].AsBool();
    return ad;
}

}  // namespace dezaz::meta
