/*
 * Declares the list row that is set up with one mail after another as the mailbox reuses it.
 */
#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/inbox/InboxData.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

// A row of the mailbox.
class MailDataContainer final : public Component {
public:
    void Setup(const InboxData& mail);
    void Open();

private:
    REFLECTED(MailDataContainer)

    Ref<Label> title, description, createdTime;
    Ref<Image> icon;
    // A short preview; Popup_Mail has a much higher limit of its own.
    int descriptionSummaryCharAmount = 160;
    MessageRead key_;
};

}  // namespace dezaz::meta
