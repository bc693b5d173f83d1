// The views that no message of today's server leads to.
#include "engine/graphics/Image.h"
#include "engine/templates/Instantiate.h"
#include "match/assets/SharedAssets.h"
#include "match/board/reactions/StickerViews.h"
#include "match/board/seats/PoppingMarks.h"
#include "match/board/seats/SeatMarks.h"
#include "match/panels/MatchPanels.h"
#include "match/roles/abilities/TogglesPopupView.h"
#include "match/testing/TableTest.h"

namespace dezaz::match {
namespace {

using SpareViewsTest = TableTest;

// The light is looked at 5.5 seconds after the bombs appear, and must still go dark at some moment
// within the next five. That shows that it keeps blinking once the flicker is over.
TEST_F(SpareViewsTest, ABombBlinksOnAfterItsFlickerAndGoesWhenReset) {
    SeatPlayers(3);
    for (int id : Table().All()) Table().GetOrCreate<BombAttachedToPlayerView>(id)->Show();
    RunFor(1);
    SavePicture("Bombs");
    const Image& light = *Player().WaitFor("Seat5/bombLightImage").GetComponent<Image>();
    RunFor(4.5);
    EXPECT_TRUE(RunUntil([&] { return light.Alpha() < 0.05f; }, 5));

    Table().Find<BombAttachedToPlayerView>(5)->ResetView();
    Player().WaitUntilGone("Seat5/bombLightImage", 1);
}

TEST_F(SpareViewsTest, AStickerThatIsNotOwnedSaysSoForAMoment) {
    SeatPlayers(3);
    // The panel has not been shown yet, so the search has to include inactive objects.
    auto& panel = *Scene::Find<StickerPanelView>(Inactive::Include);
    StickerSlotView& slot = panel.AddSlot(Match().Assets<StickerAssetContainer>().GetAllStickerAssets().at(0));
    slot.MarkAsNotOwned();
    // The slot gets a name of its own so that the tap below cannot hit another slot.
    slot.GetObject().SetName("lacking");
    panel.Show();
    Player().Tap("lacking");
    RunFor(1);
    SavePicture("StickerNotOwned");
    EXPECT_TRUE(Driver::IsShown("nonInventoryBubble"));
    Player().WaitUntilGone("nonInventoryBubble", 2);
}

// Runs the same steps on two templates. Three targets are tapped in turn, which works just as long
// as the toggles leave the dialog open; the button at the end closes it.
TEST_F(SpareViewsTest, AToggleLeavesItsDialogOpenAndAButtonClosesIt) {
    SeatPlayers(3);
    for (const char* name : {"Popup_BoomberGameplayDialogue", "Popup_GunnerGiveGunGameplayDialogue"}) {
        const Ref dialog = Instantiate<TogglesPopupView>(Template::Find(name), Match().Get<MatchPanels>().prompts);
        std::string pressed;
        for (const std::string choice : {"الف", "ب"}) {
            // The choice is captured by value because the loop variable is gone by the time of the
            // tap, while pressed outlives the dialog's use and can be captured by reference.
            PopupButtonView& toggle = dialog->AddToggle([&pressed, choice] { pressed += choice; });
            toggle.SetText(choice);
            // The cast yields null for toggles of any other type, so the count is set just where
            // the template has gun toggles.
            if (auto* gun = dynamic_cast<GunnerGiveGunToggleButtonView*>(&toggle)) gun->SetCountText(2);
        }
        dialog->AddButton([&] { pressed += "!"; }).SetText("تایید");
        dialog->OpenPopup();
        RunFor(1);
        SavePicture(name);
        for (const char* target : {"ب", "الف", "تایید"}) Player().Tap(target);
        // The text grows in the order of the taps, not in that of creation, and the final mark
        // shows that the button ran once.
        EXPECT_EQ(pressed, "بالف!") << name;
        // The reference turns false once the dialog has been destroyed.
        EXPECT_TRUE(RunUntil([&] { return !dialog; }, 2)) << name;
    }
}

TEST_F(SpareViewsTest, AGunThatTakesNoPressesCanBeChosenAgainLater) {
    SeatPlayers(3);
    const Template popup = Template::Find("Popup_GunnerGiveGunGameplayDialogue");
    auto& dialog = *Instantiate<TogglesPopupView>(popup, Match().Get<MatchPanels>().prompts);
    int presses = 0;
    auto& gun = dynamic_cast<GunnerGiveGunToggleButtonView&>(dialog.AddToggle([&] { ++presses; }));
    dialog.OpenPopup();
    RunFor(1);
    // The order matters: the refused press comes first, so the second round shows that it has not
    // used the button up. The count goes from 0 to 1.
    for (const bool takesPresses : {false, true}) {
        gun.SetClickInteractable(takesPresses);
        Player().Tap("GunnerGiveGunToggleButtonView");
        EXPECT_EQ(presses, takesPresses ? 1 : 0);
    }
}

// Text and action are set twice on one button. If the second action were added to the first and
// did not replace it, pressed would hold both texts.
TEST_F(SpareViewsTest, AMenuButtonIsFoundByItsTextAndRunsOnlyItsLatestAction) {
    SeatPlayers(3);
    auto& button = *Instantiate<PlayerContextMenuButtonView>(Match().Get<MatchPanels>().prompts);
    std::string pressed;
    for (const char* text : {"الف", "گزینه"}) {
        button.SetButtonText(text);
        // The pointer is copied and refers to a string literal, so it is still valid when the
        // button is tapped.
        button.SetClickAction([&pressed, text] { pressed += text; });
    }
    button.Show();
    Player().Tap("گزینه");
    EXPECT_EQ(pressed, "گزینه");
}

}  // namespace
}  // namespace dezaz::match
