/*
 * Runs one spin of the wheel, from loading it to showing the prize. Open fetches the wheel and
 * Setup copies its slots; a tap then leads through the video to the spin request, and the prize id
 * in the reply is turned into a slot index for SpinTheWheel. state_ guards this path: it goes from
 * Idle to Asking, Spinning and Finished, and Refuse takes it back to Idle so that another tap is
 * accepted.
 */
#include "meta/engagement/wheel/Popup_LuckyWheelPresenter.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/services/messages/Popup_RewardResult.h"
#include "data/services/sound/AudioManager.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/UiSound.h"
#include "meta/engagement/wheel/LuckyWheelButtonController.h"
#include "meta/engagement/wheel/RewardPackagePresenter.h"
#include "shop/feature/AdManager.h"

namespace dezaz::meta {

namespace {

using foundation::ServiceLocator;
using foundation::micro_events::AdStatus;

void ReportWheelVideo(AdStatus status) {
    foundation::Events().Propagate(foundation::micro_events::GameLuckyWheelAdEvent(status), nullptr);
}

void ReportWheelPrize(const LuckyWheelSlot& prize) {
    using namespace foundation::micro_events;
    const std::string name = ToLower(prize.name);
    // Prizes other than coins and gems are not reported. The name is lowered first, so "Coin"
    // counts as "coin".
    if (name != "coin" && name != "gem") return;
    const auto currency = name == "coin" ? ResourceCurrencyType::Coin : ResourceCurrencyType::Gem;
    foundation::Events().Propagate(ResourceChangedEvent(ResourceFlow::Source, currency,
                                                        static_cast<float>(prize.amount), "Lucky Wheel", "Lucky Wheel"),
                                   nullptr);
}

}  // namespace

REFLECT(Popup_LuckyWheelPresenter, Base(foundation::BasePopup), As(rewardsPackageList, "wheelSlot"), spinButton, wheel,
        Operation(OnSpinMarkerClick), Operation(ClosePopup))

void Popup_LuckyWheelPresenter::Open(Object* asker) {
    const auto open = [] {
        // The other popups are closed before the wheel opens, or it would be closed along with
        // them.
        foundation::Popups().CloseAllPopups(0);
        if (auto* popup = foundation::Popups().OpenPopup<Popup_LuckyWheelPresenter>()) popup->Setup();
        foundation::Events().Propagate(foundation::micro_events::VisitLuckyWheel(), nullptr);
    };
    const auto apologize = [] {
        data::OpenMessagePopup().Setup(data::DialogTexts::title_DataError, data::DialogTexts::message_DataError);
    };
    ServiceLocator::Find<LuckyWheelManager>().GetRewardsFromServer(Bind(asker, open), Bind(asker, apologize));
}

void Popup_LuckyWheelPresenter::Setup() {
    slots_ = ServiceLocator::Find<LuckyWheelManager>().Slots();
    // The list is fitted to the presenters on the wheel. With 8 presenters and 6 packages, two
    // slots with id -1 are added; with 10 packages, the last two are dropped, and a prize from
    // them is not found later.
    slots_.resize(rewardsPackageList.size(), {.id = -1});
    for (std::size_t index = 0; index < slots_.size(); ++index)
        rewardsPackageList[index]->Setup(slots_[index].amount, slots_[index].imageId);
    spinButton->SetupLuckyWheel();
}

void Popup_LuckyWheelPresenter::OnSpinMarkerClick() {
    using namespace data::DialogTexts;
    // A second tap while the video or the spin is under way ends here, so it cannot start another
    // video.
    if (state_ != State::Idle) return;
    state_ = State::Asking;
    DisableBackButton();
    const auto onNotAvailable = [this] { Refuse(title_AdNotAvailable, message_AdNotAvailable); };
    const auto onNotSeen = [this] {
        ReportWheelVideo(AdStatus::Incomplete);
        Refuse(title_AdNotSeenCompletely, message_AdNotSeenCompletely);
    };
    auto& videos = ServiceLocator::Find<shop::AdManager>();
    videos.PrepareAdForLuckywheelIfItsOkay();
    ReportWheelVideo(AdStatus::Request);
    if (!videos.IsLuckywheelAdAvailable()) return onNotAvailable();
    ReportWheelVideo(AdStatus::Ready);
    videos.ShowLuckyWheelAd(Bind(this, onNotAvailable),
                            Bind(this, &Popup_LuckyWheelPresenter::OnAdVideoSuccessfullyWatched),
                            Bind(this, onNotSeen));
}

void Popup_LuckyWheelPresenter::Refuse(const char* title, const char* message) {
    state_ = State::Idle;
    data::OpenMessagePopup().Setup(title, message);
}

Task<> Popup_LuckyWheelPresenter::OnAdVideoSuccessfullyWatched() {
    ReportWheelVideo(AdStatus::Complete);
    const auto wonId = co_await ServiceLocator::Find<LuckyWheelManager>().GetSingleClaimedRewardFromServer();
    if (!wonId) {
        // A spin whose reply was lost has paid, and begun the next wait.
        data::RefreshWalletAndAnnounce();
        // The button asks the server for the time again, so it stays disabled if the lost spin did
        // start a new wait.
        spinButton->SetupLuckyWheel();
        co_return Refuse(data::DialogTexts::title_DataError, data::DialogTexts::message_DataError);
    }
    foundation::Events().Propagate(foundation::micro_events::OnReceiveLuckywheelReward(), this);
    const auto won = std::ranges::find(slots_, *wonId, &LuckyWheelSlot::id);
    // The server has paid a prize that this wheel does not show, so there is nothing to turn to
    // and only the wallet is refreshed.
    if (won == slots_.end()) {
        data::RefreshWalletAndAnnounce();
    } else {
        co_await SpinTheWheel(static_cast<int>(won - slots_.begin()));
    }
    state_ = State::Finished;
    Dismiss();
}

Task<> Popup_LuckyWheelPresenter::SpinTheWheel(int index) {
    // Five turns, and on to the middle of the first slot.
    constexpr float degreesToFirstSlot = 1822, degreesOfASlot = 45, seconds = 4;
    state_ = State::Spinning;
    Tweens::Scale(spinButton->GetObject(), 0.f, 2);
    ServiceLocator::Find<data::AudioManager>().PlaySound(data::SoundType::LuckywheelSpinStart, 0.7f);
    // For index 2 the angle is 1822 + 45 * 2 = 1912 degrees, which is five turns and 112 degrees,
    // close to the middle of the slot from 90 to 135.
    co_await Tweens::Rotate(*wheel, degreesToFirstSlot + degreesOfASlot * index, seconds, Tweens::Turn::AsGiven)
        .SetEase(Ease::OutCubic);

    const LuckyWheelSlot& prize = slots_[index];
    ReportWheelPrize(prize);
    if (prize.name.empty()) co_return;
    if (auto* result = foundation::Popups().OpenPopup<data::Popup_RewardResult>())
        result->Setup(prize.name, prize.amount, prize.imageId);
    foundation::PlayUiSound(data::SoundType::LuckywheelSpinWin);
}

void Popup_LuckyWheelPresenter::ClosePopup() {
    // Closing is refused only while the wheel turns, since the prize is shown after the turn by
    // the same coroutine.
    if (state_ != State::Spinning) Dismiss();
}

}  // namespace dezaz::meta
