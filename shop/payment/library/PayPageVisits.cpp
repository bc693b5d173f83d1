#include "shop/payment/library/PayPageVisits.h"

#include "engine/async/Tasks.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/crypto/SecureRandom.h"
#include "engine/device/Device.h"
#include "engine/loop/Application.h"
#include "engine/net/http/Url.h"
#include "shop/payment/library/LateGoods.h"
#include "shop/payment/library/PaymentConfigs.h"
#include "shop/payment/local/LocalBrowser.h"

namespace dezaz::shop::payment {
namespace {

// The link may come a moment after the focus.
Task<> FailUnlessLinkFollows(Promise<bool> visit) {
    co_await RealDelay(PayPageVisits::checkForPurchaseFailAfterDelayInMillisecond);
    if (visit.Resolve(false)) Log::Info("Cancel Purchase After Certain Amount Of Time");
}

}  // namespace

PayPageVisits::PayPageVisits() {
    Device::Links().activated.Connect(this, &PayPageVisits::OnLink);
    Global<Application>().focusChanged.Connect(this, &PayPageVisits::OnFocusChanged);
}

Task<bool> PayPageVisits::Visit(const std::string& address) {
    const Promise<bool> visit;
    const std::optional<Url> page = Url::Parse(address);
    const bool isWebPage = page && (page->scheme == "https" || page->scheme == "http");
    if (!isWebPage || (visit_ && !visit_->IsAnswered())) {
        visit.Resolve(false);
        return visit.GetTask();
    }
    visit_ = visit;
    Log::Info("[DeepLinkUtility]: opening link: {}", Url::WithoutQuery(address));
    if (IsLocalPayPage(*page)) {
        ShowLocalPayPage(address);
    } else {
        Device::Launcher().OpenUrl(address);
    }
    return visit.GetTask();
}

void PayPageVisits::Settle(bool hasPaid) {
    const bool wasAwaited = visit_ && visit_->Resolve(hasPaid);
    // Too late for the purchase, which was given up or began in an earlier run; but the goods are there.
    if (hasPaid && !wasAwaited) TakeInLateGoods();
}

std::optional<bool> PayPageVisits::ReadReturnLink(std::string_view link) {
    const size_t queryStart = link.find('?');
    std::string_view place = link.substr(0, queryStart);
    if (place.ends_with('/')) place.remove_suffix(1);
    if (!EqualsIgnoringCase(place, WebPaymentConfig().ReturnLink())) return std::nullopt;
    if (queryStart == link.npos) return true;
    for (const auto& [name, value] : Url::ParseQuery(link.substr(queryStart + 1))) {
        if (EqualsIgnoringCase(name, "hasError") && EqualsIgnoringCase(value, "true")) return false;
    }
    return true;
}

void PayPageVisits::OnLink(const std::string& link) {
    if (const std::optional<bool> hasPaid = ReadReturnLink(link)) Settle(*hasPaid);
}

void PayPageVisits::OnFocusChanged(bool hasFocus) {
    // The local page lies inside the window, whose focus says nothing about it.
    if (hasFocus && visit_ && !visit_->IsAnswered() && !IsLocalPayPageOpen()) FailUnlessLinkFollows(*visit_);
}

std::string MakePaymentToken(size_t length) {
    constexpr std::string_view alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789";
    std::string token;
    while (token.size() < length) {
        // Draws beyond the alphabet are thrown away, so that every character is as likely.
        const size_t draw = static_cast<unsigned char>(SecureRandomBytes(1)[0]) % 64;
        if (draw < alphabet.size()) token += alphabet[draw];
    }
    return token;
}

}  // namespace dezaz::shop::payment
