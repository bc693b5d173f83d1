#pragma once

#include <initializer_list>
#include <type_traits>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Math.h"
#include "engine/base/Random.h"
#include "engine/reflect/Enum.h"
#include "server/support/ServerClock.h"

namespace dezaz::server {

// The client's server-corrected clock (ServerClock describes its operations), and small helpers.
class Utility : public UnixTime {
public:
    static void SetServerTime(std::int64_t serverTimeUtc) { Clock().SetServerTime(serverTimeUtc); }
    static TimeSpan GetTimeDiffrenceTimeSpan() { return Clock().GetTimeDiffrenceTimeSpan(); }
    static std::int64_t GetServerTimeDifferenceInSeconds() { return Clock().GetServerTimeDifferenceInSeconds(); }
    static DateTime GetDateTimeUtc() { return Clock().GetDateTimeUtc(); }
    static DateTime GetDateTimeUtc(std::int64_t utc) { return Clock().GetDateTimeUtc(utc); }
    static TimeSpan GetDateTimeNow(TimeSpan time) { return Clock().GetDateTimeNow(time); }
    static float GetSecondDiff(DateTime utcNow) { return Clock().GetSecondDiff(utcNow); }
    // Fails outside the years 1 to 9999.
    static DateTime ConvertTimeStampToDateTime(std::int64_t timeStamp);

    // A component given as -1 is drawn from -radius to radius.
    static Vec3 GetRandomVector3(float radius, float x = -1, float y = -1, float z = -1);
    static bool GetRandomBool(float positiveRate);
    static std::string GenerateRandomString(int count);

    // Sets, or with canDeactive flips, one place in a text of '0' and '1', which grows as needed.
    static std::string SaveAsBinary(int index, std::string value, bool canDeactive);
    // The y at x = thirdItem1 on the line through the two points.
    static float GetProportionRation(Vec2 firstProportion, Vec2 secondProportion, float thirdItem1);
    // For 1 to 10; fails otherwise.
    static std::string GetNumberOfDayOrdinalText(int number);

    // Takes lists or sets.
    template <class List, class... Lists>
    static auto JoinLists(const List& first, const Lists&... others) {
        std::vector<typename List::value_type> joined(first.begin(), first.end());
        (joined.insert(joined.end(), others.begin(), others.end()), ...);
        return joined;
    }
    static auto AppendLists(const auto&... lists) { return JoinLists(lists...); }

    template <class T>
    static std::vector<T> NewFilledList(int count, const T& fillBy) {
        return std::vector<T>(count, fillBy);
    }
    template <class T, class... Items>
    static std::vector<T> NewList(const Items&... items) {
        return {items...};
    }

    template <NamedEnum T>
    static T ConvertStringToEnum(std::string_view name) {
        const std::optional<T> value = ParseEnum<T>(name);
        Expect(value, "\"{}\" is no {}", name, ReadableName(typeid(T)));
        return *value;
    }

    // An empty list gives -1, false, an empty text or a null pointer; for any other type it fails.
    template <class T>
    static T SelectRandomFromList(const std::vector<T>& list) {
        if (!list.empty()) return Random::Pick(list);
        if constexpr (std::is_same_v<T, int>) return -1;
        if constexpr (std::is_same_v<T, bool> || std::is_convertible_v<std::nullptr_t, T>) return T();
        Fail("There is nothing to select from");
    }
    template <class T>
    static T SelectRandomFromList(std::initializer_list<T> items) {
        return SelectRandomFromList(std::vector<T>(items));
    }

    template <class T>
    [[nodiscard]] static std::vector<T> Shuffle(std::vector<T> list) {
        Random::Shuffle(list);
        return list;
    }
    [[nodiscard]] static auto ShuffleList(const auto& list) { return Shuffle(list); }

private:
    static ServerClock& Clock();
};

}  // namespace dezaz::server
