#pragma once

#include "foundation/ui/BasePopup.h"
#include "social/clans/rules/Clan.h"

namespace dezaz {
class Label;
class Toggle;
}  // namespace dezaz

namespace dezaz::social::clans {

class ClanSearchTagPresenter;
class ExtendTagPresentation;
class PurchaseButtonPresentation;
class SubmitTagPresentation;

// The leader's tabs: a new tag or the extension of the present one, the released tags, and giving it up.
class Popup_ClanTagManagement final : public foundation::BasePopup {
public:
    void Setup();

private:
    REFLECTED(Popup_ClanTagManagement)

    void ShowOpenTab();
    void RelinquishTag();
    void OnClickCancelInfo();

    Ref<Toggle> submitTab, extendTab, releasedTab, cancelTab;
    Ref<SubmitTagPresentation> submitPane;
    Ref<ExtendTagPresentation> extendPane;
    Ref<ClanSearchTagPresenter> releasedPane;
    Ref<SceneObject> cancelPane;
};

// The form for a new tag, by itself.
class Popup_ClanSubmitTag final : public foundation::BasePopup {
public:
    void Setup();

private:
    REFLECTED(Popup_ClanSubmitTag)

    Ref<SubmitTagPresentation> form;
};

// Buys one of the released tags.
class Popup_ClanSubmitPresetTag final : public foundation::BasePopup {
public:
    void Setup(const ClanTag& tag);

private:
    REFLECTED(Popup_ClanSubmitPresetTag)

    void SubmitTag();

    Ref<Label> tagName;
    Ref<PurchaseButtonPresentation> submitButton;
};

}  // namespace dezaz::social::clans
