/*
 * Fills one mailbox row from a mail and opens that mail when asked. The row keeps only the mail's
 * key, which Open hands to InboxManager, and which tells whether a picture that arrives late still
 * belongs here.
 */
#include "meta/inbox/MailDataContainer.h"

#include "data/assets/images/ImageLoadManager.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/inbox/InboxManager.h"
#include "meta/inbox/MailIconConfig.h"
#include "server/support/PersianDate.h"

namespace dezaz::meta {

REFLECT(MailDataContainer, title, description, createdTime, icon, descriptionSummaryCharAmount, Operation(Open))

void MailDataContainer::Setup(const InboxData& mail) {
    key_ = mail.Key();
    title->SetText(mail.title);
    description->SetText(mail.DescriptionSummary(descriptionSummaryCharAmount));
    const auto [year, month, day] = server::PersianDate::Of(mail.created_at);
    // A mail whose creation time was never set shows no date.
    createdTime->SetText(mail.created_at == DateTime() ? "" : ToPersianDigits(Format("{}/{}/{}", year, month, day)));
    // Set before the download starts, so the category's picture stands in until the mail's own
    // arrives, and stays if the mail has no link.
    icon->SetSprite(MailIconConfig::Of(mail.category_type).iconSprite);
    if (mail.icon_link.empty()) return;
    // By then the row may show another mail.
    const auto show = [this, key = key_](const Texture& texture) {
        if (key == key_) icon->SetSprite(Sprite(texture));
    };
    foundation::ServiceLocator::Find<data::ImageLoadManager>().SetImage(mail.icon_link, Bind(this, show));
}

void MailDataContainer::Open() {
    foundation::ServiceLocator::Find<InboxManager>().GetMessageDetail(key_);
}

}  // namespace dezaz::meta
