/*
 * Gives each app store a class that opens its pages, on a common base that remembers the game's
 * and the developer's identifiers. A call enters through a public Request method, which picks the
 * given or the remembered identifier, and goes on to the private Internal method of the store's
 * class. A further store therefore needs only a name and the three Internal methods.
 */
#pragma once

#include "foundation/platform/StoreFunctionalityManager.h"

namespace dezaz::foundation {

class BasicStoreFunctionalityManager : public StoreFunctionalityManager {
public:
    explicit BasicStoreFunctionalityManager(std::string developerId);

    // Reads the remembered identifier at the time of the call, so a later SetGameURL counts.
    void RequestRating() override { InternalRequestRatingFor(gameURL); }
    void RequestRatingFor(const std::string& url) override { InternalRequestRatingFor(url); }
    void RequestVisitPage() override { InternalRequestVisitPageFor(gameURL); }
    void RequestVisitPageFor(const std::string& url) override { InternalRequestVisitPageFor(url); }
    void RequestVisitDeveloperPage() override { InternalRequestVisitDeveloperPage(developerId); }
    void RequestVisitDeveloperPage(const std::string& devId) override { InternalRequestVisitDeveloperPage(devId); }

    const std::string& GameURL() const { return gameURL; }
    void SetGameURL(std::string url) { gameURL = std::move(url); }
    void SetDeveloperId(std::string id) { developerId = std::move(id); }

private:
    // Overrides must work from the identifier they are given and not from gameURL, or requests for
    // another application would open this one.
    virtual void InternalRequestRatingFor(const std::string& url) = 0;
    virtual void InternalRequestVisitPageFor(const std::string& url) = 0;
    virtual void InternalRequestVisitDeveloperPage(const std::string& devId) = 0;

    // An identifier, not a link: the Internal methods build the link around it.
    std::string gameURL;
    // Used only when a developer page is requested without an argument.
    std::string developerId;
};

// Rating and visiting use the same link and differ in the verb of the intent.
class CafeBazaarFunctionalityManager final : public BasicStoreFunctionalityManager {
public:
    using BasicStoreFunctionalityManager::BasicStoreFunctionalityManager;

    std::string StoreName() const override { return "CafeBazaar"; }

private:
    void InternalRequestRatingFor(const std::string& url) override;
    void InternalRequestVisitPageFor(const std::string& url) override;
    void InternalRequestVisitDeveloperPage(const std::string& devId) override;
};

// Has a different link for each of the three requests.
class MyketFunctionalityManager final : public BasicStoreFunctionalityManager {
public:
    using BasicStoreFunctionalityManager::BasicStoreFunctionalityManager;

    std::string StoreName() const override { return "Myket"; }

private:
    void InternalRequestRatingFor(const std::string& url) override;
    void InternalRequestVisitPageFor(const std::string& url) override;
    void InternalRequestVisitDeveloperPage(const std::string& devId) override;
};

// A rating request opens the same page as a visit.
class GooglePlayFunctionalityManager final : public BasicStoreFunctionalityManager {
public:
    using BasicStoreFunctionalityManager::BasicStoreFunctionalityManager;

    std::string StoreName() const override { return "GooglePlay"; }

private:
    void InternalRequestRatingFor(const std::string& url) override;
    void InternalRequestVisitPageFor(const std::string& url) override;
    void InternalRequestVisitDeveloperPage(const std::string& devId) override;
};

class AppStoreFunctionalityManager final : public BasicStoreFunctionalityManager {
public:
    // Written out, where the other stores inherit theirs, because it also has to replace the
    // remembered game id.
    explicit AppStoreFunctionalityManager(std::string developerId);

    std::string StoreName() const override { return "AppStore"; }
    std::string StoreBaseURL() const;
    // Always fails: the client has no way to ask this store.
    std::string LastAvailableApplicationVersion() const;

private:
    void InternalRequestRatingFor(const std::string& url) override;
    void InternalRequestVisitPageFor(const std::string& url) override;
    void InternalRequestVisitDeveloperPage(const std::string& devId) override;
};

// The build's settings for the stores' links, authored in StoreLinksConfig.xml.
struct StoreLinksConfig {
    // Both hosts are put right after "://" and before a slash, so they are authored without
    // either.
    std::string googlePlayHost;
    std::string appStoreHost;
    // Follows "/app/id" in the link, so it is authored without the "id".
    std::string appStoreGameId;
};

}  // namespace dezaz::foundation
