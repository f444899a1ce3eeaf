// The save store: loads the player's state at the start, hands it to the managers, and writes it again.
//
// Everything lives on the device first. Writes wait for the next frame, so that many changes share one.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/project/save/SaveFiles.hpp"
#include "driftpeak/project/save/VEXMJSONSave.hpp"

namespace driftpeak::project {

struct VEXMDataEvent {
    static constexpr platform::EventType LOAD_COMPLETE = "load_complete";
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

    void Load();
    void Save(bool alsoOnServer = false);
    // Writes at once what waits for the next frame: there may be none.
    void FinishSaving();

    // The player starts anew; his old files are set aside.
    void ResetData();
    // Deletes everything. The next start makes a new player.
    void ClearLocalData();
    // For developers: a new player with every map completed, and every card.
    void UnlockProgression();
    // Gives the player the backup cards that he should have.
    void ValidateBackupCard();

protected:
    void OnCreated() override;

private:
    void CreateDefaultData(bool isProgressionUnlocked = false);
    void SetupPlayerData();
    void OnFrame();

    SaveFiles mFiles;
    std::shared_ptr<VEXMJSONData> mCurrent;
    bool mIsLoaded = false;
    bool mIsSavePending = false;
};

}  // namespace driftpeak::project
