/** The clock of a written time alone: the group's first message tells which half of the day it is. */
export function toGutterTime(time: string): string {
  return /\d+\D\d+/.exec(time)?.[0] ?? time;
}
