// Opens the list, the forms and the settings screens.
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomListNavigation.h"
#include "rooms/navigation/RoomSettingsNavigation.h"
#include "rooms/service/LoadingOverlayPresenter.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/viewmodels/create/ChooseRoomTypeViewModel.h"
#include "rooms/viewmodels/create/RoomSaleViewModel.h"
#include "rooms/viewmodels/list/EnterPasswordViewModel.h"
#include "rooms/viewmodels/list/RoomListViewModel.h"
#include "rooms/viewmodels/settings/RoomConvertToVipViewModel.h"
#include "rooms/viewmodels/settings/RoomEditSettingsViewModel.h"
#include "rooms/viewmodels/settings/RoomSettingsViewModel.h"
#include "rooms/views/ConfirmPopupView.h"
#include "rooms/views/RoomInfoView.h"
#include "rooms/views/ViewFactory.h"
#include "rooms/views/create/ChooseRoomTypeView.h"
#include "rooms/views/create/CreateRoomView.h"
#include "rooms/views/create/RoomSaleView.h"
#include "rooms/views/list/EnterPasswordView.h"
#include "rooms/views/list/RoomListView.h"
#include "rooms/views/settings/RoomConvertToVipView.h"
#include "rooms/views/settings/RoomEditSettingsView.h"
#include "rooms/views/settings/RoomSettingsView.h"

