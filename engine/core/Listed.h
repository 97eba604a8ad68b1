// Keeps a list of all living things of a class, in no order: class Canvas : public Component, public Listed<Canvas>.
#pragma once

#include <cstddef>
#include <vector>

template <class T>
class Listed {
 public:
  // Those made by the call are visited too; destroyed ones stay until the frame has ended.
  template <class Call>
  static void Each(const Call& call) {
    for (std::size_t i = 0; i < list_.size(); ++i) call(static_cast<T&>(*list_[i]));
  }

 protected:
  Listed() : place_(list_.size()) { list_.push_back(this); }
  ~Listed() {
    list_[place_] = list_.back();
    list_[place_]->place_ = place_;
    list_.pop_back();
  }
  Listed(const Listed&) = delete;

 private:
  std::size_t place_;
  static inline std::vector<Listed*> list_;
};
