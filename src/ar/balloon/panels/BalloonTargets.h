#pragma once

class BalloonPoints;
class Widget;

// The target of each color and what the player has of it; what is reached gets green and earns a reward.
void ShowBalloonTargets(const Widget& panel, const BalloonPoints& points);
