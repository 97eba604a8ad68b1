/*
 * Numbers listeners from one counter that all signals share.
 */
#include "engine/core/Signal.h"

ListenerToken NextListenerToken() {
  static ListenerToken next = 1;
  return next++;
}
