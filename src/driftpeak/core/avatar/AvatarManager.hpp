// Knows the player's avatars, and which of them plays.
//
// Every operation is told by an event. Where the device answers in the server's place, the event comes before
// the call returns: listen first.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/avatar/AvatarCacheLogic.hpp"
#include "driftpeak/core/avatar/AvatarManagerDal.hpp"
#include "driftpeak/core/avatar/AvatarManagerEvent.hpp"

namespace driftpeak::core {

class AvatarManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.avatar::AvatarManager";
    static constexpr std::int32_t NO_AVATAR = -1;

    void Init() override;
    void Dispose() override;

    AvatarCacheLogic& CacheLogic() { return mCacheLogic; }
    // Null, with a log line, when there is none.
    std::shared_ptr<Avatar> GetAvatarAMF(std::int32_t avatarId) const;

    // The owner of all items, decks and currencies that the player sees.
    std::int32_t GetSelectedAvatarId() const { return mSelectedAvatarId; }
    // The avatar's record need not be known. The event comes even if the avatar was selected already.
    void SetSelectedAvatarId(std::int32_t avatarId);

    // Asks for the player's own avatars. With `cachesAndSelects`, they are kept, and the record of the player
    // themselves is selected.
    void RequestAvatarAMFList(bool cachesAndSelects);
    void RequestMultipleAvatarInfo(std::vector<std::int32_t> avatarIds);
    void RequestCurrentAvatarByAvatarPlayerId(std::vector<std::int32_t> avatarPlayerIds);
    void RequestAvatarByExternalId(double externalId, ExternalTypes externalType);

    // Adds an avatar. Then the whole list is asked for again, and the record of the player themselves is
    // selected.
    void AddAvatar(const std::string& name, AvatarTemplates avatarTemplate);
    // Changes the name of the selected avatar, or of the player who owns it.
    void UpdateAvatarName(const std::string& name, bool byPlayerId = true);

    // Called by the data access when the server answers.
    void OnAddAvatarResponse(AddAvatarResponse& response);
    void OnChooseAvatarResponse(ChooseAvatarResponse& response);
    void OnGetAvatarListResponse(GetAvatarListResponse& response);
    void OnGetAvatarsByExternalIdResponse(GetAvatarsByExternalIdResponse& response);
    void OnGetAvatarsResponse(GetAvatarsResponse& response);
    void OnGetCurrentAvatarsResponse(GetCurrentAvatarsResponse& response);
    void OnUpdateAvatarNameResponse(UpdateAvatarNameResponse& response);

protected:
    virtual std::shared_ptr<AvatarManagerDal> CreateDal();
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<AvatarManagerEvent>(type);
    }

private:
    void ChooseAvatar(std::int32_t avatarId);
    void DispatchAvatarEvent(platform::EventType type, std::shared_ptr<Avatar> avatar,
                             AvatarList avatars = {});

    AvatarCacheLogic mCacheLogic;
    std::shared_ptr<AvatarManagerDal> mDal;
    std::int32_t mSelectedAvatarId = NO_AVATAR;
    bool mCachesNextList = false;
};

// These two ask the game's avatar manager. While there is none, nobody plays and no avatar is known.
std::int32_t SelectedAvatarId();
std::shared_ptr<Avatar> FindAvatar(std::int32_t avatarId);

}  // namespace driftpeak::core
