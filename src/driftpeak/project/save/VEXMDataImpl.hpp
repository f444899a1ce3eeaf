// The save store: loads the player's state at the start, hands it to the managers, and writes it again.
//
// Everything lives on the device first; writes wait for the next frame, so that many changes share one. While
// the player is connected, the server holds a copy. When that is another one than the device's, the player
// chooses, and until then nothing goes to the server.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/project/save/SaveFiles.hpp"
#include "driftpeak/project/save/SaveServer.hpp"
#include "driftpeak/project/screen/PopupData.hpp"
#include "platform/loop/Timer.hpp"

namespace driftpeak::project {

struct VEXMDataEvent {
    static constexpr platform::EventType LOAD_COMPLETE = "load_complete";
    // The server's copy could not be loaded; the game goes on without it.
    static constexpr platform::EventType LOAD_FAILED = "load_failed";
    static constexpr platform::EventType SAVE_COMPLETE = "save_complete";
    static constexpr platform::EventType SAVE_FAILED = "save_failed";
};

class VEXMDataImpl : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.project.engine.data::VEXMDataImpl";

    void Init() override { InitComplete(); }

    VEXMJSONSave& CurrentSave() { return *mCurrent->saveJSON; }
    // Null when it belongs to another user.
    std::shared_ptr<VEXMJSONSave> OwnUserSave() const {
        return DeviceSaveHasWrongUser() ? nullptr : mCurrent->saveJSON;
    }
    // Null until a copy was received or sent.
    const std::shared_ptr<VEXMJSONSave>& ServerJSONSave() const { return mServerSave; }

    // Loads the device's save, and then looks at what the server holds. One of the events tells the outcome,
    // perhaps before this returns.
    void Load();
    void Save(bool alsoOnServer = false);
    // Writes at once what would be written with the next frame, or could not be written before: for when the
    // game may end before that frame.
    void FinishSaving();

    // Whether device and server hold different saves of the player, and they have yet to choose one.
    bool CheckIfShouldDoSync() const { return GetServerState() == ServerState::UNDECIDED; }
    // Lets the player choose between the saves of the device and of the server. If they take the server's,
    // the main menu opens.
    void LoadFromServerAndShowSync();
    // These two go on with the save that the player has chosen.
    void UseDeviceData();
    void UseServerData();

    // The player starts anew. Their old files are set aside.
    void ResetData();
    // Deletes all files. The game goes on without writing any, and the next start makes a new player.
    void ClearLocalData();
    // For developers: starts a new player who has completed every map and owns every card.
    void UnlockProgression();
    // Gives the player the backup cards that they should have.
    void ValidateBackupCard();

protected:
    void OnCreated() override;

private:
    // What is known of the server's copy. It is known only in the session in which it was asked for.
    enum class ServerState { UNKNOWN, IN_STEP, UNDECIDED };

    ServerState GetServerState() const;
    void SetServerState(ServerState state);

    void ForgetPlayer();
    void LoadFromDevice();
    void CreateDefaultData(bool isProgressionUnlocked = false);
    void SetCurrent(std::shared_ptr<VEXMJSONData> data);
    bool DeviceSaveHasWrongUser() const;
    // Starts a new player, as the save belongs to another user. That user's files are set aside.
    void LeaveOtherUser();

    void Fetch(SaveServer::CopyHandler handler);
    bool HoldsServerAnotherSave() const;
    // False if nothing is known of the server's copy.
    bool TakeServerCopy(const SaveServer::Copy& copy);
    void OnInitialServerLoad(const SaveServer::Copy& copy);
    void OnServerCopyToChoose(const SaveServer::Copy& copy);
    void OnServerCopyBeforeUpload(const SaveServer::Copy& copy);
    void ShowSync();
    bool IsPlayerChoosing() const;
    void OnSyncChoice(const PopupAnswer& answer);

    void SaveToDevice(bool tellsSuccess);
    void SaveToServer();

    SaveFiles mFiles;
    std::shared_ptr<SaveServer> mServer = platform::Make<SaveServer>();
    std::shared_ptr<platform::Timer> mSaveTimer;

    std::shared_ptr<VEXMJSONData> mCurrent;
    bool mIsLoaded = false;
    bool mHasDeviceCopy = false;  // the current document came from the device, or was written there

    std::shared_ptr<VEXMJSONSave> mServerSave;
    ServerState mServerState = ServerState::UNKNOWN;
    std::string mServerSession;                // the server's session in which `mServerState` was found
    std::optional<std::int32_t> mSyncPopupId;  // the popup of `ShowSync`, until the player has chosen

    bool mIsSavePending = false;  // stays true until the save is written, as a full disk may have room again
    bool mIsWriteDue = false;     // a write is due with the next frame
    bool mTellsSuccess = false;
};

}  // namespace driftpeak::project
