// What nearly every source file needs; Precompiled.cmake reads it once for all of them. Of the engine only what seldom
// changes: a change here compiles everything anew.
#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <coroutine>
#include <deque>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <unordered_map>
#include <unordered_set>
#include <variant>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/core/Fields.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/core/Math.h"
#include "engine/core/Methods.h"
#include "engine/core/Question.h"
#include "engine/core/Signal.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/objects/Component.h"
#include "engine/objects/Object.h"
#include "engine/store/Preferences.h"
#include "engine/time/DateTime.h"
#include "engine/time/Routine.h"
