/*
 * Declares the name, the number and the tag of a seat. The first two derive from GreyableView, the
 * tag does not. Each background setter swaps the skin of the same single image, so the last call
 * decides what is seen.
 */
#pragma once

#include <string>

#include "match/board/views/GreyableView.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::match {

// What is written on a seat. Names and tags come from other players and are never read as mark-up.

class PlayerNameView final : public GreyableView {
public:
    void SetPlayerName(std::string playerName, std::string_view profileTheme);
    void SetPlayerNameBackgroundAsCitizen() { SetBackground("citizenNameBar"); }
    void SetPlayerNameBackgroundAsDezaz() { SetBackground("dezazNameBar"); }
    void SetPlayerNameBackgroundAsWizard() { SetBackground("wizardNameBar"); }
    // Shares its image with the role backgrounds: a role setter that is called afterwards replaces
    // the gold rim.
    void MarkAsOwn() { SetBackground("goldRimNameBar"); }

private:
    REFLECTED(PlayerNameView)
    void SetBackground(std::string_view skin);

    Ref<Label> playerNameText;
    Ref<Image> nameBackground;
};

class PlayerNumberView final : public GreyableView {
public:
    void SetPlayerNumber(int playerNumber);
    void SetPlayerNumberIconCitizen() { SetBackground("citizenChip"); }
    void SetPlayerNumberIconAsDezaz() { SetBackground("dezazChip"); }
    void SetPlayerNumberIconAsWizard() { SetBackground("wizardChip"); }
    // Call it after a role chip has been set, since both write the same skin.
    void MarkAsOwn() { SetBackground("chip"); }

private:
    REFLECTED(PlayerNumberView)
    void SetBackground(std::string_view skin);

    Ref<Label> playerNumberText;
    Ref<Image> backgroundImage;
};

class PlayerTagView final : public UnityView {
public:
    void SetTagName(std::string name);
    // Only switches the crown on; a later SetTagName changes the text and leaves the crown as it
    // is.
    void SetTagCrown() { tagCrown->SetActive(true); }

private:
    REFLECTED(PlayerTagView)
    Ref<Label> tagName;
    Ref<SceneObject> tagCrown;
};

}  // namespace dezaz::match
