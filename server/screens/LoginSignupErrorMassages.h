/*
 * Holds the Persian texts shown when a sign-in or sign-up input is refused or the server fails.
 */
#pragma once

namespace dezaz::server::LoginSignupErrorMassages {

// clang-format off
inline constexpr char OTPInvalidInput[] = "کد وارد شده نادرست میباشد";
inline constexpr char InvalidPhoneNumber[] = "شماره وارد شده معتبر نمیباشد";
// Also passed as the title of an error popup, so it should stay short.
inline constexpr char loginSignupServerError[] = "خطا در برقراری ارتباط با سرور";
inline constexpr char confirmRules[] = "لطفا قوانین را خوانده و آن را تایید کنید";
inline constexpr char chooseUsername[] = "لطفا یک نام کاربری برای خود انتخاب کنید";
// Neither length text names a limit, so the limits can change without touching them.
inline constexpr char chooseShorterUsername[] = "لطفا نام کاربری کوتاهتری انتخاب کنید";
inline constexpr char chooseLongerUsername[] = "لطفا نام کاربری بلندتری انتخاب کنید";
inline constexpr char chooseAvatar[] = "لطفا آواتار خود را انتخاب کنید";
// Lists the permitted characters: Persian and English letters, digits, spaces and underscores. A
// change to the name rule must be made here too.
inline constexpr char profileNamePatternIncorrect[] = "کاراکتر های مجاز شامل حروف فارسی و انگلیسی، اعداد، فاصله و زیرخط می باشند";
// clang-format on

}  // namespace dezaz::server::LoginSignupErrorMassages
