/*
 * Maps the table records to their JSON keys so that FromJson can fill them for ZezuvEviApi. A
 * record stands below the ones of this list that it is made of. Base brings in the fields of the
 * parent: PageLinks for the paged lists, ParticipantDto for RequesteeDto.
 */
#include "rooms/rest/TableRecords.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::rooms {

// Two keys are read in two ways. CurrencyRecord takes only the id out of "image", while
// TableCurrencyResponse keeps the node whole. "created_time" must be a date and time where the
// field is a ServerTime, but TableJoinRequestResponse takes it as plain text.
REFLECT(CurrencyImageDto, As(Id, "id"))
REFLECT(CurrencyRecord, As(Id, "id"), As(Type, "type"), As(Name, "name"), As(Priority, "priority"), As(Image, "image"),
        As(ImageUrl, "image_url"))
REFLECT(TableCostResponse, As(Id, "id"), As(Currency, "currency"), As(Amount, "amount"))
REFLECT(TableReadyPlayerResponse, As(Id, "id"), As(RoomPlayer, "room_player"), As(Ready, "ready"))
REFLECT(TableResponse, As(Uuid, "uuid"), As(EntryCost, "entry_cost"), As(GodEntryCost, "god_entry_cost"),
        As(ReadyPlayers, "ready_players"), As(ReadyPlayersCount, "ready_players_count"), As(God, "god"),
        As(Paid, "paid"), As(PaidBy, "paid_by"), As(Owner, "owner"), As(OwnerStarted, "owner_started"))
REFLECT(TableCurrencyResponse, As(Id, "id"), As(Type, "type"), As(Name, "name"), As(Priority, "priority"),
        As(Image, "image"), As(ImageUrl, "image_url"))
REFLECT(TableMatchTypeResponse, As(Id, "id"), As(Name, "name"))
REFLECT(TableConfigListResponse, As(Id, "id"), As(Name, "name"), As(Slug, "slug"), As(MinPlayer, "min_player"),
        As(MaxPlayer, "max_player"), As(ClientConfig, "client_config"), As(JoinCostCurrency, "join_cost_currency"),
        As(JoinCostAmount, "join_cost_amount"), As(MatchType, "match_type"))
REFLECT(RequesteeDto, Base(ParticipantDto), As(Requester, "requester"))
REFLECT(GetTableJoinRequestsResponse, As(Id, "id"), As(Uuid, "uuid"), As(CreatedTime, "created_time"),
        As(Requestee, "requestee"))
REFLECT(TableJoinRequestListResponse, Base(PageLinks), As(Results, "results"))
REFLECT(TableJoinRequestResponse, As(Id, "id"), As(Uuid, "uuid"), As(CreatedTime, "created_time"))
REFLECT(GodhoodRequestResponse, As(Uuid, "uuid"), As(Requester, "requester"), As(Requestee, "requestee"),
        As(CreatedTime, "created_time"))
REFLECT(GodhoodRequestListResponse, Base(PageLinks), As(Results, "results"))

}  // namespace dezaz::rooms
