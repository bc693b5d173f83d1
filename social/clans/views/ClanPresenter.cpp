/*
 * Draws a clan's emblem, name, tag and optional details, and the price on a button. ClanPresenter
 * hands the emblem to ClanAvatarPresenter, which loads the picture asynchronously and ignores
 * answers that come too late. WornTagOf decides for the card, and for callers elsewhere, whether a
 * tag still counts.
 */
#include "social/clans/views/ClanPresenter.h"

#include "data/assets/images/ImageLoadManager.h"
#include "data/services/wallet/CurrenciesImageConfig.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/toast/ToastController.h"
#include "server/support/Utility.h"
#include "social/clans/rules/ClanContainer.h"

namespace dezaz::social::clans {

namespace {

struct PolicyLook {
    const char* name;
    const char* icon;
};

// In the order of ClanMemberAdditionPolicy.
constexpr PolicyLook policyLooks[] = {
    {"عمومی", "icons/unlocked"}, {"بسته", "icons/locked"}, {"نیاز به درخواست", "icons/mail"}};

}  // namespace

REFLECT(ClanAvatarPresenter, Base(Component), picture, fallback, loading)
REFLECT(ClanPresenter, Base(Component), emblem, clanName, tagPlate, tagName, Optional(membersCount),
        Optional(policyName), Optional(policyIcon), Optional(clanId), Operation(CopyId))
REFLECT(PurchaseButtonPresentation, Base(Component), price, priceAmount, currencyImage)

void ClanAvatarPresenter::Setup(const ClanAvatarAsset& avatar) {
    // Set before the request, as show compares its own copy of the address with this member to
    // recognise a late answer.
    imageUrl_ = avatar.imageUrl;
    // A row may have gone on to another clan by the time that the picture comes.
    const auto show = [this, url = imageUrl_](const Sprite& sprite, bool isLoading = false) {
        if (url != imageUrl_) return;
        picture->SetSprite(sprite);
        picture->GetObject().SetActive(static_cast<bool>(sprite));
        // The fallback stands in when there is neither a picture nor one on its way.
        fallback->SetActive(!sprite && !isLoading);
        loading->SetActive(isLoading);
    };
    // Clears the picture of the clan shown before, and goes straight to the fallback when there is
    // no address.
    show({}, !imageUrl_.empty());
    if (imageUrl_.empty()) return;
    // The manager's own loading sign is turned off because this component shows one. The last
    // callback handles failure: it ends the loading and brings up the fallback.
    foundation::ServiceLocator::Find<data::ImageLoadManager>().SetImage(
        imageUrl_, Bind(this, [show](const Texture& texture) { show(Sprite(texture)); }), /*hasLoading=*/false,
        Bind(this, [show] { show({}); }));
}

void ClanPresenter::Setup(const Clan& clan) {
    const std::optional<std::string> tag = WornTagOf(clan);
    const PolicyLook& policy = policyLooks[static_cast<int>(clan.policy)];
    emblem->Setup(clan.avatar);
    clanName->SetText(clan.name);
    tagPlate->SetActive(tag.has_value());
    tagName->SetText(tag.value_or(""));
    // Parts marked Optional above may be missing from a template, so each is tested before use.
    if (membersCount)
        membersCount->SetText(ToPersianDigits(Format("{}/{}", clan.memberCount, Clans().terms.maxMemberCount)));
    if (policyName) policyName->SetText(policy.name);
    if (policyIcon) policyIcon->SetSprite(Sprite::Find(policy.icon));
    if (clanId) clanId->SetText(clan.organizationId);
}

void ClanPresenter::CopyId() {
    // Copies the text on display, so a template that offers this operation must also have the
    // clanId label.
    Device::Clipboard().SetText(clanId->Text());
    foundation::Toast("شناسه اتحاد با موفقیت کپی شد.");
}

void PurchaseButtonPresentation::Present(const std::optional<Cost>& cost) {
    // Without a cost the price is hidden and its old text left alone.
    price->SetActive(cost.has_value());
    if (!cost) return;
    priceAmount->SetText(PersianNumber(cost->amount));
    currencyImage->SetSprite(data::CurrencySprite(cost->currencyName));
}

std::optional<std::string> WornTagOf(const Clan& clan) {
    // A tag that ends at this very moment is no longer worn, in line with the tag state, which
    // begins its grace at zero hours left.
    if (!clan.tag || clan.tag->expiration <= server::Utility::GetDateTimeUtc()) return std::nullopt;
    return clan.tag->name;
}

}  // namespace dezaz::social::clans
