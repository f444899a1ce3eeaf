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
    static constexpr platform::EventType LOAD_FAILED = "load_failed";  // from the server; the game goes on
    static constexpr platform::EventType SAVE_COMPLETE = "save_complete";
    static constexpr platform::EventType SAVE_FAILED = "save_failed";
};

class VEXMDataImpl : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.project.engine.data::VEXMDataImpl";

    void Init() override { InitComplete(); }

    VEXMJSONSave& CurrentSave() { return *mCurrent->saveJSON; }
    // Null until one was received or sent.
    const std::shared_ptr<VEXMJSONSave>& ServerJSONSave() const { return mServerSave; }

    // From the device at first, then what the server holds. Told by one of the events, perhaps within the
    // call.
    void Load();
    void Save(bool alsoOnServer = false);
    // Writes at once what waits for the next frame, or couldn't be written before: there may be no next one.
    void FinishSaving();

    // Whether the copies of the device and the server are different ones of the same player.
    bool CheckIfShouldDoSync() const;
    // Lets the player choose between them, and shows the main menu if he takes the server's.
    void LoadFromServerAndShowSync();
    // The player's choice.
    void UseDeviceData();
    void UseServerData();

    // The player starts anew; his old files are set aside.
    void ResetData();
    // Deletes all files. The game goes on without writing any, and the next start makes a new player.
    void ClearLocalData();
    // For developers: a new player with every map completed, and every card.
    void UnlockProgression();
    // Gives the player the backup cards that he should have.
    void ValidateBackupCard();

protected:
    void OnCreated() override;

private:
    // What is known of the server's copy, in the session in which it was asked for.
    enum class ServerState { UNKNOWN, IN_STEP, UNDECIDED };

    ServerState GetServerState() const;
    void SetServerState(ServerState state);

    void ForgetPlayer();
    void LoadFromDevice();
    void CreateDefaultData(bool isProgressionUnlocked = false);
    void SetCurrent(std::shared_ptr<VEXMJSONData> data);
    bool DeviceSaveHasWrongUser() const;
    // For a new player. The other's files are set aside.
    void LeaveOtherUser();

    void Fetch(SaveServer::CopyHandler handler);
    // False when nothing is known of it.
    bool TakeServerCopy(const SaveServer::Copy& copy);
    void OnInitialServerLoad(const SaveServer::Copy& copy);
    void OnServerCopyToChoose(const SaveServer::Copy& copy);
    void OnServerCopyBeforeUpload(const SaveServer::Copy& copy);
    void ShowSync();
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
    std::string mServerSession;  // in which that state was found

    bool mIsSavePending = false;  // until it is written: a full disk may have room again
    bool mIsWriteDue = false;     // with the next frame
    bool mTellsSuccess = false;
};

}  // namespace driftpeak::project
