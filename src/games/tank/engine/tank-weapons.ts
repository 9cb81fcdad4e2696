/*
 * Lists the two weapons of every tank as plain numbers. tankKinds spreads each pair into its tank,
 * and weaponStats then picks one of them, `secondary` for special ammunition and `primary`
 * otherwise, and adjusts it for rage or snow. The values here are therefore the starting point,
 * not always what a shot ends up with. A secondary weapon costs 40 more delay than the primary
 * one, which adds nothing to the tank's own cost.
 */
import type { TankId, TankWeaponEffect } from "../../../contracts/tank-battle";

/** One of several explosions of a shell, each deeper than the one before. */
export interface TankBurst {
  /**
   * The damages of a weapon's bursts add up to its `damage`: 12 + 9 + 6 + 3 = 30 for the missile,
   * and 20 + 10 + 2.5 = 32.5 for the super tank. Change them together.
   */
  damage: number;
  /**
   * The first burst has the weapon's own `radius`, 45 in both lists, and the later ones shrink
   * from there.
   */
  radius: number;
}

/**
 * Shares `name`, `description` and `delay` with TankKind, and in the merged result of weaponStats
 * these come from the weapon. The optional fields are left out by most weapons, so code that reads
 * them must cope with `undefined`.
 */
export interface TankWeapon {
  name: string;
  description: string;
  /**
   * Not tied to one tank: "laser" serves the laser tank, the ion's primary and both secwind
   * weapons, and "homing" serves the missile and the super tank. A rule that hangs on an effect
   * reaches all tanks that use it.
   */
  effect: TankWeaponEffect;
  /**
   * Need not be whole, as with 17.5 or 9.9, and weaponStats can add fractions of its own, such as
   * 28.75 for the poseidon's primary in snow. Where a weapon has bursts, this is the sum for one
   * shell, not for all the shells of a shot.
   */
  damage: number;
  /** How far the blast reaches. */
  radius: number;
  /** Shells a shot. */
  pellets: number;
  /** Degrees between neighbouring shells. */
  spread: number;
  /** The crater's radius as a part of the blast's. */
  terrain: number;
  /** The crater's radius whatever the blast's is. */
  terrainRadius?: number;
  /** What a shot costs besides the tank's own delay. */
  delay: number;
  /**
   * Only the primary weapons of the missile and the super tank have these. weaponStats hands them
   * on without scaling, so a tank whose damage changes with health or weather would need its
   * bursts adjusted there too.
   */
  bursts?: readonly TankBurst[];
}

/**
 * The crater follows from `terrain` times `radius`. The cannon's primary digs 78, as wide as its
 * blast; its secondary would dig 14, but `terrainRadius` sets 8 instead. The ion's secondary digs
 * 72.6, wider than its blast of 66, and the digger's mines dig nothing. `spread` lies between
 * neighbours, so the twin's nine shells at 2.25 span 18 degrees, and weapons with one shell have
 * 0. The tests in tank-content.test.ts rely on the secwind's primary and on the secondaries of the
 * poseidon and the mortar.
 */
