#include "level/around/props/PropKinds.h"

#include "level/plan/LevelData.h"

const std::array<PropKind, 4> PropKind::all{{
    {PropType::BombBallBoost, TotalItemType::BombBallBoost, 0, 20, "Explode a chunk of things around!", "bomb", "Bomb",
     "PropBuy_Bomb", "BombProp_"},
    {PropType::WildCardBallBoost, TotalItemType::WildCardBall, 3, 22, "Make a wise color match!", "Wildcard",
     "Wildcard", "PropBuy_Wild", "WildProp_"},
    {PropType::StraightShockBallBoost, TotalItemType::StraightShockBalllBoost, 1, 29,
     "Clear lines of bubbles in a direction!", "StraightShot", "StraightShot", "PropBuy_Straight", "VerticalProp_"},
    {PropType::LineEliminationBallBoost, TotalItemType::LineEliminationBall, 2, 13, "Smash everything on a row!",
     "line", "Line", "PropBuy_Line", "HoriztontalProp_"},
}};

const PropKind& PropKind::Of(PropType type) { return all.at(static_cast<size_t>(type)); }

bool PropKind::IsAllowed() const { return (*LevelData::powerups)[levelFlag] == 1; }

void PropKind::SetAllowed(bool allowed) const { (*LevelData::powerups)[levelFlag] = allowed; }
