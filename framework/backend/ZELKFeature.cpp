#include "framework/backend/ZELKFeature.h"

#include "engine/language/LetterCase.h"
#include "foundation/NativeUtils.h"

namespace framework {

ZELKFeature::ZELKFeature() : Feature(FeatureDependencyType::ZELK, "ZELK Feature") {}

std::string ZELKFeature::CurrentLocale() const {
    return engine::ChangeCase(foundation::NativeUtils::GetLocaleRegion(), engine::LetterCase::Lower);
}

}  // namespace framework
