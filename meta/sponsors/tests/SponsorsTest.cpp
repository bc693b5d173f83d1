/*
 * Drives the client against a test backend to check what the sponsors' configuration does on
 * screen. Each test sets entries through Configure, starts as a guest and plays by the names of
 * scene objects. An entry that is set after the start is followed by Restart before the test looks
 * at its effect. Opened addresses are read from the RecordingDevice, downloads from the backend's
 * list of requests.
 */
#include "app/testing/ClientTest.h"
#include "engine/device/RecordingDevice.h"
#include "foundation/startup/standin/Configuration.h"

namespace dezaz::meta {

namespace {

struct SponsorsTest : ClientTest {
    void Configure(const char* entry, JsonNode config) {
        SetConfigurationEntry(*backend.Lock(), entry, std::move(config));
    }
};

TEST_F(SponsorsTest, EachStyleShowsItsPartsAndLeadsToItsAddress) {
    // A row gives a popup style, the parts it must show, the object to tap and the address that
    // must have been opened last. An empty address stands for none, as for style 5, which is left
    // by its close button.
    const struct {
        int style;
        bool hasPicture, hasText, hasButtons;
        const char *target, *opened;
    } cases[] = {{0, true, false, false, "stylePicture", "https://picture.invalid/"},
                 {1, true, false, true, "برو", "https://button.invalid/"},
                 {5, false, true, false, "Popup_SponsoredAd/closeButton", ""},
                 {2, true, true, true, "برو", "https://button.invalid/"}};
    const JsonNode button{{"color", 9}, {"title", "برو"}, {"url", "https://button.invalid/"}, {"functionality", 1}};
    // Longer than the screen, which must not push the buttons out of it.
    std::string description;
    for (int word = 0; word < 400; ++word) description += "چای تازه‌دم ";
    StartAsGuest();
    for (const auto& each : cases) {
        SCOPED_TRACE(each.style);
        const std::string picture = backend.Lock()->MediaAddress("sponsors/tea");
        // Picture, text and button are configured in each row, so only the style can account for a
        // part that is hidden.
        Configure("sponsored_ad", {{"sponsored_ad_popup_style", each.style},
                                   {"closable_option", true},
                                   {"popup_image_url", picture},
                                   {"image_only", {{"popup_url", "https://picture.invalid/"}}},
                                   {"image_text_button", {{"popup_title", "حامی"}, {"popup_description", description}}},
                                   {"buttons", {{"buttons", JsonNode::Array({button})}}}});
        Restart();
        AwaitMainMenu();
        Play({"SponsoredOfferIcon"});
        AwaitReplies();
        RunFor(0.6);
        SavePicture("SponsoredAd");
        EXPECT_EQ(IsShown("stylePicture"), each.hasPicture);
        EXPECT_EQ(IsShown("popupDescription"), each.hasText);
        EXPECT_EQ(IsShown("SponsoredAdButton"), each.hasButtons);
        Play({each.target});
        // The tap has to close the popup in each style, also when it opens an address.
        Player().WaitUntilGone("Popup_SponsoredAd");
        // The row for style 5 expects no address although the rows before it opened some, so it
        // relies on a record that does not carry over from one row to the next.
        const auto& opened = RecordingDevice::Current().openedUrls;
        EXPECT_EQ(opened.empty() ? "" : opened.back(), each.opened);
    }
}

TEST_F(SponsorsTest, AnIconMayOpenAnAddressAndAButtonTheReasonsOfABan) {
    // With this function the icon leads straight to the presenter's address, and the popup must
    // stay away.
    Configure("sponsored_ad", {{"sponsored_ad_function", 1}, {"presenter_url", "https://icon.invalid/"}});
    StartAsGuest();
    Play({"SponsoredOfferIcon"});
    EXPECT_EQ(RecordingDevice::Current().openedUrls, std::vector<std::string>{"https://icon.invalid/"});
    EXPECT_FALSE(IsShown("Popup_SponsoredAd"));

    // The button has no address: functionality 3 leads to a popup inside the game instead.
    const JsonNode reasons{{"title", "قوانین"}, {"functionality", 3}};
    Configure("sponsored_ad",
              {{"sponsored_ad_popup_style", 1}, {"buttons", {{"buttons", JsonNode::Array({reasons})}}}});
    Restart();
    AwaitMainMenu();
    Play({"SponsoredOfferIcon", "SponsoredAdButton"});
    Player().WaitFor("Popup_BanInformations");
}

TEST_F(SponsorsTest, TheSecondStartShowsTheCachedPicturesAndFetchesTheSound) {
    const std::string root = backend.Lock()->EndpointOf("backend").Address("http");
    Configure("advertiesement_splash_screen",
              {{"is_active", true}, {"ad_image_url", root + "/media/sponsors/tea.png"}});
    Configure("advertiesement_Loading_screen",
              {{"is_active", false}, {"ad_image_url", root + "/media/sponsors/books.png"}});
    Configure("advertiesement_sound", {{"is_active", true}, {"ad_sound_url", root + "/sounds/magic.wav"}});
    StartAsGuest();
    // The time between the two waits lets requests begin that only follow from the first replies.
    // The second wait lets them end before the restart, which needs the pictures in the cache.
    AwaitReplies();
    RunFor(0.5);
    AwaitReplies();
    Restart();
    Player().WaitFor("splashAd");
    // This entry has a picture's address too, so only its "is_active" keeps the picture off the
    // screen.
    EXPECT_FALSE(IsShown("loadingAd"));
    SavePicture("Splash-sponsored");
    AwaitMainMenu();
    // An exact count, so a repeated download fails the test just as a missing one does.
    EXPECT_EQ(backend.Requests("/sounds/magic.wav").size(), 1u);
    EXPECT_FALSE(WasLogged("Failed to download sound"));
}

}  // namespace

}  // namespace dezaz::meta
