/*
 * Declares the popup for a single mail, which is opened first and then given its content through
 * Setup.
 */
#pragma once

#include "engine/templates/Template.h"
#include "foundation/ui/BasePopup.h"
#include "meta/inbox/InboxData.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::data {
class CountdownLabel;
}  // namespace dezaz::data

namespace dezaz::meta {

class Popup_Mail final : public foundation::BasePopup {
public:
    void Setup(const InboxData& mail);

private:
    REFLECTED(Popup_Mail)

    void ShowTimeLeft(const InboxData& mail);
    void AddButton(const MailButtonModel& model);
    void Perform(ButtonFunction function);

    Ref<Label> massageTitle, description, additionalDescription, timerLeftText;
    Ref<Image> logo, icon;
    Ref<SceneObject> timerRow, buttonContent;
    Ref<data::CountdownLabel> timerText;
    Template buttonPrefab;
    // By the number of a button's colour.
    std::vector<std::string> buttonSkins;
    // An upper bound for very long texts; the mailbox row cuts at 160.
    int descriptionSummaryCharAmount = 2000;
    // The mail's link, kept for a button that may be pressed long after Setup has returned.
    std::string url_;
};

}  // namespace dezaz::meta
