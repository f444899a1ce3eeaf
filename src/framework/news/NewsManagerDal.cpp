/*
 * Hands the two kinds of server answers about news to handlers of the manager.
 */
#include "framework/news/NewsManagerDal.hpp"

#include "framework/news/NewsManager.hpp"

namespace framework {

NewsManagerDal::NewsManagerDal(NewsManager& manager) {
    Receive(manager, &NewsManager::OnGetCountCurrentNewsResponse, &NewsManager::OnGetCurrentNewsResponse);
}

}  // namespace framework
