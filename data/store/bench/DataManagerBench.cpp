/*
 * Times two costs of the data store: registering the fields when the device already holds entries,
 * and writing one number field a hundred times. Both run on an engine created outside the timed
 * loop, and the first replaces it in each round.
 */
#include <benchmark/benchmark.h>

#include "data/store/DataFields.h"
#include "data/store/DataFieldsUtility.h"
#include "engine/device/RecordingDevice.h"
#include "engine/loop/Engine.h"

namespace dezaz::data {
namespace {

void FillStore() {
    DataManager store;
    DataFieldsUtility::RegisterDataFields(store);
    for (int i = 0; i < 200; ++i) store.GetFieldOfType<AvatarInventory>()->AddValue(std::to_string(i));
    // Writes every field, persistent or not, so that the later registrations find an entry for
    // each.
    for (const auto category : EnumValues<DataFieldCategory>()) {
        for (DataField* field : store.GetFieldsOfCategory(category)) field->WritePersistentData();
    }
}

// Includes opening and reading both files.
void RegisterFieldsFromAFilledStore(benchmark::State& state) {
    std::optional<Engine> engine(std::in_place);
    FillStore();
    for (auto _ : state) {
        // The restarted device is taken from the current one before the engine is replaced, and
        // installed before the fields are registered, so each round reads the same entries.
        auto sameDevice = RecordingDevice::Current().Restarted();
        engine.emplace();
        DevicePlatform::Install(std::move(sameDevice));
        DataManager store;
        DataFieldsUtility::RegisterDataFields(store);
    }
}
BENCHMARK(RegisterFieldsFromAFilledStore)->Unit(benchmark::kMicrosecond);

void WriteAHundredFields(benchmark::State& state) {
    const Engine engine;
    DataManager store;
    DataFieldsUtility::RegisterDataFields(store);
    int value = 0;
    for (auto _ : state) {
        // The value keeps rising, so no write repeats the number before it.
        for (int i = 0; i < 100; ++i) store.SetValueForFieldOfType<CupCount>(++value);
    }
}
BENCHMARK(WriteAHundredFields)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace dezaz::data
