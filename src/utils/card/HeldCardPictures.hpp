// The pictures of a few cards, for as long as it lives: no list lets go of them meanwhile.
//
//     mPictures.emplace(ids, platform::Callback<void()>{this, &DeckView::ShowCards});
#pragma once

#include "utils/card/QueuedCardLoader.hpp"

namespace utils {

class HeldCardPictures {
public:
    HeldCardPictures(const std::vector<std::int32_t>& cardTemplateIds, platform::Callback<void()> onLoaded) {
        QueuedCardLoader::GetInstance().KeepShown(mCards, cardTemplateIds);
        CardPictures().LoadCards(cardTemplateIds, std::move(onLoaded));
    }
    ~HeldCardPictures() { QueuedCardLoader::GetInstance().KeepShown(mCards, {}); }
    HeldCardPictures(const HeldCardPictures&) = delete;
    HeldCardPictures& operator=(const HeldCardPictures&) = delete;

private:
    std::set<std::int32_t> mCards;
};

}  // namespace utils
