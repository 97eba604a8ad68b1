// Every sound by name. Its clip stands in the table "AudioInfos".
#pragma once

#include "engine/core/Enum.h"

ENUM(AudioKind, Click, EnergyBallCreate, BallDestroy, SwishUp, SwishDown, ExchangeBall, BombExplosion, EnergyExplosion,
     ElfBurst, Hit, WinSound, GameStart, GameOver, StepAlert, Aplauds, OutOfMoves, PrizeShow, Coins, BubbleRecycle,
     StraightShock, LineElimination, LuckySpinRotate, LuckySpinItem, NumberIncrease, PowerfulRune, wheelDrum,
     wheelGetGift, wheelRoll, wheelShowGift, wheelSwitch, wheelDing, NORMAL_CHEST_SLASH, CloudClear, ArrowBallHit,
     SnowBallHit, AddMoves, DecreaseMoves, IceBallHit, SnowBabyHit, Chargeultimite, EnherjarClimb, CrowDestroySound,
     CoinsGet, FireworkBall, SnowbabyAttack, CardFlip, UIOpen, UIClose, GameStartThunder, StarAppear, StarCollect1,
     StarCollect2, StarCollect3, WinStarCollect1, WinStarCollect2, WinStarCollect3, MapBg, GameBg, VineBallHit,
     YouWinPanel, DIG_TREASURE_FRAGMENT_1 = 101, DIG_TREASURE_FRAGMENT_2, DIG_TREASURE_FRAGMENT_3,
     DIG_TREASURE_FRAGMENT_4, DIG_TREASURE_ASH, DIG_TREASURE_BUTTON, GULLINBURSTI_COIN = 110, GULLINBURSTI_IDLE,
     HALLOWEEN_MAP = 120, HALLOWEEN_GAME, HALLOWEEN_CHEST, PINATA_STICK = 130, PINATA_HIT, PINATA_BLOWUP, PINATA_THUMP,
     PINATA_POISED, PINATA_BGM, PINATA_CHEER, CHRISTMAS_LEVELSTART = 140, CHRISTMAS_TREECOMPLETE, CHRISTMAS_DRESSUP,
     CHRISTMAS_GETDEROS, Easter_SFX_LevelUp = 150, Easter_SFX_Egghit, Easter_SFX_DragonWalk, Easter_SFX_DiceRoll,
     Easter_SFX_CarrotGet, Easter_SFX_DiceGet, Easter_SFX_TreadEgg, Easter_SFX_Walk1, Easter_SFX_Walk2,
     Easter_SFX_Walk3, Easter_SFX_Walk4 = 161, Easter_SFX_Walk5, Easter_SFX_Walk6, Easter_BGM, Easter_REWARD_GET,
     GOLDENPASS_UNLOCK = 180, GOLDENPASS_CHESTOPEN, CARDPACK_OPEN = 190, CARD_FLIP_LOW, CARD_FLIP_HIGH, CARD_SHOW,
     COUNTDOWN_TICK = 200, COUNTDOWN_GO, HAMMER_HIT, HIT_CLOCK, HIT_HELMET, HIT_BOOM, MOLE_GAMEOVER, SERVICE_PLATE_OPEN,
     FOOD_PACKAGE_OPEN, SWITCH_MENU, Construction_Build, Coin_Text_Change, PUMPKIN_EXPLODE, Christmas_Dressup,
     Christmas_Store, Normal_Wheel_Appear, Feather_Fly, Feather_Get, MissionComplete, Present_Get, Present_Locked,
     StarChess_BarFill, LevelBtn_Upgrade, MapIcon_ItemJumpIn, Use_Boost, HAT_START, HAT_DRUM, HAT_WIN1, HAT_WIN2,
     HAT_LIGHTOFF, HAT_LOSE, HAT_BGM, HalloweenClimb_ActiveReward, HalloweenClimb_IconMinus, HalloweenClimb_Refresh,
     Eden_AppleBall, ShootLiminate, ArrowTurn = 300, BombTick, StepFlip, IronJaws, HelmetVisor, GearTurn, MirrorTurn,
     CrowWings, CloudBlow, SnowmanHop, ColorWave, OctopusInk, BlackHoleGulp, SquirrelChatter, Rewind, RogueHurt,
     RoguePush, RogueSkillTaken, RogueBossHurt, CastleBlow, CastleFloorFalls,
     ThunderDrum)
