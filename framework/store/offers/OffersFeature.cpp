/*
 * Chooses the text that the offers are read from, the patched one if a patch succeeded and
 * otherwise the content file, and hands it to the storage.
 */
#include "framework/store/offers/OffersFeature.h"

#include <utility>

#include "foundation/patching/JsonPatcher.h"
#include "framework/backend/content/ContentFiles.h"

namespace framework {

void OffersFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("paramsFileName", paramsFileName);
}

OffersFeature::OffersFeature(const OffersFeatureConfig& config)
    : InstantFeature(FeatureDependencyType::Offers, "Offers Feature"), config(config) {}

void OffersFeature::ApplyConfigurationPatch(const std::string& patch) {
    if (patchedConfig)
        return;
    // A failed patch leaves patchedConfig empty, so a later one can still be applied.
    const foundation::JsonPatchResult result = foundation::JsonPatcher::ApplyTo(TextConfig(), patch);
    if (result.IsSuccess())
        patchedConfig = result.StringResult();
}

std::string OffersFeature::TextConfig() const {
    return patchedConfig ? *patchedConfig : ContentFiles::Get().ReadText(config.paramsFileName);
}

void OffersFeature::Initialize(OfferServiceCollection services) {
    // The shipped text is passed without the patch, so the storage can tell which shipped offers
    // have been withdrawn.
    storage.Initialize(std::move(services), TextConfig(), ContentFiles::ReadShippedText(config.paramsFileName));
}

}  // namespace framework
