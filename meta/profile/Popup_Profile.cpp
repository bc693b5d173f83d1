// What the card shows, and what can be done about another player.
#include "meta/profile/Popup_Profile.h"

#include <algorithm>

#include "classic/ui/DissolveSkeletonGraphicView.h"
#include "classic/xp/IXpSystemActivationService.h"
#include "data/assets/PlayerGoldenNameTheme.h"
#include "data/assets/resolution/AssetManagerService.h"
#include "data/assets/resolution/Assets.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "data/store/OwnPlayerId.h"
#include "data/user/controls/ProfileGoldenNameTogglePresenter.h"
#include "data/user/controls/ProfileTagPresenters.h"
#include "data/user/services/UserServices.h"
#include "data/user/xp/PlayerXpService.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/UiSound.h"
#include "foundation/ui/toast/ToastController.h"
#include "meta/profile/AchievementsRow.h"
#include "meta/profile/EditProfileAvatarPopup.h"
#include "meta/screens/AchievementPageController.h"
#include "server/request/NodeJsonExtention.h"
#include "shop/inventory/api/InventoryMain.h"
#include "social/hub/chat/BtnPrivateChat.h"
#include "social/hub/link/SocialServerManager.h"
#include "social/hub/popups/Popup_RemoveFriend.h"
#include "social/hub/popups/Popup_SocialMessage.h"

