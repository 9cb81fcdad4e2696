import * as z from "zod/mini";
import { Count, checked, integer, list, oneOf, PositiveInteger, shownName, text } from "./fields";

// @__NO_SIDE_EFFECTS__
function hexadecimal(length: number) {
  return z.string().check(z.regex(new RegExp(`^[0-9a-f]{${length}}$`)));
}

export const TankId = oneOf([
  "mortar",
  "sniper",
  "cannon",
  "scout",
  "bulwark",
  "digger",
  "missile",
  "twin",
  "laser",
  "ion",
  "poseidon",
  "secwind",
  "super",
]);
export type TankId = z.infer<typeof TankId>;

export const TankItemId = oneOf([
  "double",
  "teleport",
  "heal20",
  "heal40",
  "shield",
  "shieldShot",
  "invisible",
  "cure",
  "antidote",
  "moveUp",
  "lockAngle",
  "lockMove",
  "lockPower",
  "powerUp",
  "summon",
  "satellite",
  "gasShot",
  "pillarShot",
  "tornadoShot",
  "tornadoPass",
  "reverse",
  "snow",
  "fog",
]);
export type TankItemId = z.infer<typeof TankItemId>;

export const TankMapId = oneOf(["canyon", "mesa", "windway", "plain", "bridge", "cavern", "factory"]);
export type TankMapId = z.infer<typeof TankMapId>;

export const TankWeaponEffect = oneOf([
  "blast",
  "arrow",
  "poison",
  "flame",
  "gas",
  "mine",
  "homing",
  "laser",
  "ion",
  "water",
  "root",
]);
export type TankWeaponEffect = z.infer<typeof TankWeaponEffect>;

/** The primary weapon or the secondary one. */
export const TankAmmo = oneOf(["basic", "special"]);
export type TankAmmo = z.infer<typeof TankAmmo>;

/** To the left or to the right. */
export const TankDirection = z.literal([-1, 1]);
export type TankDirection = z.infer<typeof TankDirection>;

const fieldWidth = 3200;
const fieldHeight = 1200;

/** For every column its solid runs from the top: pairs of a first row and the row below the last. */
export const TankBands = list(list(integer(0, fieldHeight), 0, 128), 0, fieldWidth);
export type TankBands = z.infer<typeof TankBands>;

/** Ground heights every five columns. */
const Heights = list(z.number(), 0, 3201);

export const TankRoomOptions = z.strictObject({
  map: z._default(TankMapId, "plain"),
  teams: z._default(z.boolean(), false),
  turnSeconds: z._default(z.literal([15, 20, 30]), 20),
  mode: z._default(oneOf(["normal", "firepower", "practice"]), "normal"),
  /** How much of an explosion hurts a team-mate, in percent. */
  friendlyFire: z._default(z.literal([100, 25]), 100),
  homingFriends: z._default(z.boolean(), false),
  homingCorpses: z._default(z.boolean(), true),
});
export type TankRoomOptions = z.infer<typeof TankRoomOptions>;

const Round = integer();

/** What works on a tank for a while: numbers name the round at which it is over, unless said otherwise. */
export const TankEffects = z.object({
  shield: z.optional(z.boolean()),
  invisible: z.optional(Round),
  moveUp: z.optional(Round),
  lockAngle: z.optional(Round),
  lockMove: z.optional(Round),
  lockPower: z.optional(Round),
  /** Of the tank's last shot. */
  angle: z.optional(integer()),
  power: z.optional(integer()),
  /** The round in which the tank last turned the wind. */
  reversed: z.optional(Round),
});
export type TankEffects = z.infer<typeof TankEffects>;

/** One seat. The ground under the tank begins 12 rows below `y`. */
export const TankPlayer = z.object({
  accountId: z.string(),
  userId: z.string(),
  displayName: shownName(z.string()),
  computer: z._default(z.boolean(), false),
  tank: TankId,
  ready: z.boolean(),
  randomTank: z.optional(z.boolean()),
  poisoned: z.optional(z.boolean()),
  rooted: z.optional(integer(0, 2)),
  x: z.number(),
  y: z.number(),
  hp: checked(z.number(), z.minimum(0)),
  fuel: checked(z.number(), z.minimum(0)),
  double: Count,
  teleport: Count,
  /** Turns lost in a row. */
  missed: Count,
  delay: z._default(Count, 0),
  team: z.optional(integer(0, 5)),
  inventory: z.optional(list(TankItemId, 0, 3)),
  effects: z.optional(TankEffects),
  /** Fuel spent in this turn. */
  moved: z.optional(Count),
});
export type TankPlayer = z.infer<typeof TankPlayer>;

