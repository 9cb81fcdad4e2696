/** The numbers of the engine, equal on every device. Lengths are columns and rows, delays count towards a turn. */
export const tankBattleConstants = {
  world: {
    width: 3200,
    height: 1200,
    /** A tank whose ground lies this low drowns. */
    water: 1180,
    /** Ticks a second. */
    hz: 60,
  },
  fixedScale: 65_536,
  /** Added to a shell's speed at every tick, in fixed point. */
  gravityQ: 14_418,
  windQ: 262,
  /** How long a full charge takes, twice. */
  chargeCycleMs: 2449,
  maxTurns: 30,
  ampPercent: 150,
  moveDelayPercent: 60,
  passDelay: 80,
  doubleDelay: 180,
  doubleSpecialDelay: 220,
  /** In tenths. */
  maxMineDamage: 700,
  maxReplayInputs: 800,
} as const;
