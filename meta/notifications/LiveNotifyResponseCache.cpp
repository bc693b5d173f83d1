/*
 * Works out which announced packages get a badge by comparing the server's versions with those the
 * player has seen. Set takes a response, rebuilds the unseen keys and then tells the listeners;
 * MarkNotificationAsSeen saves the announced version and drops the key. The seen versions are kept
 * as text in a data field, which is read anew for each refresh and each mark.
 */
#include "meta/notifications/LiveNotifyResponseCache.h"

#include <map>

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Global.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"

namespace dezaz::meta {
namespace {

// Stored as "shop:12=3;advance_offer:7=1".
class SeenLiveNotificationVersionsStore {
public:
    SeenLiveNotificationVersionsStore() {
        for (const std::string& entry : Split(data::Field<data::SeenLiveNotificationVersions>().value, ";")) {
            // The last '=' parts key and version: "shop:12=3" gives "shop:12" and 3. An entry with
            // no '=', an empty key or a version that is not a number is skipped.
            const size_t equals = entry.rfind('=');
            if (equals == 0 || equals == entry.npos) continue;
            if (const auto version = ParseInt(entry.substr(equals + 1))) versions_[entry.substr(0, equals)] = *version;
        }
    }

    bool Has(const std::string& key, int version) const {
        // A saved 3 covers versions up to 3, while 4 is new again.
        return versions_.contains(key) && versions_.at(key) >= version;
    }

    void Save(const std::string& key, int version) {
        // Keeps a saved version from being lowered.
        if (Has(key, version)) return;
        versions_[key] = version;
        std::vector<std::string> entries;
        for (const auto& [seenKey, seenVersion] : versions_) entries.push_back(Format("{}={}", seenKey, seenVersion));
        // The field is rewritten from the map, so entries skipped on reading disappear with the
        // first save.
        data::Field<data::SeenLiveNotificationVersions>().SetValue(Join(entries, ";"));
    }

private:
    std::map<std::string, int> versions_;
};

}  // namespace

LiveNotifyResponseCache& LiveNotifications() {
    return Global<LiveNotifyResponseCache>();
}

std::string LiveNotifyResponseCache::BuildShopPackageKey(int objectId) {
    // The saved field uses these keys too, so another format would make seen packages new again.
    return Format("shop:{}", objectId);
}

std::string LiveNotifyResponseCache::BuildAdvanceOfferShopPackageKey(int objectId) {
    return Format("advance_offer:{}", objectId);
}

void LiveNotifyResponseCache::Set(NotifyLiveResponse response) {
    Current = std::move(response);
    // Comes before the signal, so that listeners who ask for badges or the count get the new
    // state.
    RefreshUnseenPackages();
    Updated.Emit(Current);
}

void LiveNotifyResponseCache::RefreshUnseenPackages() {
    const SeenLiveNotificationVersionsStore seen;
    const auto collect = [&](const NotifyLiveResponse::Badges& badges, std::string (*keyOf)(int)) {
        for (const NotifyLivePackageBadge& badge : badges) {
            // A package announced twice counts once, since the set holds its key a single time.
            if (!seen.Has(keyOf(badge.ObjectId), badge.Version)) unseen_.insert(keyOf(badge.ObjectId));
        }
    };
    unseen_.clear();
    collect(Current.ShopPackages, BuildShopPackageKey);
    collect(Current.AdvanceOfferShopPackages, BuildAdvanceOfferShopPackageKey);
}

void LiveNotifyResponseCache::Clear() {
    // Empties just the memory: the saved versions stay, and Updated is not emitted.
    Current = NotifyLiveResponse();
    unseen_.clear();
}

void LiveNotifyResponseCache::MarkNotificationAsSeen(const std::string& notificationKey) {
    const size_t colon = notificationKey.rfind(':');
    if (colon == 0 || colon == notificationKey.npos) return;
    const std::optional<int> id = ParseInt(notificationKey.substr(colon + 1));
    const bool isShop = notificationKey.substr(0, colon) == "shop";
    // An id that did not parse equals no ObjectId, so no badge is found and *id below is reached
    // only with a number.
    const NotifyLivePackageBadge* badge = FindIf(isShop ? Current.ShopPackages : Current.AdvanceOfferShopPackages,
                                                 [id](const auto& announced) { return announced.ObjectId == id; });
    if (!badge) return;
    SeenLiveNotificationVersionsStore().Save(notificationKey, badge->Version);
    unseen_.erase(isShop ? BuildShopPackageKey(*id) : BuildAdvanceOfferShopPackageKey(*id));
}

bool LiveNotifyResponseCache::HasAdvanceOfferShopPackageBadge(int packageId) const {
    return unseen_.contains(BuildAdvanceOfferShopPackageKey(packageId));
}

}  // namespace dezaz::meta
