/*
 * Holds three scene components that show the supporters' interface on sample data: banners with
 * their drafts, the panel for writing one, and the explanation of the tiers. The banners are held
 * by shared pointers, so an answer can refer to an earlier banner and one model can serve several
 * views. The banner component mocks the paths when it is created and loads the base data before it
 * makes a view. The panel component does neither and works on the base data it finds.
 */
#include "data/services/widgets/FixedCustomRTLInputField.h"
#include "devtools/console/Keys.h"
#include "devtools/feature_mocks/SupporterMocks.h"
#include "devtools/ingame/SampleRosters.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/supporters/banner/BannerPopups.h"
#include "meta/supporters/banner/SupportBannerView.h"
#include "meta/supporters/model/SupportBaseData.h"
#include "meta/supporters/writing/DraftedBanners.h"
#include "meta/supporters/writing/SubmitSupporterPanel.h"

namespace dezaz::devtools {
namespace {

using meta::BannerPlayer, meta::SharedBanner, meta::SocialMediaType;

// The time is counted back from the present, so a banner's age is the same whenever the scene is
// opened. Each banner starts with the purchase type "purchase" and one Telegram account, which the
// caller can change through the pointer.
SharedBanner SampleBanner(int id, const char* type, double hoursAgo, BannerPlayer writer, const char* motto) {
    return std::make_shared<meta::SupportBannerModel>(
        meta::SupportBannerModel{.id = id,
                                 .motto = motto,
                                 .supportType = type,
                                 .purchaseType = "purchase",
                                 .submitTime = Time::UtcNow() - TimeSpan::FromHours(hoursAgo),
                                 .supporter = std::move(writer),
                                 .socials = {{SocialMediaType::Telegram, "sample_supporter"}}});
}

// The relation "heart" is the one slug in the mocked list of mention types.
void Mention(meta::SupportBannerModel& banner, int userId, const char* name) {
    banner.relationType = "heart";
    banner.mentioned = {.userId = userId, .avatarId = 2, .name = name, .organizationId = "VLK-0000"};
}

// The first answers a banner that is an answer itself.
std::vector<SharedBanner> SampleBanners() {
    const auto first =
        SampleBanner(410231, "gold", 24, {.userId = 922420, .avatarId = 13, .name = "بهرام", .clanTag = "BH"},
                     "شب که می‌شود، شهر مال ماست.");
    const auto reply =
        SampleBanner(410587, "silver", 24, {.userId = 922416, .avatarId = 3, .name = "سینا", .clanTag = "SNA"},
                     "تا صبح نشده زیاد مطمئن نباش!");
    Mention(*reply, 923592, "Kian1380");
    // The variables are const, but the banners they point to are not, so they can still be changed
    // here. This banner and model2 both refer to the same first banner and keep it alive after the
    // function returns.
    reply->repliedSupport = first;

    const auto model = SampleBanner(
        411902, "gold", 5, {.userId = 922415, .avatarId = 3, .name = "داریوش", .clanTag = "DR", .isClanOwner = true},
        "به افتخار بهترین هم‌تیمی دنیا که هیچ شبی تنهایم نگذاشت.");
    Mention(*model, 923591, "Yalda1382");
    model->repliedSupport = reply;
    // The three reaction names are slugs from the mocked reactions list. The counts run from two
    // digits to nine, which shows how a view copes with short and long numbers.
    model->reactions = {{{"laugh", 1204}, {"heart", 37}, {"fire", 123456789}}, "heart"};

    // The dot makes the division a floating one, so the banner is 9 hours and 55 minutes old; with
    // integers 55 / 60 would be 0. The scene test waits for this banner's id, so the two have to
    // change together.
    const auto model2 =
        SampleBanner(4120337, "silver", 9 + 55 / 60., {.userId = 922410, .avatarId = 12, .name = "ترانه"},
                     "شهروند خوب، شهروند بیدار است.");
    model2->purchaseType = "honorary";
    model2->socials.push_back({SocialMediaType::Instagram, "sample_supporter"});
    model2->repliedSupport = first;
    return {model, model2};
}

}  // namespace

// Two sample banners in the styles of the supporters' tab and of the search page, and the player's drafts.
struct SupportBannerMockPresenter final : Component {
    // The answers are registered at creation, so they are there when OnStart makes the first
    // requests.
    void OnCreated() override { MockSupporterPaths(); }
    void OnStart() override { PresentMockedSupporterBanners(); }

