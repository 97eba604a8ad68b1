// What the local forms of the cloud and of signing in share: the file, and the way in which they answer.
#pragma once

#include <functional>
#include <initializer_list>
#include <string>
#include <vector>

#include "engine/services/Cloud.h"
#include "engine/store/Sql.h"

namespace LocalCloud {

using Rows = std::vector<std::vector<Sql::Value>>;

// Inside Serve only.
Rows Ask(const char* sql, std::initializer_list<Sql::Value> values = {});
// Does the work now, whole or not at all and while no other program writes, unless the answer is to be another. Work
// that answers false has failed. The reply comes later.
void Serve(const std::function<bool()>& work, std::function<void(Cloud::Answer)> reply);
// Inside Serve only: the account for which the cloud knows this device's session; empty for none.
std::string VerifiedUser();

}  // namespace LocalCloud
