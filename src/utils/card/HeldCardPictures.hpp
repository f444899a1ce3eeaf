// The pictures of a few cards, for as long as it lives: no list lets go of them meanwhile.
//
//     mPictures.emplace(ids, platform::Callback<void()>{this, &DeckView::ShowCards});
#pragma once

#include "utils/card/QueuedCardLoader.hpp"

namespace utils {

class HeldCardPictures {
public:
    HeldCardPictures(std::vector<std::int32_t> cardTemplateIds, platform::Callback<void()> onLoaded)
        : mCards(std::move(cardTemplateIds)) {
        QueuedCardLoader::GetInstance().LockCards(mCards);
        CardPictures().LoadCards(mCards, std::move(onLoaded));
    }
    ~HeldCardPictures() {
        auto& loader = QueuedCardLoader::GetInstance();
        loader.UnlockCards(mCards);
        for (const std::int32_t id : mCards) loader.RemoveCard(id);
    }
    HeldCardPictures(const HeldCardPictures&) = delete;
    HeldCardPictures& operator=(const HeldCardPictures&) = delete;

private:
    const std::vector<std::int32_t> mCards;
};

}  // namespace utils
