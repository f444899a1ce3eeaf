/*
 * Connects the receivers that a subclass names in its constructor to a server channel, and decides
 * for each request who answers it. A request with an entry in mAnswers goes there, any other one
 * to Send. The receivers must be complete before TakeChannel runs, as it listens only to the
 * events known at that moment.
 */
#include "common/core/dal/AbstractDal.hpp"

#include <ranges>

#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/IEngineServerCom.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/util/ClassName.hpp"

namespace common {

using tovra::Log;

void AbstractDal::OnCreated() { TakeChannel(ManagerA::EngineCom.Get()); }

void AbstractDal::TakeChannel(std::shared_ptr<IEngineServerCom> channel) {
    // The qualified call leaves out a subclass's override, so that a change of channel only
    // detaches from the old one.
    AbstractDal::Dispose();
    mEngineCom = std::move(channel);
    if (!mEngineCom) return;
    for (const platform::EventType message : mReceivers | std::views::keys)
        mEngineCom->AddEventListener(message, {this, &AbstractDal::OnServerMessage});
}

void AbstractDal::Dispose() {
    if (!mEngineCom) return;
    for (const platform::EventType message : mReceivers | std::views::keys)
        mEngineCom->RemoveEventListener(message, {this, &AbstractDal::OnServerMessage});
    mEngineCom.reset();
}

void AbstractDal::PassRequestOn(const platform::RecordType& request) {
    // Takes the place of an answer that was entered earlier for the same request.
    mAnswers[&request] = [this](const AbstractRequest& passed) {
        Warn(passed.GetRecordType(), "Connected functionnality: No need to override.");
        Send(passed);
    };
}

void AbstractDal::Warn(const platform::RecordType& message, const char* warning) const {
    // Keeps what follows the last dot. Without a dot, npos + 1 wraps to 0 and the whole alias
    // stays.
    const std::string name(message.Alias().substr(message.Alias().rfind('.') + 1));
    const char* const operation = name.ends_with("Request") ? "::Do" : "::On";
    Log::Report(tovra::ClassName(*this) + operation + name, warning, Log::WARNING);
}

void AbstractDal::OnServerMessage(ServerMessage& message) { mReceivers.at(message.Type())(message); }

void AbstractDal::DoAmfRequest(const AbstractRequest& request) {
    const auto keepAlive = shared_from_this();  // the manager, which owns this object, may end with an answer
    const auto answer = mAnswers.find(&request.GetRecordType());
    if (answer != mAnswers.end()) return answer->second(request);
    Send(request);
}

void AbstractDal::Send(const AbstractRequest& request) const {
    if (!mEngineCom || !mEngineCom->IsConnected()) return;
    request.Validate();
    mEngineCom->CallXTAMF(platform::CloneRecord(request));
}

}  // namespace common
