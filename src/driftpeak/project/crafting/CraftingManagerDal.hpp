// The crafting's way to the server, and the variant that the game plays with: it crafts on the device, within
// the request.
#pragma once

#include "driftpeak/core/crafting/CraftingManagerDal.hpp"
#include "driftpeak/project/crafting/CraftingMessages.hpp"

namespace driftpeak::project {

class CraftingManagerKX;

class CraftingManagerDal : public core::CraftingManagerDal {
public:
    explicit CraftingManagerDal(CraftingManagerKX& manager);
};

class CraftingManagerDalMobile : public CraftingManagerDal {
public:
    explicit CraftingManagerDalMobile(CraftingManagerKX& manager);

private:
    void DoCraftingRequest(const CraftingRequest& request);
    // The framework's way to craft, which this game doesn't use: it changes nothing, and always succeeds.
    void DoMixRequest(const core::MixRequest& request);

    CraftingManagerKX& mManager;
};

}  // namespace driftpeak::project
