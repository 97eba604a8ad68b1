// What the panels of a level share: closing, the ways into a level and back to the map, and the ways on when the moves
// have run out. Buttons of a panel that has one find its operations by themselves; code calls Instance().
#pragma once

#include "engine/core/Question.h"
#include "engine/core/Static.h"
#include "ui/kit/items/ItemFlights.h"
#include "ui/shell/panels/MenuPanel.h"

class AnimationManager : public MenuPanel, public ItemFlights {
 public:
  AnimationManager() { OnCloseIsDestroy = true; }
  // The first that has woken in this scene; one without a panel is made when there is none.
  static AnimationManager* Instance();

  METHODS_ON(AnimationManager, MenuPanel, CloseMenuOf, Next, ShowAds, CloseMenuAndPop, ShowMenu, Toggle, Pause,
             OnFinished, ShowMenuQuit, ShowTask, SetMoreMovesBeforeGameJump, SetRateMenuJump, SoundOff, MusicOff,
             SocialLogin, SocialLogout, Play, GoToMap, FailAndGoToMap, StartGame, ReStartGame, GameOver,
             GameOverAndGoToMap, StartPreGameOver, ShowGameOver, BuyLife, BuyGems, BuyLifeShop)

  // ----- what others answer
  static inline Question<void()> leavingForMap;  // forget what was noted for the level
  static inline Question<void()> socialLogin, socialLogout;
  static inline Question<int*(Object& offer)> coinBuyStepsOf;  // how often the out-of-moves offer was bought
  static inline Question<void(Object& offer)> advertUsedOn;    // it shows its price in place of the advert

  // ----- a panel's buttons (AnimationManager.cpp)
  void CloseMenu() override { CloseMenuOf(nullptr); }  // at once
  void Next();
  void ShowAds();
  void CloseMenuAndPop();
  void ShowMenu(Ref<Object> menu) { menu->SetActive(true); }
  void Toggle(Ref<Object> part) { part->SetActive(!part->Active()); }
  void Pause();
  void OnFinished() {}
  void ShowMenuQuit(Ref<Object> settings);
  void ShowTask();
  void SetMoreMovesBeforeGameJump();
  void SetRateMenuJump();
  void SoundOff(Ref<Object> soundSwitch);  // off, or on again
  void MusicOff(Ref<Object> musicSwitch) { SoundOff(musicSwitch); }
  void SocialLogin();
  void SocialLogout();
  void Play();

  // ----- to the map and into a level (AnimationManagerTransitions.cpp). A scene is left once: later calls do nothing.
  void GoToMap() { LeaveForMap(); }
  static void LeaveForMap();
  void FailAndGoToMap();         // in a level only
  void StartGame();              // the open level; without a life the life shop comes first
  void StartGameAfterCheckAd();  // pays, without asking whether the player can
  void ReStartGame();
  static bool CheckAdBonus();  // offers more moves for an advert after two fails

  // ----- out of moves (AnimationManagerContinue.cpp). The level goes on when the moves have arrived.
  // With too few coins the shop opens; when it has closed, shopClosed runs and the price is taken if it is there.
  void RestartPlay(int price, Action complete = nullptr, Action shopClosed = nullptr);
  void GoOnFailed(Object* panel);  // after an advert; the panel may be null
  void GetEnergy(Object* panel);
  void StartPreGameOver(Ref<Object> panel);  // which is hidden at the end
  void GameOver();
  void GameOverAndGoToMap();
  void ShowGameOver();
  void BuyLife(Ref<Object> button);
  void BuyGems();
  void BuyLifeShop();

  void Wake() override;

  // Nothing in the game calls these.
  void StartGameAfter(double delay);
  void StartGameFinal(double delay);

 private:
  static void Depart();
  void PreGameOver(Object* panelToHide, bool toMap);
  static inline Static<Ref<AnimationManager>> instance;
};
