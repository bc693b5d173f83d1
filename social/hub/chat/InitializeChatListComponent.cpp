/*
 * Brings the stored private chats in line with the server. A run first drops broken records, then
 * asks for the conversations and after them for the unread summary, and merges both into one list
 * of players. From that list it fetches the newest page either of the one chat asked for or of
 * those that NeedsFetching picks. The shared run goes through all the callbacks, so a failure at
 * any stage ends in the same Fail.
 */
#include "social/hub/chat/InitializeChatListComponent.h"

#include <algorithm>
#include <map>

#include "data/store/DataFields.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "social/hub/chat/InitializeChatListAbstract.h"
#include "social/hub/chat/model/SocialManager.h"
#include "social/hub/link/SocialServerManager.h"

namespace dezaz::social {

REFLECT(InitializeChatListComponent, Base(Component), identifier)

namespace {

class InitializeChatList_SocialService final : public InitializeChatListAbstract {
    void StartGivingData(const SharedRun& run) override {
        RemoveBrokenCaches(*run);
        const auto fail = [run] { run->Fail(); };
        SocialServer().GetConversations(
            [=, this](const std::vector<ChatUser>& contacts) {
                SocialServer().GetSummary([=, this](const auto& unread) { ArrangeChatLists(run, contacts, unread); },
                                          fail);
            },
            fail);
    }

    static void RemoveBrokenCaches(const Run& run) {
        ChatManager& chats = *PrivateChats();
        const bool isFirstRun = !data::Field<data::InitializeChats>().value;
        if (isFirstRun) data::Field<data::InitializeChats>().SetValue(true);
        std::map<std::string, int> copies;
        // Counted before anything is erased, so that each copy of a doubled id sees the full
        // count. If "17" is stored twice, both go, since neither can be told to be the right one.
        for (const ChatCache& chat : chats.ChatLists()) ++copies[chat.id];
        const auto isBroken = [&](const ChatCache& chat) {
            // Only a repair of all chats clears out empty records. In a repair of one chat they
            // stay, and so does the chat that is open now.
            const bool isLeftEmpty =
                run.CacheShouldFix == 0 && chat.messages.empty() && chat.id != chats.currentChatView;
            // The first run drops every record, so the chats are built up from the server's
            // answers.
            return isFirstRun || !ParseInt(chat.id) || chat.id == run.playerId || copies[chat.id] > 1 || isLeftEmpty;
        };
        if (std::erase_if(chats.ChatLists(), isBroken) > 0) chats.UpdateChatListCache();
    }

    void ArrangeChatLists(const SharedRun& run, const std::vector<ChatUser>& contacts,
                          const std::vector<GetSummaryDto>& unread) {
        // The account may have changed while the two requests were under way.
        if (run->IsStale()) return run->Fail();
        // Each item may cost a request, so records that name nobody, or somebody twice, are left out.
        std::vector<GetSummaryDto> items;
        // The player's own id counts as listed from the start, so no chat with himself is fetched.
        std::set<int> listed{ParseInt(run->playerId).value_or(0)};
        const auto list = [&](const GetSummaryDto& item) {
            if (item.sender.id > 0 && listed.insert(item.sender.id).second) items.push_back(item);
        };
        // Unread entries go first because the first entry for a player wins. If 17 has 3 unread
        // messages and is also a contact, the entry with 3 stays and the contact's, with 0, is
        // left out.
        for (const GetSummaryDto& item : unread) list(item);
        for (const ChatUser& contact : contacts) list({0, contact});

        if (run->CacheShouldFix != 0) {
            const auto* item = FindIf(items, [&](const auto& each) { return each.sender.id == run->CacheShouldFix; });
            // A chat that the server does not list has no page to fetch, so the run ends as a
            // success and the chat can still be opened.
            return item ? AppendOrFixCache(run, *item) : Call(run->CacheInitilizingEnded);
        }
        for (const GetSummaryDto& item : items) {
            if (NeedsFetching(item)) AppendOrFixCache(run, item);
        }
    }

    static bool NeedsFetching(const GetSummaryDto& item) {
        const ChatCache* chat = PrivateChats()->Find(ToText(item.sender.id));
        // A stored chat with nothing unread on either side costs no request, unless it is open.
        return !chat || item.count > 0 || chat->UnreadCount() > 0 || chat->id == PrivateChats()->currentChatView;
    }

    void AppendOrFixCache(const SharedRun& run, const GetSummaryDto& item) {
        const std::string id = ToText(item.sender.id);
        const ChatCache* chat = PrivateChats()->Find(id);
        // Marked before the request leaves, since either callback ends in EndFixing, which takes
        // the mark away.
        BeginFixing(item.sender.id);
        // The known ids are taken when the request leaves. Messages that reach the record before
        // the answer are therefore not among them, and AddNewestPage can tell them apart.
        const auto onPage = [=, this, known = chat ? chat->MessageIds() : std::set<std::string>()](const auto& page) {
            EndFixing(*run, item.sender.id, [&] { PrivateChats()->AddNewestPage(item, page, known); });
        };
        SocialServer().ListChats(onPage, [=, this] { EndFixing(*run, item.sender.id); },
                                 {id, "", ChatCache::chunkSize});
    }
};

// The marks in fixingCache_ belong to the service object, so they hold between runs that the same
// instance serves.
const Variants privateChatListVariants(
    Container::Social, "InitializeChatList",
    {Cached<InitializeChatList_SocialService>(Identifiers::InitializeChatlist::Social)});

}  // namespace

}  // namespace dezaz::social
