#pragma once

#include "foundation/ui/BasePopup.h"
#include "meta/supporters/older/SupporterRowData.h"

namespace dezaz {
class Label;
class TextInput;
}  // namespace dezaz

namespace dezaz::meta {

class SupporterSingleRowController;

// Where the player fills an unused package. The only other way out is to give the package up.
class Popup_SupporterPanel final : public foundation::BasePopup {
public:
    void Setup(int packageId) { supporterData_.packageId = packageId; }
    void Back() override { ClosePopup(); }

private:
    REFLECTED(Popup_SupporterPanel)

    void SetSupporterData();
    bool UserDataInputCheck() const;
    void SetupProfileDataStructure();
    void ClosePopup();
    void Discard();

    Ref<TextInput> motto, telegramId, instagramId, rubikaId;
    // What marks an address instead of a handle. In lower case.
    std::vector<std::string> forbiddenInputs;

    SupporterRowData supporterData_;
};

// The filled package as others will see it.
class Popup_SupporterPanelApproval final : public foundation::BasePopup {
public:
    void Setup(const SupporterRowData& supporterData);

private:
    REFLECTED(Popup_SupporterPanelApproval)

    void Post();

    Ref<SupporterSingleRowController> supporterSingleRowController;
    SupporterRowData supporterData_;
};

class Popup_SupporterDescription final : public foundation::BasePopup {
public:
    // In days.
    void Setup(int supporterApprovedTimeLimit);

private:
    REFLECTED(Popup_SupporterDescription)

    Ref<Label> footerText;
};

}  // namespace dezaz::meta
