// Knows the player's avatars, and which of them plays.
//
// In an isometric world, it also keeps those that are present there: the player's own and whoever the server
// tells of. What it hears of them is done bit by bit, as many may come at once.
//
// Every operation is told by an event. Where the device answers in the server's place, the event comes before
// the call returns: listen first.
#pragma once

#include <functional>
#include <map>

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/avatar/AvatarCacheLogic.hpp"
#include "driftpeak/core/avatar/AvatarManagerDal.hpp"
#include "driftpeak/core/avatar/AvatarManagerEvent.hpp"
#include "util/list/PriorityQueue.hpp"

namespace driftpeak::core {

class InventoryManagerEvent;
class RelationEvent;

// How soon the manager deals with news of the avatars in a world.
enum ETaskPriority { PRIORITY_HIGH, PRIORITY_MEDIUM, PRIORITY_LOW, PRIORITY_COUNT };

class AvatarManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.avatar::AvatarManager";
    static constexpr std::int32_t NO_AVATAR = -1;
    // Two avatars that no player has. They own the areas that are nobody's.
    static constexpr std::int32_t AVATAR_ZERO = 0;
    static constexpr std::int32_t AVATAR_GAIA = -1;

    using Instance = std::shared_ptr<AbstractAvatar>;
    using InstanceList = std::vector<Instance>;
    using InstanceQueue = util::PriorityQueue<Instance>;

    void Init() override;
    void Activate() override;
    // All avatars leave the world. The selected one stays selected.
    void Deactivate() override;
    void Dispose() override;

    AvatarCacheLogic& CacheLogic() { return mCacheLogic; }
    // Null, with a log line, when there is none.
    std::shared_ptr<Avatar> GetAvatarAMF(std::int32_t avatarId) const;

    // The owner of all items, decks and currencies that the player sees.
    std::int32_t GetSelectedAvatarId() const { return mSelectedAvatarId; }
    // Whether the player can play the avatar: that is, any avatar that is known.
    bool IsSelectedAvatar(std::int32_t avatarId) const {
        return avatarId == mSelectedAvatarId || mCacheLogic.GetAvatarById(avatarId);
    }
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

    // These are about avatars that are present in the world. Nobody is while the manager is not active.

    // Says what to make of avatars that come: a world has a class of its own.
    void SetAvatarClass(std::function<Instance()> create) { mCreateInstance = std::move(create); }
    // Null if there is none.
    Instance GetAvatarById(std::int32_t avatarId) const;
    Instance GetSelectedAvatar() const { return mSelectedAvatar; }
    // By rising id.
    const InstanceList& GetAvatarList() const { return mAvatarList; }
    // In levels of `EAvatarPriority`.
    const InstanceQueue& GetAvatarPriorityList() const { return mAvatarPriorityList; }
    // Those of one level, in the order in which they came to it.
    InstanceList GetAvatarByPriority(EAvatarPriority priority) const;
    // Puts an avatar into the world, in place of the one with the same id, if there is one.
    Instance CreateAvatar(const Avatar& avatar, bool isSelected);
    // Null, with a log line, if the avatar is not known.
    Instance CreateAvatarFromCache(std::int32_t avatarId, bool isSelected = false);
    // False if no such avatar is in the world.
    bool RemoveAvatar(std::int32_t avatarId);
    void ClearAvatar();
    void RequestMoveAvatar(const MoveAvatarRequest& request) { mDal->DoAmfRequest(request); }
    void UpdateLook(const UpdateLookRequest& request);
    void DoAvatarAction(const DoAvatarActionRequest& request) { mDal->DoAmfRequest(request); }
    // Makes the two avatars that no player has known, and fetches what they own.
    void RegisterAvatarZero();

    // Called by the data access when the server answers.
    void OnAddAvatarResponse(AddAvatarResponse& response);
    void OnChooseAvatarResponse(ChooseAvatarResponse& response);
    void OnGetAvatarListResponse(GetAvatarListResponse& response);
    void OnGetAvatarsByExternalIdResponse(GetAvatarsByExternalIdResponse& response);
    void OnGetAvatarsResponse(GetAvatarsResponse& response);
    void OnGetCurrentAvatarsResponse(GetCurrentAvatarsResponse& response);
    void OnUpdateAvatarNameResponse(UpdateAvatarNameResponse& response);
    void OnGetAvatarsByNameResponse(GetAvatarsByNameResponse& response) { ValidateResponse(response); }
    void OnGetAvatarResponse(GetAvatarResponse& response);
    void OnUpdateProximityResponse(UpdateProximityResponse& response);
    void OnGetLookResponse(GetLookResponse& response);
    void OnUpdateLookResponse(UpdateLookResponse& response);
    void OnMoveAvatarResponse(MoveAvatarResponse& response);
    void OnDoAvatarActionResponse(DoAvatarActionResponse& response);

protected:
    virtual std::shared_ptr<AvatarManagerDal> CreateDal();
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<AvatarManagerEvent>(type);
    }

private:
    void ChooseAvatar(std::int32_t avatarId);
    void DispatchAvatarEvent(platform::EventType type, std::shared_ptr<Avatar> avatar,
                             AvatarList avatars = {});

    void Update();
    using Task = std::function<void()>;
    void SetTask(ETaskPriority priority, Task task);
    void OnTaskProperties(const std::shared_ptr<Avatar>& avatar);
    void OnTaskProximity(const UpdateProximityResponse& response);
    void OnTaskLook(const std::shared_ptr<const GetLookResponse>& look);
    void RequestAvatarInfo(std::int32_t avatarId);
    void RequestAvatarLook(std::int32_t avatarId);

    InstanceList::const_iterator FindPlace(std::int32_t avatarId) const;
    EAvatarPriority GetRelationPriority(std::int32_t avatarId) const;
    void InsertIntoPriorityList(const Instance& instance, EAvatarPriority priority);
    void RemoveFromPriorityList(const Instance& instance);
    void OnRelation(RelationEvent& event);
    void TellInstance(platform::EventType type, const Instance& instance);

    void OnSystemAvatarRegistered(InventoryManagerEvent& event);
    void OnAreaItems(InventoryManagerEvent& event);
    void FinishSystemAvatars();

    AvatarCacheLogic mCacheLogic;
    std::shared_ptr<AvatarManagerDal> mDal;
    std::int32_t mSelectedAvatarId = NO_AVATAR;
    bool mCachesNextList = false;

    std::function<Instance()> mCreateInstance = [] { return platform::Make<AbstractAvatar>(); };
    InstanceList mAvatarList;
    InstanceQueue mAvatarPriorityList{AVATAR_PRIORITY_COUNT};
    Instance mSelectedAvatar;
    // The avatars whose players had to be asked for, by the player's id.
    std::map<std::int32_t, std::shared_ptr<Avatar>> mWaitingAvatars;

    double mTaskBudget = 0;  // milliseconds for each logic frame
    util::PriorityQueue<Task> mTaskQueue{PRIORITY_COUNT};

    // How far the registration of the system's avatars is.
    bool mIsAvatarZeroRegistered = false;
    bool mIsAvatarGaiaRegistered = false;
    bool mIsAreaContainerHere = false;
    std::int32_t mAreaContainerId = 0;
};

// These ask the game's avatar manager. While there is none, nobody plays and no avatar is known.
std::int32_t SelectedAvatarId();
std::shared_ptr<Avatar> FindAvatar(std::int32_t avatarId);
// Whether the avatar belongs to the player who plays.
bool IsOwnAvatar(std::int32_t avatarId);

}  // namespace driftpeak::core
