// One request to the server, until its answer has come, or the connection is gone.
#pragma once

#include "common/core/engine/Engine.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/IEngineServerCom.hpp"

namespace driftpeak::project {

template <class Response>
class ServerQuestion : public platform::Object, public platform::IDisposable {
public:
    // Takes the answer. Null if the server refuses, or if no answer will come.
    using Handler = platform::Callback<void(const Response* answer)>;

    explicit ServerQuestion(Handler handler) : mHandler(std::move(handler)) {}

    void Ask(std::shared_ptr<const common::AbstractRequest> request) {
        using common::ManagerA;
        ManagerA::EngineCom->AddEventListener(ResponseType(), {this, &ServerQuestion::OnAnswer});
        for (const platform::EventType type : FAILURES)
            ManagerA::Engine->AddEventListener(type, {this, &ServerQuestion::OnFailure});
        if (!ManagerA::EngineCom->CallXTAMF(std::move(request))) OnFailure();
    }
    // After this, the handler isn't called any more.
    void Dispose() override {
        using common::ManagerA;
        ManagerA::EngineCom->RemoveEventListener(ResponseType(), {this, &ServerQuestion::OnAnswer});
        for (const platform::EventType type : FAILURES)
            ManagerA::Engine->RemoveEventListener(type, {this, &ServerQuestion::OnFailure});
        mHandler = {};
    }

private:
    static constexpr platform::EventType FAILURES[] = {common::EngineEvent::CONNECTION_FAILED,
                                                       common::EngineEvent::CONNECTION_LOST};

    static platform::EventType ResponseType() {
        return common::ServerMessage::EventName(Response::StaticRecordType());
    }
    void OnAnswer(Response& response) { Tell(response.exception ? nullptr : &response); }
    void OnFailure() { Tell(nullptr); }
    void Tell(const Response* answer) {
        const Handler handler = mHandler;
        Dispose();
        handler(answer);
    }

    Handler mHandler;
};

}  // namespace driftpeak::project
