/*
 * Declares the popups in which a player founds a clan or edits the one he has. Those for founding
 * and renaming need Setup after they open, which presents the price. The editing popup fills
 * itself in its static Open and leads on to the renaming one.
 */
#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Label;
class TextInput;
}  // namespace dezaz

namespace dezaz::social::clans {

class ClanLookChooser;
class PurchaseButtonPresentation;

class Popup_CreateClan final : public foundation::BasePopup {
public:
    void Setup();

private:
    REFLECTED(Popup_CreateClan)

    void CreateClan();

    Ref<TextInput> clanNameField;
    Ref<ClanLookChooser> chooser;
    Ref<PurchaseButtonPresentation> createClanButton;
};

// Policy and avatar are chosen here and sent together, while the name is merely displayed.
class Popup_EditClan final : public foundation::BasePopup {
public:
    // Does nothing without a clan.
    static void Open();

private:
    REFLECTED(Popup_EditClan)

    void EditPolicyAndAvatar();
    void OpenEditClanNamePopup();

    Ref<Label> clanNameText;
    Ref<ClanLookChooser> chooser;
};

class Popup_EditClanName final : public foundation::BasePopup {
public:
    void Setup();

private:
    REFLECTED(Popup_EditClanName)

    void EditClanName();

    Ref<TextInput> clanNameField;
    Ref<PurchaseButtonPresentation> renameButton;
};

}  // namespace dezaz::social::clans
