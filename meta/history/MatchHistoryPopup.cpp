/*
 * Shows the received matches as rows under content, in the order they arrive, or the notice in
 * place of the list when there are none.
 */
#include "meta/history/MatchHistoryPopup.h"

#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "meta/history/MatchHistoryRequest.h"
#include "meta/history/SetHistoryItemsData.h"

namespace dezaz::meta {

REFLECT(MatchHistoryPopup, Base(foundation::BasePopup), setHistoryItemsData, content, list, emptyNotice,
        Operation(ClosePopup))

void MatchHistoryPopup::Setup(const MatchHistoryResponseData& responseData) {
    emptyNotice->SetActive(responseData.matchHistories.empty());
    list->SetActive(!responseData.matchHistories.empty());
    // Earlier rows stay, so a second call on the same popup would append to them.
    for (const MatchHistoryResponse& match : responseData.matchHistories)
        Instantiate<SetHistoryItemsData>(setHistoryItemsData, content)->Execute(match);
}

}  // namespace dezaz::meta
