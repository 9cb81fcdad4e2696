/*
 * Describes every tank and works out how it shoots at a given moment. Each entry of the table
 * joins a tank's own values with its two weapons from tankWeapons, and weaponStats flattens the
 * tank and one chosen weapon into a single object, adjusted for rage and snow. The tables are
 * never changed by this, so health and weather have to be passed in on each call. The pool at the
 * end feeds the seeded draw for players who leave their tank to chance.
 */
import { type TankAmmo, TankId } from "../../../contracts/tank-battle";
import { type TankWeapon, tankWeapons } from "./tank-weapons";

/**
 * Each member needs a label in resistanceLabels. "No resistance" is not a member but `null` in
 * TankKind, so a caller has to rule out `null` before looking up a label.
 */
type TankResistance = "fire" | "poison" | "mine" | "electric" | "all";

/**
 * Shares the keys `name`, `description` and `delay` with TankWeapon. Where weaponStats merges the
 * two, the weapon's values replace the tank's under these keys; a new field with the same name in
 * both types would be replaced as well.
 */
export interface TankKind {
  name: string;
  nickname: string;
  /** Its first word is the family, by which tanks hurt each other more or less. */
  role: string;
  description: string;
  /** The name of its picture. */
  asset: string;
  color: string;
  /**
   * Full health, which startTankGame copies to the player. It need not be whole: the secwind has
   * 98.5.
   */
  hp: number;
  armor: number;
  /** Only shown: the rules know by themselves which tank bears what. */
  resistance: TankResistance | null;
  /** Glides over mines. */
  hover: boolean;
  /** Fuel a turn. */
  move: number;
  /**
   * The angle limits belong to the tank, not to the weapon, so both weapons share them and
   * weaponStats passes them on unchanged.
   */
  minAngle: number;
  maxAngle: number;
  /** What each of its turns costs. */
  delay: number;
  /** Launch speed for each unit of power. */
  muzzleK: number;
  /**
   * This key and `secondary` must match the keys in tankWeapons, because the entries below fill
   * both by spreading a tank's weapon record.
   */
  primary: TankWeapon;
  secondary: TankWeapon;
}

/**
 * Holds the unmodified values: health here is the full amount, against which rage is measured, and
 * the delay is the tank's own, without the 40 that a secondary weapon adds. startTankGame takes
 * `hp` and `move` from here.
 */
