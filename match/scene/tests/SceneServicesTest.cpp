/*
 * Runs the scene's shared services inside an opened match: the filing and resetting of views, the
 * loading overlay with its countdown, and the sound players. Each test drives a service directly,
 * lets match time pass with RunFor or Await, and then reads what is shown or playing. The waits
 * matter, because popups, overlays and clips change over time rather than within the call.
 */
#include "engine/audio/AudioSource.h"
#include "engine/templates/Instantiate.h"
#include "engine/templates/Resources.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/platform/SettingData.h"
#include "match/scene/LoadingOverlayViewManager.h"
#include "match/scene/MatchViews.h"
#include "match/scene/SoundPlayer.h"
#include "match/testing/MatchTest.h"

namespace dezaz::match {
namespace {

using SceneServices = MatchTest;
using enum SoundTypeAssetUniqueIdentifier;

struct ResetCounter final : UnityView {
    void ResetView() override { ++resets; }
    int resets = 0;
};

TEST_F(SceneServices, ACleanResetsEachFiledViewOnceAndAClosingPopupTakesNoSecondPress) {
    OpenMatch();
    Match().Get<LoadingOverlayViewManager>().HideLoading();
    Resources::Define("Question", R"(<MatchPopup with="PopupView"><TextButton name="yes" text="بله"/></MatchPopup>)");
    const Ref popup = Instantiate<PopupView>(Template::Find("Question"), Match().PopupLayer());
    auto& counter = SceneObject::Create("Counter").AddComponent<ResetCounter>();
    // The counter is filed twice but may be reset only once per clean, so the two cleans below
    // must add up to 2 and not 4.
    for (View* view : std::initializer_list<View*>{popup.Get(), &counter, &counter, nullptr}) {
        Match().Ui().RegisterViewToGetClean(GameplayState::DayState, view);
    }
    int presses = 0;
    popup->OpenPopup();
    RunFor(0.5);
    Button& yes = Get<Button>("yes");
    yes.onClick.Connect([&] { ++presses; });
    Player().Tap("yes");

    Match().Ui().CleanStates({GameplayState::IntroNightState, GameplayState::DayState});
    // The tap made the first press. This one comes after the popup's reset, so presses has to stay
    // at 1.
    yes.Click();
    RunFor(0.3);
    EXPECT_EQ(presses, 1);
    EXPECT_FALSE(popup);
    // The popup is gone by now but still filed, so this clean also has to get past a view that no
    // longer exists.
    Match().Ui().CleanState(GameplayState::DayState);
    EXPECT_EQ(counter.resets, 2);
}

TEST_F(SceneServices, TheOverlayCountsDownAndComesBackWhileTheOldOneStillCloses) {
    OpenMatch();
    auto& overlay = Match().Get<LoadingOverlayViewManager>();
    overlay.HideLoading();
    overlay.SetTimerMessage("بازگشت", 1.3f);
    overlay.ShowLoading();
    RunFor(0.5);
    EXPECT_FALSE(IsShown("در حال گرفتن اطلاعات از سرور"));
    // Half a second into 1.3 seconds the text reads 2, and long after the end it stays at 0.
    EXPECT_TRUE(IsShown("بازگشت\n۲ ثانیه"));
    RunFor(5);
    EXPECT_TRUE(IsShown("بازگشت\n۰ ثانیه"));
}

TEST_F(SceneServices, SoundsFollowTheSettingsAndANewSoundEndsASequence) {
    foundation::SettingManagerPersistentData::Save({.sfxVolume = 0, .musicVolume = 0.5f});
    OpenMatch();
    auto& sfx = Match().Get<SFXViewManager>();
    const AudioSource& effects = Match().Get<SoundPlayer>().SourceOf(SFXSoundLayers::SFXLayer);
    const AudioSource& music = Match().Get<SoundPlayer>().SourceOf(SFXSoundLayers::BackgroundLayer);
    sfx.PlayBackGroundSound(GameplayBGM);
    EXPECT_TRUE(music.IsPlaying() && music.IsLooping());
    // The music setting of 0.5 comes out as 0.175, which is 0.35 of it.
    EXPECT_FLOAT_EQ(music.Volume(), 0.175f);
    EXPECT_EQ(effects.Volume(), 0);

    Task<> sequence = sfx.PlayMultipleSound({NextPlayerSoundAsset, CityWinSoundAsset});
    // The length of the first clip and a little more brings the sequence to its second clip, with
    // the task still open.
    RunFor(effects.Clip().Length() + 0.1);
    EXPECT_EQ(effects.Clip().Name(), "win");
    EXPECT_FALSE(sequence.IsDone());

    sequence = sfx.PlayMultipleSound({NextPlayerSoundAsset, CityWinSoundAsset});
    // This cuts into the sequence. The await must still return, and "gavel" must stay in place
    // instead of giving way to "win".
    sfx.PlaySFXSound(FirstVotePhaseSoundAsset);
    Await(sequence);
    EXPECT_EQ(effects.Clip().Name(), "gavel");
    EXPECT_TRUE(sfx.PlaySFXSound(SoundTypeAssetUniqueIdentifier{99}).IsDone());
}

}  // namespace
}  // namespace dezaz::match