const Players = list(TankPlayer, 0, 6);

/** A fire, a poison cloud or a mine on the ground. */
export const TankHazard = z.object({
  id: z.string(),
  kind: oneOf(["flame", "gas", "mine"]),
  /** A mine sleeps until the game has this revision. */
  armedRevision: z.optional(Count),
  x: z.number(),
  y: z.number(),
  radius: checked(z.number(), z.positive(), z.maximum(100)),
  damage: checked(z.number(), z.minimum(0), z.maximum(100)),
  ownerId: z.string(),
  expiresRound: Count,
});
export type TankHazard = z.infer<typeof TankHazard>;

const Hazards = list(TankHazard, 0, 36);

/** The first amplifier pillar as a column over the whole height. */
export const TankFirePillar = z.object({
  x: checked(z.number(), z.minimum(0), z.maximum(fieldWidth)),
  width: checked(z.number(), z.positive(), z.maximum(fieldWidth)),
  top: checked(z.number(), z.minimum(0), z.maximum(fieldHeight)),
  bottom: checked(z.number(), z.minimum(0), z.maximum(fieldHeight)),
  expiresRound: PositiveInteger,
});
export type TankFirePillar = z.infer<typeof TankFirePillar>;

export const TankPoint = z.object({ x: z.number(), y: z.number() });
export type TankPoint = z.infer<typeof TankPoint>;

/** A crater. Radius 0 means none; a beam cuts everything above it, too. */
export const TankStamp = z.object({
  x: integer(),
  y: integer(),
  radius: integer(0, 400),
  beam: z.optional(z.boolean()),
});
export type TankStamp = z.infer<typeof TankStamp>;

const shellLimit = 18;

/** The flight of one shell, or a later stage of one that bursts several times. A tick is a sixtieth of a second. */
export const TankShotPath = z.object({
  points: list(TankPoint, 0, 200),
  ticks: z.optional(Count),
  captures: z.optional(integer(0, 3)),
  /** Whose shield stopped it. */
  shieldId: z.optional(z.string()),
  launchTick: z.optional(Count),
  /** Counted from the launch. */
  impactTick: z.optional(Count),
  stage: z.optional(integer(0, 3)),
  /** Null when the shell left the field. */
  impact: z.nullable(TankPoint),
  radius: z.number(),
  effect: z.optional(TankWeaponEffect),
  /** The point from which the shell is amplified. */
  boostIndex: z.optional(z.nullable(integer(0, 199))),
});
export type TankShotPath = z.infer<typeof TankShotPath>;

const Pillar = z.object({ x: integer(), expires: Round });
const Pillars = list(Pillar, 0, 2);
const Tornado = z.nullable(z.object({ x: integer(), expires: Round }));

/** A whole shot with all that is needed to play it back. */
export const TankShot = z.object({
  id: z.string(),
  startedAt: z.number(),
  duration: z.number(),
  teleport: z.boolean(),
  ammo: z.optional(TankAmmo),
  shooterId: z.optional(z.string()),
  angle: z.optional(z.number()),
  power: z.optional(z.number()),
  wind: z.optional(z.number()),
  snow: z.optional(z.boolean()),
  round: z.optional(PositiveInteger),
  firePillar: z.optional(z.nullable(TankFirePillar)),
  pillarsBefore: z.optional(Pillars),
  tornadoBefore: z.optional(Tornado),
  fogUntilBefore: z.optional(Round),
  direction: z.optional(TankDirection),
  /** The field after each path, in their order. */
  frames: z.optional(
    list(z.object({ terrain: Heights, hazards: z.optional(Hazards), players: Players }), 0, shellLimit),
  ),
  bandsBefore: z.optional(TankBands),
  /** What each path carved, in their order. */
  stamps: z.optional(list(TankStamp, 0, shellLimit)),
  paths: list(TankShotPath, 0, shellLimit),
  hazardsBefore: z.optional(Hazards),
  terrainBefore: Heights,
  playersBefore: Players,
});
export type TankShot = z.infer<typeof TankShot>;

/** One change of a game; `input` is the action as JSON, "null" for the clock. */
export const TankLogEntry = z.object({
  actor: z.string(),
  userId: z.string(),
  displayName: shownName(z.string()),
  at: z.number(),
  input: text(0, 1024),
});
export type TankLogEntry = z.infer<typeof TankLogEntry>;

