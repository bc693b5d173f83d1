/*
 * Lays the table when a match starts. Messages with and without a game master are brought into one
 * Start, and Present takes it through the steps in order: the model, the opening of the screen,
 * the seats and their contents, then the animations. Pace decides whether the animations are
 * awaited one after another or only started. Two signals tell others how far the table has come.
 */
#include "match/board/seats/PlayerInfoPresenter.h"

#include "data/user/tags/ClanActivationService.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "match/board/seats/AvatarIconView.h"
#include "match/board/seats/Cosmetics.h"
#include "match/board/seats/SeatFigures.h"
#include "match/board/seats/SeatFurniture.h"
#include "match/board/seats/SeatLabels.h"
#include "match/board/seats/SeatMarks.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/Handlers.h"
#include "match/scene/HeaderViewManagers.h"
#include "match/scene/LoadingOverlayViewManager.h"
#include "match/scene/SFXViewManager.h"

namespace dezaz::match {

void PlayerInfoPresenter::Listen(Handlers& handlers) {
    handlers.Paced(&PlayerInfoPresenter::StartMatch).Paced(&PlayerInfoPresenter::StartMatchWithGameMaster);
}

void PlayerInfoPresenter::StartMatch(const StartGameSuccessResponseModel& start, Pace pace) {
    // noPlayer stands for the missing game master, and the later steps test for it instead of for
    // the kind of message.
    Present({start.playerLogicalId, noPlayer, start.allPlayerLogicalIds, start.profiles, start.roles}, pace);
}

void PlayerInfoPresenter::StartMatchWithGameMaster(const GameMasterModeStartGameSuccessResponseModel& start,
                                                   Pace pace) {
    Present(
        {start.playerLogicalId, start.gameMasterLogicalId, start.allPlayerLogicalIds, start.profiles, start.matchRoles},
        pace);
}

Task<> PlayerInfoPresenter::Present(Start start, Pace pace) {
    UpdateGameModel(start);
    OpenTheMatch(pace);
    BuildSeats(start);
    // At this point the seats exist and are filled, but new ones are still at scale 0. A listener
    // that needs the finished table has to wait for tableLaid.
    seatsMade.Emit(pace);
    co_await ShowSeats(pace);
    // The players get their table items with their roles.
    if (scene.Get<Seats>().AmIGameMaster()) co_await ShowTableItems(pace);
    tableLaid.Emit();
}

void PlayerInfoPresenter::UpdateGameModel(const Start& start) {
    GameModel& model = scene.Model();
    model.Edit<MatchAvailableRolesAttribute>().Roles = start.roles;
    model.AddGameStateAttribute(GameMasterIdAttribute{start.gameMaster});
    model.AddGameStateAttribute(MyLogicalIdAttribute{start.me});
    // The match begins with no one eliminated and no ghosts.
    model.AddGameStateAttribute(EliminatedPlayersAttribute{});
    model.AddGameStateAttribute(GhostPlayersAttribute{});
    model.AddGameStateAttribute(CurrentDayTimeSection{});
    model.AddGameStateAttribute(IsGameMasterModeAttribute{start.gameMaster != noPlayer});
}

void PlayerInfoPresenter::OpenTheMatch(Pace pace) {
    scene.Get<LoadingOverlayViewManager>().HideLoading();
    scene.Get<HeaderTitleViewManager>().SetTitle("آماده سازی بازی");
    auto& sounds = scene.Get<SFXViewManager>();
    sounds.PlayBackGroundSound(SFXViewManager::Sound::GameplayBGMSoundAsset);
    // The background sound is wanted at either pace, the start sound only when the match really
    // opens now.
    if (pace == Pace::FastForward) return;
    sounds.PlaySFXSound(SFXViewManager::Sound::StartGameSoundAsset);
}

void PlayerInfoPresenter::BuildSeats(const Start& start) {
    const bool hasGameMaster = start.gameMaster != noPlayer;
    // The order holds positions in the roster, not player ids, because profiles are found by the
    // same position. With roster 3, 5, 7 and order 1, 2, 0 the ids become 5, 7, 3, and player 5
    // still gets profiles[1].
    const std::vector<size_t> order = hasGameMaster ? OrderGameMasterRoster(start.roster, start.me, start.gameMaster)
                                                    : OrderRoster(start.roster, start.me);
    std::vector<int> ids;
    for (size_t index : order) ids.push_back(start.roster[index]);
    const PlayerSeatAssignment assignment = scene.Get<PlayerInfoViewFactory>().BuildSeatAssignment(
        ids, hasGameMaster ? TableKind::WithGameMaster : TableKind::Normal);

    Seats& seats = scene.Get<Seats>();
    // A further start message finds the seats in place, so it only fills them again and makes no
    // second set.
    if (seats.All().empty()) {
        for (int id : ids) CreateSeat(id, assignment.GetSeatIndex(id));
        seats.SetSeated(ids);
    }
    for (size_t index : order) {
        // FillSeat uses the seat's views without a check, so an id that is not seated must not
        // reach it.
        if (!seats.IsSeated(start.roster[index])) continue;
        // A roster longer than the profile list gets empty profiles for the rest.
        FillSeat(start.roster[index], index < start.profiles.size() ? start.profiles[index] : Profile{});
    }
}

void PlayerInfoPresenter::CreateSeat(int id, int seatIndex) {
    auto& factory = scene.Get<PlayerInfoViewFactory>();
    // Starts at scale 0, so that the seat stays unseen until ShowSeats scales it up.
    factory.CreatePlayerInfoViewParent(id, seatIndex).GetTransform().SetScale(0);
    scene.Get<PlayerTableItemViewFactory>().CreatePlayerInfoViewParent(id, seatIndex);
    auto& avatar = factory.CreateView<AvatarIconView>(id);
    auto& name = factory.CreateView<PlayerNameView>(id);
    factory.CreateView<PlayerSelectionView>(id);
    factory.CreateView<PlayerHighlightView>(id);
    factory.CreateView<PlayerCrowView>(id);

    const Seats& seats = scene.Get<Seats>();
    // The game master gets his option view in place of a chair and a number. Code that goes
    // through all seats must therefore allow for a missing chair.
    if (id == seats.GameMaster()) {
        factory.CreateView<PlayerGameMasterOptionView>(id).ShowMasterOption();
    } else {
        auto& chairs = scene.Get<PlayerChairViewFactory>();
        chairs.CreatePlayerInfoViewParent(id, seatIndex);
        chairs.CreateView<DecorativeChairView>(id);
        auto& number = factory.CreateView<PlayerNumberView>(id);
        // Ids count from 0 and the numbers on the table from 1, so player 0 is shown as 1.
        // FillSeat stores the same number in the model.
        number.SetPlayerNumber(id + 1);
        if (id == seats.Me()) number.MarkAsOwn();
    }
    if (id == seats.Me()) {
        avatar.MarkAsOwn();
        name.MarkAsOwn();
    }
}

void PlayerInfoPresenter::FillSeat(int id, const Profile& profile) {
    GameModel& model = scene.Model();
    const Direction direction = scene.Get<PlayerInfoViewFactory>().GetPlayerDirection(id);
    // Has to come before the CosmeticUrl calls below, which read the addresses back from this
    // attribute.
    model.Edit<PlayersDecorativeItemsAttribute>().PlayersDecorativeItems[id] =
        ConvertInventoryToCosmetics(profile.inventoryItems);
    model.Edit<PlayerVisualAttributesContainer>().PlayersAttributes[id] = {
        profile.avatarId, profile.name, profile.profileTheme, id + 1, profile.serverUuid, profile.sId, direction};

    const Seats& seats = scene.Get<Seats>();
    // Only a warning: the seat is still filled, with whatever avatar AvatarOf gives.
    if (!ParseInt(profile.avatarId)) Log::Warning("[PlayerInfoPresenter] Player {0} has no avatar number.", id);
    const Ref<AvatarIconView> avatar = seats.Find<AvatarIconView>(id);
    avatar->SetAvatarIcon(seats.AvatarOf(id));
    seats.Find<PlayerNameView>(id)->SetPlayerName(profile.name, profile.profileTheme);
    SetTag(id, profile.clan);
    // The game master's seat was made without a chair, so the chair lookup below must not run for
    // it.
    if (id == seats.GameMaster()) return;

    // Neither load is awaited. The pictures arrive later, and the seat is shown without waiting
    // for them.
    LoadCosmetic(scene.Assets<AvatarFrameItemAssetContainer>(),
                 CosmeticUrl(model, id, CosmeticItemsType::AvatarFrameItem), avatar, &AvatarIconView::SetAvatarFrame);
    LoadCosmetic(scene.Assets<DecorativeChairsAssetContainer>(),
                 CosmeticUrl(model, id, CosmeticItemsType::ChairItem, 0, direction),
                 Ref(&scene.Get<PlayerChairViewFactory>().GetView<DecorativeChairView>(id)),
                 &DecorativeChairView::SetChairs);
}

void PlayerInfoPresenter::SetTag(int id, const std::optional<Clan>& clan) {
    // Leaves before GetOrCreate, so players without a tag get no tag view at all.
    if (!clan || clan->Tag.empty() || !data::AreClansActive()) return;
    auto& tag = *scene.Get<Seats>().GetOrCreate<PlayerTagView>(id);
    tag.SetTagName(clan->Tag);
    // Lowercased first, so "Owner" and "OWNER" earn the crown too.
    if (ToLower(clan->Role) == "owner") tag.SetTagCrown();
}

Task<> PlayerInfoPresenter::ShowSeats(Pace pace) {
    const Seats& seats = scene.Get<Seats>();
    for (int id : seats.All()) {
        // TryGetView, since the game master has no chair; an empty task then takes the place of
        // the chair's animation.
        auto* chair = scene.Get<PlayerChairViewFactory>().TryGetView<DecorativeChairView>(id);
        const Task<> chairShown = chair ? chair->ShowWithAnimation() : Task<>();
        // Live, each chair is finished before its seat grows, and each seat before the next chair.
        // Otherwise nothing is awaited, and the loop starts all the animations in one go.
        if (pace == Pace::Live) co_await chairShown;
        const Task<> seatShown = seats.Find<PlayerInfoParentView>(id)->PlayScaleUpAnimation();
        if (pace == Pace::Live) co_await seatShown;
    }
}

Task<> PlayerInfoPresenter::ShowTableItems(Pace pace) {
    Seats& seats = scene.Get<Seats>();
    for (int id : seats.All()) {
        const Task<> shown = seats.ShowTableItem(id);
        // The same rule as for the seats: one item after another when live, all together
        // otherwise.
        if (pace == Pace::Live) co_await shown;
    }
}

}  // namespace dezaz::match
