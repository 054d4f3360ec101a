/*
 * Passes a vibration pattern to the device only while Enable is set and the device can vibrate.
 */
#include "framework/core/VibrationFeature.h"

#include <utility>

#include "engine/phone/Device.h"

namespace framework {

void VibrationFeature::Vibrate(std::vector<int> pattern, int repeat) const {
    engine::Device& device = engine::Device::Get();
    if (Enable && device.CanVibrate())
        device.Vibrate(std::move(pattern), repeat);
}

}  // namespace framework
