// The copy of the player's save that the game server holds.
#pragma once

#include "driftpeak/project/engine/ServerQuestion.hpp"
#include "driftpeak/project/player/PlayerMessages.hpp"
#include "driftpeak/project/save/VEXMJSONSave.hpp"

namespace driftpeak::project {

class SaveServer : public platform::Object {
public:
    struct Copy {
        bool isKnown = false;                // the server has said what it holds, and that can be read
        std::shared_ptr<VEXMJSONSave> save;  // null if the server holds nothing
    };
    using CopyHandler = platform::Callback<void(const Copy& copy)>;
    using SentHandler = platform::Callback<void(bool isAccepted)>;

    // Asks for the copy. Players are known by their number in the social network. If it is asked for again,
    // only the last handler gets the answer.
    void Fetch(double externalId, CopyHandler handler);
    // Whether somebody still waits for the answer.
    bool IsFetching() const { return static_cast<bool>(mCopyHandler); }
    void Send(const std::shared_ptr<VEXMJSONSave>& save, double externalId, SentHandler handler);

private:
    void Answer(const Copy& copy);
    void OnUnreachable();
    void AnswerIfReadable(const std::shared_ptr<VEXMJSONSave>& save);
    void OnSave(const GetPlayerSaveResponse* response);
    void OnOlderForm(const GetPlayerInfoResponse* response);

    double mExternalId = 0;
    CopyHandler mCopyHandler;
    std::shared_ptr<ServerQuestion<GetPlayerSaveResponse>> mSaveQuestion;
    std::shared_ptr<ServerQuestion<GetPlayerInfoResponse>> mOlderFormQuestion;
    std::shared_ptr<ServerQuestion<SendPlayerSaveResponse>> mUpload;
};

}  // namespace driftpeak::project
