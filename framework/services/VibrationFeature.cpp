/*
 * Passes a vibration pattern on to the phone only while Enable is on and the device can vibrate.
 * Enable is kept in the save under "enbl", the key that writing and reading share.
 */
#include "framework/services/VibrationFeature.h"

#include <nlohmann/json.hpp>
#include <utility>

#include "engine/data/JsonView.h"
#include "engine/phone/Device.h"

namespace framework {

void VibrationFeature::Vibrate(std::vector<int> pattern, int repeat) const {
    engine::Device& device = engine::Device::Get();
    if (Enable && device.CanVibrate())
        device.Vibrate(std::move(pattern), repeat);
}

engine::Json VibrationFeature::GenerateSaveData() { return {{"enbl", Enable}}; }

void VibrationFeature::PrepareFromSave(const engine::Json& data) { Enable = engine::JsonView(data)["enbl"].Bool(); }

}  // namespace framework