const Log = list(TankLogEntry, 0, 800);

/** What the rules keep besides what everybody sees. */
export const TankRules = z.object({
  version: z.literal([1, 2, 3, 4, 5, 6]),
  seed: hexadecimal(16),
  code: text(6, 6),
  options: TankRoomOptions,
  bands: TankBands,
  pillars: Pillars,
  tornado: Tornado,
  snowUntil: Round,
  fogUntil: Round,
  /** Rounds in a row with wind of 8 or more. */
  strongWind: integer(),
  pillarCooldown: Round,
  supplies: list(z.object({ x: integer(), item: TankItemId }), 0, 2),
  winners: list(z.string(), 0, 6),
  /** When the last choice of tanks before the start ends. */
  selectionUntil: z.optional(z.number()),
  pings: list(z.object({ accountId: z.string(), text: text(0, 32), until: z.number() }), 0, 6),
  log: Log,
  /** What the server replays the log from. */
  initial: z.optional(text(0, 200_000)),
});
export type TankRules = z.infer<typeof TankRules>;

/** A battle. One without `gdd` was played on the earlier board, by rules that are no more. */
export const TankBattleState = z.object({
  id: z.guid(),
  revision: Count,
  gdd: z.optional(TankRules),
  hostId: z.string(),
  status: oneOf(["lobby", "playing", "finished"]),
  players: Players,
  terrain: Heights,
  /** Positive blows to the right. */
  wind: z.number(),
  snow: z.optional(z.boolean()),
  firePillar: z.optional(z.nullable(TankFirePillar)),
  /** The seat whose turn it is. */
  turn: Count,
  /** Turns begun so far. */
  round: Count,
  /** The turn's tank may act from here to the deadline. */
  readyAt: z.number(),
  deadline: z.number(),
  expiresAt: z.number(),
  winnerId: z.nullable(z.string()),
  notice: z.string(),
  hazards: z.optional(Hazards),
  shot: z.nullable(TankShot),
});
export type TankBattleState = z.infer<typeof TankBattleState>;

// @__NO_SIDE_EFFECTS__
function action<Type extends string, Fields extends z.core.$ZodLooseShape>(type: Type, fields: Fields) {
  return z.strictObject({ type: z.literal(type), gameId: z.guid(), revision: Count, ...fields });
}

const TankChoice = { tank: TankId, randomTank: z.optional(z.boolean()) };

/** What a member does in a battle, based on the revision that they saw. */
export const TankAction = z.discriminatedUnion("type", [
  z.strictObject({
    type: z.literal("create"),
    tank: TankId,
    randomTank: z.optional(z.boolean()),
    mode: z.optional(oneOf(["pvp", "solo"])),
    options: z.optional(TankRoomOptions),
  }),
  action("join", TankChoice),
  action("select", TankChoice),
  action("configure", { options: TankRoomOptions }),
  action("team", { team: z.literal([0, 1]) }),
  action("item", { item: TankItemId }),
  action("ping", { ping: oneOf(["ready", "nice", "sorry", "help"]) }),
  action("ready", { ready: z.boolean() }),
  action("start", {}),
  action("leave", {}),
  action("skip", {}),
  action("move", { direction: TankDirection }),
  action("fire", {
    direction: TankDirection,
    angle: checked(z.number(), z.minimum(0), z.maximum(90)),
    power: checked(z.number(), z.minimum(0), z.maximum(100)),
    item: z.nullable(TankItemId),
    ammo: z.optional(TankAmmo),
  }),
]);
export type TankAction = z.infer<typeof TankAction>;

export const TankBattleResponse = z.object({
  game: z.nullable(TankBattleState),
  serverNow: z.number(),
});
export type TankBattleResponse = z.infer<typeof TankBattleResponse>;

/** A finished battle from its first state, with the SHA-256 of the last one's canonical text. */
export const TankReplay = z.object({
  version: z.literal(1),
  conversationId: z.string(),
  initial: TankBattleState,
  records: Log,
  finalHash: hexadecimal(64),
});
export type TankReplay = z.infer<typeof TankReplay>;

/** A replay as JSON text, signed by the server. */
export const TankReplayEnvelope = z.object({ data: z.string(), signature: hexadecimal(64) });
export type TankReplayEnvelope = z.infer<typeof TankReplayEnvelope>;
