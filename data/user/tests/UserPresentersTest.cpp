/*
 * Builds user presenters on a canvas and checks what the player sees after model updates, taps and
 * refusals. This player's presenters are fed by the model through the root's services, while
 * another player's attributes go straight into a builder. The tag test puts its own clan service
 * into the locator, so that it decides which tag arrives and when. Since changes may need a frame
 * or a reply to show, the tests step or settle before they look.
 */
#include "data/services/widgets/ToggleButton.h"
#include "data/user/controls/ProfileGoldenNameTogglePresenter.h"
#include "data/user/controls/ProfileTagPresenters.h"
#include "data/user/presenters/MetaUserPresenter.h"
#include "data/user/presenters/UserPresenterBuilder.h"
#include "data/user/tags/ClanActivationService.h"
#include "data/user/tests/UserTest.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/templates/Resources.h"

using namespace dezaz;
using namespace dezaz::data;

namespace {

class UserPresentersTest : public UserTest {
protected:
    Driver Player() { return Driver(*engine); }
    Label& NameLabel() const { return *canvas->Find("UserNamePresenter")->GetComponent<Label>(); }
    Sprite Avatar() const { return canvas->Find("avatarImage")->GetComponent<Image>()->GetSprite(); }

    // A cosmetic with a crown on top, so that topAssetImage has something to show.
    static std::shared_ptr<TagCosmetic> Crowned() {
        return std::make_shared<TagCosmeticImplementation>(
            TagAssets{std::make_shared<TagCrownTopAssetImplementation>("crown", "2")});
    }
};

TEST_F(UserPresentersTest, ThisPlayersPresentersFollowTheModelWhileTheyLive) {
    LoadProfileWith({{"profile_name", "sara"}});
    auto* header = Instantiate<MetaUserPresenter>(canvas);
    Step();
    const Sprite firstAvatar = Avatar();
    EXPECT_TRUE(firstAvatar);
    EXPECT_TRUE(Driver::IsShown("UserPlatePresenter"));
    EXPECT_EQ(NameLabel().Text(), "sara");

    // The overlay is raised by hand, so that its absence after the update shows that the update
    // takes it down.
    Overlay().StartShowingLoadingOverlay();
    // An inactive header must still hear the update, and a new name must leave the avatar as it
    // is.
    header->SetActive(false);
    Update({Named("mina")});
    EXPECT_EQ(NameLabel().Text(), "mina");
    EXPECT_EQ(Avatar(), firstAvatar);
    EXPECT_FALSE(Overlay().IsLoadingOverlayBeingShown());

    Update({Wearing("2")});
    EXPECT_NE(Avatar(), firstAvatar);

    header->GetObject().Destroy();
    // Nothing is compared here: the update only has to run through with the header's presenters
    // gone.
    Update({Wearing("3")});
}

TEST_F(UserPresentersTest, OneBuilderShowsOnePlayerAfterAnotherInTheSameObjects) {
    // All three presenters are bound to ".", the card's own object, so each one adds a child to
    // it.
    Resources::Define("Card", R"(<UserPresentersTransformContainerImplementation><userPresenterTransformBindings>
        <item userPresenterType="UserNamePresenter" transform="."/><item userPresenterType="UserCupPresenter" transform="."/>
        <item userPresenterType="UserTagPresenter" transform="."/>
        </userPresenterTransformBindings></UserPresentersTransformContainerImplementation>)");
    auto* card = Instantiate<UserPresentersTransformContainerImplementation>(Template::Find("Card"), canvas);
    OtherUserPresenterBuilderImplementation builder;
    const auto show = [&](const char* name, bool themeVisible, std::shared_ptr<TagCosmetic> tag) {
        // Both players have the gold theme, so the visibility flag alone decides whether the name
        // gets its gradient.
        const UserAttributes attributes{std::make_shared<UserProfileImplementation>(5, "", name, "gold", themeVisible),
                                        std::make_shared<UserProgressionImplementation>(5, 12),
                                        std::make_shared<UserTagImplementation>(5, "ABC", false, tag)};
        builder.Setup(attributes, card, Resources::Load<UserPresenterRepository>("UserPresenterRepository"))
            .BuildPresentersForUserAttributes();
    };

    show("owner", true, Crowned());
    EXPECT_TRUE(NameLabel().Gradient());
    EXPECT_TRUE(Driver::IsShown("topAssetImage"));

    // The second player has no visible theme and no top asset, so whatever the first one left
    // behind would show up here.
    show("member", false, std::make_shared<TagCosmeticImplementation>());
    // Three children, not six: the second build uses the objects of the first.
    EXPECT_EQ(card->GetObject().ChildCount(), 3);
    EXPECT_EQ(NameLabel().Text(), "member");
    EXPECT_FALSE(NameLabel().Gradient());
    EXPECT_FALSE(Driver::IsShown("topAssetImage"));
}

TEST_F(UserPresentersTest, TheGoldenNameToggleSendsOnlyTheVisibilityAndFlipsBackWhenRefused) {
    LoadProfileWith({});
    auto* control = Instantiate<ProfileGoldenNameTogglePresenter>(canvas);
    // Without a theme there is nothing to toggle, so the control hides itself. It also has to
    // accept a null callback.
    control->Setup(nullptr);
    EXPECT_FALSE(control->IsActive());

    LoadProfileWith({{"profile_theme", "gold"}, {"visible_name_theme", false}});
    // The header supplies the name label whose gradient is checked below.
    Instantiate<MetaUserPresenter>(canvas);
    std::vector<bool> heard;
    control->Setup([&](bool visible) { heard.push_back(visible); });
    Player().Tap("goldenNameToggleButton");
    Settle();
    EXPECT_TRUE(NameLabel().Gradient());
    // The body holds the flag alone, without name or cosmetics, and no name request goes out.
    EXPECT_EQ(backend.Requests(Path("update/")).at(0).body.Dump(), R"({"visible_name_theme":true})");
    EXPECT_TRUE(backend.Requests(Path("change/profile_name/")).empty());

    // The theme is visible by now, so this tap asks to hide it. The refusal must bring back both
    // the model's value and the button.
    backend.AnswerOnce(Path("update/"), standin::Reply::Refusal(400, "no"));
    Player().Tap("goldenNameToggleButton");
    Player().WaitFor(refusalToast);
    EXPECT_TRUE(Mine<UserProfile>()->IsNameThemeVisible());
    EXPECT_TRUE(control->GetObject().GetComponentInChildren<ToggleButton>()->IsOn());
    // True from the first tap, false from the second, and true again when the refusal flips the
    // button back.
    EXPECT_EQ(heard, (std::vector{true, false, true}));
}

// Plays all the clan tag services in one object. Setup answers at once with the current tag, or
// null when there is none.
class GivenClanTag final : public Object,
                           public ClanDataPropagatorService,
                           public ClanDataSetuperService,
                           public TagAppearanceChangerService,
                           public PlayerTagDataSetupper {
public:
    PlayerTagProfileDataPropagator& RetrievePlayerTagPropagator() override { return propagator_; }
    PlayerTagDataSetupper& RetrievePlayerTagSetupper() override { return *this; }
    void Setup() override { propagator_.PropagateData(tag ? &*tag : nullptr); }
    // Changes the stored flag only; listeners hear of it with the next Setup.
    void ChangeAppearanceStatus(bool isTagHidden) override {
        if (tag) tag->isTagHidden = isTagHidden;
    }

    std::optional<PlayerTagProfileData> tag;

private:
    PlayerTagProfileDataPropagator propagator_;
};

TEST_F(UserPresentersTest, TheTagShowsOnlyWithClansOnAndOnlyItsOwnerCanHideIt) {
    // The earlier registrations go first, which leaves GivenClanTag to answer for this service.
    foundation::ServiceLocator::UnRegisterAll<TagAppearanceChangerService>();
    foundation::ServiceLocator::Register(std::make_shared<GivenClanTag>());
    auto& clan = Find<GivenClanTag>();
    auto* section = Instantiate<ProfileHiddingTagPresenter>(canvas);
    // Steps a frame before looking, and puts both states in one string, so that a failure shows
    // them together.
    const auto shown = [&] {
        Step();
        return Format("tag {}, toggle {}", Driver::IsShown("tagNameText"), Driver::IsShown("tagHiddenToggleButton"));
    };

    clan.tag = {"ABC", Crowned()};
    // There is a tag, but clans are still off, so neither it nor the toggle may show.
    section->Setup();
    EXPECT_EQ(shown(), "tag false, toggle false");

    Find<data::ClanActivationService>().SetClanActivationState(true);
    section->Setup();
    EXPECT_EQ(shown(), "tag true, toggle true");
    Player().Tap("tagHiddenToggleButton");
    // The toggle stays when the tag is hidden, or its owner could not bring it back.
    EXPECT_EQ(shown(), "tag false, toggle true");
    EXPECT_TRUE(clan.tag->IsTagHidden());

    section->SetupOtherUserTag("XY");
    // This sends the player's own tag while another's is on show. Its crown would appear if it
    // replaced "XY".
    clan.Setup();
    EXPECT_EQ(shown(), "tag true, toggle false");
    EXPECT_FALSE(Driver::IsShown("topAssetImage"));
    // A name of blanks counts as no tag.
    section->SetupOtherUserTag("  ");
    EXPECT_EQ(shown(), "tag false, toggle false");
}

}  // namespace
