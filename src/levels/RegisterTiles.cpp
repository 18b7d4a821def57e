/*
 * Fills the given Templates with the classes a map is built from, each under a text key equal to
 * its class name. The list is written by hand: a new tile needs its header above and a line below,
 * and the compiler does not notice when the line is absent.
 */
#include "levels/RegisterTiles.h"

#include "engine/scene/Templates.h"
#include "levels/drone/DroneLean.h"
#include "levels/farm/CropBlock.h"
#include "levels/farm/FruitBasketBlock.h"
#include "levels/farm/FruitTreeBlock.h"
#include "levels/fortress/DroneLaser.h"
#include "levels/fortress/ElectroFieldBlock.h"
#include "levels/fortress/Electromagnetic_Laser.h"
#include "levels/fortress/ElectromagneticGunBlock.h"
#include "levels/fortress/FlagstoneBlock.h"
#include "levels/fortress/LandShatteredBlock.h"
#include "levels/fortress/StoneDoorBlock.h"
#include "levels/fortress/TweakCubeBlock.h"
#include "levels/tiles/ApronBlock.h"
#include "levels/tiles/CountedBlocks.h"
#include "levels/tiles/GuidepostBlock.h"
#include "levels/tiles/StockBlocks.h"
#include "levels/tiles/TagCardBlock.h"
#include "levels/wind/AirFlowBlock.h"
#include "levels/wind/TeleportPointBlock.h"
#include "levels/wind/WindTunnelBlock.h"
#include "levels/world/BlockManager.h"
#include "levels/world/MarkerBlocks.h"
#include "levels/world/SceneryBlocks.h"

void RegisterTiles(Templates& templates) {
    // Not a tile itself, but registered the same way, so that it can be had by its name too.
    templates.Register<BlockManager>("BlockManager");

    // The key is a plain string that does not follow the type. Renaming a class leaves the old key
    // in place, and whatever asks by name has to change along with it.
    templates.Register<LandBlock>("LandBlock");
    templates.Register<LandCavityBlock>("LandCavityBlock");
    templates.Register<LandInsideBlock>("LandInsideBlock");
    templates.Register<LandPedestalBlock>("LandPedestalBlock");
    templates.Register<LandStairwayBlock>("LandStairwayBlock");
    templates.Register<LandTransitionBlock>("LandTransitionBlock");
    templates.Register<GrassBlock>("GrassBlock");
    templates.Register<GrassTransitionBlock>("GrassTransitionBlock");
    templates.Register<GrassTurfBlock>("GrassTurfBlock");
    templates.Register<RiverBlock>("RiverBlock");
    templates.Register<RiverFallsBlock>("RiverFallsBlock");
    templates.Register<RiverInsideBlock>("RiverInsideBlock");
    templates.Register<RiverOutsideBlock>("RiverOutsideBlock");
    templates.Register<HouseBlock>("HouseBlock");
    templates.Register<SofaBlock>("SofaBlock");
    templates.Register<TelevisionBlock>("TelevisionBlock");
    templates.Register<HaystackBlock>("HaystackBlock");
    templates.Register<StoneBlock>("StoneBlock");

    // BornBlock to AttackPointBlock come from both the tiles and the world headers; the groups
    // here do not follow the folders strictly.
    templates.Register<BornBlock>("BornBlock");
    templates.Register<CenterBlock>("CenterBlock");
    templates.Register<ApronBlock>("ApronBlock");
    templates.Register<GuidepostBlock>("GuidepostBlock");
    templates.Register<TagCardBlock>("TagCardBlock");
    templates.Register<BridgeBlock>("BridgeBlock");
    templates.Register<AttackPointBlock>("AttackPointBlock");

    // LevelInfo has a DiamondNumber, a BackpackNumber and a PhotoNumber for what a level asks for,
    // but no number named after DropBlock or ManureBlock.
    templates.Register<DiamondBlock>("DiamondBlock");
    templates.Register<BackpackBlock>("BackpackBlock");
    templates.Register<DropBlock>("DropBlock");
    templates.Register<ManureBlock>("ManureBlock");
    templates.Register<PhotoPointBlock>("PhotoPointBlock");

    templates.Register<CropBlock>("CropBlock");
    templates.Register<FruitTreeBlock>("FruitTreeBlock");
    templates.Register<FruitBasketBlock>("FruitBasketBlock");

    templates.Register<AirFlowBlock>("AirFlowBlock");
    templates.Register<WindTunnelBlock>("WindTunnelBlock");
    templates.Register<TeleportPointBlock>("TeleportPointBlock");

    templates.Register<FlagstoneBlock>("FlagstoneBlock");
    templates.Register<StoneDoorBlock>("StoneDoorBlock");
    templates.Register<TweakCubeBlock>("TweakCubeBlock");
    // Stands with the fortress tiles, where its header is, and not with the other Land blocks
    // above.
    templates.Register<LandShatteredBlock>("LandShatteredBlock");
    templates.Register<ElectroFieldBlock>("ElectroFieldBlock");
    templates.Register<ElectromagneticGunBlock>("ElectromagneticGunBlock");
    // The underscore belongs to the class name and therefore to the key.
    templates.Register<Electromagnetic_Laser>("Electromagnetic_Laser");
    templates.Register<DroneLaser>("DroneLaser");
    templates.Register<DroneLean>("DroneLean");
    // Has no header of its own name; its class comes with one of the headers included above.
    templates.Register<DroneRayLaser>("DroneRayLaser");
}