namespace dezaz::meta {

using foundation::ServiceLocator;

namespace {

constexpr char idCaption[] = "ID : ";

// The record comes as text. What parses as a number is formatted as one, so "128" shows as "۱۲۸";
// anything else keeps its characters and has just its digits turned Persian, so odd input is still
// shown.
std::string CountText(const std::string& count) {
    const auto number = ParseInt(count);
    return number ? PersianNumber(*number) : ToPersianDigits(count);
}

auto OwnUserProfile() {
    return ServiceLocator::Find<data::UserModelAttributeFetcherService>().FetchFirst<data::UserProfile>();
}

// Leaves the visibility setting aside, for the toggle's callback, which is told the new state
// directly.
std::string RawOwnTheme() {
    const auto profile = OwnUserProfile();
    return profile ? profile->GetTheme() : "";
}

std::string OwnTheme() {
    const auto profile = OwnUserProfile();
    return profile && profile->IsNameThemeVisible() ? profile->GetTheme() : "";
}

}  // namespace

// Of the widgets listed here backButton alone may be missing, so code that uses it must test it
// first. inventory_ is not listed: Setup creates it.
REFLECT(Popup_Profile, Base(foundation::BasePopup), avatarSpine, id, profileName, trophyAmount, playerXpText,
        playerWinsAsDezaz, playerWinsAsCity, playerWinAsKestrune, playerXpObject, myPlayerSection, otherPlayersSection,
        dataSection, editAvatarSection, friendStatus, unfriendBtn, reportOption, footer, velkorId,
        inventoryPanelParentScript, inventoryButton, Operation(OpenInventory), standing, friendActions, btnPrivateChat,
        Optional(backButton), profileHiddingTagPresenter, profileGoldenNameTogglePresenter, editProfileAvatarPopup,
        achievementsRow, Operation(OnBackPressed), Operation(OnEditAvatarButtonClick), Operation(OnEditNameButtonClick),
        Operation(FriendRequest), Operation(Unfriend), Operation(OpenPrivateChat), Operation(OnReportButtonPressed),
        Operation(OnClickSeeAllAchievements))

void Popup_Profile::OnCreated() {
    BasePopup::OnCreated();
    inventoryPanelParentScript->SetActive(true);
}

void Popup_Profile::OnDestroyed() {
    // The bus is gone first when the whole client ends.
    auto* events = ServiceLocator::TryFind<foundation::EventManager>();
    if (!events) return;
    // Unregistered before the closing event goes out, so the dying card does not receive it
    // itself.
    events->UnRegister(this);
    events->Propagate(ProfilePopupClosedEvent(), this);
}

// Shared by the own and the other player's set-up: listens for events and hides the sections. It
// must run before a set-up turns its own section on, or that section would be hidden again.
void Popup_Profile::InitializeVariables() {
    foundation::Events().Register(this);
    foundation::PlayUiSound(data::SoundType::OpenPopup);
    for (const auto& section : {footer, myPlayerSection, otherPlayersSection}) section->SetActive(false);
}

Popup_Profile* Popup_Profile::Setup(const server::ProfileDataStructure& profile, OwnedAchievements owned,
                                    AllAchievements all) {
    // Empty UserData marks the own card; OnClickSeeAllAchievements relies on it.
    UserData.reset();
    achievementsRow->Show(owned, all);
    id->SetText(idCaption + data::Field<data::VelkorID>().value);
    itsMe = true;
    InitializeVariables();
    ShowRecord(profile);
    ShowName(profile.profileName, OwnTheme());
    myPlayerSection->SetActive(true);
    reportOption->SetActive(false);
    profileHiddingTagPresenter->Setup();
    // The name is read back from the label, so a toggle changes its theme and leaves the text
    // alone.
    profileGoldenNameTogglePresenter->Setup(
        Bind(this, [this](bool isVisible) { ShowName(profileName->Text(), isVisible ? RawOwnTheme() : ""); }));
    footer->SetActive(true);
    inventory_ = shop::InventoryMain::Create(GetObject());
    // Without an inventory the button stays hidden, which matters because OpenInventory needs one.
    inventoryButton->SetActive(static_cast<bool>(inventory_));
    ShowOwnXp();
    return this;
}

Popup_Profile* Popup_Profile::Setup(const OtherPlayer& player, OwnedAchievements owned, AllAchievements all,
                                    bool notFromChatview) {
    // DisableUnfriendBtn reads UserData, notFromChatView and playerId, so all three are filled
    // before it is called.
    UserData = player;
    achievementsRow->Show(owned, all);
    id->SetText(idCaption + player.VelkorID);
    notFromChatView = notFromChatview;
    playerId = player.ID;
    DisableUnfriendBtn();
    InitializeVariables();
    // Packed into the structure of the own record so both kinds of card share ShowRecord; the
    // counts become text here and CountText turns them back into numbers.
    ShowRecord({.avatarID = player.AvatarId,
                .trophyAmount = ToText(player.CupCount),
                .playerWinsAsDezaz = ToText(player.DezazWins),
                .playerWinsAsCity = ToText(player.CityWins),
                .playerWinsAsKestrune = ToText(player.KestruneWins)});
    ShowName(player.ProfileName, player.ProfileTheme);
    profileGoldenNameTogglePresenter->SetActive(false);
    profileHiddingTagPresenter->SetupOtherUserTag(player.ClanTagName.value_or(""));
    playerXpObject->SetActive(classic::IsXpSystemActive());
    playerXpText->SetText(player.MaturityLevel ? PersianNumber(*player.MaturityLevel) : "");
    otherPlayersSection->SetActive(true);
    friendActions->SetActive(true);
    // itsMe starts false and this path does not set it, so the report is offered.
    reportOption->SetActive(!itsMe);
    return this;
}

Popup_Profile* Popup_Profile::Setup(const OtherPlayer& player, SceneObject*, social::socialTabItemType rowKind,
                                    OwnedAchievements owned, AllAchievements all) {
    using enum social::socialTabItemType;
    Expect(rowKind == Requests || rowKind == Friend || rowKind == PlayMate, "This friendTabItemType not handled");
    btnPrivateChat->SetActive(rowKind == Friend);
    friendStatus->SetActive(rowKind == PlayMate);
    // DisableUnfriendBtn offers a friend request when no kind is remembered. Keeping Requests or
    // PlayMate here stops it: the first shows no request button, the second already got one above.
    if (rowKind != Friend) friendTabItemType = rowKind;
    return Setup(player, std::move(owned), std::move(all), true);
}

// The three friend actions start hidden.
void Popup_Profile::DisableUnfriendBtn() {
    // Adds buttons to those hidden at the start. A friend gets unfriend and chat, unless the card
    // came from a chat, where he gets neither. A stranger gets the request button if he came from
    // no remembered row and is searchable; an unset IsSearchable counts as yes. A play-mate with
    // IsSearchable false still has his button, since the row set-up showed it.
    if (std::ranges::count(data::Field<data::Friends>().value, playerId) > 0) {
        if (!notFromChatView) return;
        unfriendBtn->SetActive(true);
        btnPrivateChat->SetActive(true);
    } else if (!friendTabItemType && !itsMe && UserData->IsSearchable.value_or(true)) {
        friendStatus->SetActive(true);
    }
}

void Popup_Profile::ShowRecord(const server::ProfileDataStructure& profile) {
    // Kept as the avatar to return to when a choice is cancelled.
    currentAvatarId = profile.avatarID;
    SetAvatar(currentAvatarId, true);
    trophyAmount->SetText(CountText(profile.trophyAmount));
    playerWinsAsDezaz->SetText(CountText(profile.playerWinsAsDezaz));
    playerWinsAsCity->SetText(CountText(profile.playerWinsAsCity));
    playerWinAsKestrune->SetText(CountText(profile.playerWinsAsKestrune));
}

void Popup_Profile::ShowName(const std::string& name, const std::string& theme) {
    profileName->SetText(name);
    data::PlayerGoldenNameTheme::Apply(&profileName->GetObject(), theme);
}

// The whole XP object goes when the system is off or the level is unknown, whereas another
// player's card just leaves its text empty for a missing level.
void Popup_Profile::ShowOwnXp() {
    const auto& xp = ServiceLocator::Find<data::IPlayerXpService>().GetPlayerXpData();
    const bool hasLevel = classic::IsXpSystemActive() && xp && xp->XpLevel;
    playerXpObject->SetActive(hasLevel);
    if (hasLevel) playerXpText->SetText(PersianNumber(xp->XpLevel->Index));
}

// Shows an avatar, or its dark silhouette when the player does not own it. An id without a local
// asset passes a null body and an empty animation name on to the view.
void Popup_Profile::SetAvatar(const std::string& avatarId, bool isOwnedAvatar) {
    const Color silhouette{0.078f, 0.078f, 0.078f, 1};
    const auto avatar = data::LocalAssets().GetAssetOfType<data::AvatarAsset>(avatarId);
    avatarSpine->Setup(avatar ? avatar->fullbody : nullptr, isOwnedAvatar ? Color::White() : silhouette,
                       avatar ? avatar->startingAnimation : "");
}

void Popup_Profile::OnEvent(const foundation::GameEvent& event, Object*) {
    // The news is of this player, and must not land on somebody else's card.
    if (!event.Is<foundation::UserProfileWasUpdated>() || !itsMe) return;
    // Nothing is read from the event itself; avatar and name come from the data store, which must
    // therefore be up to date before the event is sent.
    SetAvatar(data::Field<data::AvatarID>().value, true);
    ShowName(data::Field<data::ProfileName>().value, OwnTheme());
}

void Popup_Profile::BackButtonOnclick() {
    Close({}, 0);
    foundation::PlayUiSound(data::SoundType::CancelButton);
}

void Popup_Profile::FriendRequest() {
    for (const char* way : {"ByProfile", "Total"}) {
        foundation::Events().Propagate(foundation::micro_events::SocialAddFriend(way), this);
    }
    using social::Popup_SocialMessage;
    // Neither answer captures the card, so the player learns the outcome even after closing it.
    const Action onSent = [] { Popup_SocialMessage::Show("درخواست شما برای شخص مورد نظر ارسال شد"); };
    const Callback<const std::string&> onRefused = [](const std::string& reply) {
        Popup_SocialMessage::Show(social::RefusalText(reply));
    };
    data::Overlay().StartShowingLoadingOverlay();
    // Both answers go through AfterOverlay, since the overlay raised above has to come down on
    // success and on refusal alike.
    social::SocialServer().AddFriend(data::AfterOverlay(onSent), data::AfterOverlay(onRefused), ToText(playerId), "",
                                     "");
}

void Popup_Profile::Unfriend() {
    if (auto* question = foundation::Popups().OpenPopup<social::Popup_RemoveFriend>())
        question->Execute(playerId, profileName->Text(), *this);
}

// Needs UserData, so it belongs to another player's card. The card hands over its own closing as a
// callback instead of closing at once.
void Popup_Profile::OpenPrivateChat() {
    social::OpenPrivateChat({ToText(playerId), Bind(this, [this] { Close(); }), UserData->ProfileName,
                             UserData->ProfileTheme, UserData->AvatarId});
}

void Popup_Profile::OnReportButtonPressed() {
    data::OpenMessagePopup().Setup({.Title = "گزارش بازیکن",
                                    .Content = "از گزارش فرد مطمعن هستید ؟",
                                    .ConfirmButtonAction = Bind(this, &Popup_Profile::Report),
                                    .CancelButtonAction = [] {}});
}

// The backend has no path for this report: the player is only thanked.
void Popup_Profile::Report() {
    constexpr float seconds = 2;
    const auto thank = [this] {
        reportOption->SetActive(false);
        foundation::Toast("با تشکر، گزارش شما پیگیری خواهد شد", 3);
    };
    data::Overlay().StartShowingLoadingOverlay();
    // Tied to the overlay, which must come down even when the card is closed meanwhile.
    Tweens::DelayedCall(&data::Overlay(), seconds, data::AfterOverlay(Bind(this, thank)));
}

void Popup_Profile::OnClickSeeAllAchievements() {
    // The own card has no UserData and sends no id. A card of oneself set up as another player's
    // has UserData, but its playerId equals the own id, so it sends none either.
    const bool isOther = UserData && playerId != data::OwnPlayerId();
    if (auto* page = foundation::Popups().OpenPopup<AchievementPageController>())
        page->Setup(isOther ? std::optional(playerId) : std::nullopt);
}

}  // namespace dezaz::meta
