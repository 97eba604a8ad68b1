#include "level/board/AttachmentBase.h"

#include "level/board/Ball.h"

Object* AttachmentBase::GetAttachment(const Ball& ball) const {
  for (const Ref<Object>& attachment : ball.attachObject) {
    if (attachment && attachment->name == prefabName) return attachment.Get();
  }
  return nullptr;
}

bool AttachmentBase::CheckCanActive(const Ball* ball) const {
  return ball && ball->isLook && ball->Stands() && GetAttachment(*ball);
}
