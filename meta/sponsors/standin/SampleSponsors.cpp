/*
 * Defines sample sponsor entries for the configuration: a sponsored popup, two screen pictures and
 * a sound. Each pairs an entry's name with a function that builds its JSON from a World and passes
 * it through WithSamples, which decides whether the world gets it.
 */
#include "foundation/startup/standin/Configuration.h"

namespace dezaz::standin {

namespace {

// The caller has built the config by the time of this check, so the World is asked for its
// addresses even when the result is an empty node.
JsonNode WithSamples(const World& world, JsonNode config) {
    return world.HasSamples() ? config : JsonNode();
}

JsonNode SampleSponsoredAd(World& world) {
    const JsonNode visit{
        {"color", 0}, {"title", "دیدن فروشگاه"}, {"url", "https://tea.invalid/"}, {"functionality", 1}};
    const JsonNode later{{"color", 2}, {"title", "بعدا"}, {"functionality", 0}};
    const JsonNode texts{
        {"popup_title", "حامی این هفته"},
        {"popup_description",
         "شب‌های شهر طولانی است؛ یک استکان چای تازه‌دم، میان دو دست بازی."}};
    return WithSamples(world, {{"ad_title", "اسپانسر"},
                               {"ad_image_url", world.MediaAddress("icons/bags")},
                               {"popup_image_url", world.MediaAddress("sponsors/tea")},
                               {"image_text_button", texts},
                               {"buttons", {{"is_active", true}, {"buttons", JsonNode::Array({visit, later})}}},
                               {"closable_option", true},
                               {"sponsored_ad_popup_style", 2}});
}

// Constructed during static initialization, when there is no World at hand, so it takes the
// function and not a finished node.
const ConfigurationEntry sponsoredAdEntry("sponsored_ad", SampleSponsoredAd);
const ConfigurationEntry splashAdEntry("advertiesement_splash_screen", [](World& world) {
    return WithSamples(world, {{"is_active", true}, {"ad_image_url", world.MediaAddress("sponsors/tea")}});
});
const ConfigurationEntry loadingAdEntry("advertiesement_Loading_screen", [](World& world) {
    return WithSamples(world, {{"is_active", true}, {"ad_image_url", world.MediaAddress("sponsors/books")}});
});
const ConfigurationEntry soundAdEntry("advertiesement_sound", [](World& world) {
    // Built from the backend's own HTTP endpoint, not with MediaAddress as the pictures are.
    const std::string address = world.EndpointOf("backend").Address("http") + "/sounds/magic.wav";
    return WithSamples(world, {{"is_active", true}, {"ad_sound_url", address}});
});

}  // namespace

}  // namespace dezaz::standin
