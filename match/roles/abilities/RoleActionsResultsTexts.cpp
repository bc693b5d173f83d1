/*
 * Finds the Persian sentence for a request type and puts the target's seat number into it. A table
 * ties request types to patterns, and a type without a row gets the general choice text. A new
 * request therefore needs a row only if that text does not suit it.
 */
#include "match/roles/abilities/RoleActionsResultsTexts.h"

#include "engine/base/Format.h"
#include "match/link/contract/AbilityRequests.h"

namespace dezaz::match {
namespace {

// Holds a reference because std::type_info cannot be copied; the object it refers to lives until
// the program ends.
struct ResultText {
    const std::type_info& request;
    std::string_view pattern;
};

constexpr std::string_view shotText = "شما به شماره {0} شلیک کردید";
constexpr std::string_view choiceText = "شما شماره {0} را انتخاب کردید";

// Each pattern has to contain {0}, where the seat number goes.
constexpr ResultText resultTexts[] = {
    {typeid(ProfessionalShotAbilityRequest), shotText},
    {typeid(DezazShotAbilityRequest), shotText},
    {typeid(NormalDezazShotAbilityRequest), shotText},
    {typeid(FinalShotAttemptRequest), shotText},
    {typeid(SixthSenseAbilityRequest), "شما نقش شماره {0} را حدس زدید "},
    {typeid(MartyrInquiryRequest), "شما استعلام شماره {0} را خواستید"},
    {typeid(DoctorHealAbilityRequest), "شما شماره {0} را مداوا کردید"},
    {typeid(GreenPathUseRequest), "شما شماره {0} را در مسیر سبز قرار دادید"},
    {typeid(UseFaceOffRequest), "شما نقش خود را با شماره {0} را عوض کردید"},
    {typeid(SilenceOfLambsUseRequest), "شما شماره {0} را سکوت دادید"},
    {typeid(BeautifulMindUseAbilityRequest), " بازیکن شماره{0} رو انتخاب کردی!"},
    {typeid(WizardSelectionRequest), "شما شماره {0} را طلسم کردید"},
    {typeid(NegotiationAbilityRequest), "شما شماره {0} را خریداری کردید"},
    {typeid(LockAbilityRequest), "شما توانایی شماره {0} را گرفتید"},
    {typeid(PriestResurrectionRequest), "شما شماره {0} را به بازی برگرداندید"},
};

}  // namespace

std::string RoleActionsResultsTexts::GetTargetedAbilityResultText(const std::type_info& request,
                                                                  int targetPlayerLogicalId) {
    std::string_view pattern = choiceText;
    // The loop does not stop at a match, so if a type had two rows, the later one would win.
    for (const ResultText& text : resultTexts) {
        if (text.request == request) pattern = text.pattern;
    }
    // Ids count from zero and the numbers told to players from one: id 4 is shown as 5.
    return Format(pattern, targetPlayerLogicalId + 1);
}

}  // namespace dezaz::match
