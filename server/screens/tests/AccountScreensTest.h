/*
 * Gives the tests of the account screens a common starting state and a player's gestures. The
 * constructor sets by hand the data fields that the screens read, with guest play and both ways of
 * signing in allowed. The gestures wait for replies and animations before they return, so that a
 * test can check the screen in its next line.
 */
#pragma once

#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "data/store/OwnPlayerId.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/account/AuthenticationMethodRepositoryService.h"
#include "server/account/testing/AccountTest.h"

namespace dezaz::server {

inline constexpr char number[] = "09121234567";
inline constexpr char address[] = "sara@example.com";

class AccountScreensTest : public AccountTest {
protected:
    AccountScreensTest() {
        Offer(AuthenticationMethod::Sms);
        data::Field<data::IsGuestModeAvailable>().SetValue(true);
        data::Field<data::CreateGuestAccountMessage>().SetValue(
            "حساب مهمان فقط روی همین دستگاه می‌ماند.");
        data::Field<data::IsEmailActiveForNewLogin>().SetValue(true);
        data::Field<data::IsMobileActiveForNewLogin>().SetValue(true);
        std::vector<std::string> avatars;
        // Ids run from 24 down to 1 while the defaults are 1 to 6, so the owned ones stand last in
        // the server's list. With nothing else owned, the cells have to come as 6 to 1 and then 24
        // to 7.
        for (int id = 24; id > 0; --id) avatars.push_back(ToText(id));
        data::Field<data::ServerActiveAvatars>().SetValue(avatars);
        data::Field<data::DefaultAvatars>().SetValue(std::vector<std::string>{"1", "2", "3", "4", "5", "6"});
    }

    static void Offer(AuthenticationMethod method) {
        foundation::ServiceLocator::Find<AuthenticationMethodRepositoryService>().AddAuthenticationMethod(method);
    }

    // Taps, and lets the requests and animations that follow come to their end, which must free the screen.
    void Tap(std::string_view target) {
        Player().Tap(target);
        AwaitReplies();
        // Longer than the page slide of 0.1 s and the error text's 0.35 s of fade and shake.
        RunFor(0.8);
        EXPECT_FALSE(data::Overlay().IsLoadingOverlayBeingShown()) << "after " << target;
    }

    void Enter(std::string_view field, const std::string& text, std::string_view button) {
        // Cleared first, so that the text replaces what an earlier try left. An empty text then
        // submits an empty field.
        Get<TextInput>(field).SetText("");
        Player().Tap(field);
        if (!text.empty()) Player().Type(text);
        Tap(button);
    }

    void Back() {
        Player().Back();
        RunFor(0.5);
    }

    void ExpectMessage(std::string_view text) {
        EXPECT_TRUE(IsShown(text)) << text;
        // Closes the message, so that the next tap reaches the screen beneath it.
        Back();
    }

    // The network stays down until the scripts are cleared.
    void Cut(const std::string& path) { backend.AnswerAlways(path, standin::Reply::HangUp()); }
    // Reads the backend's own record, to check what was really saved and not what the client
    // believes.
    JsonNode PlayerOnServer() { return backend.Lock()->players.Get(data::OwnPlayerId()); }

    int SignInAfterKill() {
        RestartClient();
        return SignIn();
    }
};

}  // namespace dezaz::server
