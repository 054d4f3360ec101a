/*
 * Keeps the running offers and a lasting history for each offer id, and describes both for the
 * save. Activating adds to both lists; stopping removes the activation but leaves its end time in
 * the history. History entries are created when first needed and are not removed here, so the
 * counts outlive the activations.
 */
#include "framework/store/offers/OfferStorageState.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "engine/base/Archive.h"

namespace framework {

// Limits a time from the save, which may have been edited, so that sums don't overflow.
static void Limit(std::int64_t& time) {
    // About 3.15 billion seconds, more than 32 bits hold, hence the LL. EndTime adds two limited
    // values and so stays near 6.3 billion at most. Negative times become 0.
    constexpr std::int64_t longest = 100LL * 365 * 24 * 3600;
    time = std::clamp<std::int64_t>(time, 0, longest);
}

void OfferActivation::Describe(engine::Archive& archive) {
    // The enum passes through an int. Copying it back sets UserType after reading and changes
    // nothing after writing.
    int userType = static_cast<int>(UserType);
    archive("id", Id)("strt_tm", StartTime)("drtn_on", DurationOn)("drtn", Duration)("usr_tp", userType);
    archive("vw_cnt", ViewCount);
    UserType = static_cast<OfferUserType>(userType);
    Limit(StartTime);
    Limit(Duration);
}

void OfferActivationHistory::Describe(engine::Archive& archive) {
    archive("id", Id)("actvtn_cnt", ActivationCount)("vw_cnt", ViewCount)("prchs_cnt", PurchaseCount);
    archive("rcnt_end_tm", RecentEndTime);
    Limit(RecentEndTime);
}

void OfferStorageState::Describe(engine::Archive& archive) {
    archive("actvtns", activations)("actvtn_hstrs", histories)("vrsn", Version);
}

// The pointer leads into the vector, so it is valid only until records are added or erased.
template <class Record>
static const Record* Find(const std::vector<Record>& records, const std::string& id) {
    const auto found =
        std::find_if(records.begin(), records.end(), [&](const Record& record) { return record.Id == id; });
    return found == records.end() ? nullptr : &*found;
}

const OfferActivation* OfferStorageState::GetActivationById(const std::string& id) const {
    return Find(activations, id);
}

OfferActivation* OfferStorageState::GetActivationById(const std::string& id) {
    return const_cast<OfferActivation*>(Find(activations, id));
}

const OfferActivationHistory* OfferStorageState::GetHistoryById(const std::string& id) const {
    return Find(histories, id);
}

// The reference is valid until the next new history is added, so use it at once, as the callers
// here do.
OfferActivationHistory& OfferStorageState::EnsureHistoryExistence(const std::string& id) {
    if (const OfferActivationHistory* history = GetHistoryById(id))
        return const_cast<OfferActivationHistory&>(*history);
    OfferActivationHistory& fresh = histories.emplace_back();
    fresh.Id = id;
    return fresh;
}

void OfferStorageState::AddActivation(OfferActivation offerActivation) {
    // Checked before anything is counted, so a refused activation leaves the history unchanged.
    if (GetActivationById(offerActivation.Id))
        throw std::invalid_argument("Offer already activated: " + offerActivation.Id);
    ++EnsureHistoryExistence(offerActivation.Id).ActivationCount;
    activations.push_back(std::move(offerActivation));
}

void OfferStorageState::AddView(const std::string& id) { ++EnsureHistoryExistence(id).ViewCount; }

// Also moves the end time of an offer that has already ended: if it ended at 1000 and is paid for
// at 5000, RecentEndTime becomes 5000.
void OfferStorageState::PurchaseOffer(const std::string& id, std::int64_t currentTime) {
    StopOffer(id, currentTime);
    ++EnsureHistoryExistence(id).PurchaseCount;
}

// The id is read again after the erasure, so it must not refer to the Id inside an element of
// activations. If the offer isn't running, nothing is erased, but the end time is still set.
void OfferStorageState::StopOffer(const std::string& id, std::int64_t currentTime) {
    std::erase_if(activations, [&](const OfferActivation& activation) { return activation.Id == id; });
    EnsureHistoryExistence(id).RecentEndTime = currentTime;
}

}  // namespace framework