namespace dezaz::rooms {
namespace {

// Always a new one, so that nothing of an earlier visit is left in it.
template <class Screen>
Screen& OpenAnew() {
    // Closing comes first, because GetOrCreateView would otherwise hand back the view that is
    // still open.
    Views().CloseViews<Screen>();
    Screen& screen = *Views().GetOrCreateView<Screen>();
    // The screen is shown while still empty; the caller fills it through the returned reference,
    // as a rule with Initialize.
    screen.Show();
    return screen;
}

// Each of these waits for the server, and opens nothing if the screen that asked has gone meanwhile.

Task<> OpenPlanChoice(CreateRoomDto request) {
    // Taken before the wait, so that it stands for the form that asked. Looked up afterwards, it
    // could be another form opened in the meantime.
    const Ref form = Views().TryGetView<CreateRoomView>();
    const auto offer = co_await PlanOffer::Load();
    if (!offer || !form) co_return;
    const auto viewModel = std::make_shared<ChooseRoomTypeViewModel>(request, *offer);
    // Connected before the view gets the model, so that no created room goes unheard. The handler
    // captures nothing and reaches the lobby through Services, so it does not depend on this
    // coroutine or on the form.
    viewModel->RoomCreated.Connect([](const RoomSummary& room) { Services().createNavigation->ShowRoomLobby(room); });
    OpenAnew<ChooseRoomTypeView>().Initialize(viewModel);
    Tutorial().NotifyContext(RoomTutorialContext::ChooseRoomType);
}

// The shared pointer is taken by value, which keeps the model alive through the wait even though
// no view holds it yet.
Task<> OpenOwnerSettings(std::shared_ptr<RoomSettingsViewModel> viewModel) {
    // Lives until the coroutine ends, so the overlay also goes away on the early return and when
    // loading throws.
    const LoadingOverlayPresenter::Scope overlay;
    co_await viewModel->LoadRoomData();
    // Here the lobby must still be active, whichever view asked. If the player has left it, the
    // loaded data is dropped.
    if (!Views().IsCategoryActive(ViewCategory::RoomLobby)) co_return;
    RoomSettingsView& settings = OpenAnew<RoomSettingsView>();
    settings.SetRoomNameReadOnly(Services().isRoomNameReadonly);
    settings.Initialize(viewModel);
    Tutorial().NotifyContext(RoomTutorialContext::RoomSettings);
}

Task<> OpenVipOffer(std::string roomId) {
    const Ref settings = Views().TryGetView<RoomSettingsView>();
    const auto offer = co_await PlanOffer::Load();
    if (!offer || !settings) co_return;
    // Plans without a VIP one are answered with the failure popup and an empty message, while an
    // absent offer ends quietly above.
    if (!offer->VipPlan()) co_return Services().settingsNavigation->ShowConvertToVipFailedPopup({});
    OpenAnew<RoomConvertToVipView>().Initialize(std::make_shared<RoomConvertToVipViewModel>(roomId, *offer));
}

Task<> OpenSale(bool isVipRoom) {
    const auto sale = co_await RoomSaleViewModel::Fetch(isVipRoom);
    // Without a sale nothing opens, and neither does it once the lobby is no longer active.
    if (sale && Views().IsCategoryActive(ViewCategory::RoomLobby)) OpenAnew<RoomSaleView>().Initialize(*sale);
}

}  // namespace

void RoomListNavigation::OpenRoomList() {
    OpenAnew<RoomListView>().Initialize(std::make_shared<RoomListViewModel>());
}

void RoomListNavigation::ShowCreateRoom() {
    // Told before IsRunning is read below, so the choice of name sees the tutorial as this notice
    // leaves it.
    Tutorial().NotifyContext(RoomTutorialContext::CreateRoom);
    // The tour does not let the field be touched, and must get past the form all the same.
    const bool isNamedForHim = Services().isRoomNameReadonly || Tutorial().IsRunning();
    // Name and naming mode go together: a default name built from the player's own is fixed, while
    // a free field starts empty.
    OpenAnew<CreateRoomView>().Initialize(isNamedForHim ? BuildDefaultRoomName(Services().player.PlayerName) : "",
                                          isNamedForHim ? CreateRoomView::Naming::Fixed : CreateRoomView::Naming::Free);
}

void RoomListNavigation::ShowRoomListInfo() {
    OpenAnew<RoomInfoView>().Initialize(RoomInfoContext::RoomList);
}

void RoomListNavigation::ShowEnterPassword(const std::string& roomId, const std::string& roomName,
                                           const std::string& roomImageId) {
    const auto viewModel = std::make_shared<EnterPasswordViewModel>(roomId);
    // The room id is captured by value, because the parameter is a reference and the join succeeds
    // long after this call has returned. Both outcomes are connected before the prompt receives
    // the model.
    viewModel->JoinedSuccessfully.Connect(this, [this, roomId] { ShowJoinedRoom(roomId); });
    viewModel->JoinFailed.Connect(this, &RoomListNavigation::ShowJoinFailed);
    EnterPasswordView& prompt = OpenAnew<EnterPasswordView>();
    prompt.Initialize(viewModel);
    prompt.SetRoom(roomName, roomImageId);
}

void RoomListNavigation::CloseRoomListOverlays() {
    // RoomListView is left out on purpose of the name: what lies over the list closes, the list
    // stays.
    Views().CloseViews<EnterPasswordView, ChooseRoomTypeView, CreateRoomView, RoomInfoView, ConfirmPopupView>();
}

void CreateRoomNavigation::ShowCreateRoomInfo() {
    OpenAnew<RoomInfoView>().Initialize(RoomInfoContext::CreateRoom);
}

void CreateRoomNavigation::ShowChooseRoomType(const CreateRoomDto& room) {
    // The request is copied into the coroutine, so the caller's object need not live until the
    // plans have loaded.
    OpenPlanChoice(room);
}

void RoomSettingsNavigation::RevealRoomList() {
    RoomListView* list = Views().TryGetView<RoomListView>();
    // With no list to go back to, a new one is opened and the steps below are skipped. An existing
    // list is kept, with its category made active before it resumes.
    if (!list) return Services().listNavigation->OpenRoomList();
    Views().SetCategoryActive(ViewCategory::RoomList, true);
    list->Resume();
}

void RoomSettingsNavigation::ShowOwnerRoomSettings(RoomSummary fallback, bool preferFallback, bool canInvite) {
    OpenOwnerSettings(std::make_shared<RoomSettingsViewModel>(std::move(fallback), preferFallback, canInvite));
}

void RoomSettingsNavigation::ShowEditRoomSettings(const std::string& roomName) {
    OpenAnew<RoomEditSettingsView>().Initialize(std::make_shared<RoomEditSettingsViewModel>(), roomName);
}

void RoomSettingsNavigation::CloseRoomSettingsViews() {
    // The lobby is not among these, so it stays open beneath the settings.
    Views().CloseViews<RoomConvertToVipView, RoomSettingsView, RoomEditSettingsView>();
}

void RoomSettingsNavigation::ShowConvertToVip(const std::string& roomId) {
    // OpenVipOffer takes the id by value, so the caller's string may go while the offer loads. It
    // opens nothing unless a RoomSettingsView is present at this moment.
    OpenVipOffer(roomId);
}

void RoomSettingsNavigation::ShowRoomSale(bool isVipRoom) {
    OpenSale(isVipRoom);
}

}  // namespace dezaz::rooms
