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
    // Takes the answer. Null if no answer will come, or if the server refuses and the handler doesn't take
    // that.
    using Handler = platform::Callback<void(const Response* answer)>;

    explicit ServerQuestion(Handler handler, bool takesRefusals = false)
        : mHandler(std::move(handler)), mTakesRefusals(takesRefusals) {}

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
    void OnAnswer(Response& response) { Tell(response.exception && !mTakesRefusals ? nullptr : &response); }
    void OnFailure() { Tell(nullptr); }
    void Tell(const Response* answer) {
        const Handler handler = mHandler;
        Dispose();
        handler(answer);
    }

    Handler mHandler;
    bool mTakesRefusals;
};

// Asks the server a question, in place of the one before, which is forgotten.
template <class Response>
void AskServer(std::shared_ptr<ServerQuestion<Response>>& question,
               const std::shared_ptr<const common::AbstractRequest>& request,
               typename ServerQuestion<Response>::Handler handler, bool takesRefusals = false) {
    if (question) question->Dispose();
    question = platform::Make<ServerQuestion<Response>>(std::move(handler), takesRefusals);
    const auto asked = question;  // the answer may come at once, and ask again
    asked->Ask(request);
}

}  // namespace driftpeak::project
