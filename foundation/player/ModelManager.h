// The models of features: plain classes that keep a feature's saved state. One of each type.
#pragma once

#include <map>
#include <memory>
#include <typeindex>

#include "foundation/runtime/Singletons.h"

class IModelBase {
 public:
  virtual ~IModelBase() = default;
  virtual void InitDate() {}  // loads what was saved
};

class ModelManager : public SingleTon<ModelManager> {
 public:
  // Made at the first use. InitDate may ask for the model itself.
  template <class T>
  T& GetModel() {
    std::shared_ptr<IModelBase>& model = allCenterlDic_[typeid(T)];
    if (!model) {
      auto made = std::make_shared<T>();
      model = made;
      made->InitDate();
      return *made;
    }
    return static_cast<T&>(*model);
  }

  // Nothing in the game calls these.
  template <class T>
  void RemoveModel() {
    allCenterlDic_.erase(typeid(T));
  }
  // When the player's data was deleted: all are made anew at their next use.
  void DestroyAllData() { allCenterlDic_.clear(); }

 private:
  std::map<std::type_index, std::shared_ptr<IModelBase>> allCenterlDic_;
};

class UserDataModel : public IModelBase {
 public:
  // Whether the player has never bought anything.
  bool IsNewBuy();
  void SetIsNewBuy(bool isNew);

 private:
  int isNewBuy_ = -1;  // read once
};