export const tankKinds: Readonly<Record<TankId, TankKind>> = {
  mortar: {
    name: "캐터펄트",
    nickname: "돌탱",
    role: "고전",
    description: "좁은 범위에 묵직한 바위 피해 · 착탄 지점에 불을 남겨 이동을 유도",
    asset: "catapult",
    color: "#bc934f",
    hp: 95,
    armor: 100,
    resistance: "fire",
    hover: false,
    move: 50,
    minAngle: 0,
    maxAngle: 90,
    delay: 560,
    muzzleK: 0.224,
    ...tankWeapons.mortar,
  },
  sniper: {
    name: "크로스보우",
    nickname: "독탱",
    role: "고전",
    description: "좁은 판정의 높은 직격 피해 · 직격 후 대상에게 지속 독 피해",
    asset: "crossbow",
    color: "#8f8a63",
    hp: 94,
    armor: 99,
    resistance: "poison",
    hover: false,
    move: 57,
    minAngle: 15,
    maxAngle: 80,
    delay: 570,
    muzzleK: 0.228,
    ...tankWeapons.sniper,
  },
  cannon: {
    name: "캐논",
    nickname: "포탱",
    role: "고전",
    description: "넓게 땅을 파는 대신 탱크 피해가 작음 · 매우 좁은 폭발 범위에 최대 피해 집중",
    asset: "cannon",
    color: "#b69252",
    hp: 92,
    armor: 89,
    resistance: null,
    hover: false,
    move: 48,
    minAngle: 25,
    maxAngle: 45,
    delay: 580,
    muzzleK: 0.216,
    ...tankWeapons.cannon,
  },
  scout: {
    name: "캐롯탱크",
    nickname: "인민탱",
    role: "근대",
    description: "중간 범위의 균형 잡힌 단발 포격 · 세 발을 펼쳐 발사 · 가까이서 집중 명중",
    asset: "carrot",
    color: "#d3af43",
    hp: 100,
    armor: 118,
    resistance: null,
    hover: false,
    move: 60,
    minAngle: 0,
    maxAngle: 40,
    delay: 560,
    muzzleK: 0.22,
    ...tankWeapons.scout,
  },
  bulwark: {
    name: "듀크탱크",
    nickname: "방구탱",
    role: "근대",
    description: "안정적인 단발 포격 · 착탄 후 바람을 따라 이동하는 독가스",
    asset: "duke",
    color: "#96a56e",
    hp: 100,
    armor: 123,
    resistance: "poison",
    hover: false,
    move: 60,
    minAngle: 0,
    maxAngle: 40,
    delay: 560,
    muzzleK: 0.22,
    ...tankWeapons.bulwark,
  },
  digger: {
    name: "마인랜더",
    nickname: "지뢰탱",
    role: "근대",
    description: "중간 범위의 폭발로 견제 · 착탄 지점에 설치 · 밟으면 집중 피해",
    asset: "mine",
    color: "#ca8d4a",
    hp: 115,
    armor: 115,
    resistance: "mine",
    hover: false,
    move: 56,
    minAngle: 5,
    maxAngle: 40,
    delay: 560,
    muzzleK: 0.216,
    ...tankWeapons.digger,
  },
  missile: {
    name: "4단폭 미사일",
    nickname: "미탱",
    role: "현대",
    description: "4단 폭발로 매장 · 낮은 위력의 유도탄",
    asset: "missile",
    color: "#89a85b",
    hp: 110,
    armor: 117,
    resistance: null,
    hover: false,
    move: 57,
    minAngle: 20,
    maxAngle: 45,
    delay: 560,
    muzzleK: 0.264,
    ...tankWeapons.missile,
  },
  twin: {
    name: "멀티미사일",
    nickname: "멀탱",
    role: "현대",
    description: "세 발을 각기 다른 각도로 발사 · 아홉 발을 좁게 집중 · 한 발 피해는 작음",
    asset: "multi",
    color: "#87976e",
    hp: 105,
    armor: 115,
    resistance: null,
    hover: false,
    move: 55,
    minAngle: 25,
    maxAngle: 50,
    delay: 570,
    muzzleK: 0.232,
    ...tankWeapons.twin,
  },
  laser: {
    name: "레이저탱크",
    nickname: "오리탱",
    role: "미래",
    description: "넓은 폭발로 지형을 크게 파괴 · 세 줄기 레이저로 집중 공격",
    asset: "laser",
    color: "#d37663",
    hp: 99,
    armor: 95,
    resistance: "electric",
    hover: true,
    move: 80,
    minAngle: 5,
    maxAngle: 36,
    delay: 540,
    muzzleK: 0.236,
    ...tankWeapons.laser,
  },
  ion: {
    name: "이온어태커",
    nickname: "위성탱",
    role: "미래",
    description: "단발 에너지탄으로 거리 조절 · 표적탄 착탄 위치에 위에서 내려오는 위성 공격",
    asset: "ion",
    color: "#75b4b4",
    hp: 97,
    armor: 91,
    resistance: "electric",
    hover: false,
    move: 70,
    minAngle: 20,
    maxAngle: 55,
    delay: 550,
    muzzleK: 0.248,
    ...tankWeapons.ion,
  },
  poseidon: {
    name: "포세이돈",
    nickname: "물탱",
    role: "미래",
    description: "중간 범위의 물 포탄 · 좁은 범위의 공격과 두 차례 이동 봉쇄",
    asset: "poseidon",
    color: "#72b27b",
    hp: 100,
    armor: 105,
    resistance: "poison",
    hover: true,
    move: 54,
    minAngle: 15,
    maxAngle: 50,
    delay: 550,
    muzzleK: 0.224,
    ...tankWeapons.poseidon,
  },
  secwind: {
    name: "세크윈드",
    nickname: "오탱",
    role: "미래",
    description: "넓은 지형 파괴 · 체력 절반 이하에서 분노 · 좁은 범위에 두 발 집중 · 분노 시 위력 증가",
    asset: "secwind",
    color: "#b188c4",
    hp: 98.5,
    armor: 92,
    resistance: "electric",
    hover: false,
    move: 80,
    minAngle: 0,
    maxAngle: 40,
    delay: 530,
    muzzleK: 0.232,
    ...tankWeapons.secwind,
  },
  super: {
    name: "슈퍼탱크",
    nickname: "슈탱",
    role: "현대 · 전계열 방어",
    description: "3단 폭발을 세 발 발사 · 아홉 발 유도탄",
    asset: "super",
    color: "#7ca590",
    hp: 99,
    armor: 125,
    resistance: "all",
    hover: false,
    move: 58,
    minAngle: 20,
    maxAngle: 45,
    delay: 540,
    muzzleK: 0.256,
    ...tankWeapons.super,
  },
};

/**
 * The Record type makes a missing label a compile error when a resistance is added.
 */
export const resistanceLabels: Readonly<Record<TankResistance, string>> = {
  fire: "불",
  poison: "독",
  mine: "지뢰",
  electric: "전격",
  all: "전속성",
};

/** The tanks that people choose from. The super tank comes only to those who leave the choice to chance. */
export const randomTankPool: readonly TankId[] = TankId.options.filter((id) => id !== "super");

/** A tank as it shoots with one of its weapons, at its present health and in the present weather. */
export function weaponStats(
  id: TankId,
  ammo: TankAmmo,
  hp = tankKinds[id].hp,
  snow = false,
): TankKind & TankWeapon {
  // When `hp` is left out it defaults to full health, so the result shows the tank without rage;
  // `snow` defaults to off.
  const tank = tankKinds[id];
  const weapon = ammo === "special" ? tank.secondary : tank.primary;
  // The limit is half the full health, inclusive: 49.25 for the secwind. At 49.2 its primary
  // weapon goes from 22 damage and radius 65 to 33 and 85.
  const isRaging = id === "secwind" && hp <= tank.hp / 2;
  // Snow strengthens both poseidon weapons by a quarter, in damage and in crater share: the
  // secondary goes from 19 to 23.75 and from 0.55 to 0.6875. The blast radius stays as it is.
  const soak = id === "poseidon" && snow ? 1.25 : 1;
  // The order of the spreads matters. The weapon comes second, so `name`, `description` and
  // `delay` are the weapon's: a mortar's special has delay 40, not 560, and the tank's own cost
  // must be read from tankKinds. The adjusted fields come last, or the weapon's plain values would
  // overwrite them. `bursts` and `terrainRadius` pass through unscaled, which has no effect on
  // rage or snow, as neither the secwind nor the poseidon has them.
  return {
    ...tank,
    ...weapon,
    damage: weapon.damage * (isRaging ? 1.5 : 1) * soak,
    radius: weapon.radius + (isRaging ? 20 : 0),
    terrain: weapon.terrain * soak,
  };
}
