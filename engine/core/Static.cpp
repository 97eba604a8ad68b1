/*
 * Chains all living ResetNodes in a doubly linked list, newest first, which ResetAll walks.
 */
#include "engine/core/Static.h"

namespace {
// Set before any constructor runs, since nodes may be static objects of other files.
constinit ResetNode* latest = nullptr;
}

ResetNode::ResetNode() : before_(latest) {
  if (latest) latest->after_ = this;
  latest = this;
}

ResetNode::~ResetNode() {
  if (before_) before_->after_ = after_;
  if (after_) after_->before_ = before_;
  if (latest == this) latest = before_;
}

void ResetNode::ResetAll() {
  for (ResetNode* node = latest; node; node = node->before_) node->Reset();
}
