/*
 * Lays out the battlefields as plain data: ground, wind, pillars, starting places and crates.
 * buildBands turns the spans into one list of solid runs for each column of the field, while
 * toColumn scales single positions to the same width. Both start from a world 3,200 wide, so a map
 * needs no second version for the narrower field.
 */
import type { TankMapId } from "../../../contracts/tank-battle";

/** A battlefield. All columns are those of a world 3,200 wide, to which a narrower field is scaled. */
export interface TankMap {
  name: string;
  description: string;
  /** The least and the greatest strength of a round's wind. */
  wind: readonly [number, number];
  /** Where amplifier pillars may rise. */
  amp: readonly number[];
  /** Where the seats of each side start. */
  left: readonly number[];
  /**
   * Seats take these in order, as slotOf picks by slot number. Each side has three in every map,
   * enough for six players in equal teams.
   */
  right: readonly number[];
  /** Where supply crates lie. */
  supply: readonly number[];
  /** The terrain: all columns from `start` to before `end` have these solid runs. */
  spans: readonly { start: number; end: number; bands: readonly number[] }[];
}

/**
 * Bands are pairs of rows, the first solid and the second already free: [780, 808] is 28 rows
 * thick. Two pairs make two storeys, as in the cavern, and an empty list is a gap down to the
 * bottom. Spans must join without holes, since a column that no span covers gets no ground. On a
 * field 2240 wide the canyon's bridge starts at column 1043, which maps back to 1490. Starting
 * places and crates all lie over solid spans; keep it so when moving either.
 */
export const tankMaps: Readonly<Record<TankMapId, TankMap>> = {
  canyon: {
    name: "협곡",
    description: "28px 중앙 다리 · 지형 절단과 낙사",
    wind: [2, 6],
    amp: [900, 1600, 2300],
    left: [420, 500, 580],
    right: [2620, 2700, 2780],
    supply: [1100, 2100],
    spans: [
      { start: 0, end: 1490, bands: [780, 1200] },
      { start: 1490, end: 1710, bands: [780, 808] },
      { start: 1710, end: 3200, bands: [780, 1200] },
    ],
  },
  mesa: {
    name: "석대",
    description: "단차와 높은 사격 위치",
    wind: [0, 4],
    amp: [1400, 1600],
    left: [440, 520, 600],
    right: [2600, 2680, 2760],
    supply: [1100, 2100],
    spans: [
      { start: 0, end: 801, bands: [850, 1200] },
      { start: 801, end: 1101, bands: [740, 1200] },
      { start: 1101, end: 2100, bands: [640, 1200] },
      { start: 2100, end: 2400, bands: [740, 1200] },
      { start: 2400, end: 3200, bands: [850, 1200] },
    ],
  },
  windway: {
    name: "풍맥",
    description: "강풍 · 회오리 · 고각 백샷",
    wind: [4, 10],
    amp: [1600],
    left: [440, 520, 600],
    right: [2600, 2680, 2760],
    supply: [1320, 1880],
    spans: [
      { start: 0, end: 850, bands: [780, 840] },
      { start: 850, end: 1251, bands: [] },
      { start: 1251, end: 1950, bands: [920, 980] },
      { start: 1950, end: 2351, bands: [] },
      { start: 2351, end: 3200, bands: [780, 840] },
    ],
  },
  plain: {
    name: "평원",
    description: "평지 · 연습 궤적 · 입문용",
    wind: [0, 3],
    amp: [1500],
    left: [640, 720, 800],
    right: [2400, 2480, 2560],
    supply: [1100, 2100],
    spans: [{ start: 0, end: 3200, bands: [850, 1200] }],
  },
  bridge: {
    name: "단교",
    description: "두께 22px의 얇은 다리",
    wind: [2, 7],
    amp: [1500],
    left: [440, 520, 600],
    right: [2600, 2680, 2760],
    supply: [1100, 2100],
    spans: [
      { start: 0, end: 900, bands: [780, 1200] },
      { start: 900, end: 2300, bands: [780, 802] },
      { start: 2300, end: 3200, bands: [780, 1200] },
    ],
  },
  cavern: {
    name: "동혈",
    description: "복층 동굴 · 회오리 낙하",
    wind: [1, 5],
    amp: [1100, 2100],
    left: [440, 520, 600],
    right: [2600, 2680, 2760],
    supply: [1100, 2100],
    spans: [{ start: 0, end: 3200, bands: [420, 460, 850, 1200] }],
  },
  factory: {
    name: "공장",
    description: "떨어진 플랫폼 · 전송탄 이동",
    wind: [2, 6],
    amp: [900, 1600, 2300],
    left: [440, 520, 600],
    right: [2600, 2680, 2760],
    supply: [1100, 2100],
    spans: [
      { start: 0, end: 850, bands: [780, 830] },
      { start: 850, end: 1051, bands: [] },
      { start: 1051, end: 1400, bands: [700, 750] },
      { start: 1400, end: 1801, bands: [] },
      { start: 1801, end: 2150, bands: [700, 750] },
      { start: 2150, end: 2351, bands: [] },
      { start: 2351, end: 3200, bands: [780, 830] },
    ],
  },
};
