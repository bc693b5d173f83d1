/*
 * Times the JSON code on one realistic message: text into an object, the object back into text,
 * and a large array into a plain tree. The three share the same sample text, so a change to it
 * shifts all the results.
 */
#include <benchmark/benchmark.h>

#include "engine/reflect/Reflect.h"

namespace dezaz {
namespace {

struct SeatReport {
    int opCode = 0;
    std::int64_t sentAt = 0;
    std::string senderId;
    std::string playerName;
    int seat = 0;
    bool isAlive = false;
    float remainingSeconds = 0;
    std::vector<int> voters;
    std::string message;
};
REFLECT(SeatReport, opCode, sentAt, senderId, playerName, seat, isAlive, remainingSeconds, voters, message)

constexpr std::string_view seatReport =
    R"({"opCode":23,"sentAt":1767225600123,"senderId":"3f2b8c1e-7a44-4d0b-9c55-0e6f1a2b3c4d","playerName":"بازیکن",)"
    R"("seat":7,"isAlive":true,"remainingSeconds":27.5,"voters":[1,4,5,9],"message":"سلام به همه‌ی ما!!"})";
// Counts bytes, not letters, and the Persian text takes several bytes per letter. Pins the size of
// the input so that timings stay comparable.
static_assert(seatReport.size() == 226);

void JsonMessageIntoItsObject(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(FromJsonText<SeatReport>(seatReport)->seat);
}
BENCHMARK(JsonMessageIntoItsObject);

void JsonMessageFromItsObject(benchmark::State& state) {
    // Parsed outside the loop, so only writing is timed.
    const SeatReport report = *FromJsonText<SeatReport>(seatReport);
    for (auto _ : state) benchmark::DoNotOptimize(ToJson(report).Dump());
}
BENCHMARK(JsonMessageFromItsObject);

void Json181KilobytesIntoATree(benchmark::State& state) {
    // Each round adds 227 bytes, so the text ends at 798 messages and 181147 bytes.
    std::string text = "[";
    while (text.size() < 181'000) text.append(seatReport).append(",");
    // Turns the last comma into the closing bracket.
    text.back() = ']';
    for (auto _ : state) benchmark::DoNotOptimize(JsonNode::Parse(text)->Size());
}
BENCHMARK(Json181KilobytesIntoATree)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace dezaz
