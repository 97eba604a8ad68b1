// The bases through which every service is reached: one instance a type.
#pragma once

#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/objects/Object.h"

// For plain classes: models, managers, readers. Made at the first use and kept while the program runs.
template <class T>
class SingleTon {
 public:
  static T& Instance() { return *instance_; }

 private:
  static inline StaticObject<T> instance_;
};

// For components that a scene's author placed. The one that woke last is the instance; null when there is none.
template <class T>
class ComponentSingleton : public Component {
 public:
  static Single<T> Instance() { return *m_instance; }
  void Wake() override { m_instance = Ref<T>(static_cast<T*>(this)); }

 private:
  static inline Static<Ref<T>> m_instance;
};

// The same, but made in the active scene when nobody placed one.
template <class T>
class ComponentSingleton_AutoCreate : public Component {
 public:
  static T* Instance() {
    if (!*m_instance) m_instance = Ref<T>(Object::Create(std::string(TypeName<T>()))->template Add<T>());
    return m_instance->Get();
  }
  void Wake() override { m_instance = Ref<T>(static_cast<T*>(this)); }

 private:
  static inline Static<Ref<T>> m_instance;
};

// The first one stays; a second one destroys its object when it wakes. A derived Wake goes on only if Register answers
// true.
template <class T>
class OnlyComponentSingleton : public Component {
 public:
  static Single<T> Instance() { return *m_instance; }
  void Wake() override { Register(); }

 protected:
  bool Register() {
    if (*m_instance && m_instance->Get() != this) {
      DestroyNow(object);
      return false;
    }
    m_instance = Ref<T>(static_cast<T*>(this));
    return true;
  }

 private:
  static inline Static<Ref<T>> m_instance;
};

// The same, and it survives every scene change.
template <class T>
class PersistentComponentSingleTon : public OnlyComponentSingleton<T> {
 public:
  static T* Instance() { return OnlyComponentSingleton<T>::Instance().Get(); }
  void Wake() override { Register(); }

 protected:
  bool Register() {
    if (!OnlyComponentSingleton<T>::Register()) return false;
    this->object->KeepAcrossScenes();
    return true;
  }
};

// Made on demand, on an object named after its class.
template <class T>
class NamedComponentSingleton : public Component {
 public:
  static T* Instance() {
    if (!*mInstance) {
      Object::Create(Str("[", TypeName<T>(), "]"))->template Add<T>();  // its Wake registers it
      mInstance->Get()->Init();
    }
    return mInstance->Get();
  }
  virtual void Init() {}     // after it was made on demand
  virtual void OnAwake() {}  // each time one wakes
  virtual void OnFirstFrame() {}

  void Wake() override {
    if (!*mInstance) {
      object->name = Str("[", TypeName<T>(), "]");
      mInstance = Ref<T>(static_cast<T*>(this));
    }
    OnAwake();
  }
  void OnStart() override { OnFirstFrame(); }
  void OnDestroy() override { mInstance = Ref<T>(); }

  // Nothing in the game calls these.
  void DestroyThis() { Destroy(object); }

 private:
  static inline Static<Ref<T>> mInstance;
};

// Its object survives scene changes.
class DontDestroy : public Component {
 public:
  void Wake() override { object->KeepAcrossScenes(); }
};
