#include "engine/ui/widgets/RecyclingListView.h"
#include "meta/menu/bench/MenuClient.h"
#include "meta/supporters/banner/SupportBannerView.h"
#include "meta/supporters/places/BannerCarousel.h"
#include "meta/supporters/server/SupporterRequests.h"

namespace dezaz::meta {
namespace {

// On the supporters' page, with the first ten banners and their pictures at hand.
struct SupportersPageClient : MenuClient {
    SupportersPageClient() : MenuClient(Samples::All) {
        player.Tap("leaderboardTab");
        Fetch(this);
        Settle();
    }
    static Task<> Fetch(SupportersPageClient* client) {
        const BannerPage page = co_await RequestBanners(SupportBannerSection::SupportTab, 1);
        client->banners = page.Results;
    }

    std::vector<SharedBanner> banners;
};

// Aim: under 16 ms. The page itself makes only those in sight.
void BuildAPageOfTenBanners(benchmark::State& state) {
    SupportersPageClient client;
    SceneObject& page = SceneObject::Create("tenBanners", &client.player.WaitFor("contentParent"));
    for (auto _ : state) {
        page.DestroyChildren();
        for (const SharedBanner& banner : client.banners)
            SupportBannerView::Create(banner, SupportBannerStyle::SupportTab, page);
        client.engine.Step();
    }
}
BENCHMARK(BuildAPageOfTenBanners)->Iterations(50)->Unit(benchmark::kMillisecond);

// Aim: under 16 ms. Every frame brings a further banner into sight.
void ScrollTwoHundredBanners(benchmark::State& state) {
    SupportersPageClient client;
    auto* list = client.player.WaitFor("banners").GetComponent<RecyclingListView>();
    list->Show<SupportBannerView>(200, [&](SupportBannerView& row, int index) {
        row.Show(client.banners.at(index % 10), SupportBannerStyle::SupportTab);
    });
    int row = 0;
    for (auto _ : state) {
        list->ScrollTo(++row);
        client.engine.Step();
    }
}
BENCHMARK(ScrollTwoHundredBanners)->Iterations(180)->Unit(benchmark::kMillisecond);

// Aim: nothing left, and no redraw between two fades.
void RotateTheMenusBanner(benchmark::State& state) {
    MenuClient client(MenuClient::Samples::All);
    const SceneObject& place = Scene::Find<MainMenuSupporterBannerPresenter>()->GetObject();
    const auto rotate = [&] {
        for (const int count : {0, 1}) {
            while (place.ChildCount() != count) client.engine.Step(0.1f);
        }
    };
    // Every page and picture is loaded in the first turns.
    for (int turn = 0; turn < 30; ++turn) {
        rotate();
        client.Settle();
    }
    client.CountLeftovers(state, rotate);
    client.engine.RunFor(1.1);
    state.counters["redraws"] = client.CountRedraws();
}
BENCHMARK(RotateTheMenusBanner)->Iterations(500)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::meta
