#include "social/hub/chat/InitializeChatListComponent.h"

#include <algorithm>
#include <map>

#include "data/store/DataFields.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/hub/chat/model/SocialManager.h"
#include "social/hub/link/SocialServerManager.h"
#include "social/hub/link/SocialTexts.h"

namespace dezaz::social {

REFLECT(InitializeChatListComponent, Base(Component), identifier)

namespace {

class InitializeChatList_SocialService final : public ServiceAbstract<InitializeChatListDto> {
    // Runs overlap, so each keeps its own.
    struct Run : InitializeChatListDto {
        std::string playerId = data::Field<data::ID>().value;
        std::shared_ptr<Object> service;
        bool hasFailed = false;

        // What was asked for one account must not reach the next.
        bool IsStale() const { return playerId != data::Field<data::ID>().value; }
        void Fail(const char* text = fetchFailedText) {
            if (std::exchange(hasFailed, true)) return;
            if (!IsStale()) foundation::Toast(text);
            Call(DisableLoading);
        }
    };
    using SharedRun = std::shared_ptr<Run>;

    void Operation() override {
        const auto run = std::make_shared<Run>(Run{std::exchange(dto, {})});
        run->service = shared_from_this();
        if (!PrivateChats()) return run->Fail();
        if (IsBeingFixed(run->CacheShouldFix)) return run->Fail("لطفا چند لحظه بعد تلاش کنید.");
        RemoveBrokenCaches(*run);
        const auto fail = [run] { run->Fail(); };
        SocialServer().GetConversations(
            [=, this](const std::vector<ChatUser>& contacts) {
                SocialServer().GetSummary([=, this](const auto& unread) { ArrangeChatLists(run, contacts, unread); },
                                          fail);
            },
            fail);
    }

    bool IsBeingFixed(int opponentId) const {
        constexpr double secondsGivenToARepair = 30;
        const auto found = fixingCache_.find(opponentId);
        return found != fixingCache_.end() && Time::RealNow() - found->second < secondsGivenToARepair;
    }

    static void RemoveBrokenCaches(const Run& run) {
        ChatManager& chats = *PrivateChats();
        const bool isFirstRun = !data::Field<data::InitializeChats>().value;
        if (isFirstRun) data::Field<data::InitializeChats>().SetValue(true);
        std::map<std::string, int> copies;
        for (const ChatCache& chat : chats.ChatLists()) ++copies[chat.id];
        const auto isBroken = [&](const ChatCache& chat) {
            const bool isLeftEmpty =
                run.CacheShouldFix == 0 && chat.messages.empty() && chat.id != chats.currentChatView;
            return isFirstRun || !ParseInt(chat.id) || chat.id == run.playerId || copies[chat.id] > 1 || isLeftEmpty;
        };
        if (std::erase_if(chats.ChatLists(), isBroken) > 0) chats.UpdateChatListCache();
    }

    void ArrangeChatLists(const SharedRun& run, const std::vector<ChatUser>& contacts,
                          const std::vector<GetSummaryDto>& unread) {
        if (run->IsStale()) return run->Fail();
        // Each item may cost a request, so records that name nobody, or somebody twice, are left out.
        std::vector<GetSummaryDto> items;
        std::set<int> listed{ParseInt(run->playerId).value_or(0)};
        const auto list = [&](const GetSummaryDto& item) {
            if (item.sender.id > 0 && listed.insert(item.sender.id).second) items.push_back(item);
        };
        for (const GetSummaryDto& item : unread) list(item);
        for (const ChatUser& contact : contacts) list({0, contact});

        if (run->CacheShouldFix != 0) {
            const auto* item = FindIf(items, [&](const auto& each) { return each.sender.id == run->CacheShouldFix; });
            return item ? AppendOrFixCache(run, *item) : Call(run->CacheInitilizingEnded);
        }
        for (const GetSummaryDto& item : items) {
            if (NeedsFetching(item)) AppendOrFixCache(run, item);
        }
    }

    static bool NeedsFetching(const GetSummaryDto& item) {
        const ChatCache* chat = PrivateChats()->Find(ToText(item.sender.id));
        return !chat || item.count > 0 || chat->UnreadCount() > 0 || chat->id == PrivateChats()->currentChatView;
    }

    void AppendOrFixCache(const SharedRun& run, const GetSummaryDto& item) {
        const std::string id = ToText(item.sender.id);
        const ChatCache* chat = PrivateChats()->Find(id);
        fixingCache_[item.sender.id] = Time::RealNow();
        const auto onPage = [=, this, known = chat ? chat->MessageIds() : std::set<std::string>()](const auto& page) {
            fixingCache_.erase(item.sender.id);
            if (run->IsStale()) return run->Fail();
            PrivateChats()->AddNewestPage(item, page, known);
            Call(run->CacheInitilizingEnded);
        };
        const auto onFailed = [=, this] {
            fixingCache_.erase(item.sender.id);
            run->Fail();
        };
        SocialServer().ListChats(onPage, onFailed, {id, "", ChatCache::chunkSize});
    }

    // The chats whose newest page is on its way, and since when.
    std::map<int, double> fixingCache_;
};

const Variants privateChatListVariants(
    Container::Social, "InitializeChatList",
    {Cached<InitializeChatList_SocialService>(Identifiers::InitializeChatlist::Social)});

}  // namespace

}  // namespace dezaz::social