    Task<> PresentMockedSupporterBanners() {
        co_await InitializeSupportDataContainer();
        const std::vector<SharedBanner> banners = SampleBanners();
        // Two styles and two banners make four views, and both styles are given the same models.
        for (const auto style : {meta::SupportBannerStyle::SupportTab, meta::SupportBannerStyle::MatchMaking}) {
            for (const SharedBanner& banner : banners) meta::SupportBannerView::Create(banner, style, *supportSection);
        }
    }

    // Loads the base data itself, so the operation doesn't depend on OnStart having finished its
    // own loading.
    Task<> ShowDraftedSupportBannerData() {
        co_await InitializeSupportDataContainer();
        const std::vector<SharedBanner> unused = co_await meta::RequestUnusedBanners();
        if (auto* popup = foundation::Popups().OpenPopup<meta::DraftedSupportBannersPopup>()) popup->Setup(unused);
    }

    Ref<SceneObject> supportSection;
};

// The panel in which a banner is written. The space key shows what its two id fields say to a wrong id.
struct MockSubmitSupporterPanelPresenter final : Component {
    // Needs base data whose configuration already has its "config" part, since only the character
    // limit is added here.
    void OpenPopup() {
        // The mocked types have no tier.
        JsonNode settings = meta::SupportBaseData().configuration["config"];
        settings.Set("support_tiers_char_limit", {{"0", 100}});
        // The settings are put back after the change, so that the limit is in the base data before
        // the panel is presented.
        meta::SupportBaseData().configuration.Set("config", settings);
        // The type is one of the slugs in the mocked list of types.
        const meta::SupportBannerModel unused{.id = 700200, .supportType = "vip-supporter", .purchaseType = "purchase"};
        meta::SubmitSupporterPanel::Present(std::make_shared<meta::SupportBannerModel>(unused),
                                            meta::SubmitSupporterPanel::Origin::Purchase);
    }

    void Update() override {
        if (!IsPressed(Key::Space)) return;
        // The key has no effect while the panel isn't open.
        auto* panel = foundation::Popups().GetPopup<meta::SubmitSupporterPanel>();
        if (!panel) return;
        // The names have to match objects in the panel, because each lookup is dereferenced at
        // once.
        for (const char* field : {"replySupporterInputField", "mentionedUserIdInputField"})
            panel->ShowWrongId(*panel->GetObject().Find(field)->GetComponent<data::FixedCustomRTLInputField>());
    }
};

// The explanation of the tiers, with fixed texts.
struct SupportInfoInitializer final : Component {
    void OnStart() override { meta::SupportInfoPopup::Open("توضیحات اینجا نوشته میشن", MockSupportInfoModel()); }

    // Each entry pairs a text with the address of a medal picture. The scene test waits for the
    // third text, so a change to it has to be made there too.
    static JsonNode MockSupportInfoModel() {
        JsonNode infos;
        for (const auto& [text, badge] : {std::pair{"این ساپورت، ساپورت طلایی است.", "icons/medal-gold"},
                                          {"این ساپورت، ساپورت نقره ای است.", "icons/medal-silver"},
                                          {"این ساپورت، ساپورت معمولی است.", "icons/medal-bronze"}})
            infos.Add({{"description", text}, {"image_url", SamplePictureAddress(badge)}});
        return infos;
    }
};

REFLECT(SupportInfoInitializer)
REFLECT(SupportBannerMockPresenter, supportSection, Operation(ShowDraftedSupportBannerData))
REFLECT(MockSubmitSupporterPanelPresenter, Operation(OpenPopup))

}  // namespace dezaz::devtools
