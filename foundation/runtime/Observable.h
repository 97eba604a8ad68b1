// A plain list of observers, each told of every event. One that is added twice hears twice.
#pragma once

#include <algorithm>
#include <vector>

template <class T>
class Observable;

template <class T>
class IObserver {
 public:
  virtual ~IObserver() = default;
  virtual void OnEvent(Observable<T>& sender, const T& evt) = 0;
};

template <class T>
class Observable {
 public:
  // Nothing in the game calls these.
  void AddObserver(IObserver<T>& observer) { observers_.push_back(&observer); }
  void RemoveObserver(IObserver<T>& observer) {
    auto first = std::find(observers_.begin(), observers_.end(), &observer);
    if (first != observers_.end()) observers_.erase(first);
  }
  // Those present when it begins.
  void NotifyAll(const T& evt) {
    for (IObserver<T>* observer : std::vector(observers_)) observer->OnEvent(*this, evt);
  }

 private:
  std::vector<IObserver<T>*> observers_;
};
