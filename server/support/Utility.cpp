/*
 * Collects small independent helpers for time, random values, flag strings, interpolation and day
 * names. Only the clock is shared state: each call to Clock returns the same Global object, so a
 * server time set through it is seen by its other users.
 */
#include "server/support/Utility.h"

#include "engine/base/Global.h"
#include "engine/base/Log.h"

namespace dezaz::server {

ServerClock& Utility::Clock() {
    return Global<ServerClock>();
}

DateTime Utility::ConvertTimeStampToDateTime(std::int64_t timeStamp) {
    constexpr std::int64_t firstOfYear1 = -62'135'596'800;
    constexpr std::int64_t lastOfYear9999 = 253'402'300'799;
    // Both bounds are allowed. The check stands before the conversion, so an out-of-range number
    // is refused here and not passed on.
    Expect(timeStamp >= firstOfYear1 && timeStamp <= lastOfYear9999, "The time stamp {} is out of range", timeStamp);
    return GetDateTime(timeStamp);
}

Vec3 Utility::GetRandomVector3(float radius, float x, float y, float z) {
    // Exactly -1 means that a coordinate is to be drawn, so it cannot be asked for as a fixed
    // value. With radius 5, the input 2, -1, 0 keeps 2 and 0 and draws y between -5 and 5.
    const auto drawn = [radius](float given) { return given == -1 ? Random::Range(-radius, radius) : given; };
    return {drawn(x), drawn(y), drawn(z)};
}

bool Utility::GetRandomBool(float positiveRate) {
    return positiveRate >= Random::Value();
}

std::string Utility::GenerateRandomString(int count) {
    constexpr std::string_view characters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
    std::string text;
    for (int index = 0; index < count; ++index) text += Random::Pick(characters);
    return text;
}

std::string Utility::SaveAsBinary(int index, std::string value, bool canDeactive) {
    Expect(index >= 0, "The place {} is negative", index);
    // Pads with zeros up to the place: index 3 on the text 1 first gives 1000, then 1001. The
    // size_t keeps the addition from overflowing int.
    if (std::ssize(value) <= index) value.resize(index + size_t{1}, '0');
    // With canDeactive the place toggles; without it, a set place stays set.
    value[index] = canDeactive && value[index] != '0' ? '0' : '1';
    Log::Info("{}", value);
    return value;
}

float Utility::GetProportionRation(Vec2 firstProportion, Vec2 secondProportion, float thirdItem1) {
    // The two x values must differ, as their difference is the divisor. Between (0, 10) and (10,
    // 20), an input of 4 gives 14.
    return Lerp(firstProportion.y, secondProportion.y,
                (thirdItem1 - firstProportion.x) / (secondProportion.x - firstProportion.x));
}

std::string Utility::GetNumberOfDayOrdinalText(int number) {
    constexpr const char* days[] = {"روز اول", "روز دوم",  "روز سوم",  "روز چهارم", "روز پنجم",
                                    "روز ششم", "روز هفتم", "روز هشتم", "روز نهم",   "روز دهم"};
    // Numbers count from 1, hence the subtraction below.
    Expect(number >= 1 && number <= std::ssize(days), "Number out of supported range (1-10)");
    return days[number - 1];
}

}  // namespace dezaz::server
