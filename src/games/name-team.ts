import type { Translate } from "../language/translate";

/** Drawn teams are called by their number, which the server says in Korean. */
export function nameTeam(t: Translate, name: string): string {
  return t(name, name.replace(/^(\d+)팀$/, "Team $1"));
}
