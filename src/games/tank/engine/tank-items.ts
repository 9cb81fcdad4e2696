/*
 * Holds the texts and the kind of use of every item, and decides which items a mode's supply
 * crates can hold. The pool is a list that startTankGame indexes with a seeded draw, so its order
 * and length matter as much as its content.
 */
import { TankItemId, type TankRoomOptions } from "../../../contracts/tank-battle";

export interface TankItem {
  name: string;
  /** Is used by itself during the turn; the others ride on a shot. */
  instant: boolean;
  description: string;
}

/**
 * The Record type demands one entry for each id, so a new id does not compile until it is
 * described here. The amounts inside the descriptions are only text; changing one changes no rule.
 */
export const tankItems: Readonly<Record<TankItemId, TankItem>> = {
  double: { name: "더블파이어", instant: false, description: "같은 각도·파워로 2회 발사 · 딜레이 +180/220" },
  teleport: {
    name: "전송탄",
    instant: false,
    description: "안전한 착탄 지점으로 이동 · 실패하면 아이템 유지",
  },
  heal20: { name: "에너지 20", instant: true, description: "최대 체력의 20% 회복" },
  heal40: { name: "에너지 40", instant: true, description: "최대 체력의 40% 회복 후 턴 종료" },
  shield: { name: "실드", instant: true, description: "다음 포탄 1발 차단" },
  shieldShot: { name: "실드탄", instant: false, description: "착탄 반경 40 안의 탱크에 실드 부여" },
  invisible: { name: "투명", instant: true, description: "4턴 은폐 · 피격되면 해제" },
  cure: { name: "해독 A", instant: false, description: "반경 80의 각도·이동·파워 고정 해제" },
  antidote: { name: "해독 독", instant: false, description: "반경 80의 중독 해제" },
  moveUp: { name: "무브업", instant: true, description: "4턴 이동 거리 2배" },
  lockAngle: { name: "각도 고정탄", instant: false, description: "반경 70 · 3턴 마지막 발사 각도 고정" },
  lockMove: { name: "이동 고정탄", instant: false, description: "반경 70 · 3턴 이동 봉쇄" },
  lockPower: { name: "파워 고정탄", instant: false, description: "반경 70 · 3턴 마지막 발사 파워 고정" },
  powerUp: { name: "파워업", instant: false, description: "위력 1.5배 · 기둥과 중첩되지 않음" },
  summon: { name: "소환탄", instant: false, description: "적을 발사 위치로 소환 · 안전하지 않으면 취소" },
  satellite: { name: "위성탄", instant: false, description: "위력 270 · 범위 66 · 수직 빔" },
  gasShot: { name: "독구름탄", instant: false, description: "4턴 독구름 · 눈에서는 사용할 수 없음" },
  pillarShot: { name: "기둥탄", instant: false, description: "착탄 위치에 3턴 증폭기둥 · 최대 2개" },
  tornadoShot: { name: "회오리탄", instant: false, description: "착탄 위치에 3턴 회오리 · 최대 1개" },
  tornadoPass: { name: "회오리 통과", instant: false, description: "회오리 포획 무시 · 한 발 위력 1.5배" },
  reverse: { name: "역풍", instant: true, description: "이번 턴 바람 방향 반전 · 턴당 1회" },
  snow: { name: "강설", instant: true, description: "3턴 눈 · 불·독구름 제거" },
  fog: { name: "안개", instant: true, description: "3턴 적 실루엣 · 연습전 사용 불가" },
};

/**
 * Moving or adding an entry changes which item a given seed puts in a crate, as the draw picks by
 * index, here 0 to 4.
 */
const firepower: readonly TankItemId[] = ["double", "powerUp", "satellite", "pillarShot", "tornadoPass"];

/** The items that supply crates may hold. */
export function itemPool(mode: TankRoomOptions["mode"]): readonly TankItemId[] {
  if (mode === "firepower") return firepower;
  // Keeps the order of the ids. Practice loses only the fog, which leaves 22 of the 23 items; the
  // normal mode keeps them all.
  return TankItemId.options.filter((item) => mode !== "practice" || item !== "fog");
}
