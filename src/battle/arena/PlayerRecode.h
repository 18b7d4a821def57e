#pragma once

// How often a player has fired in a battle of the arena.
struct PlayerRecode {
    int attckNumber = 0;  // shots that the drone has confirmed
    int hitNumber = 0;
};
