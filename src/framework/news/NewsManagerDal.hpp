// The way of the news from the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"

namespace framework {

class NewsManager;

class NewsManagerDal : public common::AbstractDal {
public:
    explicit NewsManagerDal(NewsManager& manager);
};

}  // namespace framework
