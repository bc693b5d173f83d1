/*
 * Fetches the sponsors' advertisements once the table is laid and puts them on the table top. The
 * tableLaid signal runs Present, which awaits the server's reply and hands the ads to one
 * SponsorshipView. That view is created on the first usable reply and reused after it, relying on
 * StartShowingImages to end the previous rotation.
 */
#include "match/board/sponsors/SponsorshipPresenter.h"

#include "engine/templates/Instantiate.h"
#include "match/board/MatchTable.h"
#include "match/board/seats/PlayerInfoPresenter.h"
#include "match/board/sponsors/SponsorshipView.h"
#include "match/bootstrap/MatchScene.h"
#include "server/request/GeneralPurposeMainServerRequest.h"
#include "server/request/Send.h"

namespace dezaz::match {
namespace {

struct GetGameScreenADResponse : server::IData {
    explicit GetGameScreenADResponse(const JsonNode& reply) : ads(meta::GameScreenAdDTO::FindIn(reply)) {}
    std::optional<meta::GameScreenAdDTO> ads;
};

struct GetGameScreenADRequest final : server::GeneralPurposeMainServerRequest<GetGameScreenADResponse> {
    GetGameScreenADRequest() : GeneralPurposeMainServerRequest(Get("/api/common/configuration/")) {
        SetHandleError(false);
    }
};

}  // namespace

SponsorshipPresenter::SponsorshipPresenter(MatchScene& matchScene) : MatchPresenter(matchScene) {
    scene.Get<PlayerInfoPresenter>().tableLaid.Connect(this, &SponsorshipPresenter::Present);
}

Task<> SponsorshipPresenter::Present() {
    const auto reply = co_await server::Send<GetGameScreenADRequest>();
    // Either there is no reply or FindIn found no ads in it. Both leave before the view is
    // touched, so a rotation already running goes on.
    if (!reply || !reply->ads) co_return;
    if (!view_) view_ = Instantiate<SponsorshipView>(scene.Get<MatchTable>().tableTop);
    view_->StartShowingImages(*reply->ads);
}

}  // namespace dezaz::match
