/*
 * Plays one shot out tick by tick on the game it is given, which it changes in place. Shells fly
 * as generators that move one step a tick; a flight that ends becomes a landing, which does its
 * work on the field and is queued again while the weapon has a further burst. A landing adds one
 * entry to `paths`, `stamps` and `frames` alike, so the same index in the three lists means the
 * same explosion. The caller runs it once and then reads the lists and `lastTick`.
 */
import type {
  TankPlayer,
  TankPoint,
  TankShot,
  TankShotPath,
  TankStamp,
} from "../../../contracts/tank-battle";
import { explodeAt } from "./explosions";
import { flyProjectile, type TankAim, tiltOf } from "./flight";
import { clearEffects, copyPlayers, isAlive, type RulesGame } from "./game";
import { itemCharges, landItemShell, transport } from "./item-shells";
import { weaponStats } from "./tank-kinds";
import type { TankWeapon } from "./tank-weapons";

interface Shell {
  /** The shooter as it was when the shell left. */
  origin: TankPlayer;
  launchTick: number;
}

interface Flight extends Shell {
  steps: Generator<void, TankShotPath>;
}

/** A shell that has come to the end of its flight, or to a later one of its explosions. */
interface Landing extends Shell {
  path: TankShotPath;
  /**
   * Index into the weapon's bursts; 0 is the end of the flight itself.
   */
  stage: number;
  impact: TankPoint | null;
}

const ticksBetweenStages = 4;
const ticksBetweenSalvos = 4;
/** By the latest rules the second salvo waits until the first is over. */
const ticksBeforeLateSalvo = 60;

/** All shells of one shot on their way, side by side: each meets the field as those before it have left it. */
export class Barrage {
  readonly paths: TankShotPath[] = [];
  readonly stamps: TankStamp[] = [];
  readonly frames: NonNullable<TankShot["frames"]> = [];
  /** When the last shell came to its end. */
  lastTick = 0;

  readonly #flights = new Set<Flight>();
  readonly #bursts: NonNullable<TankWeapon["bursts"]>;
  readonly #pellets: number;
  readonly #spread: number;
  #stages: Landing[] = [];

  constructor(
    readonly game: RulesGame,
    readonly shooter: TankPlayer,
    readonly aim: TankAim,
  ) {
    const { item, ammo } = aim;
    const { pellets, spread, bursts = [] } = weaponStats(shooter.tank, ammo, shooter.hp, game.snow);
    // Other items, such as a teleport, replace the weapon's load: one shell without spread or
    // further bursts.
    const keepsWeapon = item === null || item === "double" || item === "powerUp" || item === "tornadoPass";
    this.#pellets = keepsWeapon ? pellets : 1;
    this.#spread = spread;
    this.#bursts = keepsWeapon ? bursts : [];
  }

  /** Flies every shell to its end. */
  run(): void {
    const isDouble = this.aim.item === "double";
    // Version 6 holds the second salvo back until nothing flies or waits to burst, and drops it if
    // the shooter is destroyed by then. Earlier versions launch both together, the second 4 ticks
    // later.
    let isSecondDue = isDouble && this.game.gdd.version === 6;
    this.#launch(isDouble && !isSecondDue ? 2 : 1, 0);
    for (let tick = 1; ; tick++) {
      this.#burst(tick);
      this.#fly(tick);
      if (this.#flights.size > 0 || this.#stages.length > 0) continue;
      if (!isSecondDue || !isAlive(this.shooter)) return;
      isSecondDue = false;
      this.#launch(1, tick + ticksBeforeLateSalvo);
    }
  }

  #launch(salvos: number, start: number): void {
    const { game, aim } = this;
    // A copy, because the shooter may be hurt, fall or be moved while its shells are still in the
    // air.
    const origin = { ...this.shooter };
    const tilt = tiltOf(game, origin);
    for (let index = 0; index < salvos * this.#pellets; index++) {
      // Centres the fan on the aim: three pellets with a spread of 4 leave at -4, 0 and +4
      // degrees.
      const place = (index % this.#pellets) - (this.#pellets - 1) / 2;
      const angle = aim.angle + Math.round(place * this.#spread);
      const item = aim.item === "tornadoPass" && index > 0 ? null : aim.item;
      this.#flights.add({
        origin,
        launchTick: start + Math.floor(index / this.#pellets) * ticksBetweenSalvos,
        steps: flyProjectile(game, origin, { ...aim, angle, item }, tilt),
      });
    }
  }

  #fly(tick: number): void {
    for (const flight of this.#flights) {
      // A shell takes its first step one tick after its launch, so `impactTick` equals the number
      // of steps flown.
      if (flight.launchTick >= tick) continue;
      const { done, value: path } = flight.steps.next();
      if (!done) continue;
      this.#flights.delete(flight);
      const { origin, launchTick } = flight;
      this.#land({ origin, launchTick, path, stage: 0, impact: path.impact }, tick);
    }
  }

  #burst(tick: number): void {
    const isDue = ({ launchTick }: Landing) => launchTick + ticksBetweenStages === tick;
    const due = this.#stages.filter(isDue).reverse();
    // Taken out before they go off, since `#land` queues the next stage in the same list. A hit at
    // tick 50 bursts again at 54, and at 58 if there is one more stage.
    this.#stages = this.#stages.filter((landing) => !isDue(landing));
    for (const landing of due) this.#land(landing, tick);
  }

  #land(landing: Landing, tick: number): void {
    const { path, stage, impact, launchTick } = landing;
    // The work comes first, so that the frame below shows the field after this explosion.
    this.stamps.push(this.#work(landing));
    this.paths.push({
      ...path,
      stage,
      impact,
      radius: this.#bursts[stage]?.radius ?? path.radius,
      launchTick,
      impactTick: tick - launchTick,
      points: stage > 0 && impact ? [{ x: impact.x, y: impact.y - 12 }, impact] : path.points,
    });
    const { terrain, hazards = [] } = this.game;
    this.frames.push({ terrain, hazards, players: copyPlayers(this.game) });
    this.lastTick = tick;
    if (!impact || path.shieldId !== undefined || !this.#bursts[stage + 1]) return;
    // The next stage goes off 12 rows deeper, but not below 1199, the last row of the field.
    const deeper = { x: impact.x, y: Math.min(1199, impact.y + 12) };
    this.#stages.push({ ...landing, stage: stage + 1, launchTick: tick, impact: deeper });
  }

  /** Lets a shell do at its end what it is made for; tells what that has carved. */
  #work({ path, stage, impact, origin }: Landing): TankStamp {
    const { game, shooter, aim } = this;
    const { item, ammo } = aim;
    if (item === "teleport" || item === "summon") transport(game, shooter, item, impact);
    // Radius 0 stands for nothing carved; a shell that flew out still gets a stamp, which keeps
    // the lists in step.
    const stamp = { x: impact?.x ?? 0, y: impact?.y ?? 0, radius: 0 };
    const shielded = game.players.find(({ accountId }) => accountId === path.shieldId);
    if (shielded) clearEffects(shielded, "shield");
    if (!impact || shielded || (item && landItemShell(game, item, impact))) return stamp;
    return explodeAt(game, {
      shooter: origin,
      ammo,
      ...impact,
      isAmplified: typeof path.boostIndex === "number",
      burst: this.#bursts[stage],
      charge: item ? itemCharges[item] : undefined,
    });
  }
}
