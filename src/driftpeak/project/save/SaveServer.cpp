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

void SaveServer::Answer(const Copy& copy) { std::exchange(mCopyHandler, {})(copy); }

void SaveServer::OnSave(const GetPlayerSaveResponse* response) {
    if (!response) return Answer(Copy());
    if (!response->playerSave.empty())
        return AnswerIfReadable(VEXMJSONSaveUtil::UnpackSave(response->playerSave));
    Log::Report("SaveServer::OnSave", "Save from server is null.", Log::WARNING);
    const auto request = std::make_shared<GetPlayerInfoRequest>();
    request->externalId = mExternalId;
    AskServer(mOlderFormQuestion, request, {this, &SaveServer::OnOlderForm});
}

void SaveServer::OnOlderForm(const GetPlayerInfoResponse* response) {
    if (!response) return Answer(Copy());
    if (!response->playerInfo.HasValue()) return Answer(Copy{.isKnown = true});
    AnswerIfReadable(VEXMJSONSaveUtil::ToSave(response->playerInfo));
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
    AskServer(mUpload, request,
              {this, [handler](const SendPlayerSaveResponse* response) { handler(response != nullptr); }});
}

}  // namespace driftpeak::project
