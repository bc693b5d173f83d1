/*
 * Serves a room list of a chosen length page by page, so that a test can hold pages back or make
 * them fail. Send reads the start and size of a page from the request's query, and Page builds its
 * rooms and says where the next one starts. Other routes keep the fake backend's answers.
 */
#pragma once

#include <algorithm>

#include "devtools/rooms/FakeHubApi.h"
#include "engine/base/Global.h"
#include "engine/loop/Time.h"
#include "engine/net/http/Url.h"
#include "engine/reflect/Json.h"
#include "rooms/app/ServiceContainer.h"

namespace dezaz::rooms {

// The fake backend with a long list, whose pages can be held back. Room N has the id "roomN"; the last ten are VIP.
class ScriptedRoomList final : public devtools::FakeHubApi {
public:
    static std::shared_ptr<ScriptedRoomList> Install(int count) {
        const auto list = std::make_shared<ScriptedRoomList>();
        list->count_ = count;
        Global<RoomComposition>().Clear();
        Global<RoomComposition>().prepare = [list](ServiceContainer& services) { services.api = list; };
        return list;
    }

    bool holdsLaterPages = false;
    bool isDown = false;

private:
    Reply<JsonNode> Send(ApiCall call) override {
        const Reply<JsonNode> fixed = FakeHubApi::Send(call);
        if (call.route != Route::GetRoomList) co_return fixed.Get();
        auto query = Url::ParseQuery(call.arguments.front().substr(1));
        // Without max_score the page starts at room 0, which holdsLaterPages does not delay.
        const int first = ParseDouble(query["max_score"]).value_or(0);
        co_await NextFrame();
        while (holdsLaterPages && first > 0) co_await NextFrame();
        // isDown is read after the waiting, so a page that was held can still fail. The page size
        // has no default; the request must carry it as a number.
        co_return isDown ? Answer::Fail(500, "down") : Answer::Ok(Page(first, *ParseInt(query["page_size"])), 200);
    }

    // With 25 rooms and pages of 10, first 10 gives rooms 10 to 19 and NextMaxScore 20, while
    // first 20 gives rooms 20 to 24 and no NextMaxScore, which marks the end.
    JsonNode Page(int first, int size) const {
        GetRoomListResponse page;
        for (int number = first; number < std::min(first + size, count_); ++number) {
            page.Results.push_back({{.RoomId = Format("room{}", number),
                                     .Name = Format("اتاق {}", 10000 + number),
                                     .JoinType = "open",
                                     .MemberCount = 5},
                                    Time::UtcNow() + TimeSpan::FromHours(1),
                                    number >= count_ - 10 ? 2 : 1,
                                    3});
        }
        if (first + size < count_) page.NextMaxScore = first + size;
        return ToJson(page);
    }

    int count_ = 0;
};

}  // namespace dezaz::rooms