export const tankWeapons: Readonly<Record<TankId, Readonly<Record<"primary" | "secondary", TankWeapon>>>> = {
  mortar: {
    primary: {
      name: "거석",
      description: "좁은 범위에 묵직한 바위 피해",
      effect: "blast",
      damage: 30,
      radius: 45,
      pellets: 1,
      spread: 0,
      terrain: 0.7,
      delay: 0,
    },
    secondary: {
      name: "화염석",
      description: "착탄 지점에 불을 남겨 이동을 유도",
      effect: "flame",
      damage: 15,
      radius: 40,
      pellets: 1,
      spread: 0,
      terrain: 0.5,
      delay: 40,
    },
  },
  sniper: {
    primary: {
      name: "화살",
      description: "좁은 판정의 높은 직격 피해",
      effect: "arrow",
      damage: 33,
      radius: 31,
      pellets: 1,
      spread: 0,
      terrain: 0.3,
      delay: 0,
    },
    secondary: {
      name: "독화살",
      description: "직격 후 대상에게 지속 독 피해",
      effect: "poison",
      damage: 10,
      radius: 28,
      pellets: 1,
      spread: 0,
      terrain: 0.2,
      delay: 40,
    },
  },
  cannon: {
    primary: {
      name: "흑환",
      description: "넓게 땅을 파는 대신 탱크 피해가 작음",
      effect: "blast",
      damage: 14,
      radius: 78,
      pellets: 1,
      spread: 0,
      terrain: 1,
      delay: 0,
    },
    secondary: {
      name: "적환",
      description: "매우 좁은 폭발 범위에 최대 피해 집중",
      effect: "blast",
      damage: 42,
      radius: 35,
      pellets: 1,
      spread: 0,
      terrain: 0.4,
      terrainRadius: 8,
      delay: 40,
    },
  },
  scout: {
    primary: {
      name: "일반 포탄",
      description: "중간 범위의 균형 잡힌 단발 포격",
      effect: "blast",
      damage: 23,
      radius: 57,
      pellets: 1,
      spread: 0,
      terrain: 0.8,
      delay: 0,
    },
    secondary: {
      name: "삼연발탄",
      description: "세 발을 펼쳐 발사 · 가까이서 집중 명중",
      effect: "blast",
      damage: 15,
      radius: 38,
      pellets: 3,
      spread: 3,
      terrain: 0.25,
      delay: 40,
    },
  },
  bulwark: {
    primary: {
      name: "일반 포탄",
      description: "안정적인 단발 포격",
      effect: "blast",
      damage: 24,
      radius: 55,
      pellets: 1,
      spread: 0,
      terrain: 0.8,
      delay: 0,
    },
    secondary: {
      name: "독가스탄",
      description: "착탄 후 바람을 따라 이동하는 독가스",
      effect: "gas",
      damage: 15,
      radius: 43,
      pellets: 1,
      spread: 0,
      terrain: 0.4,
      delay: 40,
    },
  },
  digger: {
    primary: {
      name: "수류탄",
      description: "중간 범위의 폭발로 견제",
      effect: "blast",
      damage: 22,
      radius: 52,
      pellets: 1,
      spread: 0,
      terrain: 0.8,
      delay: 0,
    },
    secondary: {
      name: "지뢰 2발",
      description: "두 발을 설치 · 밟으면 집중 피해",
      effect: "mine",
      damage: 32,
      radius: 30,
      pellets: 2,
      spread: 3,
      terrain: 0,
      delay: 40,
    },
  },
  missile: {
    primary: {
      name: "4단폭 미사일",
      description: "120·90·60·30의 4단 폭발 · 깊은 매장",
      effect: "blast",
      damage: 30,
      radius: 45,
      pellets: 1,
      spread: 0,
      terrain: 0.9,
      delay: 0,
      bursts: [
        { damage: 12, radius: 45 },
        { damage: 9, radius: 33 },
        { damage: 6, radius: 22 },
        { damage: 3, radius: 11 },
      ],
    },
    secondary: {
      name: "유도 미사일",
      description: "하강 중 근처 탱크를 추적 · 피해는 낮음",
      effect: "homing",
      damage: 9,
      radius: 32,
      pellets: 1,
      spread: 0,
      terrain: 0.45,
      delay: 40,
    },
  },
  twin: {
    primary: {
      name: "삼연장 미사일",
      description: "세 발을 각기 다른 각도로 발사",
      effect: "blast",
      damage: 17.5,
      radius: 40,
      pellets: 3,
      spread: 4,
      terrain: 0.65,
      delay: 0,
    },
    secondary: {
      name: "구연발 미사일",
      description: "아홉 발을 좁게 집중 · 한 발 피해는 작음",
      effect: "blast",
      damage: 6,
      radius: 28,
      pellets: 9,
      spread: 2.25,
      terrain: 0.25,
      delay: 40,
    },
  },
  laser: {
    primary: {
      name: "레이저",
      description: "넓은 폭발로 지형을 크게 파괴",
      effect: "laser",
      damage: 22,
      radius: 70,
      pellets: 1,
      spread: 0,
      terrain: 0.9,
      delay: 0,
    },
    secondary: {
      name: "회전 삼연발 레이저",
      description: "세 줄기 레이저로 집중 공격",
      effect: "laser",
      damage: 9.9,
      radius: 40,
      pellets: 3,
      spread: 3,
      terrain: 0.25,
      delay: 40,
    },
  },
  ion: {
    primary: {
      name: "이온탄",
      description: "단발 에너지탄으로 거리 조절",
      effect: "laser",
      damage: 20,
      radius: 48,
      pellets: 1,
      spread: 0,
      terrain: 0.8,
      delay: 0,
    },
    secondary: {
      name: "위성탄",
      description: "표적탄 착탄 위치에 위에서 내려오는 위성 공격",
      effect: "ion",
      damage: 27,
      radius: 66,
      pellets: 1,
      spread: 0,
      terrain: 1.1,
      delay: 40,
    },
  },
  poseidon: {
    primary: {
      name: "물탄",
      description: "중간 범위의 물 포탄",
      effect: "water",
      damage: 23,
      radius: 54,
      pellets: 1,
      spread: 0,
      terrain: 0.8,
      delay: 0,
    },
    secondary: {
      name: "오염수탄",
      description: "좁은 범위의 공격과 두 차례 이동 봉쇄",
      effect: "root",
      damage: 19,
      radius: 43,
      pellets: 1,
      spread: 0,
      terrain: 0.55,
      delay: 40,
    },
  },
  secwind: {
    primary: {
      name: "에너지탄",
      description: "넓은 지형 파괴 · 체력 절반 이하에서 분노",
      effect: "laser",
      damage: 22,
      radius: 65,
      pellets: 1,
      spread: 0,
      terrain: 0.9,
      delay: 0,
    },
    secondary: {
      name: "회전 쌍발 에너지탄",
      description: "좁은 범위에 두 발 집중 · 분노 시 위력 증가",
      effect: "laser",
      damage: 17,
      radius: 42,
      pellets: 2,
      spread: 2,
      terrain: 0.25,
      delay: 40,
    },
  },
  super: {
    primary: {
      name: "3단폭 삼연장",
      description: "강력한 세 발과 깊은 지형 파괴",
      effect: "blast",
      damage: 32.5,
      radius: 45,
      pellets: 3,
      spread: 3,
      terrain: 0.9,
      delay: 0,
      bursts: [
        { damage: 20, radius: 45 },
        { damage: 10, radius: 33 },
        { damage: 2.5, radius: 22 },
      ],
    },
    secondary: {
      name: "구연발 유도탄",
      description: "하강 중 대상을 추적하는 아홉 발",
      effect: "homing",
      damage: 8,
      radius: 12,
      pellets: 9,
      spread: 0.4,
      terrain: 0.25,
      delay: 40,
    },
  },
};
