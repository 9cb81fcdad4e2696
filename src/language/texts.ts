/**
 * The Korean texts that have their English; each `english.ts` adds its own.
 * @public
 */
// biome-ignore lint/suspicious/noEmptyInterface: the tables fill it
export interface Texts {}

/** A text that can be translated. One that no `english.ts` knows is a type error. */
export type KnownText = keyof Texts;

/** A text that brings its English along, for `t(...text)`. */
export type BilingualText = readonly [korean: string, english: string];
