#include "match/board/sponsors/SponsorshipPresenter.h"

#include "engine/reflect/Json.h"
#include "engine/templates/Instantiate.h"
#include "match/board/MatchTable.h"
#include "match/board/seats/PlayerInfoPresenter.h"
#include "match/board/sponsors/SponsorshipView.h"
#include "match/bootstrap/MatchScene.h"
#include "server/request/GeneralPurposeMainServerRequest.h"
#include "server/request/NodeJsonExtention.h"
#include "server/request/Send.h"

namespace dezaz::match {
namespace {

struct GameScreenAdResponse : server::IData {
    explicit GameScreenAdResponse(const JsonNode& reply) {
        for (const JsonNode& entry : reply[0]["json_config"].Items()) {
            if (ads || entry["name"] != "advertisement_table_images") continue;
            ads = *FromJson<GameScreenAdDTO>(entry["config"]);
            ads->IsActive = server::GetBoolean(entry["config"], "is_active");
        }
    }
    std::optional<GameScreenAdDTO> ads;
};

struct GetGameScreenADRequest final : server::GeneralPurposeMainServerRequest<GameScreenAdResponse> {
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
    if (!reply || !reply->ads) co_return;
    if (!view_) view_ = Instantiate<SponsorshipView>(scene.Get<MatchTable>().tableTop);
    view_->StartShowingImages(*reply->ads);
}

}  // namespace dezaz::match
