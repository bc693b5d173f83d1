/*
 * Shows what the last-move cards do once drawn. For four of them a live announcement sets the
 * title and timer while a player chooses, and catch-up skips it because that moment has passed.
 * Silence and green path leave a mark on a seat, which is set live and on catch-up alike and
 * hidden by a removal message. The other two end in a passing banner, shown only live.
 */
#include "match/phases/lastmove/LastMoveEffectsPresenter.h"

#include "match/assets/AuthoredAssets.h"
#include "match/board/seats/PoppingMarks.h"
#include "match/board/seats/SeatMarks.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/phases/PhaseAnnouncerViewManager.h"

namespace dezaz::match {

// The messages name their times differently, Start and End or StartTime and EndTime, so the caller
// passes pointers to the members and one handler serves them all.
template <class Announcement>
void LastMoveEffectsPresenter::AnnounceChoosing(Handlers& handlers, DateTime Announcement::* start,
                                                DateTime Announcement::* end, std::string_view cardName) {
    // The handler keeps a view of the card name and not a copy, so the name must outlive it, as
    // the string literals passed in Listen do.
    handlers.IgnoreCatchUp<Announcement>().template Live<Announcement>([=, this](const Announcement& choosing) {
        Header().SetTitle(Format("بازیکن درحال انتخاب برای اعمال کارت {} می باشد", cardName));
        StartTimer(choosing.*start, choosing.*end);
    });
}

// Works for any removal message with a PlayerId and any mark with a Hide. Both types have to be
// named in the call, since the arguments don't tell them. A seat without the mark is left alone.
template <class Removal, class Mark>
void LastMoveEffectsPresenter::RemoveMarkOn(Handlers& handlers) {
    handlers.Both<Removal>([this](const Removal& removal) {
        if (auto* mark = Table().Find<Mark>(removal.PlayerId)) mark->Hide();
    });
}

void LastMoveEffectsPresenter::Listen(Handlers& handlers) {
    using Silence = SilenceOfLambsAnnouncementResponse;
    AnnounceChoosing(handlers, &Silence::Start, &Silence::End, "سکوت");
    handlers.Both<SilenceOfLambsSelectionResultResponse>(&LastMoveEffectsPresenter::ShowSilence);
    RemoveMarkOn<RemoveSilenceOfLambsEffectResponse, PlayerSilenceView>(handlers);

    using GreenPath = GreenPathAnnouncementResponse;
    AnnounceChoosing(handlers, &GreenPath::Start, &GreenPath::End, "مسیر سبز");
    handlers.Both<GreenPathSelectionResult>(&LastMoveEffectsPresenter::ShowGreenPath);
    RemoveMarkOn<RemoveGreenPathEffectResponse, PlayerLastMoveCardIconView>(handlers);

    using FaceOff = FaceOffAnnouncementResponse;
    AnnounceChoosing(handlers, &FaceOff::StartTime, &FaceOff::EndTime, "چهره به چهره");
    handlers.Live<SuccessfulFaceOffResponse>(&LastMoveEffectsPresenter::AnnounceFaceOff)
        .IgnoreCatchUp<SuccessfulFaceOffResponse>();

    using BeautifulMind = BeautifulMindAnnouncementResponse;
    AnnounceChoosing(handlers, &BeautifulMind::StartTime, &BeautifulMind::EndTime, "ذهن زیبا");
    handlers.Live<BeautifulMindResultResponse>(&LastMoveEffectsPresenter::AnnounceGuess)
        .IgnoreCatchUp<BeautifulMindResultResponse>();
}

void LastMoveEffectsPresenter::ShowSilence(const SilenceOfLambsSelectionResultResponse& result) {
    if (auto* mark = Table().GetOrCreate<PlayerSilenceView>(result.PlayerId)) {
        mark->Show();
        // Lets others end the silence by cleaning this state, without a removal message.
        scene.Ui().RegisterViewToGetClean(PlayerSilenceState, mark);
    }
    // Recorded even if the seat could not get a mark, so the model knows of the silence either
    // way.
    Model().AddGameStateAttribute(PlayerSilenceAttribute{result.PlayerId});
}

void LastMoveEffectsPresenter::ShowGreenPath(const GreenPathSelectionResult& result) {
    const auto* card = scene.Assets<LastMoveCardAssetContainer>().FindAsset(LastMoveCardTypeEnum::GreenPathCard);
    auto* mark = Table().GetOrCreate<PlayerLastMoveCardIconView>(result.PlayerId);
    // Needs both the picture and the seat's mark. Unlike the silence it isn't registered for a
    // clean, so here it is the removal message that hides it.
    if (card && mark) mark->Show(card->icon);
}

void LastMoveEffectsPresenter::AnnounceFaceOff() {
    // The header and the banner carry the same words, and neither says which player it was.
    const std::string title = "یک بازیکن دچار تغییر چهره شد";
    Header().SetTitle(title);
    Announcer().PresentPhaseAnnouncerAsyncWithCustomTitle(5, title);
}

void LastMoveEffectsPresenter::AnnounceGuess(const BeautifulMindResultResponse& result) {
    // The result picks one banner from each pair, and what was guessed then picks between the two:
    // a correct guess with HasTriedToGuessWizard false gives SuccessGuessWizardCurse.
    const Banner ofWizard = result.IsCorrect ? Banner::BeautifulMindSuccessGuess : Banner::BeautifulMindFailedToGuess;
    const Banner ofCurse = result.IsCorrect ? Banner::SuccessGuessWizardCurse : Banner::FailedGuessWizardCurse;
    Announcer().PresentPhaseAnnouncerAsyncWithImageContent(result.HasTriedToGuessWizard ? ofWizard : ofCurse);
}

}  // namespace dezaz::match
