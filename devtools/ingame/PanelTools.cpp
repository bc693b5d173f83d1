/*
 * Registers operations that call views and presenters of the scene directly: sounds, player
 * selection, toasts, the shop, reports, profiles and ads. Apart from the reconnect, which uses the
 * scene's server link, they work on the client without a message from the server. Sounds and the
 * selector are looked up when the operations are added, the other presenters each time one runs.
 * The shop operations pass a purchase result through stored data fields.
 */
#include "data/store/DataFields.h"
#include "devtools/ingame/DevTools.h"
#include "match/board/shop/InGameShopPresenter.h"
#include "match/board/sponsors/SponsorshipPresenter.h"
#include "match/board/votes/PlayerSelectors.h"
#include "match/panels/dialogs/ToastViewManager.h"
#include "match/panels/player/InGameProfilePresenter.h"
#include "match/panels/player/InGameReportPresenter.h"
#include "match/roles/cards/InGameRolesAnnouncementPresenter.h"
#include "match/scene/SFXViewManager.h"

namespace dezaz::devtools {
namespace {

using namespace match;

void AddSoundTools(DevOptionRegistry& options, SFXViewManager& sounds) {
    using enum SoundTypeAssetUniqueIdentifier;
    options.Add("Play Background Sound", {}, [&sounds] { sounds.PlayBackGroundSound(MainMenuBGMSoundAsset); });
    options.Add("Play SFX Sound", {}, [&sounds] { sounds.PlaySound(SFXSoundLayers::SFXLayer); });
    options.Add("play UI Sound", {}, [&sounds] { sounds.PlayUISound(ButtonClick); });
    options.Add("play Multiple Sound", {}, [&sounds] { sounds.PlayMultipleSound({}); });
}

void AddPlayerSelectorTools(DevOptionRegistry& options, PlayerSelectorViewManager& selector) {
    // Players 1, 2 and 6 are a fixed sample; the selection stays until ResetSelection is run.
    options.Add("HighlightPlayersToSelect", {}, [&selector] {
        selector.SetSelectorIndicator(PlayerSelectorAssetIdentifier::Default);
        selector.HighlightPlayersInSelection({1, 2, 6}, SelectionHighlightMode::HideOthers);
    });
    options.Add("ResetSelection", {}, [&selector] { selector.ResetSelection(); });
}

// As the shop does when a purchase ends.
void StorePurchaseResult(bool isSuccessful, std::string itemIdentifier) {
    data::Field<data::IsInGameShopPurchaseResultSuccessful>().SetValue(isSuccessful);
    data::Field<data::InGamePurchasedShopPackageItemIdentifier>().SetValue(std::move(itemIdentifier));
}

void AddInGameShopTools(DevOptionRegistry& options, MatchScene& scene) {
    options.Add("OpenInGameShopPopup", {}, [&scene] { scene.Get<InGameShopPresenter>().OpenShop(); });
    options.Add("PlayReceivedShopPackageItem", {"receivedItemIdentifier"}, [&scene](int item) {
        // The identifier is stored as text, so item 7 becomes "7".
        StorePurchaseResult(true, ToText(item));
        scene.Get<InGameShopPresenter>().TryShowPurchaseResult();
    });
    // A real payment leaves the application, so its result is shown after the return to the match.
    options.AddMain("0RaisePurchaseResultEvent", {"isPurchaseSuccessful", "packageItemIdentifier"},
                    [](bool isSuccessful, std::string) {
                        // Stored before the load, because the scene and its presenters are
                        // replaced by it and only data kept outside them can carry the result
                        // over. Loading the scene under its own name also brings a new registry of
                        // operations, which is why this lambda holds on to nothing from the scene.
                        StorePurchaseResult(isSuccessful, "gem");
                        Scene::Load(Scene::Name());
                    });
}

}  // namespace

void AddPanelTools(DevOptionRegistry& options, MatchScene& scene) {
    // These two are fetched at once and captured by reference, so they must exist by the time the
    // scene reports that it is ready.
    AddSoundTools(options, scene.Get<SFXViewManager>());
    AddPlayerSelectorTools(options, scene.Get<PlayerSelectorViewManager>());
    options.Add("show toast", {"content", "duration"}, [&scene](std::string content, float duration) {
        scene.Get<ToastViewManager>().Show(content, duration);
    });
    options.Add("Show Roles Announcement", {},
                [&scene] { scene.Get<InGameRolesAnnouncementPresenter>().PresentCachedRoles(); });
    AddInGameShopTools(options, scene);
    options.Add("Show Report", {"reporter", "reported", "matchId", "logicalId"},
                [&scene](std::string, int, std::string, int logicalId) {
                    scene.Get<InGameReportPresenter>().Present(logicalId);
                });
    // The number asked for as userId is passed on as a logical id, the player's number within the
    // match, as for the report above.
    options.Add("ShowInGameProfile", {"userId"},
                [&scene](int logicalId) { scene.Get<InGameProfilePresenter>().Present(logicalId); });
    options.Add("Show ads", {}, [&scene] { scene.Get<SponsorshipPresenter>().Present(); });
    // This replaces no scene and sends no message; it only tells the existing server link to
    // connect to the given address and port.
    options.AddMain("Reconnect", {"ip", "port"},
                    [&scene](std::string ip, int port) { scene.Server().Connect(ip, port); });
}

}  // namespace dezaz::devtools
