/*
 * Starts, restarts and ends offers and keeps their state, the analytics and the listeners in step.
 * An incoming event is first translated into a LifetimeCommand by CommandFor, and ProcessCommand
 * then carries it out; the game's manager can supply commands too. The state is changed before
 * reports are sent or listeners are told. A running offer whose definition is gone is stopped.
 */
#include "framework/store/offers/OfferLifetimeManager.h"

#include "framework/store/offers/Offer.h"
#include "framework/store/offers/OfferLifetimeEvent.h"
#include "framework/store/offers/TimeOfferTriggers.h"

namespace framework {

std::int64_t CalculateOfferDuration(const Offer& offer, std::int64_t actualTime) {
    // The first seasonal trigger overrides DefaultDuration: an EndTime of 5000 at the actual time
    // 4400 leaves 600 seconds. Once the season is over, the result is zero or negative.
    for (const auto& trigger : offer.Triggers())
        if (const auto* season = dynamic_cast<const SeasonalOfferTrigger*>(trigger.get()))
            return season->EndTime - actualTime;
    return offer.DefaultDuration;
}

void OfferLifetimeManager::ActivateOffer(const Offer& offer, OfferUserType userType) {
    OfferActivation activation{.Id = offer.Id, .DurationOn = offer.DurationOn, .UserType = userType};
    // The times must be set before the activation is added to the state and announced.
    BeginNow(offer, activation);
    state.AddActivation(activation);
    OfferActivated.Raise(activation, &offer);
}

void OfferLifetimeManager::RestartTime(const Offer& offer) {
    // Changes the running activation in place, without a new activation or an event. Does nothing
    // if the offer isn't running.
    if (OfferActivation* running = state.GetActivationById(offer.Id))
        BeginNow(offer, *running);
}

void OfferLifetimeManager::BeginNow(const Offer& offer, OfferActivation& activation) const {
    activation.StartTime = providers.CurrentTime();
    // StartTime and the season's end are read from different clocks. This works because Duration
    // is a length and not a point in time.
    activation.Duration = CalculateOfferDuration(offer, providers.ActualTime());
}

void OfferLifetimeManager::CheckActivation(const Offer* offer, const OfferActivation& activation) {
    if (!offer)
        StopOffer(offer, activation);
    else if (gameManager)
        ProcessCommand(gameManager->CheckActivation(*offer, activation), offer, activation);
}

void OfferLifetimeManager::ProcessEvent(const OfferLifetimeEvent& lifetimeEvent, const Offer* offer,
                                        const OfferActivation& activation) {
    if (offer)
        ProcessCommand(CommandFor(lifetimeEvent, *offer, activation), offer, activation);
    else
        StopOffer(offer, activation);
}

LifetimeCommand OfferLifetimeManager::CommandFor(const OfferLifetimeEvent& lifetimeEvent, const Offer& offer,
                                                 const OfferActivation& activation) const {
    using enum LifetimeCommandType;
    // Also catches OfflineTimeLifetimeEvent, which derives from the tick, so offers can expire for
    // time spent away. An offer with DurationOn unset doesn't expire here, and others do so in the
    // very second of EndTime.
    if (const auto* tick = dynamic_cast<const TickLifetimeEvent*>(&lifetimeEvent))
        return {activation.DurationOn && tick->TotalTime >= activation.EndTime() ? Expire : None};
    if (dynamic_cast<const ViewOfferLifetimeEvent*>(&lifetimeEvent))
        return {View, lifetimeEvent.EventData};
    if (dynamic_cast<const CloseOfferLifetimeEvent*>(&lifetimeEvent))
        return {Close, lifetimeEvent.EventData};
    if (dynamic_cast<const PurchaseLifetimeEvent*>(&lifetimeEvent))
        return {Purchase, lifetimeEvent.EventData};
    // The game's manager only sees events of other types; ticks, views, closes and purchases don't
    // reach it here.
    return gameManager ? gameManager->ProcessEvent(lifetimeEvent, offer, activation) : LifetimeCommand();
}

void OfferLifetimeManager::ProcessCommand(const LifetimeCommand& command, const Offer* offer,
                                          const OfferActivation& activation) {
    switch (command.CommandType) {
        case LifetimeCommandType::None:
            break;
        case LifetimeCommandType::View:
            // Comes before the report, so that the history is looked up after this view was
            // recorded.
            state.AddView(activation.Id);
            analytics.ReportOfferView(activation, state.GetHistoryById(activation.Id), command.Data);
            break;
        case LifetimeCommandType::Close:
            // Closing the window of an offer without EndOnClose has no effect on it.
            if (offer && offer->EndOnClose)
                StopOffer(offer, activation);
            break;
        case LifetimeCommandType::Purchase:
            state.PurchaseOffer(activation.Id, providers.CurrentTime());
            analytics.ReportOfferPurchase(activation, state.GetHistoryById(activation.Id), command.Data);
            OfferPurchased.Raise(activation, offer);
            break;
        case LifetimeCommandType::Expire:
            // Changes the state just as StopOffer does, but raises OfferExpired, so listeners can
            // tell a timeout from a stop.
            state.StopOffer(activation.Id, providers.CurrentTime());
            OfferExpired.Raise(activation, offer);
            break;
        case LifetimeCommandType::Stop:
            StopOffer(offer, activation);
            break;
    }
}

// The offer may be null here, and listeners of OfferStopped then receive null as well.
void OfferLifetimeManager::StopOffer(const Offer* offer, const OfferActivation& activation) {
    state.StopOffer(activation.Id, providers.CurrentTime());
    OfferStopped.Raise(activation, offer);
}

}  // namespace framework
