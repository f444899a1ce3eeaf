// A change that somebody makes to an area in its editor: done at once, and undone on demand. Each kind of
// change derives from it.
//
// While the editor is open, its changes wait in an `AreaActionList`. Nothing here talks to the server.
#pragma once

#include <memory>
#include <vector>

#include "driftpeak/core/inventory/Items.hpp"

namespace driftpeak::core {

// What an action does, and what it is about: two numberings that share values.
struct EAreaAction {
    static constexpr std::int32_t ACTION_UNDEFINED = 0;

    static constexpr std::int32_t ADD_AREAOBJECT = 1;
    static constexpr std::int32_t MOVE_AREAOBJECT = 2;
    static constexpr std::int32_t REMOVE_AREAOBJECT = 5;

    static constexpr std::int32_t ACTION_TYPE_OBJECT = 1;
};

// What came of an edit.
struct EAreaActionError {
    static constexpr std::int32_t ERROR_NONE = 0;
    static constexpr std::int32_t ERROR_UNKNOW_ACTION = 1;
    static constexpr std::int32_t ERROR_ACTION_ALREADY_EXIST = 2;
    static constexpr std::int32_t ERROR_EDITOR_ALREADY_EDITING = 101;  // told when the area is not edited
    static constexpr std::int32_t ERROR_EDITOR_ALREADY_SAVED = 102;
    static constexpr std::int32_t ERROR_EDITOR_NOT_ACTIVATED = 103;
    static constexpr std::int32_t ERROR_EDITOR_NO_ACTION = 104;
    static constexpr std::int32_t ERROR_EDITOR_ACTION_NOT_DONE = 105;
    static constexpr std::int32_t ERROR_INSTANCE_UNDEFINED = 106;
    static constexpr std::int32_t ERROR_ACTION_NOT_OVERRIDDEN = 107;
};

class AreaAction {
public:
    explicit AreaAction(std::int32_t actionId = EAreaAction::ACTION_UNDEFINED,
                        std::int32_t actionType = EAreaAction::ACTION_UNDEFINED)
        : mActionId(actionId), mActionType(actionType) {}
    virtual ~AreaAction() = default;
    AreaAction(const AreaAction&) = delete;
    AreaAction& operator=(const AreaAction&) = delete;

    // These two give an error code. An action that fails changes nothing.
    std::int32_t DoAction();
    std::int32_t RollBack();
    // True if the list already has an action that stands for this one, too, when the area is saved.
    virtual bool Exists(const std::vector<std::shared_ptr<AreaAction>>&) const { return false; }

    std::int32_t ActionId() const { return mActionId; }
    std::int32_t ActionType() const { return mActionType; }
    bool ActionDone() const { return mActionDone; }
    // What came of the last time that the action was done or undone.
    std::int32_t ErrorCode() const { return mErrorCode; }
    void SetErrorCode(std::int32_t code) { mErrorCode = code; }

protected:
    virtual std::int32_t Apply() { return EAreaActionError::ERROR_UNKNOW_ACTION; }
    virtual std::int32_t Revert() { return EAreaActionError::ERROR_UNKNOW_ACTION; }

private:
    std::int32_t mActionId;
    std::int32_t mActionType;
    bool mActionDone = false;
    std::int32_t mErrorCode = EAreaActionError::ERROR_UNKNOW_ACTION;
};

// A change to one thing in the area. The last one that is done to it stands for all when the area is saved.
class AreaItemAction : public AreaAction {
public:
    AreaItemAction(std::int32_t actionId, std::shared_ptr<Item> item, std::int32_t containerIdTo)
        : AreaAction(actionId, EAreaAction::ACTION_TYPE_OBJECT),
          mItem(std::move(item)),
          mContainerIdTo(containerIdTo) {}

    bool Exists(const std::vector<std::shared_ptr<AreaAction>>& list) const override;

    std::int32_t ItemId() const { return mItem->id; }
    const std::shared_ptr<Item>& ItemData() const { return mItem; }
    // Where a save files the item: until then, its record stays in the container that it came from.
    std::int32_t ContainerIdTo() const { return mContainerIdTo; }

private:
    std::shared_ptr<Item> mItem;
    std::int32_t mContainerIdTo;
};

}  // namespace driftpeak::core
