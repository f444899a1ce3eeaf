/*
 * Asks the server for the player's save, and sends it a new one. A fetch takes up to two
 * questions: first for the packed save and, if the answer holds none, for the record of the older
 * form. Every way through ends in `Answer`, which tells a readable copy, a server that holds
 * nothing, and an unknown state apart. The caller relies on that difference before it replaces
 * anything on the server.
 */
#include "driftpeak/project/save/SaveServer.hpp"

#include "driftpeak/project/save/VEXMJSONSaveUtil.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

using tovra::Log;

void SaveServer::Fetch(double externalId, CopyHandler handler) {
    Log::Report("SaveServer::Fetch", "Loading JSON save from server.", Log::INFO);
    mExternalId = externalId;
    mCopyHandler = std::move(handler);
    const auto request = std::make_shared<GetPlayerSaveRequest>();
    request->externalId = externalId;
    AskServer(mSaveQuestion, request, {this, &SaveServer::OnSave});
}

// The member is emptied before the call. `IsFetching` is thus already false inside the handler,
// and a new `Fetch` from there keeps its own handler.
void SaveServer::Answer(const Copy& copy) { std::exchange(mCopyHandler, {})(copy); }

void SaveServer::OnSave(const GetPlayerSaveResponse* response) {
    if (!response) return OnUnreachable();
    if (!response->playerSave.empty()) {
        Log::Report("SaveServer::OnSave", "Save loaded successfully from server.", Log::INFO);
        return AnswerIfReadable(VEXMJSONSaveUtil::UnpackSave(response->playerSave));
    }
    Log::Report("SaveServer::OnSave", "Save from server is null.", Log::WARNING);
    Log::Report("SaveServer::OnSave", "Loading PlayerInfo from server.", Log::INFO);
    const auto request = std::make_shared<GetPlayerInfoRequest>();
    // The number kept by `Fetch`, so that both questions are about the same player.
    request->externalId = mExternalId;
    AskServer(mOlderFormQuestion, request, {this, &SaveServer::OnOlderForm});
}

void SaveServer::OnOlderForm(const GetPlayerInfoResponse* response) {
    if (!response) return OnUnreachable();
    if (!response->playerInfo.HasValue()) {
        Log::Report("SaveServer::OnOlderForm", "Data from server is null.", Log::WARNING);
        // Known, but without a save: the server holds nothing, so `VEXMDataImpl` may upload.
        return Answer(Copy{.isKnown = true});
    }
    Log::Report("SaveServer::OnOlderForm", "PlayerInfo loaded successfully from server.", Log::INFO);
    AnswerIfReadable(VEXMJSONSaveUtil::ToSave(response->playerInfo));
}

void SaveServer::OnUnreachable() {
    Log::Report("SaveServer::OnUnreachable", "Unable to establish connection with server", Log::WARNING);
    // A default copy has `isKnown` false. `VEXMDataImpl::TakeServerCopy` refuses it and leaves its
    // view of the server as it was.
    Answer(Copy());
}

// If the copy can't be read, a newer version of the game may have written it: it must not be replaced.
void SaveServer::AnswerIfReadable(const std::shared_ptr<VEXMJSONSave>& save) {
    Answer(Copy{save != nullptr, save});
}

void SaveServer::Send(const std::shared_ptr<VEXMJSONSave>& save, double externalId, SentHandler handler) {
    Log::Report("SaveServer::Send", "Sending JSON save to server", Log::INFO);
    const auto request = std::make_shared<SendPlayerSaveRequest>();
    request->playerSave = VEXMJSONSaveUtil::Pack(save);
    request->externalId = externalId;
    // The handler is captured by value, as the answer comes after `Send` has returned.
    const auto onAnswer = [handler](const SendPlayerSaveResponse* response) {
        const bool isAccepted = response && !response->exception;
        if (!response)
            Log::Report("SaveServer::Send", "Unable to establish connection with server", Log::WARNING);
        else if (isAccepted)
            Log::Report("SaveServer::Send", "Successfully sent JSON save to server", Log::WARNING);
        else
            Log::Report("SaveServer::Send", "Unable to send JSON save to server", Log::ERROR);
        handler(isAccepted);
    };
    AskServer(mUpload, request, {this, onAnswer}, true);
}

}  // namespace driftpeak::project
